/*
 * Plays the trial through the messages a client would send and checks the server's state after
 * each step. Fight joins the start and the end of a battle, and the Choose methods, OpenChest and
 * FallRiseAndWin each finish one kind of stage. The player's run lives on the server and carries
 * over from call to call, so the order of steps within a test matters.
 */
#include "config/tables/CfgMgr.h"
#include "config/tables/trail.pb.h"
#include "proto/Maps.h"
#include "server/answers/Trail.h"
#include "tests/server/support/ServerTest.h"

namespace {

struct TrialTest : ServerTest {
    TrialTest() {
        // The base has already begun as a newcomer. This second start replaces that server and its
        // connection, so the login has to follow it.
        Begin("veteran");
        LogIn("my phone");
    }
    Msg::TrailInfo Run() { return Ask<Msg::GetTrailInfoA>(Msg::GetTrailInfoR()).ti(); }
    static auto Stage(int32_t number) {
        return config::CfgMgr::GetRecordById<Config::trail>(number);
    }
    // Writes straight into the server's memory, as no message here hands out flasks. There must be
    // a player logged in before.
    void HaveFlasks(int32_t count) { server::trail(There()).mutable_ti()->set_trailitem(count); }
    auto Use(Msg::TTrailItemEffectType effect) {
        Msg::UseTrailItemR flask;
        flask.set_effecttype(effect);
        return Ask<Msg::UseTrailItemA>(flask);
    }
    Msg::TErrorCode Start(int32_t stage);
    // With one hero, who comes out of it with so much health.
    Msg::TErrorCode Fight(int32_t stage, Msg::TPVPBattleResult result, int32_t health);

    void ChooseBuff(int32_t stage);
    void ChooseHelper(int32_t stage);
    void OpenChest(int32_t stage);
    void FallRiseAndWin(int32_t stage);
};

Msg::TErrorCode TrialTest::Start(int32_t stage) {
    Msg::StartTrailBattleR begin;
    begin.set_stage(stage);
    // Key 1 is the hero that Fight reports on afterwards; the two must stay the same.
    proto::EntryFor(begin.mutable_heroeslocation(), 1)->set_value(5);
    return Ask<Msg::StartTrailBattleA>(begin).err();
}

Msg::TErrorCode TrialTest::Fight(int32_t stage, Msg::TPVPBattleResult result, int32_t health) {
    // ERR_OK is zero, so any other code ends the fight here and no end is sent for a battle that
    // was refused.
    if (const auto error = Start(stage)) return error;
    Msg::EndTrailBattleR end;
    end.set_stage(stage);
    end.set_battleresult(result);
    auto status = end.add_herostatus();
    status->set_key(1);
    status->mutable_value()->set_curhp(health);
    return Ask<Msg::EndTrailBattleA>(end).err();
}

void TrialTest::ChooseBuff(int32_t stage) {
    Msg::SelectTrailBuffR choice;
    // 999 stands for a buff that was not offered. The refusal must leave the choice open, or the
    // real one after it would fail.
    choice.set_buff(999);
    EXPECT_EQ(Ask<Msg::SelectTrailBuffA>(choice).err(), Msg::ERR_LogicErr);
    choice.set_buff(Ask<Msg::GetSelectBuffListA>(Msg::GetSelectBuffListR()).bufflistselect(0));
    EXPECT_EQ(Ask<Msg::SelectTrailBuffA>(choice).stage(), stage + 1);
}

void TrialTest::ChooseHelper(int32_t stage) {
    const int helpers = Run().assistheroes_size();
    const auto offers = Ask<Msg::GetAssistHeroListA>(Msg::GetAssistHeroListR());
    Msg::SelectTrailAssistR choice;
    // Takes the third offer, so the list must hold at least three.
    choice.set_assistheroid(offers.assistlistselect(2).hi().id());
    EXPECT_EQ(Ask<Msg::SelectTrailAssistA>(choice).stage(), stage + 1);
    // The stage alone could move on without the helper, so the run's own list is counted too.
    EXPECT_EQ(Run().assistheroes_size(), helpers + 1);
}

void TrialTest::OpenChest(int32_t stage) {
    EXPECT_EQ(Ask<Msg::GetTrailStageAwardA>(Msg::GetTrailStageAwardR()).stage(), stage + 1);
}

void TrialTest::FallRiseAndWin(int32_t stage) {
    // Losing with health 0 leaves the hero dead and the stage open; the next fight is then refused
    // although it claims a win.
    EXPECT_EQ(Fight(stage, Msg::EPVPBattleResult_Lose, 0), Msg::ERR_OK);
    EXPECT_EQ(Fight(stage, Msg::EPVPBattleResult_Win, 1), Msg::ERR_HeroIsDead);
    HaveFlasks(3);
    EXPECT_EQ(Use(Msg::ETrailItemEffectType_Reborn).trailitemconsume(), 2);
    // With nobody dead any more, a second rebirth is refused.
    EXPECT_EQ(Use(Msg::ETrailItemEffectType_Reborn).err(), Msg::ERR_NoHeroDead);
    // Read after the rebirth, so that the rise can come from the healing flask alone. One such
    // flask makes him whole, which is why the next is refused.
    const auto before = Run().selfheroes(0).value().curhp();
    EXPECT_GT(Use(Msg::ETrailItemEffectType_HPRecover).herostatus(0).curhp(), before);
    EXPECT_EQ(Use(Msg::ETrailItemEffectType_HPRecover).err(), Msg::ERR_LogicErr) << "he is well";
    // Only this win finishes the stage. 77 is an arbitrary wound that shows that the health the
    // client reports is kept.
    EXPECT_EQ(Fight(stage, Msg::EPVPBattleResult_Win, 77), Msg::ERR_OK);
    EXPECT_EQ(Run().selfheroes(0).value().curhp(), 77);
}

}  // namespace

