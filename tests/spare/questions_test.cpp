/*
 * Asks the free functions that answer questions about the player: formation, stars, name, stage,
 * weapons, offers and bosses. Each test puts the relevant part of the player's record, or its
 * arguments, into a known state and compares the answers. Several answers also depend on
 * configuration tables, so ids and durations used here must fit those tables.
 */
#include "spare/Questions.h"

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "config/tables/iap.pb.h"
#include "engine/ui/Text.h"
#include "player/ShownHero.h"
#include "player/parts/Bag.h"
#include "player/parts/Formations.h"
#include "player/parts/Purchases.h"
#include "player/parts/ServerTime.h"
#include "player/units/HeroData.h"
#include "proto/Arena.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "tests/ui/support/GameTest.h"

using namespace spare;

struct SpareQuestionsTest : GameTest {
    SpareQuestionsTest() : GameTest("veteran") {}
};

TEST_F(SpareQuestionsTest, WhoStandsWhere) {
    // An id that stands in no formation; for such a hero the place is 0.
    constexpr int64_t KNobody = 999999;
    const int32_t index = player().CurrentFormationIndex();
    for (auto [id, place] : *player().formations->CurrentFormation()) {
        EXPECT_EQ(GetHeroLocation(index, id), place);
        EXPECT_TRUE(IsHeroInFormation(id));
    }
    EXPECT_EQ(GetHeroLocation(index, KNobody), 0);
    EXPECT_FALSE(IsHeroInFormation(KNobody));
}

TEST_F(SpareQuestionsTest, TheLeastStarsOfAFullTeam) {
    const auto one = player::ShownHero(5050011), other = player::ShownHero(5090023);
    // Short of a full team the number of heroes counts: the same hero gives 0 when alone, 1 as a
    // pair and 2 as four.
    for (auto [heroes, least] : {std::pair(0, 0), {1, 0}, {2, 1}, {4, 2}})
        EXPECT_EQ(GetHeroesMinStar(player::HeroList(heroes, one)), least) << heroes;
    player::HeroList full(config::LuaFunc::instance().KMaxBattleHeroNum, one);
    // Only the last place differs, so a loop that ends too early would be noticed when the other
    // hero has fewer stars.
    full.back() = other;
    EXPECT_EQ(GetHeroesMinStar(full), std::min(one->Star(), other->Star()));
}

TEST_F(SpareQuestionsTest, OfThePlayerHimself) {
    // A default name needs the whole beginning: Playe is one letter short.
    for (auto [name, isDefault] : {std::pair("Player77", true), {"Playe", false}}) {
        player::Change(player().PlayerInfo).set_name(name);
        EXPECT_EQ(IsDefaultName(), isDefault) << name;
    }
    // The limit lies between 199 and 201; stage 200 itself isn't checked.
    for (auto [stage, canGoBack] : {std::pair(199, false), {201, true}}) {
        player::Change(player().PlayerInfo).mutable_copy()->set_copyid(stage);
        EXPECT_EQ(IsCanSelectIdleCopy(), canGoBack) << stage;
    }
}

TEST_F(SpareQuestionsTest, WhetherTheBagHasABetterWeapon) {
    constexpr auto KWeapon = Msg::EEquipLocationType_Weapon;  // 1, 5, 9 and so on
    constexpr int32_t KHelmet = 2, KUnknown = 999999;
    // A bag with only a helmet has nothing better, even for an empty hand, which is 0.
    player().bag->EquipBagList = {{KHelmet, 1}};
    EXPECT_FALSE(CheckBetterEquip(KWeapon, 0));
    player().bag->EquipBagList = {{1, 1}, {5, 1}};
    EXPECT_EQ(GetBestEquipInBag(KWeapon)->id(), 5);
    // The best weapon in the bag is 5. It beats 0 and 1, but not itself or 9, and an unknown worn
    // piece also gives false.
    for (auto [worn, hasBetter] :
         {std::pair(0, true), {1, true}, {5, false}, {9, false}, {KUnknown, false}})
        EXPECT_EQ(CheckBetterEquip(KWeapon, worn), hasBetter) << worn;
}

TEST_F(SpareQuestionsTest, TheOfferThatEndsNextIsShownUntilItIsBought) {
    auto& purchases = *player().purchases;
    const auto now = static_cast<int32_t>(player().serverTime->GetCurrentTimestamp());
    std::vector<std::string> timed;
    const auto products = config::CfgMgr::GetTable<Config::iap>();
    for (auto& product : products->records())
        if (product.duration() > 100) timed.push_back(product.id());
    // Two offers are read by index below, so the test has to stop here if there are fewer.
    ASSERT_GT(timed.size(), 1u);
    const auto length = [](const std::string& id) {
        return config::CfgMgr::NeedRecordById<Config::iap>(id)->duration();
    };
    const auto &soon = timed[0], &later = timed[1];
    // Clears earlier purchases, since an entry here counts as bought and would hide an offer.
    purchases.IapInfoMap.Clear();
    // Start plus duration gives the end: later has 90 seconds left and soon has 50, so soon comes
    // first.
    purchases.IapPackActivationList = {{later, now - length(later) + 90},
                                       {soon, now - length(soon) + 50}};
    EXPECT_EQ(GetIapToShowInMainUI(), soon);
    // An empty record is enough to count as bought; the key decides.
    purchases.IapInfoMap.Set(soon, std::make_shared<Msg::IapInfo>());
    EXPECT_EQ(GetIapToShowInMainUI(), later);
}

TEST_F(SpareQuestionsTest, HowHardABossIs) {
    auto& text = *engine.Root().AddChild("Word")->Add<engine::Text>();
    // Each power is set against 100. Equal powers already give the second word, and the limit to
    // the hardest lies between 150 and 170.
    for (auto [power, word] : {std::pair(40, "UI_Easy"),
                               {100, "UI_RegionEasy"},
                               {150, "UI_RegionNormal"},
                               {170, "UI_RegionHard"}}) {
        SetBossFighting(text, power, 100);
        EXPECT_EQ(text.GetText(), framework::GetString(word)) << power;
    }
}
