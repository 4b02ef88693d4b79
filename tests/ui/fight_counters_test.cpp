// What hangs over special fights, and the rewards that fly there; the boss card.
#include "battle/Battle.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "framework/FillRows.h"
#include "player/parts/ServerTime.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"
#include "tests/ui/support/GameTest.h"
#include "ui/battle/AssistFightingBuff.h"
#include "ui/battle/BossInformationUI.h"
#include "ui/battle/FlyObjectControl.h"
#include "ui/battle/RisingCount.h"
#include "ui/battle/UI_GuildBossBattle.h"
#include "ui/battle/UI_GuildMonsterBattle.h"
#include "ui/battle/UI_HuntingBossBattle.h"

using namespace engine;
using namespace ui;

namespace {

// A fight that needs no preparation and whose report yields true without waiting for anything. It
// lets a HUD have a fight of any mode behind it while the tests write the numbers themselves.
struct AnyFight : battle::Fight {
    using Fight::Fight;
    void SetUp() override {}
    RoutineOf<bool> Report() override { co_return true; }
};

struct CountersTest : GameTest {
    // Ownership goes to the director, and the caller gets a reference to the fight it now holds.
    // The tests write to counts through that reference, and the HUD reads the same numbers.
    battle::Fight& Fight(Msg::TBattleType mode) {
        return battle.director.Take(
            std::make_unique<AnyFight>(battle.director, battle::FightStart{.mode = mode}));
    }
    template <class Form>
    std::string Text(std::string_view name) {
        // Since Form is a template parameter, the word template is needed before Need; without it
        // the < would be read as "less than".
        return Forms().Get<Form>()->template Need<engine::Text>(name)->GetText();
    }

    battle::Battle battle;
};

}  // namespace

// Worked through: 25 in ten pieces makes 2.5 a piece. After four arrivals 15 are still in the air,
// so 1000 is shown as 985. Another 100 set out and the total rises to 1100, which leaves 1100 - 15
// - 100 = 985 again.
TEST(RisingCount, ShowsTheTotalLessWhatIsInTheAir) {
    RisingCount count;
    EXPECT_EQ(count.Shown(975), 975);
    count.Expect(25, 10);
    for (int i = 0; i < 4; ++i) count.Arrive();
    EXPECT_EQ(count.Shown(1000), 985);
    count.Expect(100, 25);  // the next ones, while six still fly
    EXPECT_EQ(count.Shown(1100), 985);
    // Six from the first batch and 25 from the second; only when all 31 are down does the whole
    // total show.
    for (int i = 0; i < 31; ++i) count.Arrive();
    EXPECT_EQ(count.Shown(1100), 1100);
    // Nothing expected in no pieces must not divide by zero, and an arrival nobody waits for must
    // not lift the number above the total.
    count.Expect(0, 0);
    count.Arrive();
    EXPECT_EQ(count.Shown(1100), 1100);
}

TEST_F(CountersTest, GuildBossesPayInCoinsThatFly) {
    auto& fight = Fight(Msg::EBattleType_GuildBoss);
    Show<UI_GuildBossBattle>();
    auto& flights = FlyObjectControl::instance();
    // The fight knows its totals before anything flies. That is why the HUD can read "0" below
    // while money is already 1000: it shows the total less what is on its way.
    fight.counts = {.kills = 1, .money = 1000, .guildGold = 10};
    flights.SpawnFlyingGuildBossRewards(Msg::EObject_Money, 1000, Vec3(0));
    flights.SpawnFlyingGuildBossRewards(Msg::EObject_GuildCoin, 10, Vec3(0));
    EXPECT_EQ(flights.flyingIcons().size(), 12u);
    EXPECT_EQ(Text<UI_GuildBossBattle>("TextMoney"), "0");
    engine.RunFor(10);
    EXPECT_EQ(Text<UI_GuildBossBattle>("TextMoney"), "1000");
    EXPECT_EQ(Text<UI_GuildBossBattle>("TextGuildGold"), "10");
    // The first twelve icons have landed by now, so this flight takes from them instead of making
    // new ones, and the size stays at 12.
    flights.SpawnFlyingGuildBossRewards(Msg::EObject_Money, 1000, Vec3(0));
    EXPECT_EQ(flights.flyingIcons().size(), 12u) << "used again";
}

