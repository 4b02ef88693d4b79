#include "ui/hub/HubStageSign.h"

#include "config/LanguageManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"

namespace ui {

using framework::NotificationMsg;
using player::PlayerData;

COMPONENT(HubStageSign) {}

void HubStageSign::OnCreate() {
    Draw(&HubStageSign::ShowStage,
         {NotificationMsg::PlayerInfoChange, NotificationMsg::CopyFloorChanged,
          NotificationMsg::CopyMonsterKilled});
}

void HubStageSign::ShowStage() {
    auto& texts = config::LanguageManager::instance();
    auto& stage = PlayerData::instance().PlayerInfo->copy();
    const auto copy = config::CfgMgr::GetRecordById<Config::copy>(stage.idlecopyid());
    const float waves = copy ? copy->enemy_kills() : 0;
    framework::Fill(this)
        .Text("Stage", texts.StringCopyShort(stage.idlecopyid()))
        .Text("StageName", texts.StringCopyRegion(stage.idlecopyid()))
        .Bar("Waves", waves > 0 ? stage.progress() / waves : 0);
}

void HubStageSign::CallBoss() {}
void HubStageSign::FoeFell(const engine::Vec3&) {}
void HubStageSign::ShowNewStage(int32_t) {}
void HubStageSign::SlideIn() {}

Landing HubStageSign::ExpectOnWay() {
    return {};
}

}  // namespace ui