// From its first stage to its last: wounds carry over, flasks help, and only what was offered can
// be taken.
TEST_F(TrialTest, IsLedThroughWithOneLife) {
    ASSERT_EQ(Run().curstage(), 1);
    EXPECT_EQ(Run().curenemies_size(), 5);
    EXPECT_EQ(Fight(3, Msg::EPVPBattleResult_Win, 1), Msg::ERR_LogicErr) << "a stage ahead";
    HaveFlasks(3);
    EXPECT_EQ(Use(Msg::ETrailItemEffectType_HPRecover).err(), Msg::ERR_LogicErr) << "all are well";
    // The refused flask was not used up: there are still three.
    EXPECT_EQ(Run().trailitem(), 3);

    // A stage that doesn't move the run on ends the loop as well, so a fault can't make it
    // endless; the check after the loop then fails.
    for (int stage = 1; Stage(stage) && Run().curstage() == stage; ++stage) {
        SCOPED_TRACE(stage);
        switch (Stage(stage)->type()) {
            case Msg::ETrailStageType_Assist:
                ChooseBuff(stage);
                break;
            case Msg::ETrailStageType_Buff:
                ChooseHelper(stage);
                break;
            case Msg::ETrailStageType_Award:
                OpenChest(stage);
                break;
            default:
                FallRiseAndWin(stage);
        }
    }
    // The run must have gone one past the last stage, where the table has no record.
    EXPECT_FALSE(Stage(Run().curstage())) << "not at its end";
}

// The client alone knows all that strengthens a hero.
TEST_F(TrialTest, WhatAHeroBroughtUnhurtIsHisFullHealth) {
    constexpr int32_t KFull = 1000000;
    EXPECT_EQ(Start(1), Msg::ERR_OK);
    EXPECT_TRUE(Run().selfheroes().empty()) << "he has left the fight";
    HaveFlasks(1);
    // A loss keeps stage 1 open, so the same hero can fight it again with another health.
    EXPECT_EQ(Fight(1, Msg::EPVPBattleResult_Lose, KFull), Msg::ERR_OK);
    EXPECT_EQ(Use(Msg::ETrailItemEffectType_HPRecover).err(), Msg::ERR_LogicErr) << "he is well";
    // 999990 is 10 short of the most he has brought, so the flask now works and gives back exactly
    // 1000000. The one flask is still there because the use before was refused.
    EXPECT_EQ(Fight(1, Msg::EPVPBattleResult_Lose, KFull - 10), Msg::ERR_OK);
    EXPECT_EQ(Use(Msg::ETrailItemEffectType_HPRecover).herostatus(0).curhp(), KFull);
}
