/*
 * Draws one row of the errand board and keeps its clock running. SetData fills the parts that stay
 * the same and calls ShowTime, which OnUpdate then repeats. ShowTime works out the state from the
 * start time, the errand's length and the server's clock, sets the bar and hands the state to
 * ShowButtons. The work is done at most once for each second of server time.
 */
#include "ui/missions/ItemHeroMission.h"

#include "config/AwardsOf.h"
#include "config/Errands.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/hero_mission.pb.h"
#include "engine/tween/PreparedTween.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/Missions.h"
#include "player/parts/ServerTime.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/widgets/ItemCommonObject.h"
#include "ui/widgets/ItemStarH.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using framework::Fill;
using framework::GetString;
using framework::XConsts;
using player::PlayerData;

COMPONENT(ItemHeroMission) {}

namespace {

constexpr int64_t KHour = 3600;

}  // namespace

void ItemHeroMission::SetData(player::Kept<Msg::HeroMission> mission) {
    _mission = std::move(mission);
    // A row can be given another errand within the same second; without this reset, ShowTime would
    // return early and leave the old time and buttons standing.
    _shownAt = -1;
    // The record is required here, because the board lets in only errands whose record it has
    // found.
    const auto record = CfgMgr::NeedRecordById<Config::hero_mission>(_mission->missionid());
    // A started errand shows the closed lock even if the player never locked it.
    const bool isLocked = _mission->islocked() || _mission->starttime() != 0;
    Need<ItemStarH>("StarPos")->SetStar(record->star());
    const auto awards = config::AwardsOf(*record);
    if (!awards.empty()) Need<ItemCommonObject>("ObjAwardPos")->SetData(awards[0], true);
    Fill(this)
        .Text("TextMissionName", GetString(record->name(), record->star()))
        .Picture("ImgLock/Icon", XConsts::KAtlasCommon, isLocked ? "已锁定" : "未锁定");
    ShowTime();
}

void ItemHeroMission::OnUpdate() {
    // Updates may come before the row has been given an errand.
    if (_mission) ShowTime();
}

void ItemHeroMission::ShowTime() {
    const int64_t now = PlayerData::instance().serverTime->GetCurrentTimestamp();
    if (std::exchange(_shownAt, now) == now) return;
    const auto record = CfgMgr::NeedRecordById<Config::hero_mission>(_mission->missionid());
    const int64_t seconds = config::SecondsOf(*record);
    const int64_t left = _mission->starttime() + seconds - now;
    // With a start at 1000 and 3600 seconds, the errand still runs at 4600, where left is 0, and
    // is finished from 4601 on. A start time of 0 must be tested first, since the sum for it means
    // nothing.
    const auto state = _mission->starttime() == 0 ? State::Waiting
                       : left >= 0                ? State::Running
                                                  : State::Finished;
    Fill bar(this);
    if (state == State::Waiting)
        bar.Text("SliderTime/Text",
                 config::Format("{0:D} ", seconds / KHour) + GetString("UI_Hour"))
            .Bar("SliderTime", 0);
    // The bar shows the time that has passed: at 1900 in the same example, left is 2700 and the
    // bar stands at 900 of 3600.
    if (state == State::Running)
        bar.Text("SliderTime/Text",
                 config::LanguageManager::instance().FormatTime(static_cast<int32_t>(left)))
            .Bar("SliderTime", seconds - left, seconds);
    if (state == State::Finished)
        bar.Text("SliderTime/Text", GetString("UI_Completed")).Bar("SliderTime", 1);
    // Called on every new second, so the buttons change with the state and the price for speeding
    // up is read afresh.
    ShowButtons(state, *record);
}

void ItemHeroMission::ShowButtons(State state, const Config::hero_mission_Record& record) {
    const auto& missions = *PlayerData::instance().missions;
    const bool isByAd = missions.IsSpedUpByAd(record);
    // Each button's visibility is set every time, because a reused row still carries what its last
    // errand showed.
    Fill(this)
        .Shown("BtnDispath", state == State::Waiting)
        .Shown("BtnSpeedUp", state == State::Running)
        .Shown("BtnComplete", state == State::Finished)
        .Shown("BtnCancel", state == State::Running)
        .Shown("BtnInfo", state != State::Waiting)
        .Shown("BtnSpeedUp/NodeAd", isByAd)
        .Shown("BtnSpeedUp/NodeVrmbConsume", !isByAd)
        .Text("BtnSpeedUp/NodeVrmbConsume/Text", std::to_string(missions.SpeedUpVrmb(record)));
}

// The board calls this after SetData, for rows it has marked as fresh.
void ItemHeroMission::PlayRefreshEffect() {
    Need<PreparedTween>("PSRefresh")->Play();
}

}  // namespace ui
