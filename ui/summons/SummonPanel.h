#pragma once

#include "engine/core/Signal.h"
#include "framework/FormPart.h"
#include "ui/summons/SummonWish.h"

namespace ui {

// Heroic and friendship summons, which share two buttons: for one hero, and for ten.
class SummonPanel : public framework::FormPart {
 public:
    void SetType(Msg::TSummonType type);
    Msg::TSummonType Type() const { return _type; }
    engine::Signal<> changed;
    // The awards of a stage of the guest book. No stage asks for this yet, and the grid is hidden.

    void OnCreate() override;

 private:
    void Show();
    void ShowBook();

    Msg::TSummonType _type = Msg::ESummonType_Heroic;
};

}  // namespace ui
