/*
 * Plays an idle campaign on the fixture's fight by advancing its engine in small steps, then reads
 * back waves, kills, health and state. The fixture fills the player's data, builds the hero from
 * it, makes the director on the emptied fight and starts the campaign, in that order. Tests reach
 * the campaign through a pointer into the director, which is void after TearDown. Where a test
 * must see or steer a callback, it puts its own view or hub on the fight and takes it off again
 * before that object goes.
 */
#include "battle/director/CopyManager.h"
#include "battle/pets/Pet.h"
#include "config/tables/copy.pb.h"
#include "engine/core/Clock.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Refill.h"
#include "player/parts/Formations.h"
#include "player/parts/Pets.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "tests/battle/support/FightFixture.h"

namespace {

struct CampaignTest : FightFixture {
    void SetUp() override {
        Stage("rusk-3 lv 1 | capling");  // for the ground
        fight().Clear();
        auto& player = player::PlayerData::instance();
        auto& info = player::Change(player.PlayerInfo);
        info = Make<Msg::PlayerInfo>(
            "level: 1 star: 1 armorID: 1 "
            "copy { copyID: 101 idleCopyID: 101 }");
        player.RoleHero = std::make_shared<player::HeroData>(info);
        director.emplace(fight());
        campaign = &director->campaign;
        campaign->SetUp();
        fight().StartCampaign();
    }
    void TearDown() override { director.reset(); }

    std::optional<battle::CopyManager> director;
    battle::Campaign* campaign = nullptr;
};

// Somewhere above the battle a map is shown.
struct Map : battle::HubView {
    // Kept instead of called, so that a test can choose the moment, and the state, in which the
    // battle goes on.
    std::function<void()> leadOn;
    int held = 0;
    void RegionBegins(int32_t copy, std::function<void()> then) override {
        EXPECT_EQ(copy, 201);
        leadOn = std::move(then);
    }
    // Adds one for a hold and nothing for a release, so held tells how often touches were held,
    // not whether they still are.
    void HoldTouches(bool isHeld) override { held += isHeld; }
};

}  // namespace

TEST_F(CampaignTest, WaveFollowsWaveUntilTheBossWaits) {
    ASSERT_EQ(fight().left.Units().size(), 1u);
    EXPECT_EQ(fight().right.Units().size(), size_t(campaign->RecordCurCopy()->enemy_nums()));
    engine.RunFor(300, 0.1);
    EXPECT_EQ(campaign->wavesPassed(), campaign->MaxWaves());
    EXPECT_FALSE(fight().right.Units().empty()) << "and they go on";
    EXPECT_EQ(player::PlayerData::instance().PlayerInfo->copy().progress(), campaign->MaxWaves());
}

// What fails in between must not count.
TEST_F(CampaignTest, AWaveCountsOnceTheNextOneStands) {
    const auto counted = [] {
        return player::PlayerData::instance().PlayerInfo->copy().progress();
    };
    struct Arrivals : battle::FightView {
        std::function<void()> told;
        std::unique_ptr<battle::UnitView> ViewOf(battle::HeroBase& unit) override {
            told();
            return FightView::ViewOf(unit);
        }
    } arrivals;
    std::vector<int32_t> before;
    // Notes the count each time a unit is about to get its view, so the last entry is from the
    // final arrival before the loop ended.
    arrivals.told = [&] { before.push_back(counted()); };
    fight().view = &arrivals;
    // Gives up after 600 steps of 0.1 seconds, a minute, and otherwise stops at the step in which
    // the first wave counts, before later arrivals can add a 1 to the list.
    for (int i = 0; i < 600 && !counted(); ++i) engine.RunFor(0.1, 0.1);
    // The local view is about to go out of scope, so the fight must not keep its address.
    fight().view = &battle::FightView::Nobody();
    ASSERT_EQ(counted(), 1);
    ASSERT_FALSE(before.empty());
    EXPECT_EQ(before.back(), 0);
}

TEST_F(CampaignTest, ALostWaveIsToldAndFoughtAgain) {
    struct Told : battle::FightView {
        explicit Told(battle::Campaign& campaign) : campaign(campaign) {}
        void ShowResult(const battle::FightResult& result) override {
            stage = result.copy;
            // Closes the result at once, from inside the call that shows it, so the campaign goes
            // on without a player.
            campaign.OnResultClosed();
        }
        battle::Campaign& campaign;
        int32_t stage = 0;
    } told(*campaign);
    fight().view = &told;
    auto& leader = *fight().left.GetRoleHero();
    leader.health.TakeDamage({.amount = 1e9f, .attacker = fight().right.Units().front()});
    engine.RunFor(0.1, 0.02);
    EXPECT_TRUE(leader.life.isDead());
    engine.RunFor(3, 0.1);
    EXPECT_EQ(told.stage, 101);
    EXPECT_FALSE(leader.life.isDead());
    EXPECT_GT(leader.health.CurrentHpPct(), 0.5f);
    const int32_t before = campaign->wavesPassed();
    engine.RunFor(60, 0.1);
    EXPECT_GT(campaign->wavesPassed(), before);
    fight().view = &battle::FightView::Nobody();
}

// The boss may come before he would have stood up by himself.
TEST_F(CampaignTest, WhoIsAboutToStandUpAgainIsOnHisFeetWithTheOthers) {
    auto& leader = *fight().left.GetRoleHero();
    leader.health.SetCurrentHp(0);
    leader.health.Revive(0.1f);
    // No engine time passes between this and the check, so he has to stand up within the call. The
    // 3.1 seconds afterwards would show a pending revival that still spoils his health.
    director->squad.PutOnItsFeet();
    EXPECT_TRUE(leader.life.IsStanding());
    engine.RunFor(3.1, 0.1);
    EXPECT_GT(leader.health.CurrentHpPct(), 0.5f);
}

