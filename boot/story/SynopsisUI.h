#pragma once

#include "framework/FormPart.h"

namespace boot {

// The tale of how the player came by his tavern, page by page. It is told once, before he enters
// it.
class SynopsisUI : public framework::FormPart {
 public:
    void OnCreate() override;
    void OnStart() override;

 private:
    void Next();
    void Previous();
    void Skip();
    void ShowPage(size_t page);
    void WriteOut();  // what is still being written on the page
    engine::Routine EndByItself();
    void End(const char* how);

    size_t _page = 0;
    bool _isOver = false;
};

}  // namespace boot
