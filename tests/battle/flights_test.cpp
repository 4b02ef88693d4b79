/*
 * Follows what is thrown in a fight from its creation to its blow. Throw makes a particle that
 * starts from the first unit on the left and may hit, Flight steps the engine until the reference
 * to it is empty, and IsStruck compares the target's health with what Stage gave it. Between these
 * calls the tests move or remove the target, hold or freeze time, or change the speed. Stage puts
 * places and health back, so it must run again before a second throw at the same target can be
 * judged.
 */
#include "battle/FightManager.h"
#include "battle/calc/TargetChoice.h"
#include "battle/particles/Particle_Parabola.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/monsters.pb.h"
#include "config/tables/skill.pb.h"
#include "engine/core/Clock.h"
#include "engine/draw/Camera.h"
#include "tests/battle/support/FightFixture.h"

namespace {

using battle::ParticleBase;
using battle::TParticleType;
using engine::Vec3;

// Two who stand 6 apart on the field and strike nobody by themselves.
struct FlightsTest : FightFixture {
    void SetUp() override { Stage(); }
    void Stage() {
        FightFixture::Stage("rusk-3 lv 20 | capling boss lv 20, capling lv 20 @5");
        fight().Assume(player::FightState::None);
        Left(1).walking.Warp({-3, 0, 0}, 90);
        Right(1).walking.Warp({3, 0, 0}, -90);
        Right(5).walking.Warp({3, 0, 8}, -90);
        // IsStruck compares with this same number, so the two must change together.
        for (auto unit : {&Left(1), &Right(1), &Right(5)}) unit->health.SetCurrentHp(1e6f);
    }

    // The result may be empty: some effects are made only while a camera looks on. That is why
    // willHit is set behind a check.
    engine::Ref<ParticleBase> Throw(const std::string& name, Hero* target, int32_t skill = 0) {
        auto flight =
            fight().flights.CreateParticle(name, Left(1), target, TParticleType::HeroSkill, skill);
        if (flight) flight->willHit = true;
        return flight;
    }
    bool IsStruck(int32_t location) { return Right(location).health.CurrentHp() < 1e6f; }
    // Steps until it is over.
    int Flight(const engine::Ref<ParticleBase>& one) {
        int steps = 0;
        // Dividing by the speed keeps a step equally long in battle time: at 2.5 a frame is 0.008
        // real seconds. An empty reference gives 0 steps, and the limit of 1000 ends the loop for
        // a particle that stays.
        for (; one && steps < 1000; ++steps) engine.Frame(0.02 / fight().pace.BattleSpeed());
        return steps;
    }
};

constexpr int32_t KOneBlow = 5901, KAroundTarget = 2401;

}  // namespace

// In battle seconds, whatever the speed.
TEST_F(FlightsTest, WhatIsThrownArrivesAndActs) {
    const struct {
        const char* name;
        int32_t skill;
        double seconds;  // for about 4 units of way, or a throw
    } cases[] = {{"Effects/Bolt", 0, 0.4},
                 {"Effects/Skill/fenn", KOneBlow, 0.36},
                 {"Effects/Skill/tansy", KAroundTarget, 0.5}};
    for (auto& one : cases)
        for (float speed : {1.f, 2.5f}) {
            // Staged anew for each speed, or the blow of the round before would already make
            // IsStruck true.
            Stage();
            fight().pace.SetBattleSpeed(speed);
            const int steps = Flight(Throw(one.name, &Right(1), one.skill));
            EXPECT_NEAR(steps * battle::Steps::KStep, one.seconds, 0.1) << one.name << speed;
            EXPECT_TRUE(IsStruck(1)) << one.name << speed;
            fight().pace.SetNormalBattleSpeed();
        }
}