TEST_F(CampaignTest, FoesOfTheStageBeforeDontCountOnTheNextOne) {
    fight().right.Units().front()->health.TakeDamage(
        {.amount = 1e9f, .attacker = fight().left.GetRoleHero()});
    engine.RunFor(0.1, 0.02);
    EXPECT_EQ(campaign->MobsKilled(), 1);
    campaign->EnterStageInScene(102, 0);
    engine.RunFor(1.1, 0.02);
    EXPECT_EQ(campaign->RecordCurCopy()->id(), 102);
    EXPECT_EQ(campaign->MobsKilled(), 0);
}

// What a fight has done to his talents isn't undone by looking at armours.
TEST_F(CampaignTest, TheLeaderLearnsAnewOnlyInAnotherArmour) {
    auto& worn = *player::PlayerData::instance().RoleHero;
    auto& talents = fight().left.GetRoleHero()->talents;
    talents.ExtraNormalAttackTargetCount = 7;
    // Changes a second HeroData made from the worn one, as a mere look at an armour would. The 7
    // is a mark that survives this and is wiped when the worn object itself changes.
    player::HeroData(worn, nullptr).ChangeArmorID(2);
    EXPECT_EQ(talents.ExtraNormalAttackTargetCount, 7);
    worn.ChangeArmorID(2);
    EXPECT_EQ(talents.ExtraNormalAttackTargetCount, 0);
}

TEST_F(CampaignTest, APetKeepsItsEnergyUntilAnotherOneTakesItsPlace) {
    OpenAllFunctions();
    auto& player = player::PlayerData::instance();
    for (int id : {1, 2})
        player.pets->Set(Make<Msg::PetInfo>("level: 3 id: " + std::to_string(id)));
    const auto save = [&](int32_t team, int32_t pet) {
        Msg::FormationInfo info;
        info.set_index(team);
        player.formations->ChangeFormation(info, 0, 0, pet);
        engine.RunFor(0.1, 0.02);
        return fight().left.CurPet();
    };
    ASSERT_TRUE(save(0, 1));
    fight().left.CurPet()->SetCurrentEnergy(50);
    // Energy may rise while the engine runs, hence at least 50 for the pet that stays. In the last
    // check team 0 itself gets another pet, and that one starts below 50.
    EXPECT_GE(save(3, 2)->currentEnergy(), 50) << "another team";
    EXPECT_GE(save(0, 1)->currentEnergy(), 50);
    EXPECT_LT(save(0, 2)->currentEnergy(), 50);
}

// A wave for every 15 seconds, up to those that the boss waits for.
TEST_F(CampaignTest, TheTimeInOtherFightsCountsAsWaves) {
    engine.RunFor(100, 0.1);
    struct Case {
        double away;
        int32_t waves;
    };
    auto& copy = *player::Change(player::PlayerData::instance().PlayerInfo).mutable_copy();
    // Whole spans of 15 seconds count: 14 holds none, 44 holds two with 14 left over, and 95 holds
    // six, enough to reach MaxWaves.
    for (auto [away, waves] : {Case{14, 0}, Case{44, 2}, Case{95, campaign->MaxWaves()}}) {
        copy.set_progress(0);
        campaign->EnterStageInScene(101, 0);
        engine.RunFor(1.1, 0.02);
        fight().journeys.LastLeaveIdleSceneAt = engine::Clock::RealTime() - away;
        campaign->AdvanceIdleProgress();
        EXPECT_EQ(campaign->wavesPassed(), waves) << away;
        // The time of leaving is used up by the call, so the same absence can't count twice.
        EXPECT_EQ(fight().journeys.LastLeaveIdleSceneAt, 0);
    }
}

// An answer may come late, and lead to another fight while the clouds close.
TEST_F(CampaignTest, WhoGoesElsewhereOnTheWayToTheNextStageStaysOnHisWay) {
    constexpr player::FightState KGoing{Msg::EBattleType_PVP, player::FightPhase::Going};
    fight().SwitchIdleCopy();
    fight().journeys.MoveCameraToNextFloor();
    engine.RunFor(0.5, 0.02);
    // Half a second into the move another fight takes over the state; whatever the move still does
    // in the next two seconds must leave that state alone.
    fight().Assume(KGoing);
    engine.RunFor(2, 0.02);
    EXPECT_EQ(fight().fs, KGoing);
}

TEST_F(CampaignTest, TheMapLeadsIntoANewRegionUnlessThePlayerHasLoggedOut) {
    for (const bool hasLoggedOut : {false, true}) {
        Map map;
        fight().hub = &map;
        player::Change(player::PlayerData::instance().PlayerInfo)
            .mutable_copy()
            ->set_idlecopyid(201);
        fight().Assume(player::FightState::CampaignBossBeatenAboutToTeleport);
        campaign->OnResultClosed();
        engine.RunFor(0.7, 0.02);
        ASSERT_TRUE(map.leadOn);
        EXPECT_EQ(map.held, 0);
        // Logging out between the announcement of the region and its continuation must turn the
        // latter into nothing.
        if (hasLoggedOut) fight().Assume(player::FightState::None);
        map.leadOn();
        EXPECT_EQ(map.held, hasLoggedOut ? 0 : 1);
        fight().hub = &battle::HubView::Nobody();
    }
}
