#pragma once

#include "engine/ui/Pointer.h"
#include "engine/ui/WidgetPart.h"

namespace framework {

// On a form's root: a tap beside its panel asks the form to close.
//     <TapOutside panel="ObjectBg"/>
class TapOutside : public engine::WidgetPart, public engine::TouchHandler {
 public:
    void SetPanel(engine::Ref<engine::Node> panel) { _panel = panel; }

    unsigned Hears() const override { return Clicks; }
    void OnClick(const engine::Touch& touch) override;

 private:
    engine::Ref<engine::Node> _panel;
};

}  // namespace framework
