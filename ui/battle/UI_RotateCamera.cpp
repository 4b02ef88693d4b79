/*
 * Turns the camera by the sideways movement of one finger, the first that began to drag. Drags are
 * asked for only in the campaign, outside the city and the guild.
 */
#include "ui/battle/UI_RotateCamera.h"

#include "battle/FightManager.h"
#include "proto/Enums.pb.h"

namespace ui {

COMPONENT(UI_RotateCamera) {}

unsigned UI_RotateCamera::Hears() const {
    const auto& fight = battle::FightManager::instance();
    const bool isCampaign = fight.fs.mode == Msg::EBattleType_Normal;
    return isCampaign && !fight.hub->IsInCity() && !fight.hub->IsInGuild() ? Drags : 0;
}

void UI_RotateCamera::OnBeginDrag(const engine::Touch& touch) {
    if (!_finger) _finger = touch.id;
}

void UI_RotateCamera::OnEndDrag(const engine::Touch& touch) {
    // Lifting another finger doesn't free the place, so the first goes on turning.
    if (touch.id == _finger) _finger.reset();
}

void UI_RotateCamera::OnDrag(const engine::Touch& touch) {
    // While no finger is held the comparison is false, and the drag is ignored.
    if (touch.id == _finger) battle::FightManager::instance().cc->Turn(touch.delta.x);
}

}  // namespace ui
