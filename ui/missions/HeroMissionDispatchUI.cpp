/*
 * Lets the player put together a team for one errand and send it off. SetData must come first: it
 * fixes the errand and gives _selected one slot for each hero wanted. Taps and the quick choice
 * change only _selected and ask for a redraw, from which ShowSelected derives the team, the
 * requirements and the marks on the cards. ShowErrand fills the picker with the heroes who aren't
 * away. Dispatch checks the requirements again, sends the chosen ids and closes the form once the
 * server agrees.
 */
#include "ui/missions/HeroMissionDispatchUI.h"

#include <algorithm>

#include "config/tables/CfgMgr.h"
#include "config/tables/hero_mission.pb.h"
#include "config/tables/heroes.pb.h"
#include "engine/ui/Toggle.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Heroes.h"
#include "player/parts/Missions.h"
#include "player/units/HeroData.h"
#include "proto/HeroMissions.pb.h"
#include "ui/heroes/Gone.h"
#include "ui/missions/MissionCards.h"
#include "ui/missions/QuickTeam.h"

namespace ui {

using namespace engine;
using config::MissionRequirement;
using framework::Fill;
using framework::GetString;
using framework::TipsMgr;
using player::HeroRef;
using player::PlayerData;

COMPONENT(HeroMissionDispatchUI) {}

namespace {

// KFree marks an empty slot in _selected, so an id of 0 can't stand for a hero there.
constexpr int64_t KFree = 0, KHour = 3600;

}  // namespace

void HeroMissionDispatchUI::OnCreate() {
    BaseUIForm::OnCreate();
    auto picker = Need<HeroPicker>("ObjectBg");
    picker->filled.Add(this, &HeroMissionDispatchUI::FillCard);
    picker->tapped.Add(this, &HeroMissionDispatchUI::OnSourceHeroClicked);
    OnRowClick("ObjGridSelected", "", &HeroMissionDispatchUI::OnSelectedHeroClicked);
    OnClick("BtnFast", &HeroMissionDispatchUI::ChooseTeam);
    OnClick("BtnStart", &HeroMissionDispatchUI::Dispatch);
    Draw(&HeroMissionDispatchUI::ShowErrand);
    Draw(&HeroMissionDispatchUI::ShowSelected);
}

void HeroMissionDispatchUI::SetData(int32_t missionID) {
    _recordMission = config::CfgMgr::NeedRecordById<Config::hero_mission>(missionID);
    // A negative count from the table would turn into a huge size in assign, hence the lower bound
    // of 0. Every slot starts free, which drops any earlier choice.
    _selected.assign(std::max(0, _recordMission->hero_num()), KFree);
    Need<HeroPicker>("ObjectBg")->Rewind();
    Redraw();
}

void HeroMissionDispatchUI::ShowErrand() {
    // A draw may come before SetData, when there is no errand yet.
    if (!_recordMission) return;
    if (!PlayerData::instance().missions->HeroMissions.Has(_recordMission->id()))
        return CloseUIForm();  // a new day has other errands
    // The division drops a part of an hour: 5400 seconds would show as 1.
    const int64_t hours = config::SecondsOf(*_recordMission) / KHour;
    Fill(this).Text("TextReqTime", std::to_string(hours) + GetString("UI_Hour"));
    auto& player = PlayerData::instance();
    const auto away = player.missions->HeroIDInMission();
    auto free = player.heroes->SortedHeroList();
    std::erase_if(free, [&](auto& hero) { return away.contains(hero->DyncID()); });
    Need<HeroPicker>("ObjectBg")->SetHeroes(std::move(free));
}

void HeroMissionDispatchUI::ShowSelected() {
    if (!_recordMission) return;
    // Heroes who are gone since the last draw give up their slots before anyone is looked up.
    std::ranges::replace_if(
        _selected, [](int64_t id) { return IsGone(id); }, KFree);
    player::HeroList team;
    // Free slots go in as null instead of being left out, so that a position in the team is also
    // the slot that OnSelectedHeroClicked receives.
    for (int64_t id : _selected)
        team.push_back(id == KFree ? nullptr : PlayerData::instance().GetHeroByID(id));
    ShowTeam(Need<Node>("ObjGridSelected"), team);
    ShowRequirements(Need<Node>("ObjGridRequirements"), *_recordMission,
                     [this](auto& requirement) { return IsMet(requirement); });
    Need<HeroPicker>("ObjectBg")->Refresh();
}

void HeroMissionDispatchUI::FillCard(Ref<ItemHero> card, HeroRef hero) {
    card->SetIsShowClasses(true);
    card->SetIsSelected(std::ranges::count(_selected, hero->DyncID()) > 0);
}

// ---------------------------------------------------------------- the choice

void HeroMissionDispatchUI::OnSourceHeroClicked(HeroRef hero) {
    // A tap switches a hero in or out. With {7, 0, 9}, tapping 9 gives {7, 0, 0}, while tapping 5
    // fills the first free slot and gives {7, 5, 9}. A further hero then finds no slot, and a tip
    // is shown with nothing changed.
    auto slot = std::ranges::find(_selected, hero->DyncID());
    const bool leaves = slot != _selected.end();
    if (!leaves) slot = std::ranges::find(_selected, KFree);
    if (slot == _selected.end()) return TipsMgr::ShowTips(GetString("UI_MaxHero"));
    *slot = leaves ? KFree : hero->DyncID();
    Redraw();
}

void HeroMissionDispatchUI::OnSelectedHeroClicked(int slot) {
    _selected[slot] = KFree;
    Redraw();
}

// One fitting hero is enough, and the same hero may meet several requirements. Free slots and
// heroes without a record don't count.
bool HeroMissionDispatchUI::IsMet(const MissionRequirement& requirement) const {
    return std::ranges::any_of(_selected, [&](int64_t id) {
        const auto hero = id == KFree ? nullptr : PlayerData::instance().GetHeroByID(id);
        return hero && hero->Record() && requirement.IsMetBy(*hero->Record());
    });
}

// An errand without requirements passes, even with an empty team.
bool HeroMissionDispatchUI::MeetsRequirements() const {
    return std::ranges::all_of(config::RequirementsOf(*_recordMission),
                               [this](auto& requirement) { return IsMet(requirement); });
}

// Those who meet everything already stay, and others take the free places.
void HeroMissionDispatchUI::ChooseTeam() {
    auto& player = PlayerData::instance();
    const auto heroes = player.heroes->SortedHeroList();
    const auto away = player.missions->HeroIDInMission();
    std::optional<player::HeroList> team;
    if (MeetsRequirements()) {
        team.emplace();
        for (int64_t id : _selected)
            if (const auto hero = player.HeroesList().Get(id)) team->push_back(hero);
        // The chosen heroes are kept, and FillUp adds to them up to the number wanted.
        FillUp(*team, _recordMission->hero_num(), heroes, away);
    } else {
        team = QuickTeam(*_recordMission, heroes, away);
        // The old choice is cleared even if no team was found.
        std::ranges::fill(_selected, KFree);
    }
    // Asked for ahead of the early returns, so that cleared slots also show when the choice fails.
    Redraw();
    if (!team) return TipsMgr::ShowTips(GetString("UI_HeroMissionNoSatisfy"));
    // The transform below writes one id per hero, so a larger team would run past the end of
    // _selected, and a smaller one would leave old ids in the rest.
    if (team->size() != _selected.size())
        return TipsMgr::ShowErrTips(Msg::ERR_HeroMissionRequirement);
    std::ranges::transform(*team, _selected.begin(), [](auto& hero) { return hero->DyncID(); });
}

// The server counts the heroes.
Routine HeroMissionDispatchUI::Dispatch() {
    if (!MeetsRequirements()) {
        TipsMgr::ShowErrTips(Msg::ERR_HeroMissionRequirement);
        co_return;
    }
    Msg::StartHeroMissionR wish;
    wish.set_missionid(_recordMission->id());
    // Free slots are left out of the request. If it is refused, the form stays open with the
    // choice intact.
    for (int64_t id : _selected)
        if (id != KFree) wish.add_heroidlist(id);
    if (co_await player::Answer<Msg::StartHeroMissionA>(wish)) CloseUIForm();
}

}  // namespace ui
