/*
 * Raises a hero by levels and tiers. Show puts him in one of four states, which decides the button
 * and the costs in view. A click raises one level, while a press starts Hold, which calls LevelUp
 * again and again until a release, another hero or a refusal. EndHold closes the hold and has the
 * whole gain in power shown once. A tier goes by a request, and a window of its own compares the
 * hero before and after.
 */
#include "ui/heroes/HeroGrowth.h"

#include "battle/FightManager.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/upgrade_exp.pb.h"
#include "engine/audio/Audio.h"
#include "engine/core/Clock.h"
#include "engine/core/Lists.h"
#include "engine/draw/Particles.h"
#include "engine/ui/TouchListener.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/Guide.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/parts/Heroes.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Player.pb.h"
#include "ui/heroes/HeroStats.h"
#include "ui/heroes/HeroTierUpUI.h"
#include "ui/widgets/CanPay.h"
#include "ui/widgets/HeroSkills.h"
#include "ui/widgets/PowerRise.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using namespace engine;
using config::CfgMgr;
using config::LuaFunc;
using framework::Fill;
using framework::TipsMgr;
using framework::XConsts;
using player::PlayerData;

COMPONENT(HeroGrowth) {}

void HeroGrowth::OnCreate() {
    OnClick("BtnLevelUp", &HeroGrowth::ClickLevelUp);
    OnClick("BtnTierUp", &HeroGrowth::TierUp);
    auto touches = Need<Node>("BtnLevelUp")->GetOrAdd<TouchListener>();
    touches->pressed.Add(this, &HeroGrowth::OnLevelUpPress);
    touches->released.Add(this, &HeroGrowth::EndHold);
    Draw(&HeroGrowth::Show);
}

void HeroGrowth::SetData(const player::HeroRef& hero, HeroStats& stats, PowerRise& power) {
    // Must come before _hero changes, since EndHold passes the old hero on to ShowRise. Setting
    // the same hero again leaves a hold running.
    if (_hero != hero) EndHold();
    _hero = hero;
    _stats = &stats;
    _power = &power;
    Redraw();
}

bool HeroGrowth::HasDot() const {
    return _hero && (_hero->IsCanLevelUp() || _hero->IsCanTierUp());
}

// ---------------------------------------------------------------- what is shown

void HeroGrowth::Show() {
    if (!_hero) return;
    const bool isStudent = _hero->IsInColloge();
    // Exactly one of the four states holds, and the order decides: college first, then full level
    // and tier, then full level alone, which offers a tier, and else a level.
    const bool isAtMost = !isStudent && _hero->IsMaxLevel() && _hero->IsMaxTier();
    const bool isTier = !isStudent && !isAtMost && _hero->IsMaxLevel();
    const bool isLevel = !isStudent && !isAtMost && !isTier;
    // The level button is about to be hidden, and a hold must not go on behind it.
    if (!isLevel) EndHold();
    Need<HeroSkills>("SkillsNode")->SetData(_hero, isTier ? _hero->Tier() + 1 : 0);
    _stats->ShowNextTier(isTier);
    Fill(this)
        .Shown("BtnLevelUp", isLevel)
        .Shown("BtnTierUp", isTier)
        .Shown("Costs", isLevel || isTier)
        .Shown("MaxLevel", isAtMost)
        .Shown("ObjInCollege", isStudent)
        .Shown("BtnLevelUp/RedDot", _hero->IsCanLevelUp())
        .Shown("BtnTierUp/RedDot", _hero->IsCanTierUp());
    if (isLevel || isTier) ShowCosts(isTier);
}

void HeroGrowth::ShowCosts(bool isTier) {
    auto money = Need<PriceLabel>("Costs/Money"), points = Need<PriceLabel>("Costs/Points");
    // Read at the present tier, the same index that TierUp checks: the step from tier 3 to 4 costs
    // what stands under 3.
    if (isTier) {
        auto& script = LuaFunc::instance();
        money->SetCost(Msg::EObject_Money, ShownAt(script.KHeroTierUpMoney, _hero->Tier()));
        points->SetCost(Msg::EObject_AdvanceExp,
                        ShownAt(script.KHeroTierUpAdvanceExp, _hero->Tier()));
    } else if (auto cost = CfgMgr::GetRecordById<Config::upgrade_exp>(_hero->Level())) {
        money->SetCost(Msg::EObject_Money, cost->hero_money());
        points->SetCost(Msg::EObject_UpgradePoint, cost->hero_exp());
    }
}

// ---------------------------------------------------------------- a level

// The click that ends a hold raises him, too, unless the hold has just told why it can't.
void HeroGrowth::ClickLevelUp() {
    // Reads and clears the mark in one step, so a finished hold swallows a single click.
    if (!std::exchange(_isHoldOver, false)) LevelUp();
}

