/*
 * Checks a pet on the left side: when it casts and spends its energy, and where it flies. SetUp
 * stages two heroes against a boss, creates the pet through the left side, and gives the three
 * units so much health that the steps of a test shouldn't bring one down.
 */
#include "battle/FightManager.h"
#include "battle/pets/Pet.h"
#include "config/LuaFunc.h"
#include "proto/Player.pb.h"
#include "tests/battle/support/FightFixture.h"

namespace {

struct PetsTest : FightFixture {
    void SetUp() override {
        Stage("rusk-3 lv 20, pell-3 lv 20 @5 | capling boss lv 20");
        Msg::PetInfo info;
        info.set_id(1);
        info.set_level(10);
        pet = fight().left.CreatePet(info);
        for (auto unit : {&Left(1), &Left(5), &Right(1)}) unit->health.SetCurrentHp(1e9f);
    }
    battle::Pet* pet;
};

}  // namespace

// A small dragon that gives energy to the weakest.
TEST_F(PetsTest, ItCastsAsOftenAsItsBarIsFull) {
    const float seconds = config::LuaFunc::instance().KPetSkillPowerTime;
    pet->SetCurrentEnergy(90);
    pet->CastPetSkill();
    // The bar isn't full at 90, so the call must leave it untouched.
    EXPECT_EQ(pet->currentEnergy(), 90);
    // A tenth of the time for a whole bar brings the missing 10. The cast drops the part of a
    // step, and the two extra steps make up for it and let the pet cast by itself.
    Steps(static_cast<int>(seconds / 10 / battle::Steps::KStep) + 2);
    EXPECT_LT(pet->currentEnergy(), 1);

    const float before = Left(1).energy.CurPower();
    // The gift needs some time to arrive, so this waits up to 50 steps and stops at the first
    // change.
    for (int step = 0; step < 50 && Left(1).energy.CurPower() == before; ++step) Steps(1);
    EXPECT_GT(Left(1).energy.CurPower(), before);

    fight().Assume(player::FightState::CampaignBossCloseUp);
    const float rests = pet->currentEnergy();
    Steps(50);
    // Exactly equal: in a close-up the bar neither grows nor is spent.
    EXPECT_EQ(pet->currentEnergy(), rests);
}

TEST_F(PetsTest, ItFliesBehindTheOneWhomTheSquadFollows) {
    fight().left.SetRefHero(&Left(1));
    Steps(150);
    const auto& leader = Left(1).body;
    const auto way = pet->body.Position() - leader.Position();
    EXPECT_NEAR(way.y, 5, 0.2);
    EXPECT_NEAR(glm::dot(way, leader.Forward()), -4, 1.5);

    // To another field it doesn't fly.
    pet->Warp({9, 0, -9});
    Steps(1);
    // Warped to height 0, it is 5 high again after a single step, but still at 9, -9 and not on
    // its way back to the leader.
    EXPECT_LT(glm::distance(pet->body.Position(), engine::Vec3(9, 5, -9)), 0.5f);
}
