#include "battle/sides/Side.h"
#include "config/tables/talent.pb.h"
#include "tests/battle/support/FightFixture.h"
#include "tests/battle/support/PlainData.h"

// Talents deal damage while a blow is still being told, and that sets off further talents.
namespace {

struct BlowsWithinBlows : FightFixture, battle::Director {
    BlowsWithinBlows() {
        Stage("rusk-3 @1, pell-3 @2 | capling @1, capling @2");
        fight().director = this;
        for (auto side : {&fight().left, &fight().right})
            for (auto hero : side->Units()) {
                MakePlain(*hero);
                hero->talents.Clear();
            }
    }
    ~BlowsWithinBlows() override { fight().director = &battle::Director::Nobody(); }
    void OnUnitDie(Hero& hero) override {
        fallen += (hero.IsOwn() ? "left " : "right ") + std::to_string(hero.CurLocation) + ", ";
    }
    static void Give(std::initializer_list<Hero*> heroes, Msg::TTalentTriggerType trigger,
                     Msg::TEffectType effect, int32_t percent,
                     Msg::TTalentEffectTargetType targets) {
        AddRows<Config::talent>(
            "records { id: 1 talent_type: 2 trigger_type: " + std::to_string(trigger) +
            " trigger_param: 101 effect_type: " + std::to_string(effect) +
            " effect_param1: " + std::to_string(percent) +
            " effect_param2: 0 effect_cond_type: 0 effect_cond_param: 0"
            " effect_target_num: 0 effect_target_type: " +
            std::to_string(targets) + " }");
        for (auto hero : heroes)
            hero->talents.AddActivedTalent(config::CfgMgr::GetRecordById<Config::talent>(1));
    }
    std::string fallen;
};

}  // namespace

// Its death kills its killer, whose death strikes back at those who are left.
TEST_F(BlowsWithinBlows, TwoWhoKillEachOtherFallOnce) {
    Give({&Left(1), &Right(1)}, Msg::ETalentTriggerType_SelfDead, Msg::EEffectType_Damage, 1000,
         Msg::ETalentEffectTargetType_EnemyAll);
    Right(1).health.TakeDamage({.amount = 1000, .attacker = &Left(1)});
    EXPECT_TRUE(Left(1).life.isDead());
    EXPECT_TRUE(Right(1).life.isDead());
    Steps(1);
    EXPECT_EQ(fallen, "right 2, left 1, left 2, right 1, ");
}

// Each blow answers the other one, and the health of both would last for a thousand of them.
TEST_F(BlowsWithinBlows, AnswersToAnswersEnd) {
    Give({&Left(1), &Right(1)}, Msg::ETalentTriggerType_SelfHPLower, Msg::EEffectType_Damage, 1,
         Msg::ETalentEffectTargetType_AttackerWhenBeAttacked);
    Right(1).health.TakeDamage({.amount = 1, .attacker = &Left(1)});
    EXPECT_GT(Left(1).health.CurrentHp(), 950);
    EXPECT_LT(Left(1).health.CurrentHp(), 1000);
    EXPECT_EQ(log.size(), 1);
}

// It lies among the others and is told of to nobody.
TEST_F(BlowsWithinBlows, ATalentSavesItsOwner) {
    Give({&Right(1)}, Msg::ETalentTriggerType_SelfDead, Msg::EEffectType_Reborn, 30,
         Msg::ETalentEffectTargetType_Self);
    Right(1).health.TakeDamage({.amount = 1000, .attacker = &Left(1)});
    Steps(1);
    EXPECT_TRUE(Right(1).life.isFeigningDeath());
    EXPECT_EQ(fallen, "");
    Steps(150);
    EXPECT_TRUE(Right(1).life.IsStanding());
    EXPECT_EQ(Right(1).health.CurrentHp(), 300);
}
