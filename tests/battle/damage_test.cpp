/*
 * Checks what blows, ticks and heals amount to, with figures plain enough to work out by head. The
 * fixture sets the script's base hit and crit to zero and its crit damage to 100, gives both
 * heroes plain figures and scripts the dice. Tests of damage go through Loss, which fills the
 * target's health, queues the draws, deals the blow and returns what is missing; others read
 * statistics, the shown texts or a factor directly. Draws are used up in order, so each list must
 * fit the kind of blow.
 */
#include "battle/calc/Reckoning.h"
#include "battle/pets/Pet.h"
#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "config/tables/copy.pb.h"
#include "tests/battle/support/FightFixture.h"
#include "tests/battle/support/HitTexts.h"
#include "tests/battle/support/PlainData.h"

namespace Reckoning = battle::Reckoning;
using player::FightState;

namespace {

// A low draw makes a thing happen and a high one prevents it. A hero's skill draws for its hit and
// then for its crit, while attacks and ticks take a single draw for the crit, since whether an
// attack hits is passed in.
constexpr float KHits = 0, KCrit = 0, KNoCrit = 1;  // draws

// One against one with plain figures: each deals 100, and no constant adds anything.
struct Damage : FightFixture {
    Damage() {
        auto& script = config::LuaFunc::instance();
        script.KBaseHit = script.KBaseCrit = 0;
        script.KBaseCritDmage = 100;
        Stage("rusk-3 | capling");
        Right(1).buffs.removeAllBuffs(true);
        SetFigures({}, {});
    }
    void SetFigures(const PlainFigures& left, const PlainFigures& right) {
        MakePlain(Left(1), left);
        MakePlain(Right(1), right);
    }
    // What it costs the right one.
    template <class Deal>
    float Loss(std::vector<float> draws, const Deal& deal) {
        Right(1).health.SetCurrentHp(Right(1).figures.MaxHp());
        fight().dice.SetNext(std::move(draws));
        deal();
        return Right(1).figures.MaxHp() - Right(1).health.CurrentHp();
    }
    battle::BattleCalcMgr& calc() { return fight().calc; }
};

}  // namespace

TEST_F(Damage, CampsBeatEachOther) {
    std::string pairs;
    for (int a = 0; a < Msg::TCampType_ARRAYSIZE; ++a)
        for (int b = 0; b < Msg::TCampType_ARRAYSIZE; ++b)
            if (Reckoning::HasCampAdvantage(Msg::TCampType(a), Msg::TCampType(b)))
                pairs += std::to_string(a * 10 + b) + " ";
    // Each number is the attacking camp times ten plus the other: 12, 23 and 31 make a ring of
    // three camps, while 45 and 54 are two that beat each other. A pair missing here has no
    // advantage.
    EXPECT_EQ(pairs, "12 23 31 45 54 ");
}

TEST_F(Damage, EachFigureHasItsShare) {
    const auto attack = [this] { calc().ApplyNormalAttackDamage(Left(1), Right(1), true); };
    const auto skill = [this] { calc().ApplyHeroSkillDamage(Left(1), Right(1), 200); };
    const auto dot = [this] { calc().ApplyDotTick(Left(1), Right(1), 50); };
    using enum Msg::TCampType;
    struct Case {
        const char* name;
        PlainFigures left, right;
        float crit, attack, skill, dot;
    };
    // The base is 100 for an attack, 200 percent for the skill and 50 for the tick. Breaking 0.1
    // of a reduction of 0.4 leaves 0.3, hence 70; breaking 0.9 leaves none and doesn't turn into a
    // bonus. Skill effect changes skill and tick, 200 x 1.2 = 240, but no attack, and at -2 gives
    // zero instead of healing. With a reduction of 1 an attack still costs 1, the others nothing.
    for (auto& [name, left, right, crit, byAttack, bySkill, byDot] : {
             Case{"plain", {}, {}, KNoCrit, 100, 200, 50},
             {"crit", {.critDamage = 0.5f}, {}, KCrit, 150, 300, 75},
             {"reduced", {}, {.reduction = 0.4f}, KNoCrit, 60, 120, 30},
             {"broken through", {.defBreak = 0.1f}, {.reduction = 0.4f}, KNoCrit, 70, 140, 35},
             {"broken further", {.defBreak = 0.9f}, {.reduction = 0.4f}, KNoCrit, 100, 200, 50},
             {"skill effect", {.skillEffect = 0.2f}, {}, KNoCrit, 100, 240, 60},
             {"less than nothing", {.skillEffect = -2}, {}, KNoCrit, 100, 0, 0},
             {"nothing left", {}, {.reduction = 1}, KNoCrit, 1, 0, 0},
         }) {
        SetFigures(left, right);
        EXPECT_FLOAT_EQ(Loss({crit}, attack), byAttack) << name;
        EXPECT_FLOAT_EQ(Loss({KHits, crit}, skill), bySkill) << name;
        EXPECT_FLOAT_EQ(Loss({crit}, dot), byDot) << name;
    }
}

