/*
 * Shows an errand that is under way: its team, its requirements, its award and the time left.
 * SetData stores the errand and asks for a redraw, which fills the fixed parts through ShowErrand.
 * OnUpdate runs the clock separately and touches the text only when the number of seconds changes.
 * Both do nothing until an errand is set.
 */
#include "ui/missions/HeroMissionInfoUI.h"

#include <algorithm>

#include "config/AwardsOf.h"
#include "config/Errands.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/hero_mission.pb.h"
#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/parts/Heroes.h"
#include "player/parts/ServerTime.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/missions/MissionCards.h"
#include "ui/widgets/ItemCommonObject.h"

namespace ui {

using namespace engine;
using framework::GetString;
using player::PlayerData;

COMPONENT(HeroMissionInfoUI) {}

void HeroMissionInfoUI::OnCreate() {
    BaseUIForm::OnCreate();
    Draw(&HeroMissionInfoUI::ShowErrand);
}

void HeroMissionInfoUI::SetData(player::Kept<Msg::HeroMission> mission) {
    _mission = std::move(mission);
    // The time left is never below 0, so -1 matches no real value and makes the next OnUpdate
    // write the text.
    _shownLeft = -1;
    Redraw();
}

// Somebody who has left the player since shows as the first of the list.
void HeroMissionInfoUI::ShowErrand() {
    if (!_mission) return;
    const auto record = config::CfgMgr::NeedRecordById<Config::hero_mission>(_mission->missionid());
    auto& player = PlayerData::instance();
    const auto all = player.heroes->SortedHeroList();
    player::HeroList team;
    for (int64_t id : _mission->heroidlist()) {
        const auto hero = player.GetHeroByID(id);
        team.push_back(hero || all.empty() ? hero : all.front());
    }
    ShowTeam(Need<Node>("ObjGridSelected"), team);
    // All requirements are drawn as met, without testing the heroes.
    ShowRequirements(Need<Node>("ObjGridRequirements"), *record, [](auto&) { return true; });
    const auto awards = config::AwardsOf(*record);
    // Only the first award is shown, and an errand without awards leaves the cell as it was.
    if (!awards.empty()) Need<ItemCommonObject>("ObjAward")->SetData(awards[0], true);
}

void HeroMissionInfoUI::OnUpdate() {
    if (!_mission) return;
    const auto record = config::CfgMgr::NeedRecordById<Config::hero_mission>(_mission->missionid());
    // The end is the start time plus the errand's length: a start at 1000 with 3600 seconds ends
    // at 4600. Once that has passed, the value stays at 0.
    const int64_t left =
        std::max<int64_t>(0, PlayerData::instance().serverTime->LeftUntil(
                                 _mission->starttime() + config::SecondsOf(*record)));
    // Stores the new value and compares the old one in a single step, so further frames within the
    // same second stop here.
    if (std::exchange(_shownLeft, left) == left) return;
    framework::Fill(this).Text(
        "TextLeftTime",
        left < 1 ? GetString("UI_Completed")
                 : config::LanguageManager::instance().FormatTime(static_cast<int32_t>(left)));
}

}  // namespace ui
