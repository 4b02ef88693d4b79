#include "ui/hub/MainUIForm_New.h"

#include "config/LanguageManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "config/tables/upgrade_exp.pb.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "ui/widgets/ItemRolePortrait.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using config::LanguageManager;
using framework::NotificationMsg;
using player::PlayerData;

COMPONENT(MainUIForm_New) {}

namespace {

// A share from 0 to 1, also of nothing.
float Share(int64_t part, int64_t whole) {
    return whole > 0 ? static_cast<float>(part) / static_cast<float>(whole) : 0;
}

}  // namespace

void MainUIForm_New::OnCreate() {
    BaseUIForm::OnCreate();
    Draw(&MainUIForm_New::ShowPlayer,
         {NotificationMsg::PlayerInfoChange, NotificationMsg::PlayerLevelUp});
    Draw(&MainUIForm_New::ShowStage,
         {NotificationMsg::PlayerInfoChange, NotificationMsg::CopyFloorChanged});
}

void MainUIForm_New::ShowPlayer() {
    auto& texts = LanguageManager::instance();
    auto& info = *PlayerData::instance().PlayerInfo;
    SetText("Beam/Level", "Lv " + std::to_string(info.level()));
    SetText("Vip", std::to_string(info.viplevel()));
    SetText("Gold/Text", texts.FormatNumber(info.money()));
    SetText("Diamonds/Text", texts.FormatNumber(info.vrmb()));
    Need<ItemRolePortrait>("Portrait")
        ->SetData(info.portrait(), 0, info.showportrait(), info.showframe());
    const auto step = CfgMgr::GetRecordById<Config::upgrade_exp>(info.level());
    Need<Slider>("Exp")->SetValue(Share(info.exp(), step ? step->player_exp() : 0));
}

void MainUIForm_New::ShowStage() {
    auto& texts = LanguageManager::instance();
    auto& stage = PlayerData::instance().PlayerInfo->copy();
    const auto copy = CfgMgr::GetRecordById<Config::copy>(stage.idlecopyid());
    SetText("Stage", texts.StringCopyShort(stage.idlecopyid()));
    SetText("StageName", texts.StringCopyRegion(stage.idlecopyid()));
    Need<Slider>("Waves")->SetValue(Share(stage.progress(), copy ? copy->enemy_kills() : 0));
}

void MainUIForm_New::SetText(std::string_view path, const std::string& text) {
    Need<Text>(path)->SetText(text);
}

}  // namespace ui
