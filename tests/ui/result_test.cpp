// Results of fights, their statistics, and where their buttons lead.
#include <gmock/gmock.h>

#include "battle/Battle.h"
#include "engine/ui/Finger.h"
#include "framework/FillRows.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/parts/Pvp.h"
#include "proto/Arena.pb.h"
#include "proto/Copies.pb.h"
#include "proto/Enums.pb.h"
#include "tests/ui/support/GameTest.h"
#include "ui/battle/BattleSettlementNewUI.h"
#include "ui/battle/FightDataUI.h"
#include "ui/battle/result/ResultDragon.h"

using namespace engine;
using namespace ui;
using battle::FightResult;
using battle::Outcome;
using battle::StatisticsUnit;
using testing::Contains;
using testing::Not;

namespace {

using Type = StatisticsUnit::Type;

struct ResultTest : GameTest {
    // Goes round four kinds with shrinking amounts: 8400 coins, 4200 experience, 2800, 2100, then
    // coins again with 1680. With twelve awards each kind comes three times, and no two amounts
    // are equal.
    static std::vector<Msg::LootObject> Awards(int count) {
        std::vector<Msg::LootObject> awards;
        for (int i = 0; i < count; ++i) {
            constexpr Msg::TObjectType KKinds[] = {Msg::EObject_Money, Msg::EObject_Exp,
                                                   Msg::EObject_VRmb, Msg::EObject_UpgradePoint};
            awards.emplace_back().set_objtype(KKinds[i % 4]);
            awards.back().set_num(8400 / (i + 1));
        }
        return awards;
    }
    // Makes a result with both sides' statistics, and adds what just some modes have: stars for a
    // won mythical fight, a multiple for events, a duel for the two modes against players. Tests
    // change single fields afterwards.
    static FightResult A(Msg::TBattleType mode, Outcome outcome, int awards) {
        FightResult result{.mode = mode, .outcome = outcome, .copy = 106, .awards = Awards(awards)};
        result.own = {{Type::Role, 100, 40700, 0, 8000, false},
                      {Type::Hero, 5060011, 84200, 1200, 10400, false},
                      {Type::Hero, 3050021, 61000, 0, 14000, true},
                      {Type::Hero, 5060034, 33100, 24000, 2500, false},
                      {Type::Hero, 5050041, 9800, 0, 900, false}};
        result.foes = {{Type::Monster, 6121, 52000, 0, 228800, true}};
        if (mode == Msg::EBattleType_Mythical && outcome == Outcome::Won) result.stars = 3;
        if (mode == Msg::EBattleType_Event) result.multiple = 3;
        result.damage = 228800;
        // The dragon stands one level above the number of awards, as each layer brought down gives
        // a chest: three awards go with level 4.
        result.dragonLevel = awards + 1;
        result.dragonHealth = 0.4f;
        result.isNewRecord = true;
        if (mode == Msg::EBattleType_PVP || mode == Msg::EBattleType_Ladder)
            result.duel = ADuel(200001, true, 12, -12);
        return result;
    }
    // Describes a fight against another player. The flag tells whether the player attacked or was
    // attacked, and the two numbers are what each side gains or loses.
    static std::shared_ptr<Msg::PVPBattleRecordDetail> ADuel(int64_t opponent, bool isChallenger,
                                                             int32_t own, int32_t theirs) {
        auto duel = std::make_shared<Msg::PVPBattleRecordDetail>();
        duel->set_opponame("Marguerite");
        duel->set_oppolevel(31);
        duel->set_oppoportrait(5060011);
        duel->set_opposcore(1388);
        duel->mutable_br()->set_opponentplayerid(opponent);
        duel->mutable_br()->set_ischallenger(isChallenger);
        duel->mutable_br()->set_scorechangeself(own);
        duel->mutable_br()->set_scorechangeoppo(theirs);
        return duel;
    }

