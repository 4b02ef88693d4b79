/*
 * Checks what the player sees and can press during a fight, on a fight staged by hand. Begin sets
 * both teams on a plain floor, hands a PlainFight to the director, opens the main form and tells
 * it that the fight has begun; a test then clicks, runs the engine in small steps and compares the
 * screen with the fight's own state. Begin can be called again within a test, as it clears the
 * fight first. Other tests cover the way home after a defeat, the left-handed layout and a screen
 * with a notch.
 */
#include "battle/director/CopyManager.h"
#include "battle/pets/Pet.h"
#include "battle/testbench/Teams.h"
#include "config/XPlayerPrefs.h"
#include "config/tables/pet_skill.pb.h"
#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/navigation/Ground.h"
#include "engine/physics/BoxBody.h"
#include "engine/ui/Button.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Text.h"
#include "player/MessageExtend.h"
#include "player/parts/Pets.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/NotchedPhone.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/hub/fight/FightControls.h"
#include "ui/hub/fight/PetSkill.h"
#include "ui/pets/PetSkillInfoUI.h"

using namespace engine;
using namespace battle;
using player::FightPhase;
using ui::MainUIForm_New;

namespace {

// A fight that no mode has set up, and that tells nobody how it ends.
struct PlainFight : Fight {
    using Fight::Fight;
    // Begin has placed the teams before the director takes this fight, so nothing is left to set
    // up.
    void SetUp() override {}
    RoutineOf<bool> Report() override { co_return false; }
};

struct FightControlsTest : GameTest {
    FightControlsTest() : GameTest("veteran") {
        auto ground = engine.Root().AddChild("Ground");
        auto box = ground->Add<BoxBody>();
        box->size = {32, 1, 32};
        // The box is 1 high and its centre lies at -0.5, so its top is at height 0, where the
        // teams are placed.
        box->center = {0, -0.5f, 0};
        ground->Add<Ground>();
    }
    // The director owns the fight that Begin gave it, and has to let go of it before the fixture's
    // game is taken down.
    ~FightControlsTest() override { fight.director.DropFight(); }

    // In the default teams a bar parts our side from the foes, and @ gives the place: rusk stands
    // at 1 and pell at 2. Tests that call left.At(1) or left.At(2) rely on this.
    void Begin(Msg::TBattleType mode, const char* teams =
                                          "wayfarer-3 lv 40 @5, rusk-3 lv 40 @1, pell-3 lv 40 @2 | "
                                          "snarlstump boss lv 40, capling lv 40") {
        // The two points mirror each other around the middle of the floor, and each side is turned
        // towards the other.
        const Vec3 squad{-3.4f, 0, -2.1f}, foes{3.4f, 0, 2.1f};
        // Lets a test begin one fight after another, as the one over all modes does.
        fight->Clear();
        fight->healthForTest = 1e6f;  // nobody falls meanwhile
        battle::Stage(fight.manager, ParseTeams(teams), Spot::LookingAt(squad, foes),
                      Spot::LookingAt(foes, squad));
        // The order counts: the units stand before the director takes the fight, and the phase is
        // set to fighting before anyone is told that it begins.
        fight.director.Take(std::make_unique<PlainFight>(fight.director, FightStart{mode, 12}));
        fight->Assume(player::FightState{mode, FightPhase::Fighting});
        fight.director.FightBegins(mode);
        // The main form stays open between fights, so it is shown only once; it must stand before
        // the hub hears of the fight.
        if (!IsOpen<MainUIForm_New>()) Show<MainUIForm_New>();
        fight->hub->FightBegins(mode);
        // Half a second in steps of 0.02 is 25 frames, enough for the controls to appear before a
        // test looks.
        engine.RunFor(0.5, 0.02);
    }
    std::string TextOf(std::string_view path) { return engine.Root().Need<Text>(path)->GetText(); }
};

}  // namespace

