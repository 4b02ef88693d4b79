/*
 * Drives bars, numbers, words, speeches and titles through the views of two units in a paused
 * fight, and checks the nodes that OverUnits shows for them. Stage builds the fight and hands out
 * the views; a test then calls Own or Foe, lets time run with Pass, and reads the outcome with
 * Flying or BarOf. Eye replaces the camera, so a test moves the units on the screen by writing to
 * eye.seen. Both bars share one place until foeApart is set.
 */
#include "battle/testbench/HeadlessFight.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "engine/core/Clock.h"
#include "engine/ui/Text.h"
#include "player/Change.h"
#include "proto/Player.pb.h"
#include "tests/framework/support/FormTest.h"
#include "ui/battle/units/OverUnits.h"

using namespace engine;
using battle::BattleSide;
using battle::HitInfo;
using ui::OverUnits;
using ui::UI_HpAndText;

namespace {

// Foes stand further back.
struct Eye : battle::CameraController {
    Vec3 ToScreen(const Vec3& place, float) const override {
        // Depth alone tells the sides apart here.
        return place.z > 2 ? seen + foeApart : seen;
    }
    Vec3 seen{540, 960, 10}, foeApart{0};
};

// A hero and a foe whose bars both hang in the middle of the screen.
struct OverUnitsTest : FormTest {
    OverUnitsTest() {
        config::CfgMgr::Unload();
        config::LuaFunc::instance().Reload();
        Stage("rusk-3 lv 20 | capling lv 20");
    }
    void Stage(std::string_view teams) {
        // The old fight ends and frames run before the next is built. With emplace alone, the new
        // one would follow at once, with no frame between them.
        one.reset();
        Settle();
        one.emplace(teams, 1);
        one->fight.cc = &eye;
        one->fight.Assume(player::FightState::CampaignPaused);
        // The left unit asks for its view first, and BarOf counts on this order. Only the first
        // unit of each side gets a view.
        for (auto side : {&one->fight.left, &one->fight.right})
            side->Units()[0]->hat.SetView(over.ViewOf(*side->Units()[0]));
        Settle();
    }
    battle::UnitView& Own() { return one->fight.left.Units()[0]->hat.View(); }
    battle::UnitView& Foe() { return one->fight.right.Units()[0]->hat.View(); }
    // Needs both bars: they are told apart by index alone, so once one has been removed the answer
    // is wrong or out of range.
    Ref<Node> BarOf(BattleSide side) {
        const auto bars = over.Host().Find("Bars")->Children();
        return bars[side == BattleSide::Left ? 1 : 0];  // the newest lies below the others
    }
    // Numbers and words in the air, with their places.
    std::map<std::string, Vec2> Flying() {
        // The text is the key, so two equal numbers in the air count as one. Tests that count or
        // compare them use different amounts.
        std::map<std::string, Vec2> texts;
        for (auto& text : over.Host().Find("Texts")->AllBelow<Text>(Search::ShownOnly))
            texts[text->GetText()] = Vec2(text->Host().Parent()->LocalPosition());
        return texts;
    }
    void Pass(double seconds) { engine.RunFor(seconds, 0.01); }

    Eye eye;
    OverUnits& over = OverUnits::Current();
    // Declared after eye, to which the fight points, so that the fight goes first.
    std::optional<battle::HeadlessFight> one;
};

}  // namespace

TEST_F(OverUnitsTest, OwnLossesFallAndThoseOfFoesRise) {
    Own().SetHitInfo({HitInfo::NormalAttackHit, 120});
    Foe().SetHitInfo({HitInfo::NormalAttackHit, 340});
    Pass(0.01);
    const auto before = Flying();
    ASSERT_EQ(before.size(), 2u);
    Pass(0.5);
    const auto after = Flying();
    EXPECT_LT(after.at("120").y, before.at("120").y - 20);
    EXPECT_GT(after.at("340").y, before.at("340").y + 50);
    // By now 1.11 seconds have passed since the hits, and both numbers must be gone.
    Pass(0.6);
    EXPECT_TRUE(Flying().empty());
}