    // Settles after showing. Tests that count seconds from the opening call SetDataNormal
    // themselves.
    void ShowResult(const FightResult& result) {
        Forms().Show<BattleSettlementNewUI>()->SetDataNormal(result);
        Settle();
    }
    void Close() {
        Forms().CloseUIForms("BattleSettlementNewUI");
        Settle();
    }
    // Takes the place of the fixture's general Sees and looks in the result form alone. A name
    // that isn't there counts as not seen.
    bool Sees(std::string_view name) {
        auto node = Forms().Get<BattleSettlementNewUI>()->Host().Find(name);
        return node && node->IsShown();
    }
    std::string Text(std::string_view name) {
        return Forms().Get<BattleSettlementNewUI>()->Need<engine::Text>(name)->GetText();
    }

    // Taps the middle of the card as a finger would and doesn't settle, so the seconds a test
    // counts begin with the tap.
    void TakeCard(int card) {
        auto& cards =
            framework::RowsOf(Forms().Get<BattleSettlementNewUI>()->Need<Node>("GridPVPReward"));
        Finger().Click(Widget::Of(*cards.RowOf(card))->ScreenArea().Center());
    }
    // "Left Right " and so on.
    std::string WorkingButtons() {
        // A button counts if it is both shown and ready to be clicked. The order is fixed and a
        // space follows each name, which is why the expected strings end with one.
        std::string names;
        for (std::string name : {"One", "Left", "Right"}) {
            auto button = Forms().Get<BattleSettlementNewUI>()->Need<Button>("Btn" + name);
            if (button->Host().IsShown() && button->IsInteractable()) names += name + " ";
        }
        return names;
    }

    battle::Battle battle;
};

}  // namespace

TEST_F(ResultTest, EachModeFitsWonAndLost) {
    std::vector<FightResult> results = {A(Msg::EBattleType_Normal, Outcome::Won, 1)};
    // The array size that protobuf gives is the highest value plus one, so a mode added to the
    // enum is drawn here without a change. Each mode is won with many awards, won with none, and
    // lost.
    for (int mode = Msg::EBattleType_Normal; mode < Msg::TBattleType_ARRAYSIZE; ++mode)
        for (auto [outcome, awards] :
             {std::pair{Outcome::Won, 12}, {Outcome::Won, 0}, {Outcome::Lost, 0}})
            results.push_back(A(static_cast<Msg::TBattleType>(mode), outcome, awards));
    results.push_back(A(Msg::EBattleType_Ladder, Outcome::Won, 3));
    for (auto& result : results) {
        ShowResult(result);
        engine.RunFor(1);  // until all has come
        if (Sees("SkipBtn")) Click("SkipBtn");
        // Twelve characters are cut off, the length of "EBattleType_", so a won duel with twelve
        // awards becomes "result-PVP-won-12". The count keeps the pictures of the two victories
        // apart.
        const auto name = "result-" + Msg::TBattleType_Name(result.mode).substr(12) + "-" +
                          (result.outcome == Outcome::Won ? "won" : "lost") + "-" +
                          std::to_string(result.awards.size());
        Look(name);
        Close();
    }
}

TEST_F(ResultTest, ButtonsLeadOnWhereThereIsAWay) {
    struct Case {
        std::string what;
        FightResult result;
        std::string buttons;  // those that work
    };
    auto direct = A(Msg::EBattleType_Challenge, Outcome::Won, 1);
    direct.copy = 1;
    // Copied before the next line marks the original as decided by the server, so these two count
    // as really fought. Moving the lines would change what both cases test.
    auto fought = direct, last = direct;
    direct.isDecidedByServer = true;
    // Far above the tower's last floor, so there is no next one to offer.
    last.copy = 1'000'000;
    // A lost duel without awards: with no card to take, a button has to work at once.
    auto replay = A(Msg::EBattleType_PVP, Outcome::Lost, 0);
    const Case cases[] = {
        {"the campaign goes on by itself", A(Msg::EBattleType_Normal, Outcome::Won, 1), "One "},
        {"a floor is followed by the next", fought, "Left Right "},
        {"the last floor by none", last, "One "},
        {"nor one that the server decided", direct, "One "},
        {"a monster can be fought again", A(Msg::EBattleType_GuildMonster, Outcome::Won, 1),
         "Left Right "},
        {"cards come first", A(Msg::EBattleType_PVP, Outcome::Won, 3), ""},
        {"a replay has no cards", replay, "One "},
    };
    for (auto& one : cases) {
        ShowResult(one.result);
        EXPECT_EQ(WorkingButtons(), one.buttons) << one.what;
        Close();
    }
}

