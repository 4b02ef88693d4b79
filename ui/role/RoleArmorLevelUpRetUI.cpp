/*
 * Tells the player that a stage of the armour is complete, with its level, the next one and the
 * suit bonus. SetData takes the stage and starts the effects, Show draws it from equip_role, and
 * closing posts the notification on which RoleArmorLevelUpUI moves on.
 */
#include "ui/role/RoleArmorLevelUpRetUI.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/equip_role.pb.h"
#include "engine/audio/Audio.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "proto/Player.pb.h"
#include "ui/role/Rates.h"
#include "ui/widgets/Motions.h"

namespace ui {

using config::CfgMgr;
using framework::GetString;
using framework::XConsts;

COMPONENT(RoleArmorLevelUpRetUI) {}

void RoleArmorLevelUpRetUI::OnCreate() {
    BaseUIForm::OnCreate();
    // The button shares its handler with the form's own request to close, so the notification is
    // posted either way.
    OnClick("BtnConfirm", &RoleArmorLevelUpRetUI::OnCloseAsked);
    Draw(&RoleArmorLevelUpRetUI::Show);
}

void RoleArmorLevelUpRetUI::SetData(int32_t stage) {
    _stage = stage;
    // Sound and sparks start here and not in Show, so that a redraw doesn't repeat them.
    engine::Audio::Play(XConsts::KSoundEffect_RoleLevelUp);
    Sparkle(Need<engine::Node>("Sparks"));
    Redraw();
}

void RoleArmorLevelUpRetUI::Show() {
    const auto record = CfgMgr::GetRecordById<Config::equip_role>(_stage);
    if (!record) return;
    // After the last stage there is no next level, so Leads and TextLevelAfter are hidden.
    const bool hasNext = bool(CfgMgr::GetRecordById<Config::equip_role>(_stage + 1));
    const int32_t armor = player::PlayerData::instance().PlayerInfo->armorid();
    framework::Fill(this)
        .Text("TextLevelBefore/Text", GetString("UI_LevelShort", _stage))
        .Text("TextLevelAfter/Text", GetString("UI_LevelShort", _stage + 1))
        .Shown("Leads", hasNext)
        .Shown("TextLevelAfter", hasNext)
        .Shown("ActiveText", record->suit_property_type_size() > 0)
        .Text("TextSuitProperty", SuitText(*record))
        .Picture("ArmorImg", XConsts::KAtlasEquip, "Armor_" + std::to_string(armor));
}

// The forge goes on with the next stage.
void RoleArmorLevelUpRetUI::OnCloseAsked() {
    CloseUIForm();
    player::Post(framework::NotificationMsg::RefreshArmorLvUpData);
}

}  // namespace ui