TEST_F(CountersTest, SoManyGuildBossesBringAChest) {
    auto& fight = Fight(Msg::EBattleType_GuildBoss);
    const int step = config::LuaFunc::instance().KGuildBossCheckKillNumReq;
    auto hud = Show<UI_GuildBossBattle>();
    for (int kill = 1; kill <= step; ++kill) {
        fight.counts.kills = kill;
        // Whole-number division: chests stays 0 for each kill before the last and becomes 1 at
        // kill == step.
        fight.counts.chests = kill / step;
        FlyObjectControl::instance().SpawnFlyingGuildBossProgress(Vec3(0));
    }
    // The chest is already earned in counts, but the pieces that announce it are still flying, so
    // the HUD must not give it away yet.
    EXPECT_EQ(Text<UI_GuildBossBattle>("TextChest"), "0");
    engine.RunFor(10);
    EXPECT_EQ(hud->Need<Slider>("SliderProgress")->Value(), 1);
    EXPECT_EQ(Text<UI_GuildBossBattle>("TextChest"), "1");
    // With the first chest reached, the text already counts towards the second: with a step of 50
    // it would read 50/100.
    EXPECT_EQ(Text<UI_GuildBossBattle>("TextProgress"),
              std::to_string(step) + "/" + std::to_string(2 * step));
    Look("hud-guild-boss");
}

// Several may be earned while the first one still flies.
TEST_F(CountersTest, ChestsAreNeverCountedTwice) {
    auto& fight = Fight(Msg::EBattleType_GuildBoss);
    // As many pieces as fill the bar once: the kills a chest takes, times the pieces that fly for
    // each kill.
    const int pieces = config::LuaFunc::instance().KGuildBossCheckKillNumReq *
                       UI_GuildBossBattle::mapProgressPieceCount;
    auto hud = Show<UI_GuildBossBattle>();
    // Both chests stand in counts before the first piece lands. The first full bar therefore shows
    // 2 at once, and the second one must not add to it.
    fight.counts.chests = 2;
    const auto landing = hud->ExpectProgress();
    for (int chest = 0; chest < 2; ++chest) {
        for (int piece = 0; piece < pieces; ++piece) landing.lands();
        engine.RunFor(3);
        EXPECT_EQ(Text<UI_GuildBossBattle>("TextChest"), "2");
    }
    // The assignment replaces the whole struct, so what isn't named here falls back to its
    // default. SetFinalData then shows these totals without any pieces having to land for them.
    fight.counts = {.money = 700, .guildGold = 7, .chests = 3};
    hud->SetFinalData();
    EXPECT_EQ(Text<UI_GuildBossBattle>("TextMoney"), "700");
    EXPECT_EQ(Text<UI_GuildBossBattle>("TextChest"), "3");
}

TEST_F(CountersTest, TheDragonShowsTheSignOfItsWeek) {
    auto& fight = Fight(Msg::EBattleType_HuntingBoss);
    Show<UI_HuntingBossBattle>();
    // Set after the HUD was opened: it has to notice the change by itself within the two seconds
    // that follow.
    fight.counts.layers = 3;
    engine.RunFor(2);
    EXPECT_EQ(Text<UI_HuntingBossBattle>("BoxCount"), "x3");
    Look("hud-dragon");
}

TEST_F(CountersTest, TheBossCardTellsWhatTheBossIsWorth) {
    // Gives the card the record of copy 106 to read, with no such fight having been started.
    struct AtStage : battle::Director {
        config::RecordRef<Config::copy_Record> RecordCurCopy() const override {
            return config::CfgMgr::GetRecordById<Config::copy>(106);
        }
    } stage;
    battle.fight.director = &stage;
    Show<BossInformationUI>();
    Look("boss-card");
    // The stage lives only as long as this test body, while battle belongs to the fixture and
    // outlives it. Without this line the fight would keep a pointer to a director that is gone.
    battle.fight.director = &battle.director;
}

TEST_F(CountersTest, HelpAgainstTheBossGrowsWithTheHours) {
    auto& info = player::Change(player().PlayerInfo);
    const int32_t now = player().serverTime->GetCurrentTimestamp();
    struct Case {
        int32_t waited;
        std::string time, gain, prompt;
    };
    // The gains fit three percent for each full hour, up to eight hours: 1800 seconds give 0,
    // three hours give 3 * 3 = 9, and ninety hours count as eight and give 8 * 3 = 24.
    for (auto& [waited, time, gain, prompt] :
         {Case{1800, "00:30:00", "+0%", "Still growing..."},
          {3 * 3600, "03:00:00", "+9%", "Still growing..."},
          {90 * 3600, "08:00:00", "+24%", "As strong as it gets"}}) {
        info.set_lastidlebuffrefreshat(now - waited);
        auto form = Show<AssistFightingBuff>();
        // Hours and minutes only, as the clock may move on by a second while the form opens.
        EXPECT_EQ(Text<AssistFightingBuff>("BuffTime").substr(0, 5), time.substr(0, 5));
        auto row = framework::RowsOf(form->Need<Node>("Properties")).RowOf(0);
        ASSERT_TRUE(row);
        EXPECT_EQ(row->Need<engine::Text>("Gain")->GetText(), gain);
        EXPECT_EQ(Text<AssistFightingBuff>("prompt"), prompt);
        if (waited == 3 * 3600) Look("assist-buff");
        // Each case needs a form opened after the time was set, so this one has to be gone before
        // the next round.
        form->CloseUIForm();
        Settle();
    }
}
