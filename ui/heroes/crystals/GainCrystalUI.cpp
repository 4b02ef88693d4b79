#include "ui/heroes/crystals/GainCrystalUI.h"

#include "engine/audio/Audio.h"
#include "engine/draw/Particles.h"
#include "player/units/HeroData.h"
#include "proto/Records.pb.h"
#include "ui/heroes/crystals/CrystalFace.h"

namespace ui {

COMPONENT(GainCrystalUI) {}

void GainCrystalUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnConfirm", &GainCrystalUI::CloseUIForm);
}

void GainCrystalUI::SetData(const player::HeroRef& hero) {
    Need<CrystalFace>("Crystal")->SetData(hero->HeroInfo()->crystal());
    Need<engine::Particles>("Sparks/Flow")->Play();
    engine::Audio::Play("技能升级");
}

}  // namespace ui