TEST_F(FlightsTest, NothingStandsInTheAirWhileALessonSpeaks) {
    const auto bolt = Throw("Effects/Bolt", &Right(1));
    engine.Frame(0.1);
    fight().pace.SetHeld(true);
    engine.Frame(0.1);
    // Hiding is looked at after a frame, but showing directly after the release, which has to work
    // without one.
    EXPECT_FALSE(bolt->Host().IsShown());
    fight().pace.SetHeld(false);
    EXPECT_TRUE(bolt->Host().IsShown());
    Flight(bolt);
    EXPECT_TRUE(IsStruck(1));
}

TEST_F(FlightsTest, AStraightShotMissesWhoHasMovedOn) {
    const auto shot = Throw("Effects/Bolt", &Right(1));
    // One frame puts the bolt on its way to the old place before its target steps 4 aside.
    engine.Frame(0.02);
    Right(1).walking.Warp({3, 0, 4}, -90);
    Right(5).walking.Warp({1, 0, 0}, -90);  // in its way, but not its target
    Flight(shot);
    EXPECT_FALSE(IsStruck(1));
    EXPECT_FALSE(IsStruck(5));
}

TEST_F(FlightsTest, WhatIsThrownInAnArcActsWhereItLands) {
    const auto shot = Throw("Effects/Skill/tansy", &Right(1), KOneBlow);
    engine.Frame(0.02);
    // The same step aside that saves the target from a bolt does not help here: the arc's blow
    // still reaches the one it was thrown at.
    Right(1).walking.Warp({3, 0, 4}, -90);
    Flight(shot);
    EXPECT_TRUE(IsStruck(1));
}

TEST_F(FlightsTest, OntoItsOwnPlaceAnArcLandsAtOnce) {
    const auto shot = Throw("Effects/Skill/tansy", &Right(1), KOneBlow);
    // Start and goal are now the same point, and a way of no length must still end in a blow,
    // within the first step.
    shot->Host().SetPosition(Right(1).body.PointOf(battle::BindPoint::CenterPoint));
    EXPECT_EQ(Flight(shot), 1);
    EXPECT_TRUE(IsStruck(1));
}

// As templates may ask for it.
TEST_F(FlightsTest, WhatIsThrownMayFlyLongerAndActLater) {
    const auto arc = [&](float flightTime, float contactDelay) {
        const auto shot = Throw("Effects/Skill/tansy", &Right(1), KOneBlow);
        // Both values are set after the throw but before the first frame, so they hold for the
        // whole flight.
        shot->Host().Get<battle::Particle_Parabola>()->flightTime = flightTime;
        shot->contactDelay = contactDelay;
        return Flight(shot);
    };
    const int steps = arc(1, 0);
    EXPECT_NEAR(steps * battle::Steps::KStep, 0.8, 0.1);
    // At 0.02 seconds a step, a delay of 0.09 is 4.5 steps, so the blow comes with the fifth.
    EXPECT_EQ(arc(1, 0.09f), steps + 5);
}

TEST_F(FlightsTest, AReplayShowsNoShotWithoutATarget) {
    fight().Assume(player::FightState::Replay);
    for (auto name : {"Effects/Bolt", "Effects/Skill/tansy"})
        EXPECT_EQ(Flight(Throw(name, nullptr)), 1) << name;
}

// Others rest; it goes on in real time, also when the freeze is over.
TEST_F(FlightsTest, WhatIsBornInAFreezeFliesThroughIt) {
    fight().Assume(player::FightState{Msg::EBattleType_Event, player::FightPhase::Fighting});
    const auto before = Throw("Effects/Bolt", &Right(1));
    fight().freeze.OnHeroSkillFreezeStart(Left(1));
    Throw("Effects/Bolt", &Right(5));
    engine.Frame(0.02);
    // Read one frame into the freeze. The older bolt must still be at this very point 1.2 seconds
    // later, while the one thrown after the freeze began has struck.
    const Vec3 rests = before->Host().Position();
    engine.RunFor(1.2, 0.02);
    // Battle time still stands, so the second bolt cannot have moved by it.
    EXPECT_EQ(engine::Clock::Scale(), 0);
    EXPECT_EQ(before->Host().Position(), rests);
    EXPECT_TRUE(IsStruck(5));
    EXPECT_FALSE(IsStruck(1));
}

