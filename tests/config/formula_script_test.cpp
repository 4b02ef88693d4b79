// What the game relies on in the shipped formula script. Its values are free to change within this.

#include <gmock/gmock.h>

#include "config/GameConfigManager.h"
#include "config/LuaBridge.h"
#include "config/LuaFunc.h"
#include "engine/core/Files.h"
#include "proto/Enums.pb.h"
#include "proto/Records.pb.h"
#include "tests/Places.h"
#include "tests/config/support/GameFixture.h"

using testing::AllOf;
using testing::Contains;
using testing::Ge;
using testing::IsEmpty;
using testing::Le;
using testing::Not;
using testing::SizeIs;

namespace {

// Loads the script from the source tree into the one LuaFunc that all tests share. The old globals
// are cleared first, then the script is put where the game looks for it, and Reload reads it.
struct FormulaScriptTest : GameFixture {
    FormulaScriptTest() {
        // The interpreter keeps what other tests left.
        engine::Files::Write(
            engine::Folders::builtIn + "/clear.lua",
            "for name in pairs(_G) do "
            "if name:find('^K') or name:find('^get_') then _G[name] = nil end end");
        // Clearing has to come before Reload. Otherwise a constant or function missing from the
        // script would still be found if an earlier test had defined it, and the checks below
        // would pass. Lua allows fields to be set to nil while pairs walks over them.
        config::LuaBridge::instance().Load("clear.lua");
        auto script = engine::Files::Read(Places::source + "/content/scripts/xshare.lua");
        engine::Files::Write(engine::Folders::builtIn + "/xshare.luac", script.value());
        f.Reload();
    }

