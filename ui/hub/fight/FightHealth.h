#pragma once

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

    float _own = 1, _foes = 1;  // as shown: they follow the fight gently
    int _layers = 0;            // that are left
};

}  // namespace ui
