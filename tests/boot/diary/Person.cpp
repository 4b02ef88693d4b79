/*
 * Plays the game by tapping what the screen shows, one decision at a time. Act gives the guide the
 * first word each frame; once that is silent, LookAround finds the topmost page, fight, town or
 * main screen and hands over to the method for it. The taps are rationed by Wants, which keeps a
 * count and a time for each key in _taps, while _next holds the time of the next look. A defeat
 * noted on the result page decides through HopesToWin whether the boss is called again.
 */
#include "tests/boot/diary/Person.h"

#include <algorithm>

#include "battle/FightManager.h"
#include "battle/director/CopyManager.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Input.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/HeroBook.h"
#include "player/parts/Unlocks.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "tests/boot/diary/Sight.h"
#include "ui/city/City3D.h"
#include "ui/guide/GuideUI.h"
#include "ui/hub/MainUIForm_New.h"

using namespace engine;
using framework::BaseUIForm;
using framework::UIManager;
using player::PlayerData;

namespace {

constexpr double KBetweenTaps = 0.8;
constexpr double KHour = 3600;

double Now() {
    return Clock::RealTime();
}

// All cards of a list have one name.
std::string PlaceOf(const Node& node) {
    // The rounded position is part of the key, so a node that has moved counts as a new place for
    // Wants, with taps of its own.
    const Vec2 middle = sight::MiddleOf(node);
    return fmt::format("{} {:.0f} {:.0f}", node.Path(), middle.x, middle.y);
}

}  // namespace

float Person::Power() {
    const auto& player = PlayerData::instance();
    return player.formations->GetTeamFighting(player.PlayerInfo->defaultformation());
}

// Two such texts are compared for equality, so a change that isn't written here goes unnoticed by
// GrowByHimself and by the page code that calls ForgetTapsOn.
std::string Person::Belongings() {
    const auto& player = PlayerData::instance();
    const auto& info = *player.PlayerInfo;
    auto all = fmt::format("{} {} {} {} {} {}", info.copy().copyid(), info.heroicsummonscroll(),
                           info.vrmb(), info.money() / 1000, info.heroupgradeexp() / 1000,
                           player.heroBook->HeroBookPoint());
    for (auto& [id, hero] : player.HeroesList())
        all += fmt::format(" {}:{}:{}:{}", id, hero->Level(), hero->Star(), hero->Tier());
    return all;
}

Person::Person(Habits habits) : _habits(habits) {
    _trainer.leavesAwards = _trainer.leavesPlaces = true;
}

// While the guide is there, _lastLesson is renewed each frame and the second check returns. If it
// was last seen at 10 s, he looks around from 12 s on.
void Person::Act() {
    constexpr double KLooksOn = 2;  // whether the guide has more to say
    if (FollowGuide()) _lastLesson = Now();
    if (Now() < std::max(_next, _lastLesson + KLooksOn)) return;
    // Set before LookAround, because InFight replaces it with a shorter wait.
    _next = Now() + KBetweenTaps;
    LookAround();
}

// ---- the guide

bool Person::FollowGuide() {
    if (_habits.isPolite) return _newcomer.Follow();
    const auto guide = ui::GuideUI::Get();
    if (!guide || !guide->Host().IsShown()) return false;
    if (!guide->IsWaiting() && Now() >= _next) Refuse();
    // True even when he has tapped nothing, so that Act doesn't look around while the guide is
    // shown.
    return true;
}

// One time in three he presses the back key, otherwise he clicks a random point. The next try
// comes 1.6 s later.
void Person::Refuse() {
    _next = Now() + 2 * KBetweenTaps;
    if (Random::Below(3) == 0) return Input::Get().back.Post();
    // Drawn one after the other here: as arguments of one call their order would be up to the
    // compiler, and the same random numbers could give another point.
    const float x = Random::Unit(), y = Random::Unit();
    Finger().Click(Screen::Size() * Vec2(x, y));
}

// ---- where he is