TEST_F(OverUnitsTest, SignsTellTheKindOfAHit) {
    const auto signs = [&](battle::UnitView& unit, HitInfo kind) {
        unit.SetHitInfo({kind, 5});
        Pass(0.01);
        const auto texts = over.Host().Find("Texts");
        std::string shown;
        for (auto sign : {"Mark", "Arrow"})
            if (texts->Find(sign, Search::ShownOnly)) shown += sign;
        // Long enough for the text to vanish, so the next call finds no signs but its own.
        Pass(3);
        return shown;
    };
    EXPECT_EQ(signs(Foe(), HitInfo::NormalAttackHit), "");
    EXPECT_EQ(signs(Foe(), HitInfo::SkillCrit), "Mark");
    EXPECT_EQ(signs(Foe(), HitInfo::NormalAttackHitWithAdvantage), "Arrow");
    EXPECT_EQ(signs(Foe(), HitInfo::SkillCritWithAdvantage), "MarkArrow");
    // The side counts as well as the kind: a critical hit is marked on a foe but not on one's own
    // unit, where a heal gets the mark.
    EXPECT_EQ(signs(Own(), HitInfo::NormalAttackCrit), "");
    EXPECT_EQ(signs(Own(), HitInfo::NonCritHeal), "Mark");
}

TEST_F(OverUnitsTest, WordsStandInForAmounts) {
    Own().SetHitInfo({HitInfo::Miss});
    Foe().SetHitInfo({HitInfo::Immune});
    Pass(0.1);
    EXPECT_TRUE(Flying().contains("Miss"));
    EXPECT_TRUE(Flying().contains("Immune"));
}

TEST_F(OverUnitsTest, TextsFlyOnWhileASkillHoldsTheTime) {
    Foe().SetHitInfo({HitInfo::NormalAttackCrit, 900});
    // Game time stands still from here, yet Pass must still carry the text through its growth and
    // to its end.
    Clock::SetScale(0);
    Pass(0.3);
    const auto text = over.Host().Find("Texts")->Child(0);
    EXPECT_NEAR(text->LocalScale().x, 1.9f, 0.01f);
    Pass(1.5);
    EXPECT_TRUE(Flying().empty());
    // The scale is static and would stay at 0 for later tests. A failed EXPECT doesn't leave the
    // test, so this line is still reached.
    Clock::SetScale(1);
}

TEST_F(OverUnitsTest, ADelayedTextComesLater) {
    Foe().SetHitInfo({.kind = HitInfo::SkillHit, .amount = 7, .isDelayed = true});
    // Nothing after 0.2 seconds, but there after 0.4: the delay must end between the two.
    Pass(0.2);
    EXPECT_TRUE(Flying().empty());
    Pass(0.2);
    EXPECT_TRUE(Flying().contains("7"));
}

TEST_F(OverUnitsTest, TextsThatBeginTogetherStandApartAndAreUsedAgain) {
    // No frame runs between these four, so they begin together; 100 to 103 keep them apart in
    // Flying.
    for (int i = 0; i < 4; ++i) Foe().SetHitInfo({HitInfo::NormalAttackHit, 100 + i});
    Pass(0.01);
    const auto flying = Flying();
    for (auto& [text, place] : flying)
        for (auto& [other, otherPlace] : flying)
            if (text != other) EXPECT_GT(glm::distance(place, otherPlace), 35);
    const size_t made = over.TextCount();
    Pass(1.1);
    // A hit comes every 0.3 seconds and a number lasts about 1.1, so no more than four fly at
    // once: those aged 0, 0.3, 0.6 and 0.9. The four made above must do for all 200.
    for (int i = 0; i < 200; ++i) {
        Pass(0.3);
        Foe().SetHitInfo({HitInfo::NormalAttackHit, i});
    }
    EXPECT_EQ(over.TextCount(), made);
}

// Both bars hang in one place.
TEST_F(OverUnitsTest, SmallNumbersMakeWayForBigOnes) {
    Foe().SetHitInfo({HitInfo::SkillHit, 900});
    Pass(0.01);
    // Where the big number begins with nothing in its way, to compare with later.
    const Vec2 alone = Flying().at("900");
    Pass(2);
    Foe().SetHitInfo({HitInfo::SkillHit, 900});
    Own().SetHitInfo({HitInfo::NormalAttackHit, 12});
    Pass(0.01);
    const auto flying = Flying();
    // Exactly equal: the big number doesn't give way at all, and the small one makes the whole
    // distance.
    EXPECT_EQ(flying.at("900"), alone);
    EXPECT_GT(std::abs(flying.at("900").y - flying.at("12").y), 50);
}