// Whether there may be another one.
bool HeroGrowth::LevelUp() {
    auto& player = PlayerData::instance();
    const auto cost = CfgMgr::GetRecordById<Config::upgrade_exp>(_hero->HeroInfo()->level());
    // Stands before the test of cost, so a missing row at the top level isn't reported as an
    // error.
    if (_hero->IsMaxLevel()) return false;
    if (!cost) {
        TipsMgr::ShowErrDialog(Msg::ERR_StaticDataHero);
        return false;
    }
    // Money is asked first; if it lacks, the points aren't asked at all.
    if (!CanPay(Msg::EObject_Money, cost->hero_money()) ||
        !CanPay(Msg::EObject_UpgradePoint, cost->hero_exp()))
        return false;
    const auto before = _stats->Figures();
    if (!player.heroes->LevelUp(*_hero)) return false;
    _stats->ShowChanges(before, true);
    Audio::Play(XConsts::KSoundEffect_HeroLevelUp);
    Need<Particles>("PSEffectLevelUp")->Play();
    // Levels raised while a hold lasts post nothing, so the header doesn't cheer for each of them.
    if (!_isHeld) raised.Post();
    auto& fight = battle::FightManager::instance();
    // If he is fighting on the left side just now, the effect appears on his unit there, too.
    if (auto unit = fight.left.Unit(_hero->DyncID()))
        fight.flights.CreateParticle("其他粒子/随从升级", *unit, nullptr);
    // The level that reaches the top already answers false, so Hold ends without another try.
    return !_hero->IsMaxLevel();
}

void HeroGrowth::OnLevelUpPress() {
    // A new press clears an old mark, which would otherwise swallow this press's click.
    _isHoldOver = false;
    // While the guide wants a single level no hold begins, and the click alone raises him.
    if (player::GuideManager::Current().WantsOneLevel()) return;
    // A second press during a hold changes nothing, so there is one Hold at a time.
    if (std::exchange(_isHeld, true)) return;
    // The power before the first level of the hold; ShowRise compares with it.
    _oldFight = player::Whole(_hero->GetFighting());
    _holding = Run(Hold());
}

// Time counts only in frames that raise nothing.
Routine HeroGrowth::Hold() {
    constexpr float KBegin = 0.5f, KNext = 0.1f;
    // Counting from -0.5 up to 0.1, the first level comes after at least 0.6 seconds, each later
    // one after at least 0.1. The time is unscaled, so the game's speed doesn't matter.
    float held = -KBegin;
    for (bool mayGoOn = true; mayGoOn && IsStillOpen();) {
        co_await NextFrame();
        if (held < KNext) {
            held += Clock::UnscaledDelta();
        } else {
            held = 0;
            mayGoOn = LevelUp();
        }
    }
    // Reached when the loop ends by itself. A release stops the routine before this line, so its
    // click still raises a level.
    _isHoldOver = true;
    EndHold();
}

// By a release, another hero, a hidden page, or as there is no further level.
void HeroGrowth::EndHold() {
    // Several callers may end the same hold; the first clears the flag and the others return, so
    // the gain is shown once.
    if (!std::exchange(_isHeld, false)) return;
    if (IsRunning()) Run(ShowRise(_hero, _oldFight));
    _holding.Stop();
}

// The click that ends a press raises him, too.
Routine HeroGrowth::ShowRise(player::HeroRef hero, int32_t before) {
    co_await NextFrame();
    // If the hold ended because SetData brought another hero, _hero differs by now and his page
    // stays free of this gain.
    if (hero == _hero && _power) _power->Show(before, player::Whole(hero->GetFighting()));
}

// ---------------------------------------------------------------- a tier

Routine HeroGrowth::TierUp() {
    auto& script = LuaFunc::instance();
    auto& purse = *PlayerData::instance().PlayerInfo;
    // Money, advance points and level are checked in this order, and the first that fails gives
    // its message and ends the attempt.
    if (!player::Reaches(purse.money(), script.KHeroTierUpMoney, _hero->Tier())) {
        TellOfLack(Msg::EObject_Money);
        co_return;
    }
    if (!player::Reaches(purse.heroadvanceexp(), script.KHeroTierUpAdvanceExp, _hero->Tier())) {
        TellOfLack(Msg::EObject_AdvanceExp);
        co_return;
    }
    if (!_hero->IsMaxLevel()) {
        TipsMgr::ShowErrTips(Msg::ERR_HeroTierUpLevel);
        co_return;
    }
    const auto hero = _hero;
    // A full copy made before the request, because the answer may change the hero himself and the
    // window needs him as he was.
    const auto before = std::make_shared<player::HeroData>(*hero, hero->Owner());
    Msg::HeroTierUpR wish;
    wish.set_heroid(hero->DyncID());
    auto end = co_await player::Answer<Msg::HeroTierUpA>(wish);
    if (!end || !IsStillOpen()) co_return;
    // Takes the hero kept before the wait, as _hero may be another one by now.
    framework::UIManager::instance().Show<HeroTierUpUI>()->SetData(before, hero);
}

}  // namespace ui