// Three shots or six drops: their skill takes 10 energy, once.
TEST_F(FlightsTest, ManyTogetherActOnce) {
    AddRows<Config::skill>(
        "records { id: 99 level: 1 target_type: 1 target_number: 1 range: [5, 0]"
        " effect_type: 5 effect_param1: 10 effect_param2: 0 effect_cond_type: 0"
        " effect_cond_param: 0 effect_chance: 0 effect_target_type: 0"
        " effect_target_num: 0 effect_particle: '0' }");
    for (auto name : {"Effects/Skill/bram", "上帝技能粒子/火大招"}) {
        // Filled up again for each effect. If each of three shots acted, 50 would drop to 20 and
        // not to 40.
        Right(1).energy.SetCurPower(50);
        Throw(name, &Right(1), 99);
        engine.RunFor(2.5, 0.02);
        EXPECT_EQ(Right(1).energy.CurPower(), 40) << name;
    }
}

// More is made while somebody looks, but nothing else is decided.
TEST_F(FlightsTest, WhoLooksChangesNothing) {
    float draws[2], health[2];
    for (int looks : {0, 1}) {
        // The camera stays once it is added, so the round without one has to come first.
        if (looks) engine.Root().AddChild("Camera")->Add<engine::Camera>();
        Stage();
        Throw("上帝技能粒子/火大招", &Right(1), 202);
        EXPECT_EQ(bool(Throw("Effects/Strike", &Right(1))), bool(looks));
        engine.RunFor(2, 0.02);
        health[looks] = Right(1).health.CurrentHp();
        // The next number from the dice is compared too: it would differ if the effects made for
        // the camera had drawn from them.
        draws[looks] = fight().dice.Unit();
    }
    // Without a loss of health, equal values in both rounds would prove nothing.
    EXPECT_LT(health[0], 1e6f);
    EXPECT_EQ(health[0], health[1]);
    EXPECT_EQ(draws[0], draws[1]);
}

// Its target may have fallen, its thrower may be gone from the field.
TEST_F(FlightsTest, WithoutAThrowerOrTargetNothingHappens) {
    const auto shot = Throw("Effects/Bolt", &Right(1));
    // The bolt keeps its target and still flies, but without an attacker its arrival costs no
    // health.
    shot->attacker = nullptr;
    Flight(shot);
    EXPECT_FALSE(IsStruck(1));
    const auto lost = Throw("Effects/Bolt", nullptr);
    EXPECT_NEAR(Flight(lost) * battle::Steps::KStep, 5, 0.1);  // its lifetime
    EXPECT_FALSE(IsStruck(1));
}

// It would do so once for each of them.
TEST_F(FlightsTest, NoSkillThatAlsoGivesFliesToSeveral) {
    const auto check = [&](const std::string& figure, int32_t id) {
        const auto skill = config::CfgMgr::GetRecordById<Config::skill>(id);
        const auto reach = battle::ReachOf(*skill);
        // A skill that finds nobody to throw at must also work at once. The second reason is an
        // effect with a target type of its own in a skill that reaches more than one.
        bool mustBeAtOnce = battle::GetSkillParticleTargets(Left(1), reach).empty();
        for (auto& effect : battle::EffectsOf(*skill))
            mustBeAtOnce |= effect.targetType != 0 && reach.number > 1;
        if (mustBeAtOnce)
            EXPECT_TRUE(fight().flights.IsSimpleShow("Effects/Skill/" + figure)) << figure << id;
    };
    // Both tables are walked row by row, so a new hero or monster is checked without a change
    // here.
    for (auto& row : config::CfgMgr::GetTable<Config::heroes>()->records())
        check(row.image(), row.skill_id());
    for (auto& row : config::CfgMgr::GetTable<Config::monsters>()->records())
        check(row.image(), row.skill_id());
}
