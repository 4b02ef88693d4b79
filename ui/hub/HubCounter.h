#pragma once

#include "framework/FormPart.h"

namespace ui {

class MainUIForm_New;
enum class HubMode;

// The five buttons along the lower edge. The parchment lies under the page that is open, else under
// the place where the player is.
class HubCounter : public framework::FormPart {
 public:
    void OnCreate() override;

 private:
    bool IsAt(HubMode place) const;
    void ShowButtons();
    void MoveParchment(const engine::Node& button);

    MainUIForm_New* _hub = nullptr;
    std::string _chosen;
};

}  // namespace ui
