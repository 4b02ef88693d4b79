#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// Friends, who might become one, and who wants to: a page for each (FriendList, FriendFinder,
// FriendRequests).
class FriendUI : public framework::BaseUIForm {
 public:
    FriendUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;
};

}  // namespace ui
