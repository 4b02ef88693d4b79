#pragma once

#include "battle/Units.h"
#include "framework/FormPart.h"

namespace ui {

// Above a fight: the great foe, with his side's health in layers, or both sides' bars, which meet.
class FightHealth : public framework::FormPart {
 public:
    void OnCreate() override;
    void OnEnable() override;
    void OnUpdate() override;

 private:
    void ShowFoe();
    void ShowLayers(int layers);

    engine::Ref<battle::Hero> _foe;  // who is named
    float _own = 1, _foes = 1;       // as shown: they follow the fight gently
    int _layers = 0;                 // that are left
};

}  // namespace ui
