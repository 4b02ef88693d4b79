#pragma once

#include "framework/FormPart.h"

namespace ui {

class PetSkillInfoUI;

// The pet that fights along: a ring that fills until its skill comes. A tap casts it, or tells what
// it does.
class PetSkill : public framework::FormPart {
 public:
    void OnCreate() override;
    void OnEnable() override { Redraw(); }
    void OnUpdate() override;
    void OnDisable() override;

 private:
    void ShowPet();
    void CastOrTell();

    engine::Ref<PetSkillInfoUI> _info;
};

}  // namespace ui
