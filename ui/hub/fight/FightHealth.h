#pragma once

#include "battle/Units.h"
#include "framework/FormPart.h"

namespace ui {

// Above a fight: the great foe with his health in layers, or both sides', whose bars meet.
class FightHealth : public framework::FormPart {
 public:
    void OnCreate() override;
    void OnEnable() override;
    void OnUpdate() override;

 private:
    void ShowFoe();
    void ShowLayers(int layers);

    float _own = 1, _foes = 1;  // as shown: they follow the fight gently
    engine::Ref<battle::Hero> _foe;
    int _layers = 0;  // of his that are left
};

}  // namespace ui
