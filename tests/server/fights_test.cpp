#include "config/tables/CfgMgr.h"
#include "config/tables/trail.pb.h"
#include "engine/core/Clock.h"
#include "proto/Arena.pb.h"
#include "proto/Copies.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Maps.h"
#include "server/LineUp.h"
#include "server/answers/Trail.h"
#include "tests/server/support/ServerTest.h"

namespace {

// The fights beside the campaign. Each begins with a team and ends with a won report; both return
// what the server said.
struct Mode {
    const char* name;
    std::function<Msg::TErrorCode(const Msg::FormationInfo&)> begin;
    std::function<Msg::TErrorCode()> win;
};

struct FightsTest : ServerTest {
    FightsTest() {
        Begin("veteran");
        LogIn("my phone");
        team.set_index(1);
        Place(server::KRoleUnit, 5);
        Place(1, 2);
    }
    void Place(int64_t unit, int32_t place) {
        auto& entry = *team.add_formation();
        entry.set_key(unit);
        entry.set_value(place);
    }
    template <class Answer, class Request>
    auto Begins(Request request) {
        return [this, request](const Msg::FormationInfo& team) mutable {
            *request.mutable_formation() = team;
            request.set_petid(1);
            auto answer = Ask<Answer>(request);
            EXPECT_EQ(answer.formation().formation_size(),
                      answer.err() ? 0 : team.formation_size());
            EXPECT_EQ(answer.petid(), answer.err() ? 0 : 1);
            return answer.err();
        };
    }
    template <class Answer, class Request>
    auto Wins(Request request) {
        return [this, request] { return Ask<Answer>(request).err(); };
    }
    std::vector<Mode> Modes();

    Msg::FormationInfo team;
};

std::vector<Mode> FightsTest::Modes() {
    Msg::StartChallengeCopyR floor;
    Msg::EndChallengeCopyR floorEnd;
    floor.set_challengecopyid(25);
    floorEnd.set_challengecopyid(25);
    floorEnd.set_ispass(true);
    Msg::StartEventCopyR copy;
    Msg::PassEventCopyR copyEnd;
    copy.set_eventcopyid(104);
    copyEnd.set_eventcopyid(104);
    Msg::MythicalCopyBattleBeginR puzzle;
    Msg::MythicalCopyBattleEndR puzzleEnd;
    puzzle.set_id(103);
    puzzleEnd.set_id(103);
    puzzleEnd.set_battleresult(Msg::EPVPBattleResult_Win);
    return {
        {"tower", Begins<Msg::StartChallengeCopyA>(floor), Wins<Msg::EndChallengeCopyA>(floorEnd)},
        {"event copy", Begins<Msg::StartEventCopyA>(copy), Wins<Msg::PassEventCopyA>(copyEnd)},
        {"mythical copy", Begins<Msg::MythicalCopyBattleBeginA>(puzzle),
         Wins<Msg::MythicalCopyBattleEndA>(puzzleEnd)}};
}

}  // namespace

// A trial from its first stage to its last: wounds carry over, flasks help, and only what was
// offered can be taken.
TEST_F(FightsTest, LeadThroughATrialWithOneLife) {
    const auto info = [this] { return Ask<Msg::GetTrailInfoA>(Msg::GetTrailInfoR()).ti(); };
    auto fight = [this](int32_t stage, Msg::TPVPBattleResult result, int32_t health) {
        Msg::StartTrailBattleR begin;
        begin.set_stage(stage);
        auto hero = begin.add_heroeslocation();
        hero->set_key(1);
        hero->set_value(5);
        auto error = Ask<Msg::StartTrailBattleA>(begin).err();
        if (error) return error;
        Msg::EndTrailBattleR end;
        end.set_stage(stage);
        end.set_battleresult(result);
        auto status = end.add_herostatus();
        status->set_key(1);
        status->mutable_value()->set_curhp(health);
        return Ask<Msg::EndTrailBattleA>(end).err();
    };
    auto use = [this](Msg::TTrailItemEffectType effect) {
        Msg::UseTrailItemR flask;
        flask.set_effecttype(effect);
        return Ask<Msg::UseTrailItemA>(flask);
    };
    ASSERT_EQ(info().curstage(), 1);
    EXPECT_EQ(info().curenemies_size(), 5);
    EXPECT_EQ(fight(3, Msg::EPVPBattleResult_Win, 1), Msg::ERR_LogicErr) << "a stage ahead";

    server::trail(There()).mutable_ti()->set_trailitem(3);
    EXPECT_EQ(use(Msg::ETrailItemEffectType_HPRecover).err(), Msg::ERR_LogicErr) << "all are well";
    EXPECT_EQ(info().trailitem(), 3);

    int helpers = 0;
    for (int stage = 1; info().curstage() == stage; ++stage) {
        SCOPED_TRACE(stage);
        const auto record = config::CfgMgr::GetRecordById<Config::trail>(stage);
        if (!record) break;
        switch (record->type()) {
            case Msg::ETrailStageType_Assist: {
                Msg::SelectTrailBuffR choice;
                choice.set_buff(999);
                EXPECT_EQ(Ask<Msg::SelectTrailBuffA>(choice).err(), Msg::ERR_LogicErr);
                choice.set_buff(
                    Ask<Msg::GetSelectBuffListA>(Msg::GetSelectBuffListR()).bufflistselect(0));
                EXPECT_EQ(Ask<Msg::SelectTrailBuffA>(choice).stage(), stage + 1);
                break;
            }
            case Msg::ETrailStageType_Buff: {
                Msg::SelectTrailAssistR choice;
                choice.set_assistheroid(Ask<Msg::GetAssistHeroListA>(Msg::GetAssistHeroListR())
                                            .assistlistselect(2)
                                            .hi()
                                            .id());
                EXPECT_EQ(Ask<Msg::SelectTrailAssistA>(choice).stage(), stage + 1);
                EXPECT_EQ(info().assistheroes_size(), ++helpers);
                break;
            }
            case Msg::ETrailStageType_Award:
                EXPECT_EQ(Ask<Msg::GetTrailStageAwardA>(Msg::GetTrailStageAwardR()).stage(),
                          stage + 1);
                break;
            default:
                EXPECT_EQ(fight(stage, Msg::EPVPBattleResult_Lose, 0), Msg::ERR_OK);
                EXPECT_EQ(fight(stage, Msg::EPVPBattleResult_Win, 1), Msg::ERR_HeroIsDead);
                server::trail(There()).mutable_ti()->set_trailitem(3);
                EXPECT_EQ(use(Msg::ETrailItemEffectType_Reborn).trailitemconsume(), 2);
                EXPECT_EQ(use(Msg::ETrailItemEffectType_Reborn).err(), Msg::ERR_NoHeroDead);
                const auto before = info().selfheroes(0).value().curhp();
                EXPECT_GT(use(Msg::ETrailItemEffectType_HPRecover).herostatus(0).curhp(), before);
                EXPECT_EQ(use(Msg::ETrailItemEffectType_HPRecover).err(),
                          Msg::ERR_TrailItemNotEnought);
                EXPECT_EQ(fight(stage, Msg::EPVPBattleResult_Win, 77), Msg::ERR_OK);
                EXPECT_EQ(info().selfheroes(0).value().curhp(), 77);
        }
    }
    EXPECT_FALSE(config::CfgMgr::GetRecordById<Config::trail>(info().curstage()))
        << "not at its end";
}

