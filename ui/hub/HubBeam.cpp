#include "ui/hub/HubBeam.h"

#include "config/LanguageManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/upgrade_exp.pb.h"
#include "framework/BaseUIForm.h"
#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "ui/widgets/ItemRolePortrait.h"

namespace ui {

using namespace engine;
using framework::NotificationMsg;
using player::PlayerData;

COMPONENT(HubBeam) {}

void HubBeam::OnCreate() {
    Need<ItemRolePortrait>("Portrait")->OnItemClicked = {
        this, [] { framework::BaseUIForm::OpenUIForm("CityUI"); }};
    Draw(&HubBeam::ShowPlayer, {NotificationMsg::PlayerInfoChange, NotificationMsg::PlayerLevelUp});
}

void HubBeam::ShowPlayer() {
    auto& texts = config::LanguageManager::instance();
    auto& info = *PlayerData::instance().PlayerInfo;
    const auto step = config::CfgMgr::GetRecordById<Config::upgrade_exp>(info.level());
    const float whole = step ? step->player_exp() : 0;
    framework::Fill(this)
        .Text("Level", config::Format(framework::GetString("UI_LevelShortNum"), info.level()))
        .Text("Vip", std::to_string(info.viplevel()))
        .Text("Gold/Text", texts.FormatNumber(info.money()))
        .Text("Diamonds/Text", texts.FormatNumber(info.vrmb()))
        .Bar("Exp", whole > 0 ? info.exp() / whole : 0);
    Need<ItemRolePortrait>("Portrait")
        ->SetData(info.portrait(), 0, info.showportrait(), info.showframe());
}

Landing HubBeam::Expect(Msg::TObjectType, int64_t, int) {
    return {};
}

}  // namespace ui