TEST_F(OverUnitsTest, FiveBuffsAreShownAndStacksAboveOne) {
    const auto bar = BarOf(BattleSide::Left)->Get<UI_HpAndText>();
    const auto icons = [&] {
        int shown = 0;
        for (auto& icon : bar->Host().Find("Buffs")->Children()) shown += icon->IsShown();
        return shown;
    };
    // Six buffs for five places. Only the second has a stack, of 3, so only it shows a count.
    bar->ShowBuffs({{"buff-burn"},
                    {"buff-up", 3},
                    {"buff-mark"},
                    {"buff-daze"},
                    {"buff-stone"},
                    {"buff-bleed"}});
    EXPECT_EQ(icons(), 5);
    EXPECT_FALSE(bar->Host().Find("Buffs")->Child(0)->Find("Stack")->IsShown());
    EXPECT_TRUE(bar->Host().Find("Buffs")->Child(1)->Find("Stack")->IsShown());
    // A new list replaces the old one: one icon is left, not six.
    bar->ShowBuffs({{"buff-burn"}});
    EXPECT_EQ(icons(), 1);
}

TEST_F(OverUnitsTest, BarsNearTheirValuesAndHangWhereTheUnitIsSeen) {
    const auto bar = BarOf(BattleSide::Left);
    const auto health = bar->Find("Bars/Health")->Get<Slider>();
    Own().SetHpSliderValue(0.5f);
    Pass(0.05);
    // After 0.05 seconds the bar is on its way, neither at its old value nor at 0.5. A second
    // later it must be exactly there, not just close.
    EXPECT_LT(health->Value(), 0.9f);
    EXPECT_GT(health->Value(), 0.5f);
    Pass(1);
    EXPECT_EQ(health->Value(), 0.5f);

    eye.seen = {100, 200, 5};
    Pass(0.01);
    EXPECT_EQ(Widget::Of(*bar)->ScreenArea().x, 100);
    eye.seen.z = -1;  // behind the camera
    Pass(0.01);
    // The screen is 1080 wide, so the bar is put far out to the right.
    EXPECT_GT(Widget::Of(*bar)->ScreenArea().x, 2000);
}

TEST_F(OverUnitsTest, ABossLowOnHealthStillShowsIt) {
    auto bar = BarOf(BattleSide::Right)->Need<UI_HpAndText>("");
    bar->SetSize(150);
    bar->SetHpSliderValue(0.2f);
    Pass(2);
    const auto areaOf = [&](const char* name) { return bar->Need<Widget>(name)->ScreenArea(); };
    // The part of the fill that the camp sign covers, from the fill's left edge to the sign's
    // right edge. If the fill begins at 100 and is 40 wide, a sign that ends at 115 hides 15,
    // which is less than half.
    const float hidden = areaOf("Camp").Right() - areaOf("Health/Room/Fill").x;
    EXPECT_LT(hidden, areaOf("Health/Room/Fill").width / 2);
}

TEST_F(OverUnitsTest, TheFallenShowNothingMore) {
    Foe().SetHitInfo({HitInfo::NormalAttackHit, 50});
    Foe().HandleHeroDeath();
    // Comes after the death and must be dropped, while the 50 from before it flies on.
    Foe().SetHitInfo({HitInfo::NormalAttackHit, 60});
    Pass(0.01);
    EXPECT_TRUE(Flying().contains("50"));
    EXPECT_FALSE(Flying().contains("60"));
    EXPECT_FALSE(BarOf(BattleSide::Right)->Find("Bars")->IsShown());
    Pass(3.1);
    // The foe's bar was hidden at once and is now removed; the hero's is the one left. BarOf no
    // longer works from here on.
    EXPECT_EQ(over.Host().Find("Bars")->ChildCount(), 1u);
}

TEST_F(OverUnitsTest, TheExclamationMarkTakesThePlaceOfTheBars) {
    const auto bar = BarOf(BattleSide::Left);
    Own().ShowExclamationMark();
    // Even when asked for, the bars stay away as long as the mark is up.
    Own().ShowHpAndEnergy(true);
    EXPECT_FALSE(bar->Find("Bars")->IsShown());
    Own().HideExclamationMark();
    EXPECT_TRUE(bar->Find("Bars")->IsShown());
    EXPECT_FALSE(bar->Find("Exclamation")->IsShown());
}