// The result shows three cards, of which the first one counts.
TEST_F(FightsTest, WithRivalsMoveThePlayerAndBringOthers) {
    auto info = Ask<Msg::GetPVPBattleInfoA>(Msg::GetPVPBattleInfoR());
    Msg::StartPVPBattleR begin;
    begin.set_opponentplayerid(info.oppoplayerlist(2).playerid());
    *begin.mutable_formation() = team;
    auto begun = Ask<Msg::StartPVPBattleA>(begin);
    EXPECT_EQ(begun.opponentinfo().name(), info.oppoplayerlist(2).name());
    EXPECT_EQ(begun.opponentinfo().herolist_size(), 1);
    Msg::EndPVPBattleR end;
    end.set_battleid(begun.battleid());
    end.set_opponentplayerid(begin.opponentplayerid());
    end.set_battleresult(Msg::EPVPBattleResult_Win);
    auto ended = Ask<Msg::EndPVPBattleA>(end);
    EXPECT_EQ(ended.awardlist_size(), 3);
    EXPECT_LT(ended.rank(), info.rank());
    EXPECT_GT(ended.score(), info.score());
    EXPECT_EQ(ended.battlerecord().br().battleid(), begun.battleid());
    EXPECT_EQ(ended.oppoplayerlist_size(), 5);
}

TEST_F(FightsTest, WithTheDragonMoveTheHunterUp) {
    const auto info = [this] { return Ask<Msg::GetHuntingBossInfoA>(Msg::GetHuntingBossInfoR()); };
    EXPECT_EQ(info().selfrank(), 0);
    EXPECT_GT(info().ti().nextweeklyupdatetime(), Clock::UtcSeconds());
    int32_t rank = 100;
    for (int64_t hurt : {100000, 400000}) {
        Msg::StartHuntingBossBattleR begin;
        begin.set_bossid(info().ti().bossid());
        proto::FromMap(proto::ToMap(team.formation()), begin.mutable_heroeslocation());
        const auto times = info().ti().times();
        EXPECT_EQ(Ask<Msg::StartHuntingBossBattleA>(begin).times(), times);
        Msg::EndHuntingBossBattleR end;
        end.set_bossid(begin.bossid());
        end.set_stage(3);
        end.set_hurt(hurt);
        EXPECT_EQ(Ask<Msg::EndHuntingBossBattleA>(end).lootlist_size(), 6);
        EXPECT_EQ(Ask<Msg::EndHuntingBossBattleA>(end).err(), Msg::ERR_LogicErr);
        EXPECT_EQ(info().ti().times(), times + 1);
        EXPECT_EQ(info().ti().hurtmax(), hurt);
        EXPECT_LT(info().selfrank(), rank);
        rank = info().selfrank();
    }
    EXPECT_EQ(rank, 1);
}

TEST_F(FightsTest, PayOnceForAnEndWhoseStartWasAccepted) {
    auto stranger = team;
    stranger.add_formation()->set_key(999);
    for (auto& mode : Modes()) {
        SCOPED_TRACE(mode.name);
        const auto before = There().ToText();
        EXPECT_NE(mode.win(), Msg::ERR_OK) << "without a start";
        EXPECT_EQ(mode.begin(stranger), Msg::ERR_HeroID);
        EXPECT_TRUE(There().ToText() == before);
        EXPECT_EQ(mode.begin(team), Msg::ERR_OK);
        const auto begun = There().ToText();
        EXPECT_EQ(mode.win(), Msg::ERR_OK);
        const auto paid = There().ToText();
        EXPECT_TRUE(paid != begun);
        EXPECT_NE(mode.win(), Msg::ERR_OK) << "twice";
        EXPECT_TRUE(There().ToText() == paid);
    }
}
