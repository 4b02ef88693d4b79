/*
 * Checks which gifts and offers come up when a player enters the game, and what they do to the
 * balance. Level-up awards wait in levelUps from Add until DoLevelUpAward pays them as one. Offers
 * are chosen by CheckIapToShowWhenEnterGame, which leaves its choice in iapPackToShow, or leaves
 * that empty. The tests read balances from info, which both the awards and the server's answers
 * write to.
 */
#include "config/GameConfigManager.h"
#include "config/tables/iap.pb.h"
#include "proto/Activities.pb.h"
#include "proto/Login.pb.h"
#include "proto/Purchases.pb.h"
#include "tests/player/support/PlayerFixture.h"

TEST_F(PlayerFixture, TwoAwardsThatWaitAreShownAsOne) {
    // The two join end to end: 4 to 5 and 5 to 6 become 4 to 6, and 20 + 30 makes 50. Adding pays
    // nothing yet.
    player.levelUps->Add(Make<Msg::NotifyLevelUpAward>("oldLevel: 4 newLevel: 5 vrmb: 20"));
    player.levelUps->Add(Make<Msg::NotifyLevelUpAward>("oldLevel: 5 newLevel: 6 vrmb: 30"));
    EXPECT_EQ(info.vrmb(), 0);
    const auto award = player.levelUps->DoLevelUpAward();
    EXPECT_EQ(award->oldlevel(), 4);
    EXPECT_EQ(award->newlevel(), 6);
    EXPECT_EQ(info.vrmb(), 50);
    // Paying empties the queue, so a second call finds nothing and can't pay twice.
    EXPECT_FALSE(player.levelUps->DoLevelUpAward());
}

TEST_F(PlayerFixture, AnAwardThatWaitsIsntCountedTwiceWhenTheServersNumberComes) {
    for (bool isPurchase : {false, true}) {
        player.levelUps->Add(Make<Msg::NotifyLevelUpAward>("vrmb: 30"));
        if (isPurchase)
            player.purchases->DealIapA(Make<Msg::IapA>("curVrmb: 130"));
        else
            player.InitPlayerData(Make<Msg::PlayerLoginA>("playerInfo { vrmb: 130 }"));
        // The server's 130 already holds the waiting 30, so 130 - 30 = 100 shows until the award
        // is paid.
        EXPECT_EQ(info.vrmb(), 100) << isPurchase;
        player.levelUps->DoLevelUpAward();
        EXPECT_EQ(info.vrmb(), 130) << isPurchase;
    }
}

// The starter pack first, then the running offer that asks for the highest rank.
TEST_F(PlayerFixture, TheOfferForWhoEntersTheGame) {
    // 'often' and 'other' ask for the highest rank, 9, yet must lose: one for its product_type,
    // the other for its activate_type.
    AddRows<Config::iap>(R"(
        records { id: 'low' product_type: 3 activate_type: 2 duration: 100 activate_req_vip: 1 }
        records { id: 'high' product_type: 3 activate_type: 4 duration: 100 activate_req_vip: 5 }
        records { id: 'often' product_type: 1 activate_type: 2 duration: 100 activate_req_vip: 9 }
        records { id: 'other' product_type: 3 activate_type: 5 duration: 100 activate_req_vip: 9 }
    )");
    const auto starter = config::GameConfigManager::instance().StarterPackProductID;
    AddRows<Config::iap>("records { id: '" + starter + "' product_type: 3 duration: 100 }");
    struct Case {
        std::vector<std::pair<std::string, int32_t>> running;  // since when
        std::string bought, offered;
    };
    // With a duration of 100, 'low' still shows at an age of exactly 100 and is gone at 101, while
    // the starter pack gives way at 100 already.
    const Case cases[] = {
        {{}, "", ""},
        {{{starter, now}, {"high", now}}, "", starter},
        {{{starter, now - 100}, {"high", now}}, "", "high"},
        {{{starter, now}, {"low", now}}, starter, "low"},
        {{{"low", now}, {"high", now}, {"often", now}, {"other", now}}, "", "high"},
        {{{"low", now}, {"high", now}}, "high", "low"},
        {{{"low", now - 100}}, "", "low"},
        {{{"low", now - 101}}, "", ""},
    };
    OpenAllFunctions();
    auto& purchases = *player.purchases;
    for (auto& [running, bought, offered] : cases) {
        // The cases share one player, so a choice left from the last case would spoil those that
        // expect none.
        purchases.iapPackToShow.clear();
        purchases.IapPackActivationList.Clear();
        purchases.IapInfoMap.Clear();
        for (auto& [id, since] : running) purchases.IapPackActivationList.Set(id, since);
        if (!bought.empty()) purchases.IapInfoMap.Set(bought, std::make_shared<Msg::IapInfo>());
        purchases.CheckIapToShowWhenEnterGame();
        EXPECT_EQ(purchases.iapPackToShow, offered) << running.size() << bought;
    }
}

TEST_F(PlayerFixture, TheMakersBuildsRemindOfStarterPacksUntilTheSecondIsOpen) {
    UseMakersChannel();
    OpenAllFunctions();
    Change(player.GameConf).add_starterpackrmb(6);
    Change(player.GameConf).add_starterpackrmb1(30);
    // Having paid 6 reaches the first pack but not the second at 30, so the reminder stays; at 30
    // it stops.
    for (auto& [paid, isOffered] : {std::pair(0, true), {6, true}, {30, false}}) {
        info.set_accumulatedrmb(static_cast<float>(paid));
        player.purchases->iapPackToShow.clear();
        player.purchases->CheckIapToShowWhenEnterGame();
        EXPECT_EQ(!player.purchases->iapPackToShow.empty(), isOffered) << paid;
    }
}
