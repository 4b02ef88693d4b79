#pragma once

#include "engine/core/Signal.h"
#include "engine/ui/Pointer.h"
#include "framework/BaseUIForm.h"

namespace ui {

// A page over the lower half of the main screen, which one of the counter's buttons opens and
// closes. Its template starts from Form/HalfPage:
//
//     <use template="Form/HalfPage" title="UI_Bag"> <BagNewUI/> ...
//     class BagNewUI : public HalfPageUI { ... };
class HalfPageUI : public framework::BaseUIForm, public engine::TouchHandler {
 public:
    HalfPageUI() : BaseUIForm(framework::UIType::Page()) {}

    // The main screen closes it, as its button does.
    void OnCloseAsked() override;

    // A tap beside the page closes it, and reaches the town if that lies behind.
    unsigned Hears() const override { return Clicks; }
    void OnClick(const engine::Touch& touch) override;
    static engine::Signal<engine::Vec2>& TappedBeside();  // in the town, at this screen point

 protected:
    using BaseUIForm::OnClick;  // of buttons
};

}  // namespace ui
