/*
 * Shows the crystal a hero now has, with sparks and a sound. SetData starts both and must come
 * before drawing, which reads the crystal through _heroData.
 */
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
    Draw([this] { Need<CrystalFace>("Crystal")->SetData(_heroData->HeroInfo()->crystal()); });
}

void GainCrystalUI::SetData(const player::HeroRef& hero) {
    _heroData = hero;
    Redraw();
    Need<engine::Particles>("Sparks/Flow")->Play();
    engine::Audio::Play("技能升级");
}

}  // namespace ui
