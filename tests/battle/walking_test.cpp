#include "battle/FightManager.h"
#include "tests/battle/support/FightFixture.h"

namespace {

float Between(const Hero& one, const Hero& other) {
    return glm::distance(one.body.Position(), other.body.Position());
}

}  // namespace

// Nobody strikes from afar, and nobody walks through another one.
TEST_F(FightFixture, TeamsWalkUntilAllStandBeforeTheirFoes) {
    Stage(
        "rusk-3, rusk-3, rusk-3, pell-3, pell-3, pell-3 | "
        "rusk-3, rusk-3, rusk-3, pell-3, pell-3, pell-3");
    fight().SetBattleStarted(true);  // all are healthy then
    for (auto side : {&fight().left, &fight().right})
        for (auto hero : side->Units()) hero->health.SetCurrentHp(1e9f);
    for (int i = 0; i < 200; ++i) {
        Steps(1);
        std::vector<Hero*> all = fight().left.Units();
        all.insert(all.end(), fight().right.Units().begin(), fight().right.Units().end());
        for (size_t a = 0; a < all.size(); ++a)
            for (size_t b = a + 1; b < all.size(); ++b)
                ASSERT_GT(Between(*all[a], *all[b]), 0.3f) << "step " << i;
    }
    for (auto side : {&fight().left, &fight().right})
        for (auto hero : side->Units()) {
            auto target = hero->targets.normalAttackTarget();
            ASSERT_TRUE(target) << hero->CurLocation;
            EXPECT_TRUE(hero->targets.IsInRange(*target)) << hero->CurLocation;
        }
}