TEST_F(ResultTest, TheDefeatedLearnWhenTheForgeOpens) {
    // Stage 104 lies before 2-4, where the forge opens.
    player::Change(player().PlayerInfo).mutable_copy()->set_copyid(104);
    ShowResult(A(Msg::EBattleType_Normal, Outcome::Lost, 0));
    Click("BtnEquip");
    EXPECT_EQ(Tip(), "Forge: opens after stage 2-4");
    // The click gives a tip and nothing else: the result stays, so the player can choose another
    // way.
    EXPECT_TRUE(Sees("BtnEquip"));
}

TEST_F(ResultTest, TheDefeatedHearOfTheAltarOnceItIsOpen) {
    // The two stages lie on either side of the border. At 109 he gets the general advice, and from
    // 110 on the altar is named.
    for (auto [stage, advice] : {std::pair{109, "Three ways"}, {110, "the altar"}}) {
        player::Change(player().PlayerInfo).mutable_copy()->set_copyid(stage);
        const auto show = [this] { ShowResult(A(Msg::EBattleType_Normal, Outcome::Lost, 0)); };
        show();
        EXPECT_THAT(Text("Advice"), testing::HasSubstr(advice)) << stage;
        Look("result-lost-at-" + std::to_string(stage), show);
        Close();
    }
}

TEST_F(ResultTest, WhoWantsToTrainSeesHisTeam) {
    player::Change(player().PlayerInfo).mutable_copy()->set_copyid(104);
    // The team's page is one half of the main form, so that form has to be there before the button
    // can lead to it.
    Show<MainUIForm_New>();
    ShowResult(A(Msg::EBattleType_Normal, Outcome::Lost, 0));
    Click("BtnHeroes");
    Settle();
    EXPECT_EQ(Forms().Get<MainUIForm_New>()->HalfPage(), "TeamUI");
}

TEST_F(ResultTest, TheNextFloorIsAskedForAfterFiveSeconds) {
    auto result = A(Msg::EBattleType_Challenge, Outcome::Won, 1);
    result.copy = 1;
    // Shown without Settle, so that the seconds are counted from this line on.
    Forms().Show<BattleSettlementNewUI>()->SetDataNormal(result);
    EXPECT_EQ(Text("TextChallengeTime"), "The next floor begins in 5");
    engine.RunFor(4.5);
    // Half a second is left after 4.5, and the text rounds it up to 1.
    EXPECT_EQ(Text("TextChallengeTime"), "The next floor begins in 1");
    EXPECT_THAT(heard, Not(Contains("StartChallengeCopyR")));
    // Makes 5.1 seconds in all, just past the end, so the request has now been sent.
    engine.RunFor(0.6);
    EXPECT_THAT(heard, Contains("StartChallengeCopyR"));
    log.Take();
}

