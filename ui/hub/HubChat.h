#pragma once

#include "framework/FormPart.h"

namespace ui {

// The tab on the left edge, behind which the chat lies.
class HubChat : public framework::FormPart {
 public:
    void OnCreate() override;

 private:
    void ShowTab();
    void Open();
};

}  // namespace ui
