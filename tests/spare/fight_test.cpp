/*
 * Drives spare battle widgets with clicks and simulated time, and checks what they show and what
 * they do to the clock. A test builds its widget with the fixture's Make, which settles the form
 * before handing the part over. Two things are shared beyond a single test: the clock's scale,
 * which the fixture puts back, and the fight manager's instance, which the developer row's test
 * sets and takes out again itself.
 */
#include "battle/testbench/HeadlessFight.h"
#include "config/LuaFunc.h"
#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/Widget.h"
#include "player/ShownHero.h"
#include "player/units/HeroData.h"
#include "spare/DeveloperRow.h"
#include "spare/ItemBattlePortrait.h"
#include "spare/RoleSkillPanel.h"
#include "spare/SkillFreezeBanner.h"
#include "tests/framework/support/FormTest.h"
#include "tests/spare/SpareTemplates.h"

using namespace engine;
using namespace spare;

namespace {

struct SpareFightTest : FormTest {
    SpareTemplates templates;
    SpareFightTest() { config::LuaFunc::instance().Reload(); }
    // Runs also when a test stops early, so a scale of 5 or 0 can't reach the next test.
    ~SpareFightTest() override { Clock::SetScale(1); }
    template <class Part>
    Ref<Part> Make(const std::string& path) {
        auto part = Assets::Create("UIForm/" + path, Forms().trans_PopUp)->Need<Part>("");
        Settle();
        return part;
    }
};

constexpr int32_t KHero = 5050011;

}  // namespace

TEST_F(SpareFightTest, DevelopersSeeWhatEachUnitHasDoneAndSpeedTimeUp) {
    battle::HeadlessFight one("wayfarer-3 lv 40 @5, rusk-3 lv 40 @2 | capling lv 40", 1);
    battle::FightManager::SetInstance(&one.fight);
    one.fight.Assume(player::FightState::CampaignPaused);  // nobody does more
    auto& rusk = *one.fight.left.At(2);
    // The two sums differ, so the text that appears tells which statistic the row is showing.
    rusk.statistics.totalDamageDealt = 1200;
    rusk.statistics.totalHealingDone = 30;
    auto row = Make<DeveloperRow>("DeveloperRow");
    EXPECT_FALSE(Sees("statisticsRows"));
    Click("battleStatistics");
    // Settles first, because a click or a new choice has to reach the rows before their text is
    // read.
    const auto shown = [&] {
        Settle();
        return row->Need<Node>("statisticsRows")->Child(1)->Need<Text>("Value")->GetText();
    };
    EXPECT_EQ(shown(), "1200");
    Look("developer-row");
    // Entry 4 is healing: the same row goes from 1200 to 30.
    row->Need<Dropdown>("battleStatisticsDropdown")->SetValue(4);
    EXPECT_EQ(shown(), "30");
    Click("BtnClear");
    EXPECT_EQ(shown(), "0");
    Click("battleSpeedUp");
    EXPECT_EQ(Clock::Scale(), 5);
    Click("battleSpeedUp");
    EXPECT_EQ(Clock::Scale(), 1);
    // The fight is a local of this test, so the manager must let go of it before the test returns.
    battle::FightManager::SetInstance(nullptr);
}

TEST_F(SpareFightTest, ACardFlaresUpAndSwingsRoundAfterAStrike) {
    auto card = Make<ItemBattlePortrait>("ItemBattlePortrait");
    const auto hero = player::ShownHero(KHero);
    card->SetData(hero, static_cast<int32_t>(hero->GetMaxHP(true) / 2), 0);
    Look("turning-card");
    card->AttackState();
    // The runs add up to 0.25, 1.85 and 3.35 seconds: first the striking picture replaces the
    // hero, then the card stands turned, and at last it is back at angle 0.
    engine.RunFor(0.25);
    EXPECT_TRUE(Sees("AttackHero"));
    EXPECT_FALSE(Sees("hero"));
    Look("turning-card-strikes");
    engine.RunFor(1.6);
    const auto turned = [&] { return card->Need<Node>("Self")->LocalAngles().y; };
    EXPECT_FALSE(Sees("AttackHero"));
    EXPECT_NE(turned(), 0);
    engine.RunFor(1.5);
    EXPECT_NEAR(turned(), 0, 0.01f);
    card->SetIsDead(true);
    Look("turning-card-fallen");
}

TEST_F(SpareFightTest, ABannerPassesAndTimeGoesOn) {
    auto banner = Make<SkillFreezeBanner>("SkillFreezeBanner");
    // With the scale at 0 game time stands still, yet the banner must reach its place by half a
    // second and set the scale back to 1 within two.
    Clock::SetScale(0);
    banner->StartFollowerSkillFreezeAnimation(*player::ShownHero(KHero));
    engine.RunFor(0.5);
    EXPECT_EQ(banner->Need<Widget>("skillFreezeBanner")->Offset().x, 0);
    Look("skill-banner");
    EXPECT_EQ(Clock::Scale(), 0);
    engine.RunFor(1.5);
    EXPECT_EQ(Clock::Scale(), 1);
}

TEST_F(SpareFightTest, ThreeSkillsFitInAllLanguages) {
    auto panel = Make<RoleSkillPanel>("RoleSkillPanel");
    for (auto& effect : panel->effectSkill) EXPECT_TRUE(effect);
    Look("three-skills");
}