    // Declared below the constructor but initialised before its body runs, so Reload can use it
    // there.
    config::LuaFunc& f = config::LuaFunc::instance();
};

TEST_F(FormulaScriptTest, HasEveryConstantAndFunctionThatTheGameReads) {
    // The results do not matter here. A function that the script lacks writes a line to the log,
    // which has to be empty at the end of the test.
    f.GetHeroAtk(1, 1, 1), f.GetHeroDef(1, 1, 1), f.GetHeroMaxHp(1, 1, 1);
    for (int hero : {1000001, 3000001, 5000001}) EXPECT_GT(f.GetHeroBookAward(hero), 0);
    for (int kind = 1; kind <= 13; ++kind) EXPECT_GE(f.GetCrystalProperty(kind, 100, 2), 0);
    for (int i = 1; i <= 20; ++i) {
        EXPECT_GT(f.GetCollegeMoneyConsume(i), 0);
        EXPECT_GT(f.GetBuyHeroBagVrmb(i), 0);
    }
    EXPECT_THAT(log, IsEmpty());  // each missing one is a line
}

TEST_F(FormulaScriptTest, ConstantsStayWithinTheirBounds) {
    EXPECT_GE(f.KHeartbeatTimeoutSeconds, 10);  // a ping takes 2 seconds
    EXPECT_GT(f.KBaseCritDmage, 100);
    EXPECT_GT(f.KCampDamageBonus, 100);
    EXPECT_THAT(f.KBaseHit, AllOf(Ge(90), Le(110)));
    EXPECT_LE(f.KStarUpMinStar, 3);
    // Ten at once have to cost at least 90, so that one of them comes to 9 or more.
    EXPECT_GE(f.KHeroicSummoneVRmbTenTimes / 10, 9);
    EXPECT_GE(f.KWonderSummonCostTen / 10, 9);
    for (int notZero :
         {f.KSkillPowerbar, f.KRoleFightingParam, f.KGuildBossCheckKillNumReq, f.KMaxBattleHeroNum,
          f.KEquipComposeMaterialNum, f.KMaxPVPBattleRecordNum, f.KLoginAwardNumEveryList,
          f.KRookieQuestTime, f.KWheelTenTimesConsumeChip, f.KAccumulatedCheckInDuration,
          f.KDailyRechargeDuration, f.KPetSkillMaxLevel, f.KMaxOfflineAwardTime})
        EXPECT_GT(notZero, 0);
}

TEST_F(FormulaScriptTest, ListsHaveAnEntryForEachLevelOrStar) {
    // The list holds the price of each step up, and level 0 has none: ten prices make eleven
    // levels. The lists below are indexed by level and need exactly that many entries.
    size_t vipLevels = f.KVipLevelUpVrmbReq.size() + 1;
    for (auto list :
         {&f.KVipAlchemyAddition, &f.KVipOfflineMoneyAddition, &f.KVipOfflineExpAddition,
          &f.KVipOfflineUpAddition, &f.KVipEventCopyExtraTimes, &f.KVipHeroMissionAddition,
          &f.KVipHeroTalentRefreshExtraTimes, &f.KVipHeroBagAddition, &f.KFastBattleVipTimes,
          &f.KHuntingBossVipTimes, &f.KGuildBossVipTimes})
        EXPECT_THAT(*list, SizeIs(vipLevels));

    // Steps and levels differ by one. With 5 stars and 3 tiers, say, the level limits need at
    // least 6 entries and the properties 4, tier 0 included. Going up takes 3 entries for the
    // tiers, but 4 for the stars, since a hero starts with one.
    auto stars = static_cast<size_t>(f.KMaxHeroStar), tiers = static_cast<size_t>(f.KMaxHeroTier);
    EXPECT_THAT(f.KHeroMaxLevelForTier, SizeIs(Ge(std::max(stars, tiers) + 1)));
    EXPECT_THAT(f.KHeroPropertyUpByTier, SizeIs(tiers + 1));
    EXPECT_THAT(f.KHeroTierUpMoney, SizeIs(tiers));
    EXPECT_THAT(f.KHeroTierUpAdvanceExp, SizeIs(tiers));
    EXPECT_THAT(f.KHeroStarUpAdvanceExp, SizeIs(stars - 1));
    EXPECT_THAT(f.KClassesExchangeMiracleShard, SizeIs(Ge(5u)));
    // At least one of the resets has to be free.
    EXPECT_THAT(f.KHeroResetVrmbConsume, Contains(0));

    for (auto list : {&f.KRoleHeroStarUpReqHeroStar, &f.KRoleHeroStarUpReqHeroLevel,
                      &f.KRoleHeroStarUpReqRoleLevel, &f.KRoleHeroStarUpReqCopy,
                      &f.KRoleHeroStarUpReqChallenge, &f.KRoleHeroStarUpReqMoney})
        EXPECT_THAT(*list, SizeIs(f.KRoleHeroMaxStar));
    EXPECT_THAT(f.KRoleHeroArmorUnlockCopy, SizeIs(5));
    EXPECT_THAT(f.KPetMaxLevel, SizeIs(4));
    // Times and prices belong together by index, so both lists have the same length.
    EXPECT_THAT(f.KHeroMissionTime, SizeIs(f.KHeroMissionCompleteVrmb.size()));
    EXPECT_THAT(f.KMythicalCopyUnlockLevel, SizeIs(AllOf(Ge(1u), Le(16u))));
    EXPECT_THAT(f.KAlchemyConsumeVrmb, SizeIs(3));
    EXPECT_THAT(f.KArenaActivityScore, SizeIs(3));
    EXPECT_THAT(f.KGuildMonsterContributionType, SizeIs(3));
    EXPECT_THAT(f.KGuildMonsterContributionNum, SizeIs(3));
    EXPECT_THAT(f.KGuildMonsterContribution, SizeIs(3));
    // The first price has to be zero; at() also throws if the list is empty.
    EXPECT_EQ(f.KGuildMonsterBattlePrice.at(0), 0);
    EXPECT_THAT(f.KShopRefreshConsumeVrmb, Not(IsEmpty()));
    EXPECT_THAT(f.KSuperMonthCardDailyAward, Not(IsEmpty()));
    // Asks with 0, 10000, 20000 and 30000, and each region has to show some loot.
    for (int region = 0; region <= 3; ++region)
        EXPECT_THAT(f.GetHuntingBossEquipLootShow(region * 10000), Not(IsEmpty()));
}

// Heroes, fragments, equipment and usable items have a quality of their own.
TEST_F(FormulaScriptTest, EveryKindOfPlainThingHasAColour) {
    // Ends at EObject_LoopQuest2Money: a kind with a higher number is checked only once this bound
    // is moved.
    for (int kind = 1; kind <= Msg::EObject_LoopQuest2Money; ++kind)
        if ((kind < 5 || kind > 7) && kind != Msg::EObject_UsableItem)
            EXPECT_THAT(f.KObjectQuality[Msg::TObjectType(kind)], AllOf(Ge(1), Le(6))) << kind;
}

// Screens find the super month card by the setting, its daily awards stand in the script.
TEST_F(FormulaScriptTest, NamesTheSuperMonthCardOfTheSettings) {
    EXPECT_EQ(f.KSuperMonthCardProductID,
              config::GameConfigManager::instance().SuperMonthProductID);
}

TEST_F(FormulaScriptTest, AwardsGrowWithThePlayerAndGuardsGetWeakerDownTheLadder) {
    // Stops at 299 because level + 1 is read, too. The daily award may stay the same from one
    // level to the next but must not fall; the other comparisons are strict.
    for (int level = 1; level < 300; ++level) {
        EXPECT_GT(f.GetSummonScoreAward(level, 1), f.GetSummonScoreAward(level, 3));
        EXPECT_THAT(f.GetSummonScoreAward(level, Msg::EObject_AdvanceExp), AllOf(Ge(100), Le(500)));
        EXPECT_GE(f.GetDailyQuestAwardNum(level + 1, 3), f.GetDailyQuestAwardNum(level, 3));
        EXPECT_GT(f.GetAlchemyMoney(3, level), f.GetAlchemyMoney(1, level));
        EXPECT_GT(f.GetTrailStageAward(level, 10, 1), f.GetTrailStageAward(level, 1, 1));
    }
    // Steps by one up to rank 10 and then by about a tenth of the rank, 11 at rank 100, so few
    // calls reach from the top to 10000.
    for (int rank = 1, last = 100000; rank <= 10000; rank += 1 + rank / 10) {
        int guard = f.GetLadderGuard(rank);
        // Each guard may be at most the one before, and the first is held only by the 100000.
        // After 520 a 519 or another 520 passes, but 521 fails. The last two digits run from 1 to
        // 20, so 101 is the lowest.
        EXPECT_THAT(guard, AllOf(Ge(101), Le(last))) << rank;
        EXPECT_THAT(guard % 100, AllOf(Ge(1), Le(20))) << rank;
        last = guard;
    }
}

}  // namespace