TEST_F(FightControlsTest, EachModeHasItsOwn) {
    struct {
        Msg::TBattleType mode;
        std::string there;  // foe, both sides, pause, auto, floor
    } const modes[] = {
        {Msg::EBattleType_Normal, "x.xx."},      {Msg::EBattleType_Event, "x.xx."},
        {Msg::EBattleType_Challenge, "x.xxx"},   {Msg::EBattleType_PVP, ".x..."},
        {Msg::EBattleType_Trail, ".xxx."},       {Msg::EBattleType_GuildBoss, "x...."},
        {Msg::EBattleType_HuntingBoss, "x.xx."}, {Msg::EBattleType_Mythical, "x.xx."},
        {Msg::EBattleType_Ladder, ".x..."},      {Msg::EBattleType_GuildMonster, "x.xx."},
    };
    // For Normal, "x.xx." means that the foe's bar, pause and auto are seen, but not the bar for
    // both sides nor the floor. For PVP, ".x..." leaves only the bar for both sides.
    for (auto& [mode, there] : modes) {
        Begin(mode);
        std::string seen;
        // The names must keep the order of the letters in the table, as the text is built one
        // character per name.
        for (auto name : {"Foe", "BothSides", "BtnPause", "BtnAuto", "Floor"})
            seen += Sees(name) ? 'x' : '.';
        EXPECT_EQ(seen, there) << Msg::TBattleType_Name(mode);
        // These belong to every mode in the table, so they have no letter of their own.
        EXPECT_TRUE(Sees("Time") && Sees("BtnSpeed") && Sees("OwnAura") && Sees("Fighters"));
        Look("fight-" + std::to_string(mode));
    }
}

TEST_F(FightControlsTest, TheBarNamesTheGreatestWhoStands) {
    Begin(Msg::EBattleType_GuildBoss);
    EXPECT_EQ(TextOf("Foe/Name"), "Snarlstump");
    // The first on the right is Snarlstump, the boss. Health is huge in these fights, so he falls
    // only because the test says so, and the bar must pass to Capling.
    fight->right.Units().front()->health.Die(false);
    engine.RunFor(0.5, 0.02);
    EXPECT_EQ(TextOf("Foe/Name"), "Capling");
}

TEST_F(FightControlsTest, APauseHoldsTheFightUntilThePlayerHasDecided) {
    Begin(Msg::EBattleType_Normal);
    Finger().Click("BtnPause");
    // Lets the pause take hold before the step and the time are noted; otherwise they could still
    // move after being read.
    engine.RunFor(0.3);
    const auto before = fight->steps.Now();
    const auto time = TextOf("Time/Text");
    engine.RunFor(3, 0.02);
    EXPECT_EQ(fight->steps.Now(), before);
    EXPECT_EQ(TextOf("Time/Text"), time);
    Finger().Click("BtnResume");
    engine.RunFor(2, 0.02);
    // Two seconds at 0.02 are 100 frames. Asking for more than 50 steps leaves room for a slow
    // start but fails if the fight still stands.
    EXPECT_GT(fight->steps.Now(), before + 50);
    EXPECT_TRUE(Sees("BtnPause"));
}

// A pause sets the scale of the clock to 0. If the controls vanish meanwhile, nobody is left to
// press resume, so their going has to set time free again.
TEST_F(FightControlsTest, AHudThatGoesInAPauseLetsTimeGoOn) {
    Begin(Msg::EBattleType_Event);
    Finger().Click("BtnPause");
    engine.RunFor(0.3);
    EXPECT_EQ(Clock::Scale(), 0);
    // Leaves the event for the campaign while the pause is still on, which takes the controls
    // away.
    fight->Assume(player::FightState::CampaignFightingMobs);
    engine.RunFor(1);
    EXPECT_GT(Clock::Scale(), 0);
}