// Whichever card he takes, it is the first award.
TEST_F(ResultTest, ACardIsTurnedThenTheOthers) {
    struct Case {
        Msg::TBattleType mode;
        int ranks;
        double waits;  // seconds until he can go on
    };
    // After a duel the buttons come a second after the card. In the ladder they come at once,
    // unless his best rank has risen, which takes 1.5 seconds to show.
    for (auto [mode, ranks, waits] :
         {Case{Msg::EBattleType_PVP, 0, 1.0}, Case{Msg::EBattleType_Ladder, 0, 0.0},
          Case{Msg::EBattleType_Ladder, 12, 1.5}}) {
        auto result = A(mode, Outcome::Won, 3);
        result.maxRankChange = ranks;
        ShowResult(result);
        EXPECT_EQ(WorkingButtons(), "");
        TakeCard(2);
        if (waits > 0) {
            // Looks a tenth of a second before the time and again a tenth after it: for 1.5
            // seconds at 1.4 and at 1.6.
            engine.RunFor(waits - 0.1);
            EXPECT_EQ(WorkingButtons(), "") << waits;
        }
        engine.RunFor(0.2);
        EXPECT_EQ(WorkingButtons(), "Left Right ") << waits;
        // The panel for the rank appears just when there is a rise to tell of.
        EXPECT_EQ(Sees("Rank"), ranks > 0);
        Close();
    }
}

TEST_F(ResultTest, TheDragonLosesLayerAfterLayerAndEachBringsAChest) {
    // Three layers are gone and a quarter of the fourth is left, which is where the bar has to
    // stop.
    FightResult result{.awards = Awards(3), .dragonLevel = 4, .dragonHealth = 0.25f};
    struct Case {
        float seconds;
        int32_t level;
        float filled;
        size_t chests;
    };
    // The bar stays full for half a second, then each layer takes another half. At 1.25 the second
    // one is half empty, and at 2 the fourth is still full. A chest counts slightly before its
    // layer is gone, so there is one at 0.95 already. Long after the end, at 9, the last layer
    // still shows its quarter.
    for (auto [seconds, level, filled, chests] : {Case{0, 1, 1, 0},
                                                  {0.5f, 1, 1, 0},
                                                  {0.75f, 1, 0.5f, 0},
                                                  {0.95f, 1, 0.1f, 1},
                                                  {1.25f, 2, 0.5f, 1},
                                                  {2, 4, 1, 3},
                                                  {2.25f, 4, 0.5f, 3},
                                                  {9, 4, 0.25f, 3}}) {
        // Asked for a moment directly, with no form and no frames, so the times are exact.
        const auto moment = ResultDragon::At(result, seconds);
        EXPECT_EQ(moment.level, level) << seconds;
        EXPECT_NEAR(moment.filled, filled, 0.01) << seconds;
        EXPECT_EQ(moment.chests, chests) << seconds;
    }
}

TEST_F(ResultTest, StatisticsMeasureBothSidesByTheBestOfAll) {
    auto result = A(Msg::EBattleType_Normal, Outcome::Won, 0);
    result.godSkillDamage = 12345;
    auto form = Forms().Show<FightDataUI>();
    form->SetData(result);
    Settle();
    // Writes one side as a line of whole percentages, with a dash for a row that is shown without
    // data. It stops at the first row that is missing or switched off.
    auto rows = [&](std::string_view side) {
        std::string bars;
        auto& all = framework::RowsOf(form->Need<Node>(side));
        for (int i = 0; all.RowOf(i) && all.RowOf(i)->IsActive(); ++i) {
            auto row = all.RowOf(i);
            bars += row->Need<Node>("HaveData")->IsActive()
                        ? std::to_string(std::lround(100 * row->Need<Slider>("damageBar")->Value()))
                        : "-";
            bars += " ";
        }
        return bars;
    };
    // The best of both sides, 84200, is the full bar. The player's 40700 makes 48.3 and shows as
    // 48, and 9800 makes 11.6 and shows as 12.
    EXPECT_EQ(rows("ownRowsParent"), "48 100 72 39 12 - ");
    // The monster's 52000 is measured by the same 84200 and gives 62. By its own side's best it
    // would be 100.
    EXPECT_EQ(rows("enemyRowsParent"), "62 - - - - - ");
    EXPECT_EQ(form->Need<engine::Text>("GodSkillATK")->GetText(), "12.3K");
    Look("fight-data");
    result.mode = Msg::EBattleType_Event;
    // Adds three copies of the first fighter to the five, which makes eight. There are six rows,
    // so one copy is seen, with 48 again, and the other two are left out.
    result.own.resize(8, result.own[0]);
    form->SetData(result);
    EXPECT_EQ(rows("ownRowsParent"), "48 100 72 39 12 48 ");
    // The amount is still in the result, so it is the event mode that hides it.
    EXPECT_FALSE(form->Need<Node>("GodSkillObj")->IsActive());
}