void Person::LookAround() {
    const auto& forms = UIManager::instance();
    const auto hub = forms.Get<ui::MainUIForm_New>();
    // The order decides what he deals with first: labels, then popups, then the normal layer if
    // there is no hub. The hub's own half page counts only while no fight is on, so that InFight
    // gets its turn.
    auto page = UIManager::TopOf(*forms.trans_Label);
    if (!page) page = UIManager::TopOf(*forms.trans_PopUp);
    if (!page && !hub) page = UIManager::TopOf(*forms.trans_Normal);
    if (!page && hub && player::IsIdling(battle::FightManager::instance().fs))
        page = forms.GetUIForm(hub->HalfPage());
    if (page) {
        // A page in motion is left alone, yet he still returns, so nothing beneath it is tapped
        // meanwhile.
        if (!page->IsOpening() && !page->IsClosing()) OnPage(*page);
        return;
    }
    if (!hub) return;
    if (!player::IsIdling(battle::FightManager::instance().fs)) {
        InFight(*hub);
        return;
    }
    if (hub->IsInCity()) return InTown(*hub);
    if (hub->IsInBattle()) return OnMainScreen(*hub);
    hub->GoToTownOrBack();
}

void Person::InFight(const ui::MainUIForm_New& hub) {
    // Looks again after 0.4 s instead of 0.8 s, to catch the skill soon after it is ready.
    _next = Now() + KBetweenTaps / 2;
    if (!_habits.tapsSkill) return;
    const auto skill = hub.Host().Find("BtnSkill", Search::ShownOnly);
    if (skill && sight::CanBeTapped(*skill)) Finger().Click(sight::MiddleOf(*skill));
}

// True until the first defeat, as lastDefeat starts far in the past. After losing with a power of
// 1000 he waits 600 s or until he has more than 1040.
bool Person::HopesToWin() const {
    return Now() > lastDefeat + KHour / 6 || Power() > 1.04f * _powerAtDefeat;
}

// Does the first thing that is due, in this order: chest, boss, red dots, training, town. Each
// success returns, so one look leads to one deed.
void Person::OnMainScreen(ui::MainUIForm_New& hub) {
    const auto chest = hub.Host().Find("chestArea", Search::ShownOnly);
    // Wants comes last because asking it already counts as a tap; a chest that can't be reached
    // must not use up its one tap in 400 s.
    if (chest && sight::CanBeTapped(*chest) && Wants("chest", 1, KHour / 9)) {
        Tap(*chest);
        return;
    }
    if (battle::CopyManager::instance().campaign.IsBossReady() && HopesToWin() &&
        TapNamed(hub.Host(), {"obj_bt_Boss"}, 1, 12))
        return;
    if (TapDot(hub.Host(), 1, 90)) return;
    if (_habits.usesAll && GrowByHimself()) return;
    if (PlayerData::instance().unlocks->IsGameFunctionEnable(Msg::EGameFunction_City) &&
        Wants("town", 1, KHour / 6))
        hub.GoToTownOrBack();
}

// Whether he grew.
bool Person::GrowByHimself() {
    // Training waits until this copyid is reached and no guide step is open, so that it doesn't
    // run ahead of the lessons.
    constexpr int KLevelsAreTaught = 104;
    const auto& info = *PlayerData::instance().PlayerInfo;
    if (info.copy().copyid() < KLevelsAreTaught || info.guidestep() || Now() < _nextTraining)
        return false;
    const auto had = Belongings();
    _trainer.Train();
    const bool hasGrown = had != Belongings();
    // As long as training changes something it goes on after a second; once it is fruitless it
    // rests for 20 s, and the other deeds on the main screen get their turn.
    _nextTraining = Now() + (hasGrown ? 1 : 20);
    return hasGrown;
}

