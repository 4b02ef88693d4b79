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

    void OnCreate() override;

 private:
    void Show();
    void ShowBook();

    Msg::TSummonType _type = Msg::ESummonType_Heroic;
};

}  // namespace ui
