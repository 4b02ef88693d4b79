
/*
 * Takes the offers of alchemy and the films of the day by clicks and compares gold and diamonds
 * before and after. Take carries out one purchase, with the film's dialog if it opens, and returns
 * both differences. Each test also calls ExpectTheSameAfterALogin once it has its gains.
 */
#include <gmock/gmock.h>

#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "engine/core/Clock.h"
#include "engine/ui/RecyclingList.h"
#include "framework/FillRows.h"
#include "player/parts/Welfare.h"
#include "server/Chores.h"
#include "tests/ui/support/GameTest.h"
#include "ui/awards/AlchemyUI.h"
#include "ui/awards/DailyADUI.h"
#include "ui/dialogs/DialogAdPromptUI.h"
#include "ui/hub/MainUIForm_New.h"

using namespace engine;
using namespace ui;

namespace {

struct AlchemyTest : GameTest {
    AlchemyTest() : GameTest("veteran") {}

    // The gold that an offer brings, and the diamonds that it takes.
    std::pair<int64_t, int64_t> Take(int offer) {
        const auto& info = *player().PlayerInfo;
        // Copied before the click, since info refers to live data.
        const int64_t gold = info.money(), diamonds = info.vrmb();
        framework::RowsOf(Forms().Get<AlchemyUI>()->Need<Node>("ObjGrid"))
            .RowOf(offer)
            ->Need<Button>("BtnReceive")
            ->Click();
        Settle();
        if (IsOpen<DialogAdPromptUI>()) Click("BtnAd");
        Settle();
        // Gold is after minus before, diamonds before minus after, so a purchase gives positive
        // numbers and one that does nothing gives 0 and 0.
        return {player().PlayerInfo->money() - gold, diamonds - player().PlayerInfo->vrmb()};
    }
};

}  // namespace

TEST_F(AlchemyTest, EachOfferIsTakenOnceUntilTheyComeAnew) {
    config::LuaFunc::instance().KVipAlchemyAddition = {0, 0, 0, 0, 25};
    const auto gold = [](int kind) {
        // A quarter more, for the addition of 25 percent. Multiplying first keeps the integer
        // division from losing more than the last fraction.
        return config::LuaFunc::instance().GetAlchemyMoney(kind, 42) * 5 / 4;
    };
    Show<MainUIForm_New>();
    Click("Gold/BtnMore");
    Look("alchemy");
    // Offers count from 0 but kinds from 1, so offer 0 is compared with gold(1).
    EXPECT_EQ(Take(0), std::pair(int64_t{gold(1)}, int64_t{0}));
    EXPECT_EQ(Take(2), std::pair(int64_t{gold(3)}, int64_t{50}));
    EXPECT_EQ(Take(2), std::pair(int64_t{0}, int64_t{0}));
    engine.RunFor(4);
    Look("alchemy-taken");
    ExpectTheSameAfterALogin();

    Show<AlchemyUI>();
    // One second more than twelve hours (43,200 seconds). The time is captured once, so the wall
    // clock stands still from here on.
    Clock::SetWallClock([to = Clock::UtcSeconds() + 43'201.] { return to; });
    // The server renews the offers in its chores, so they have to run after the clock was moved.
    server::Chore::DoAll(there());
    Settle();
    EXPECT_GT(Take(0).first, 0);
}

TEST_F(AlchemyTest, AFilmPaysForTheSecondOfferOnceADay) {
    Know([](auto& info) { info.set_viplevel(12); });  // spared films
    Show<AlchemyUI>();
    EXPECT_EQ(Take(1).second, config::GameConfigManager::instance().IsAdOn() ? 0 : 20);
    EXPECT_EQ(player().PlayerInfo->isalchemyad(), config::GameConfigManager::instance().IsAdOn());
    ExpectTheSameAfterALogin();
}

TEST_F(AlchemyTest, TheFilmsOfADayComeOneAfterTheOther) {
    Know([](auto& info) { info.set_viplevel(12); });
    Show<MainUIForm_New>();
    Click("Ticket");
    Look("films");
    const auto button = [&](int film) {
        auto rows = Forms().Get<DailyADUI>()->Need<RecyclingList>("grid1");
        return rows->RowOf(film)->Need<Button>("GetButton");
    };
    const int32_t diamonds = player().PlayerInfo->vrmb();
    for (int film = 0; film < 3; ++film) {
        EXPECT_TRUE(button(film)->IsInteractable());
        // The next film stays shut until this one is done. For the last one the left side is
        // already true, so row 3, which doesn't exist, isn't asked for.
        EXPECT_TRUE(film == 2 || !button(film + 1)->IsInteractable());
        Click("GetButton");
        engine.RunFor(4);
        Look("films-" + std::to_string(film + 1));
    }
    EXPECT_EQ(player().PlayerInfo->vrmb(), diamonds + 30);
    ExpectTheSameAfterALogin();
}