// He enters each house that is new or calls, and any other now and then.
void Person::InTown(ui::MainUIForm_New& hub) {
    constexpr double KAgain = 100, KNowAndThen = KHour / 4;
    constexpr float KSwipe = 4;
    const auto town = UIManager::instance().GetUIForm("UI_City3D");
    if (!town) return;
    for (auto& sign : town->Host().Find("Signs")->Children()) {
        if (sign->Find("Lock", Search::ShownOnly)) continue;
        // A house seen for the first time gets a visit an hour in the past, which is longer than
        // both waits, so it is due at once even if the clock has just started at 0.
        auto& visit = _visits.try_emplace(sign->Name(), -KHour).first->second;
        const bool calls =
            sign->Find("RedDot", Search::ShownOnly) || sign->Find("New", Search::ShownOnly);
        if (Now() < visit + (calls ? KAgain : KNowAndThen)) continue;
        if (!sight::IsOnScreen(*sign)) {
            const auto city = UIManager::instance().city3D->Get<ui::City3D>();
            // One swipe per look, towards the sign. The visit isn't noted yet, so the next look
            // comes back to this sign and swipes on until it is on the screen.
            city->LookAt(city->LooksAt() + (sight::MiddleOf(*sign).x < 0 ? -KSwipe : KSwipe));
            return;
        }
        visit = Now();
        Tap(*sign);
        return;
    }
    // No house is due. OnMainScreen asks Wants before it returns to town, so the two don't send
    // him back and forth.
    hub.GoToTownOrBack();
}

// ---- his finger

bool Person::Wants(const std::string& what, int most, double rest) {
    // The rest counts from the last tap that was allowed; refusals don't prolong it. With most = 2
    // and rest = 10, taps at 0 s and 1 s are allowed, and the next one only after 11 s. A yes is
    // counted at once, so ask only when the tap will follow.
    auto& memory = _taps[what];
    if (Now() > memory.when + rest) memory.times = 0;
    if (memory.times >= most) return false;
    ++memory.times;
    memory.when = Now();
    return true;
}

// Clears the counts of keys whose path contains the page's name, so its buttons may be tapped
// again before their rest is over. Tabs keep theirs, or each gain would send him through all of
// them again.
void Person::ForgetTapsOn(const std::string& page) {
    for (auto& [path, memory] : _taps)
        if (path.find(page) != path.npos && path.find("Tab") == path.npos) memory.times = 0;
}

bool Person::TapDot(const Node& below, int most, double rest) {
    const auto dots = sight::Dots(below);
    // Also true if there are no dots. If not one of them can be reached, something probably lies
    // over them all, and that isn't worth a report for each dot.
    const bool isCovered =
        std::ranges::none_of(dots, [](auto& dot) { return bool(sight::Behind(*dot)); });
    if (isCovered) return false;
    for (auto& dot : dots) {
        const auto owner = sight::Behind(*dot);
        // Here Wants only limits the reports: one for each dot until an hour has passed.
        if (!owner && Wants(dot->Path(), 1, KHour)) tells("no way to the dot " + dot->Path());
        if (!owner || sight::IsGrey(*owner) || !Wants(PlaceOf(*owner), most, rest)) continue;
        Tap(*owner);
        return true;
    }
    return false;
}

// The names are in order of preference: each node with the first name is tried before any with the
// second. Nodes that are grey or out of reach don't use up their taps.
bool Person::TapNamed(const Node& below, const std::vector<std::string>& names, int most,
                      double rest) {
    for (auto& name : names)
        for (auto& node : sight::Shown(below, [&](auto& one) { return one.Name() == name; }))
            if (sight::CanBeTapped(*node) && !sight::IsGrey(*node) &&
                Wants(PlaceOf(*node), most, rest)) {
                Tap(*node);
                return true;
            }
    return false;
}

// The click goes to a point and not to the node, so whatever is on top there receives it. The
// callback tells must be set before the first tap, as calling an empty std::function throws.
void Person::Tap(const Node& node) {
    const auto form = node.Above<BaseUIForm>();
    tells("taps " + (form ? form->FormName() + "/" : "") + node.Name());
    Finger().Click(sight::MiddleOf(node));
}