TEST_F(FightControlsTest, SpeedsComeWithTheCampaignOrTheRank) {
    auto& info = player::Change(player().PlayerInfo);
    // Each case is a stage, a rank, the speed before the click and the speed after it. At stage
    // 104 without rank the click goes from 0 to 1 and from 1 back to 0, as the third speed is
    // still closed; at stage 507, or with rank 2 even at 102, it goes on to 2. From 2 it returns
    // to 0.
    struct {
        int stage, vip, from, to;
    } const cases[] = {
        {102, 0, 0, 0}, {104, 0, 0, 1}, {102, 2, 0, 1}, {104, 0, 1, 0},
        {507, 0, 1, 2}, {102, 2, 1, 2}, {507, 0, 2, 0},
    };
    // The index is the stored speed, so a stored 2 is shown as x2.5.
    constexpr const char* KShown[] = {"x1", "x1.5", "x2.5"};
    Begin(Msg::EBattleType_Normal);
    for (auto& [stage, vip, from, to] : cases) {
        info.mutable_copy()->set_copyid(stage);
        info.set_viplevel(vip);
        info.set_battlespeed(from);
        Finger().Click("BtnSpeed");
        EXPECT_EQ(info.battlespeed(), to) << stage << ", vip " << vip << ", from " << from;
        // The button is drawn in the next frame, so its text must not be read before that.
        engine.Frame(0.02);
        EXPECT_EQ(TextOf("BtnSpeed/Factor"), KShown[to]);
    }
}

TEST_F(FightControlsTest, ATappedCardCastsItsSkillOnceItIsFull) {
    // Otherwise the skill could be cast without a tap, and the test could not tell the two apart.
    player::Change(player().PlayerInfo).set_isautoskill(false);
    Begin(Msg::EBattleType_Normal);
    auto& rusk = *fight->left.At(1);
    // Waits for a target for at most 500 frames, ten seconds of the fight, so that a hero who
    // never finds one fails the test instead of hanging it.
    for (int i = 0; i < 500 && !rusk.targets.normalAttackTarget(); ++i) engine.Frame(0.02);
    const auto tap = [&] {
        // The first card is that of rusk, the hero at place 1. The frame after the click gives the
        // cast time to begin.
        engine.Root().Need<Node>("Fighters")->Child(0)->Need<Button>("")->Click();
        engine.Frame(0.02);
        return rusk.casting.isCasting();
    };
    // Empty first and full afterwards: the same tap must do nothing and then cast, which shows
    // that the energy decides.
    rusk.energy.SetCurPower(0);
    EXPECT_FALSE(tap());
    rusk.energy.SetCurPower(rusk.energy.fullEnergy());
    EXPECT_TRUE(tap());
}

TEST_F(FightControlsTest, AMessageLeavesTheCardsOfTheFallenAndTheReadyAsTheyAre) {
    player::Change(player().PlayerInfo).set_isautoskill(false);
    Begin(Msg::EBattleType_Normal);
    auto& rusk = *fight->left.At(1);
    for (int i = 0; i < 500 && !rusk.targets.hasMadeContact; ++i) engine.Frame(0.02);
    rusk.energy.SetCurPower(rusk.energy.fullEnergy());
    // Pell falls at place 2 and rusk is full, so the second card must wear the shield and the
    // first the halo.
    fight->left.At(2)->health.Die(false);
    engine.RunFor(1, 0.02);
    const auto cards = engine.Root().Need<Node>("Fighters");
    // The first round looks before any message has been sent, the second after one. A message that
    // drew the cards afresh without these marks would fail only in the second.
    for (int messages = 0; messages < 2; ++messages) {
        EXPECT_TRUE(cards->Child(0)->Find("Halo", Search::ShownOnly)) << messages;
        EXPECT_TRUE(cards->Child(1)->Find("Shield", Search::ShownOnly)) << messages;
        framework::UINotificationCenter::Instance().PostNotification(
            framework::NotificationMsg::PlayerInfoChange);
        engine.Frame(0.02);
    }
}