// It counts as the left or only button, and not before that works.
TEST_F(ResultTest, TheBackKeyLeavesAResult) {
    ShowResult(A(Msg::EBattleType_PVP, Outcome::Won, 3));
    // No card has been taken and no button works yet, so the key must do nothing.
    Forms().OnEscapeClicked();
    Settle();
    EXPECT_TRUE(IsOpen<BattleSettlementNewUI>());
    TakeCard(0);
    // Longer than the second that the buttons need after a card in this mode.
    engine.RunFor(1.2);
    Forms().OnEscapeClicked();
    Settle();
    EXPECT_FALSE(IsOpen<BattleSettlementNewUI>());
}

TEST_F(ResultTest, ChestsOfTheGuildsBossOpenBeforeTheButtonsWork) {
    // Shown without Settle, because the opening of the chests is what is being timed.
    Forms().Show<BattleSettlementNewUI>()->SetDataNormal(
        A(Msg::EBattleType_GuildBoss, Outcome::Won, 5));
    engine.RunFor(1.5);
    Look("result-guild-boss");
    const auto button = Forms().Get<BattleSettlementNewUI>()->Need<Button>("BtnOne");
    EXPECT_FALSE(button->IsInteractable());
    // Makes 4.5 seconds in all, by which time the five chests are open and the button works.
    engine.RunFor(3);
    EXPECT_TRUE(button->IsInteractable());
    Look("result-guild-boss-open");
}

// The form stays when it closes: what a guard hid comes back.
TEST_F(ResultTest, TheNumbersOfADuelStandBelowTheirNames) {
    auto defended = A(Msg::EBattleType_PVP, Outcome::Lost, 1);
    // The player was attacked here, so the opponent stands on the left with his 1388 and the
    // player on the right with 1240.
    defended.duel = ADuel(200001, false, -8, 8);
    auto guarded = A(Msg::EBattleType_Ladder, Outcome::Draw, 1);
    // Here he attacks himself and stands on the left. His opponent is a guard, who has no number,
    // so the right side is hidden.
    guarded.duel = ADuel(406, true, 0, 0);
    const auto text = [this](const char* name) {
        return Forms().Get<BattleSettlementNewUI>()->Need<engine::Text>(name)->GetText();
    };
    player().pvp->PVPScore = 1240;
    // Rank 0 means that he isn't on the ladder, and it is shown as words.
    player().pvp->LadderRank = 0;
    // In the second round the duel follows the guard, so a right side that stayed hidden would be
    // found. The first round alone couldn't show this.
    for (int round = 0; round < 2; ++round) {
        ShowResult(defended);
        EXPECT_EQ(text("Title/Text"), "Defeat");
        EXPECT_THAT(text("TextPVPScoreLeft"), testing::HasSubstr("1388"));
        EXPECT_THAT(text("TextPVPScoreRight"), testing::HasSubstr("1240"));
        EXPECT_TRUE(Sees("PVPScoreLeft"));
        EXPECT_TRUE(Sees("PVPScoreRight"));
        Look("defended");
        ShowResult(guarded);
        EXPECT_EQ(text("Title/Text"), "Draw");
        EXPECT_EQ(text("TextPVPScoreLeft"), "not listed");
        EXPECT_FALSE(Sees("PVPScoreRight"));
        Look("guarded");
    }
}
