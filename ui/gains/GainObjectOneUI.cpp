/*
 * Fills its single cell, pops it in and plays the sound in one go; on closing, a copy flies off
 * from that same cell.
 */
#include "ui/gains/GainObjectOneUI.h"

#include "engine/audio/Audio.h"
#include "framework/XConsts.h"
#include "ui/widgets/Motions.h"

namespace ui {

COMPONENT(GainObjectOneUI) {}

void GainObjectOneUI::SetData(const Msg::LootObject& obj) {
    Need<ItemGainObject>("Item")->SetData(obj);
    PopIn(Need<engine::Node>("Item"));
    engine::Audio::Play(framework::XConsts::KSoundEffect_GainObject);
}

void GainObjectOneUI::FlyOut() {
    GainUI::FlyOut(*Need<ItemGainObject>("Item"), 0, true);
}

}  // namespace ui
