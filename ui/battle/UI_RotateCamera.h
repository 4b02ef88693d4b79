#pragma once

#include "engine/ui/Pointer.h"
#include "engine/ui/WidgetPart.h"

namespace ui {

// Lies below all forms: who drags over the campaign's field turns it.
class UI_RotateCamera : public engine::WidgetPart, public engine::TouchHandler {
 public:
    unsigned Hears() const override;
    void OnBeginDrag(const engine::Touch& touch) override;
    void OnDrag(const engine::Touch& touch) override;
    void OnEndDrag(const engine::Touch& touch) override;

 private:
    std::optional<int> _finger;  // a second one turns nothing
};

}  // namespace ui