TEST_F(OverUnitsTest, ASpeechIsShortAndATitleStays) {
    const auto bar = BarOf(BattleSide::Left);
    Own().ShowSpeechBubble(0.1f, "Is anybody else hungry?");
    // The first argument is a delay, so nothing shows yet.
    EXPECT_FALSE(bar->Find("Speech")->IsShown());
    Pass(1);
    EXPECT_TRUE(bar->Find("Speech")->IsShown());
    Pass(3.2);
    EXPECT_FALSE(bar->Find("Speech")->IsShown());

    Own().SetRoleTitleShow(1);
    // An unknown title leaves title 1 on; only 0 takes it off.
    Own().SetRoleTitleShow(99);  // no table has it
    EXPECT_TRUE(bar->Find("RoleTitle")->IsShown());
    Own().ShowHpAndEnergy(false);  // as long as its wearer isn't there
    EXPECT_FALSE(bar->Find("RoleTitle")->IsShown());
    // Shown again first, so that the next check sees the work of the 0 and not of the hidden bars.
    Own().ShowHpAndEnergy(true);
    Own().SetRoleTitleShow(0);
    EXPECT_FALSE(bar->Find("RoleTitle")->IsShown());
}

TEST_F(OverUnitsTest, ASpeechStaysOnTheScreen) {
    const auto bar = BarOf(BattleSide::Left);
    const auto expectWhole = [&] {
        const Rect area = Widget::Of(*bar->Find("Speech"))->ScreenArea();
        EXPECT_GE(area.x, 0) << eye.seen.x;
        EXPECT_LE(area.Right(), 1080) << eye.seen.x;
    };
    for (float x : {60, 540, 1000}) {
        eye.seen = {x, 960, 10};
        Pass(0.1);
        Own().ShowSpeechBubble(0, "Is anybody else hungry?");
        Pass(1);
        expectWhole();
        // The unit runs to the right edge and then to the left while it speaks, so the bubble has
        // to be kept inside in each frame, not only when it opens.
        for (float runsTo : {1070, 10}) {
            eye.seen.x = runsTo;
            Pass(0.1);
            expectWhole();
        }
        // The speech ends before the next one begins at another place.
        Pass(4);
    }
}

TEST_F(OverUnitsTest, ASpeechHidesNoFace) {
    const auto bar = BarOf(BattleSide::Left);
    Foe().ShowHpAndEnergy(true);
    for (float x : {-60, 60}) {
        eye.foeApart = {x, 150, 0};
        Pass(0.1);
        Own().ShowSpeechBubble(0, "Is anybody else hungry?");
        Pass(1);
        // The face is taken to be 75 below the place of the foe's bar: with x at -60 that is (480,
        // 1035).
        const Vec2 face = Vec2(eye.seen + eye.foeApart) - Vec2(0, 75);
        EXPECT_FALSE(Widget::Of(*bar->Find("Speech"))->ScreenArea().Contains(face)) << x;
        Pass(4);
    }
}

TEST_F(OverUnitsTest, BothLeadersWearTheirTitles) {
    auto& info = player::Change(player::PlayerData::instance().PlayerInfo);
    for (int title : {0, 1}) {
        // Set before Stage, so that the fight built next already finds it.
        info.set_showtitle(title);
        Stage("wayfarer-1 | wayfarer-1");
        for (auto side : {BattleSide::Left, BattleSide::Right})
            EXPECT_EQ(BarOf(side)->Find("RoleTitle")->IsShown(), title != 0);
    }
}

TEST_F(OverUnitsTest, EverythingAtOnceFitsInEachLanguage) {
    eye.seen = {540, 960, 10};
    Own().ShowExclamationMark();
    Foe().ShowSpeechBubble(0, "Is anybody else hungry? I could eat a whole boar by myself.");
    Foe().SetRoleTitleShow(2);
    // The hits are given inside the step handed to Look, since numbers and words are gone after
    // about a second.
    Look("over-units", [&] {
        for (auto kind : {HitInfo::Miss, HitInfo::Immune, HitInfo::SkillCritWithAdvantage})
            Foe().SetHitInfo({kind, 123456});
    });
}