TEST_F(Damage, NumbersTellWhatKindOfBlowItWas) {
    SetFigures({.critDamage = 0.5f}, {.camp = Msg::ECampType_Fire});
    HitTexts texts(Right(1));
    Loss({KCrit}, [&] { calc().ApplyNormalAttackDamage(Left(1), Right(1), true); });
    Loss({KHits, KNoCrit}, [&] {
        calc().ApplyHeroSkillDamage(Left(1), Right(1), 100,
                                    {.isGodSkill = true, .isDelayed = true});
    });
    // Crit and camp are added, not multiplied: 100 x (1 + 0.5 + 0.25) = 175. The signs at the end
    // of the second text come with the two flags of that blow.
    EXPECT_EQ(texts.Take(), "AttackCritCamp:175 SkillHitCamp:125!~ ");
    EXPECT_EQ(Loss({}, [&] { calc().ApplyNormalAttackDamage(Left(1), Right(1), false); }), 0);
    EXPECT_EQ(texts.Take(), "Miss:0 ");
}

// The next skill's damage or healing uses it up; a miss, an attack or a tick doesn't.
TEST_F(Damage, ASureCritWaitsForASkill) {
    SetFigures({.critDamage = 1}, {});
    auto& isSure = Left(1).casting.isNextEffectSureCrit;
    isSure = true;
    Loss({KNoCrit}, [&] { calc().ApplyNormalAttackDamage(Left(1), Right(1), true); });
    Loss({KNoCrit}, [&] { calc().ApplyDotTick(Left(1), Right(1), 100); });
    fight().crit_for_test = -1;  // nothing else makes a crit here
    EXPECT_TRUE(isSure);
    EXPECT_FLOAT_EQ(
        Loss({KHits, KNoCrit}, [&] { calc().ApplyHeroSkillDamage(Left(1), Right(1), 100); }), 200);
    EXPECT_FALSE(isSure);

    isSure = true;
    Left(1).health.SetCurrentHp(100);
    calc().ApplyHeroSkillHeal(Left(1), Left(1), 100);
    EXPECT_FALSE(isSure);
    EXPECT_EQ(Left(1).health.CurrentHp(), 300);
}

TEST_F(Damage, TheMuchStrongerTeamCrushes) {
    info.set_level(config::GameConfigManager::instance().levelCrushThreshold + 1);
    struct Case {
        float own, foes;
        FightState state;
        float byOwn, byFoes;
    };
    // The stronger side's factor is its ratio to the other, at most 3: 15 to 10 gives 1.5, 50 to
    // 10 gives 3 and not 5, while 12 to 10 is too little to matter. Against a team at 0 the
    // highest factor holds. The two states tried besides the boss fight leave both sides at 1.
    for (auto [own, foes, state, byOwn, byFoes] : {
             Case{12, 10, FightState::CampaignFightingBoss, 1, 1},
             {15, 10, FightState::CampaignFightingBoss, 1.5f, 1},
             {10, 15, FightState::CampaignFightingBoss, 1, 1.5f},
             {50, 10, FightState::CampaignFightingBoss, 3, 1},
             {0, 10, FightState::CampaignFightingBoss, 1, 3},
             {50, 10, FightState{Msg::EBattleType_PVP, player::FightPhase::Fighting}, 1, 1},
             {50, 10, FightState::CampaignFightingMobs, 1, 1},
         }) {
        fight().RefreshFightingRatio(own, foes);
        fight().Assume(state);
        EXPECT_FLOAT_EQ(Reckoning::CrushDamageFactor(Left(1)), byOwn) << own << ":" << foes;
        EXPECT_FLOAT_EQ(Reckoning::CrushDamageFactor(Right(1)), byFoes) << own << ":" << foes;
    }
    fight().RefreshFightingRatio(50, 10);
    fight().Assume(FightState::CampaignFightingBoss);
    info.set_level(config::GameConfigManager::instance().levelCrushThreshold);
    EXPECT_EQ(Reckoning::CrushDamageFactor(Left(1)), 1);
}

