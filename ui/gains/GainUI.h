#pragma once

#include "framework/BaseUIForm.h"
#include "ui/widgets/ItemGainObject.h"

namespace ui {

// What both dialogs of gains have in common: a second gain takes the place of the first, and in the
// end the things fly to where the player finds them.
class GainUI : public framework::BaseUIForm {
 public:
    GainUI() : BaseUIForm(framework::UIType::PopUp()) {}
    bool IsReusedWhileOpen() const override { return true; }
    void OnCreate() override;
    void OnCloseAsked() override;

 protected:
    virtual void FlyOut() = 0;
    virtual void OnClosed() {}
    // A copy of the thing leaves its cell: heroes for the team, all else for the bag.
    static void FlyOut(const ItemGainObject& item, double delay, bool isShowNum = false);
};

}  // namespace ui