TEST_F(FightControlsTest, TheLeadersSkillHitsWhomThePlayerFights) {
    Begin(Msg::EBattleType_Normal);
    // The damage is a running sum, so it is compared with what it was before the click and not
    // with zero.
    const float before = fight->calc.godSkillDamage;
    Finger().Click("BtnSkill");
    engine.RunFor(3, 0.02);
    EXPECT_GT(fight->calc.godSkillDamage, before);
}

namespace {

// Does nothing by itself; it gives the templates below a form component that the game can create
// by name.
struct TestForm : framework::BaseUIForm {};
COMPONENT(TestForm) {}

// The forms of modes and growth, none of which stands yet.
struct OtherForms : AssetSource {
    // Answers for four paths, such as "UIForm/ArenaUI.xml", with a template that holds only a
    // TestForm stretched over the screen. For other paths it returns nothing, so the main form
    // still comes from elsewhere.
    std::optional<std::string> Read(std::string_view path) override {
        for (std::string name : {"EventCopyUI", "ArenaUI", "NewSummonUI", "EquipComposeUI"})
            if (path == "UIForm/" + name + ".xml")
                return "<template><box anchor='stretch'><TestForm/></box></template>";
        return std::nullopt;
    }
};

}  // namespace

TEST_F(FightControlsTest, ALoserFindsWhatHePickedOnTopOfHisModeAndOnlyOnce) {
    Assets::AddSource(std::make_unique<OtherForms>());
    Show<MainUIForm_New>();
    // Of two forms under the same parent the one with the greater index is drawn later and so lies
    // on top. Both must be in sight, or the answer is false.
    const auto isAbove = [&](const char* one, const char* other) {
        const auto top = Forms().InSight(one), below = Forms().InSight(other);
        return top && below && top->Host().SiblingIndex() > below->Host().SiblingIndex();
    };
    ui::WayHome way;
    // Leave remembers the mode and what the loser picked, and Arrive opens them: the form of the
    // mode first and the pick above it.
    way.Leave(Msg::EBattleType_Event, ui::BattleFailedOperation::Summon);
    way.Arrive(Msg::EBattleType_Event);
    Settle();
    EXPECT_TRUE(isAbove("NewSummonUI", "EventCopyUI"));

    // Closed so that the next checks cannot be met by forms left over from this round.
    for (auto form : {"NewSummonUI", "EventCopyUI"}) Forms().CloseUIForms(form);
    way.Leave(Msg::EBattleType_Mythical, ui::BattleFailedOperation::Equip);  // it has no form
    way.Arrive(Msg::EBattleType_Mythical);
    Settle();
    EXPECT_TRUE(Forms().InSight("EquipComposeUI"));

    Forms().CloseUIForms("EquipComposeUI");
    // This time nothing is picked. Had the choice of equipment from the last round been kept, its
    // form would open again here.
    way.Leave(Msg::EBattleType_PVP);
    way.Arrive(Msg::EBattleType_PVP);
    Settle();
    EXPECT_TRUE(Forms().InSight("ArenaUI"));
    EXPECT_FALSE(Forms().InSight("EquipComposeUI"));
}

TEST_F(FightControlsTest, LeftHandedPlayersHaveThemOnTheOtherSide) {
    Begin(Msg::EBattleType_Normal);
    const auto middleOf = [&](const char* name) {
        return Widget::Of(*engine.Root().Need<Node>(name))->ScreenArea().Center().x;
    };
    // Both places are noted before the change, as the expected ones are worked out from them.
    const float skill = middleOf("BtnSkill"), speed = middleOf("BtnSpeed");
    const float width = Widget::Of(*Forms().trans_Cavans)->ScreenArea().width;
    framework::UINotificationCenter::Instance().PostNotification(
        framework::NotificationMsg::ControlMethodChange, nullptr, framework::EventOneBool(false));
    // Mirrored about the middle: on a screen 1000 wide, a button centred at 900 would move to 100.
    EXPECT_FLOAT_EQ(middleOf("BtnSkill"), width - skill);
    EXPECT_FLOAT_EQ(middleOf("BtnSpeed"), width - speed);
    Look("fight-left-hand");
    EXPECT_EQ(config::XPlayerPrefs::instance().GetControlMethod(), 0);
    // The preferences outlive this test, so the right-handed setting is put back for the tests
    // that follow.
    config::XPlayerPrefs::instance().SetControlMethod(1);
}