// Three hits, 0.2 real seconds apart, also while time stands still. Whoever falls takes no more.
TEST_F(Damage, SeveralHitsFollowOneAnother) {
    Loss({}, [&] { calc().ApplyMultiHitSkillDamage(Left(1), Right(1), 100, 3); });
    const auto done = [this] { return Left(1).statistics.skillDamageDealt; };
    EXPECT_GE(done(), 100);
    const float first = done();
    // The first hit lands within the call. The second falls due after the ninth step and by the
    // eleventh, and comes though the fight is paused before it.
    Steps(9);
    EXPECT_EQ(done(), first);
    fight().pace.FightPause();
    Steps(2);
    const float second = done();
    EXPECT_GT(second, first);
    fight().pace.FightResume();
    Right(1).health.Die(false);
    Steps(30);
    EXPECT_EQ(done(), second);
}

TEST_F(Damage, TheCampSkillTakesAShareOfHealthFromMobsAndOfAttackFromBosses) {
    auto& script = config::LuaFunc::instance();
    script.KSkillTapTapDamageIdle = 0.2f, script.KSkillTapTapDamageBoss = 0.5f;
    fight().Assume(FightState::CampaignFightingMobs);
    EXPECT_FLOAT_EQ(Loss({}, [&] { calc().ApplyGodSkillDamage(Right(1), false); }), 200);
    EXPECT_FLOAT_EQ(Loss({}, [&] { calc().ApplyGodSkillDamage(Right(1), true); }), 1000);
}

// What a pet deals is shown and counted, and takes no health. Its healing heals.
TEST_F(Damage, PetsOnlyHeal) {
    auto& script = config::LuaFunc::instance();
    script.KBaseCritDmage = 150, script.KCampDamageBonus = 125;
    auto& pet = *fight().left.CreatePet(Make<Msg::PetInfo>("id: 1 level: 10"));
    SetFigures({.healEffect = 0.5f}, {});
    const battle::Effect effect{.param1 = 20, .levelup = 3};  // 50 at its level

    HitTexts texts(Right(1));
    EXPECT_EQ(Loss({KCrit}, [&] { calc().ApplyPetSkillDamage(pet, Right(1), effect); }), 0);
    // This is 50 x (1 + 0.5 + 0.25), counted in full though no health goes and the skill's text
    // shows 50.
    EXPECT_EQ(Right(1).statistics.damageTaken, 87.5f);
    EXPECT_EQ(Loss({KCrit}, [&] { calc().ApplyPetDotTick(pet, Right(1), 100); }), 0);
    EXPECT_EQ(texts.Take(), "SkillCritCamp:50 SkillCritCamp:175 ");

    const auto gain = [&](const auto& heal) {
        Left(1).health.SetCurrentHp(100);
        fight().dice.SetNext({KCrit});
        heal();
        return Left(1).health.CurrentHp() - 100;
    };
    EXPECT_FLOAT_EQ(gain([&] { calc().ApplyPetSkillHeal(pet, Left(1), effect); }), 75);
    // The tick multiplies crit and healing effect, 100 x 1.5 x 1.5; the skill above takes one such
    // factor, 50 x 1.5.
    EXPECT_FLOAT_EQ(gain([&] { calc().ApplyPetHotTick(pet, Left(1), 100); }), 225);
    EXPECT_FLOAT_EQ(gain([&] { calc().ApplyPercentHeal(pet, Left(1), effect); }), 750);
    // With one factor of 1.5, half of 1000 health makes 750 for the pet, whose ten levels add 10 x
    // 3 to the 20 percent, and a fifth makes 300 for a hero, whose level adds nothing.
    EXPECT_FLOAT_EQ(gain([&] { calc().ApplyPercentHeal(Right(1), Left(1), effect); }), 300);
    fight().dice.SetNext({});
}