TEST_F(FightControlsTest, ANotchTakesNothingButWood) {
    NotchedPhone phone;
    Begin(Msg::EBattleType_Challenge);
    engine.RunFor(1.5);
    Look("fight-notched-floor");
    Click("BtnPause");
    Look("fight-notched-pause");
    const auto areaOf = [&](const char* name) {
        return Widget::Of(*engine.Root().Need<Node>(name))->ScreenArea();
    };
    // Heights grow upwards, so the button must end at or below 2400 - 88 = 2312, and the cards
    // must begin at 60 or higher.
    EXPECT_LE(areaOf("BtnResume").Top(), 2400 - 88);
    EXPECT_GE(areaOf("Fighters").y, 60);
    // The pause is still on from the click above, and with it the clock stands still; it is lifted
    // before the test ends.
    fight->pace.FightResume();
}

TEST_F(FightControlsTest, AnAuraTellsMore) {
    Begin(Msg::EBattleType_Normal);
    Click("OwnAura");
    EXPECT_TRUE(Sees("AuraListUI"));
    Settle();
    // The first list is closed before the other aura is clicked, so each list is opened by its own
    // button.
    Click("BtnClose");
    Settle();
    Click("FoeAura");
    EXPECT_TRUE(Sees("AuraEnemyListUI"));
}

TEST_F(FightControlsTest, APetsButtonTellsOfThePetThatFights) {
    Begin(Msg::EBattleType_Trail);
    player().pets->Join(player().CurrentFormationIndex(), 0);
    // This pet is made by hand and put straight into the fight. The window has to name the skill
    // of this one, not what the player's formation would give.
    Msg::PetInfo pet;
    pet.set_id(2);
    pet.set_level(7);
    // With no energy the skill is not ready, and the click on the dial opens the description.
    fight->left.CreatePet(pet)->SetCurrentEnergy(0);
    // The pet joined after Begin had drawn the controls, so the button has to be drawn again to
    // know of it.
    engine.Root().Need<ui::PetSkill>("PetSkill")->Redraw();
    engine.RunFor(0.1);
    Click("PetSkill/Dial");
    ASSERT_TRUE(IsOpen<ui::PetSkillInfoUI>());
    const auto skill = player::MessageExtend::GetPetSkillRecord(pet);
    EXPECT_EQ(Forms().Get<ui::PetSkillInfoUI>()->Need<Text>("SkillName")->GetText(),
              framework::GetString(skill->name()));
}

TEST_F(FightControlsTest, APetsSkillIsToldAboveItsButton) {
    Begin(Msg::EBattleType_Normal);
    const auto pet = player().pets->Owned().Get(1);
    auto info = Show<ui::PetSkillInfoUI>();
    // The description is placed beside the button it is given, here the leader's, and the picture
    // is taken with it in place.
    Look("pet-skill", [&] { info->SetPetDes(*pet, engine.Root().Need<Node>("BtnSkill")); });
    const auto panel =
        Widget::Of(*engine.Root().Need<Node>("PetSkillInfoUI/ObjectBg"))->ScreenArea();
    const auto button = Widget::Of(*engine.Root().Need<Node>("BtnSkill"))->ScreenArea();
    // The lower edge of the panel must lie above the upper edge of the button, so that the
    // finger's target stays free, and its right edge must stay within the canvas.
    EXPECT_GT(panel.y, button.Top());
    EXPECT_LT(panel.Right(), Widget::Of(*Forms().trans_Cavans)->ScreenArea().Right());
}
