/*
 * Plays somebody's dealings with a guild through its forms: a test taps buttons, then reads tips,
 * lists, the player's data and the guild as the server keeps it. GuildFormsTest supplies the
 * helpers for rows, columns and menus; the fixtures built on it put him outside a guild, into its
 * hall or before its altar. Some tests reach behind the forms: they push news, alter or delay an
 * answer, or move the wall clock, and then settle so that the forms can catch up. Many end with a
 * login, after which everything must still be the same.
 */
#include "player/parts/Guild.h"

#include <gmock/gmock.h>

#include "config/LanguageManager.h"
#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/ui/Button.h"
#include "engine/ui/InputField.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Text.h"
#include "framework/FillRows.h"
#include "framework/TipsMgr.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/parts/GuildMonster.h"
#include "player/parts/Technology.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "server/Chores.h"
#include "server/GuildHunt.h"
#include "server/Guilds.h"
#include "server/OwnGuild.h"
#include "server/Purse.h"
#include "tests/ui/support/GameTest.h"
#include "ui/formation/ChangeFormationUI_New.h"
#include "ui/gains/GainObjectMultipleUI.h"
#include "ui/gains/GainObjectOneUI.h"
#include "ui/guild/GuildAUI.h"
#include "ui/guild/GuildBUI.h"
#include "ui/guild/GuildBossChallengeUI.h"
#include "ui/guild/GuildCUI.h"
#include "ui/guild/GuildCopyBossAwardUI.h"
#include "ui/guild/GuildCreateUI.h"
#include "ui/guild/GuildDonateRank.h"
#include "ui/guild/GuildDonateUI.h"
#include "ui/guild/GuildGuardWarUI.h"
#include "ui/guild/GuildJournalUI.h"
#include "ui/guild/GuildMUI.h"
#include "ui/guild/GuildMemerSetUI.h"
#include "ui/guild/GuildMonsterBattleUI.h"
#include "ui/guild/GuildPortraitUI.h"
#include "ui/guild/GuildShopUI.h"
#include "ui/guild/GuildTechnologyHeroInfoUI.h"
#include "ui/guild/GuildTechnologyResetUI.h"
#include "ui/guild/GuildTechnologyUI.h"
#include "ui/guild/ShowGuild.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/mail/MailUI.h"

using namespace engine;
using namespace ui;
using player::PlayerData;
using testing::Contains;
using testing::ElementsAre;
using testing::Not;

namespace {

struct GuildFormsTest : GameTest {
    // In the default situation he is the president of a guild that has other members and three
    // applicants.
    explicit GuildFormsTest(const std::string& situation = "collector") : GameTest(situation) {
        Settle();
    }

    template <class Form>
    Ref<RecyclingList> List(const std::string& name) {
        return Forms().Get<Form>()->template Need<RecyclingList>(name);
    }
    template <class Form>
    std::vector<std::string> Column(const std::string& list, const std::string& text) {
        std::vector<std::string> column;
        // An entry without a row at the moment is skipped, so the column can be shorter than
        // Count. A position in it is the entry's index only if no entry before it was skipped.
        for (int i = 0; i < List<Form>(list)->Count(); ++i)
            if (auto row = List<Form>(list)->RowOf(i))
                column.push_back(row->template Need<Text>(text)->GetText());
        return column;
    }
    template <class Form>
    void ClickRow(const std::string& list, int row, const std::string& button = "") {
        // The button's Click is called directly, so this proves nothing about whether a finger
        // could reach the row.
        framework::RowsOf(Forms().Get<Form>()->template Need<Node>(list))
            .RowOf(row)
            ->template Need<Button>(button)
            ->Click();
        Settle();
    }
    void ShowOwnGuild() {
        Show<GuildAUI>()->ShowOwnGuild();
        Settle();
    }
    std::vector<std::string> Posts() { return Column<GuildAUI>("PFTF", "Post/Label"); }
    // Opens a member's menu, chooses an entry and says yes.
    void Do(int member, const std::string& what) {
        ClickRow<GuildAUI>("PFTF", member);
        // Hidden entries don't count: if the menu holds the label but doesn't show it to this
        // player, the test fails below.
        for (auto& entry : Forms().Get<GuildMemerSetUI>()->Host().AllBelow<Button>())
            if (entry->Host().IsShown() && entry->Need<Text>("Label")->GetText() == what) {
                // The walk through the buttons ends with this click, so it doesn't matter if the
                // click closes the menu.
                entry->Click();
                Settle();
                return SayYes();
            }
        // This marks the test as failed but doesn't stop it; the lines after Do still run.
        ADD_FAILURE() << "no entry " << what;
    }
    void SayYes() { Click("DialogPromptUI/ObjectBg/BtnConfirm"); }
    void SendAway() {
        // The server lets him go first and the news follows, so that whatever the forms ask on
        // hearing it is answered for somebody without a guild.
        server::OwnGuild(there()).Leave();
        Msg::GuildMsg news;
        news.set_r_id(player().PlayerInfo->id());
        news.set_msg_type(Msg::GM_expel);
        there().Push(news);
        Settle();
    }
    int32_t GuildID() { return player().PlayerInfo->guildid(); }
};

struct WithoutGuildTest : GuildFormsTest {
    WithoutGuildTest() {
        SendAway();
        // What he heard while he was being sent away must not count in the test itself.
        heard.clear();
    }
    int RowOf(const std::string& guild) {
        const auto names = Column<GuildBUI>("Guilds", "Name");
        // A guild that isn't in the column gives the column's size, one past the last row, and not
        // -1.
        return static_cast<int>(std::ranges::find(names, guild) - names.begin());
    }
    // From the list of guilds he asks one that thinks about it for a minute.
    void AskAGuild() {
        auto guild = server::GuildWithMembers(there(), 1).guild().baseinfo();
        // This is a copy: the page shows a threshold of 0, while the guild on the server keeps its
        // own.
        guild.set_joinpr(0);  // as if he were strong enough
        ShowGuild(*Show<GuildBUI>(), guild);
        Settle();
        Click("JoinGuildBtn");
        EXPECT_EQ(Tip(), framework::GetString("UI_FriendRequestSend"));
        EXPECT_EQ(GuildID(), 0);
    }
    void LetAMinutePass() {
        // The time is worked out once, when the lambda is made, and then stands still. Inside the
        // body UtcNow would ask the very clock that is being replaced. 61 seconds are one more
        // than the minute that the guild thinks.
        Clock::SetWallClock([to = Clock::UtcNow() + 61] { return to; });
        // Moving the clock decides nothing yet; the chores do what has fallen due by the new time.
        server::Chore::DoAll(there());
        Settle();
    }
};

}  // namespace

TEST_F(GuildFormsTest, ThePresidentDecidesAboutMembersAndApplicants) {
    ShowOwnGuild();
    EXPECT_EQ(Posts()[0], "President");
    Look("guild");
    Settle();
    EXPECT_EQ(Posts()[1], "Official");
    ClickRow<GuildAUI>("PFTF", 1);
    Look("guild-menu");
    Forms().Get<GuildMemerSetUI>()->CloseUIForm();
    Settle();
    // Row 1 is the official seen above. Once he is promoted nobody in the column has that post.
    Do(1, "Promote");
    EXPECT_THAT(Posts(), Not(Contains("Official"))) << "he was the only one who is there";
    Do(2, "Expel");

    Click("applicationListButton");
    Look("guild-requests");
    const auto applicants = Column<GuildCUI>("Applicants", "applicantNameText");
    // The test stops here if the number is wrong, because places 0 to 2 are read below.
    ASSERT_EQ(applicants.size(), 3u);
    // The id is read before anybody is accepted, while place 1 is still the second applicant.
    const int64_t refused = server::OwnGuild(there()).Applicants().list(1).role_id();
    ClickRow<GuildCUI>("Applicants", 0, "AgreeBtn");
    // Row 0 is somebody else by now. From applicants 0, 1, 2 the first tap takes away 0, so this
    // one refuses 1, and 2 is left.
    ClickRow<GuildCUI>("Applicants", 0, "DisAgreeBtn");
    EXPECT_THAT(Column<GuildCUI>("Applicants", "applicantNameText"), ElementsAre(applicants[2]));
    // A refusal doesn't bar him from asking again, but he goes to the end: 2, then 1.
    server::OwnGuild(there()).Apply(refused);
    Settle();
    EXPECT_THAT(Column<GuildCUI>("Applicants", "applicantNameText"),
                ElementsAre(applicants[2], applicants[1]));
    Click("Members");
    Settle();
    const auto& members = player().guild->guildAllA->list();
    // Exactly one: the newcomer must neither be missing nor be entered twice.
    EXPECT_EQ(std::ranges::count(members, applicants[0], &Msg::GuildMemberInfo::name), 1);
    EXPECT_THAT(Forms().Get<GuildAUI>()->Need<Text>("guildMemberCountText")->GetText(),
                testing::StartsWith(std::to_string(members.size()) + "/"));
    Click("guildJournalButton");
    // The newest entry stands first in the journal.
    EXPECT_THAT(Column<GuildJournalUI>("Entries", "NewsTxt")[0],
                applicants[0] + " is new at our table.");
    Look("guild-journal");
    ExpectTheSameAfterALogin();
}

TEST_F(GuildFormsTest, APresidentGoesLast) {
    ShowOwnGuild();
    const int32_t id = GuildID();
    Click("leaveGuildButton");
    // While he is president, even a confirmed wish to leave is refused and his guild id stays.
    SayYes();
    EXPECT_EQ(Tip(), "Hand the guild over before you leave.");
    EXPECT_EQ(GuildID(), id);
    Do(1, "Hand over");
    EXPECT_EQ(Posts()[0], "President");
    // After handing over he is second in the list as vice president, and now the same button lets
    // him go.
    EXPECT_EQ(Posts()[1], "Vice president");
    Click("leaveGuildButton");
    SayYes();
    EXPECT_EQ(Tip(), "You have left the guild.");
    EXPECT_FALSE(IsOpen<GuildAUI>());
    EXPECT_EQ(GuildID(), 0);
    ExpectTheSameAfterALogin();
}

TEST_F(GuildFormsTest, SettingsChangeWhatOthersSee) {
    // The old threshold is kept so that the step can be checked without knowing the number itself.
    const int32_t power = server::OwnGuild(there()).Base().joinpr();
    ShowOwnGuild();
    Click("guildSettingsButton");
    Look("guild-settings");
    Click("BtnSelect");
    ClickRow<GuildPortraitUI>("Badges", 6);
    Look("guild-badges");
    Click("BtnConfirm");
    Click("BtnTypeL");
    Click("BtnPowerR");
    Click("BtnSave");
    EXPECT_EQ(Tip(), "Saved.");
    // The values come from the server's guild, not from the form, so they prove that the save
    // arrived.
    const auto base = server::OwnGuild(there()).Base();
    // Rows count from 0 and icons from 1, so row 6 is icon 7.
    EXPECT_EQ(base.icon(), 7);
    EXPECT_EQ(base.jointype(), 0);
    // One tap to the right raises the threshold by 1000.
    EXPECT_EQ(base.joinpr(), power + 1000);
    EXPECT_TRUE(IsOpen<GuildAUI>());
    ExpectTheSameAfterALogin();
}

TEST_F(GuildFormsTest, TheGuildCallsForMembersOnceAnHour) {
    ShowOwnGuild();
    // The same two taps are made twice and the clock isn't moved in between, so the second call
    // falls within the hour.
    for (auto* told :
         {"Your call is in the chat.", "Your last call is still fresh. Try again later."}) {
        Click("recruitButton");
        Click("BtnRelease");
        EXPECT_EQ(Tip(), told);
    }
}

TEST_F(GuildFormsTest, ANoticeOfManyLinesStaysInItsPlace) {
    // The answer has to be altered before the page is shown, because the page is filled from it.
    // The notice has six lines.
    Alter<Msg::GuildAllA>([](auto& answer) {
        answer.mutable_guild()->mutable_baseinfo()->set_notice("Ale\nat\nsix,\ncake\nat\nnine");
    });
    ShowOwnGuild();
    Look("guild-notice");
}

TEST_F(GuildFormsTest, WhoeverIsSentAwayStandsOutside) {
    ShowOwnGuild();
    // The page is open at this moment, and the news alone has to close it.
    SendAway();
    EXPECT_FALSE(IsOpen<GuildAUI>());
    ExpectTheSameAfterALogin();
}

TEST_F(GuildFormsTest, AGuildOpensOnlyForWhoeverStillLooks) {
    const auto other = server::GuildWithMembers(there(), 5).guild().baseinfo();
    auto mail = Show<MailUI>();
    Delay("GuildAllA");
    ShowGuild(*mail, other);
    Settle();
    mail->CloseUIForm();
    Settle();
    // A mail form is open again when the answer comes. The guild must stay shut all the same,
    // since the form that asked was closed in the meantime.
    Show<MailUI>();
    Arrive("GuildAllA");
    Settle();
    EXPECT_FALSE(IsOpen<GuildAUI>());
    // The same wish without an interruption does open the guild, so it wasn't the guild that kept
    // the page shut above.
    ShowGuild(*mail, other);
    Settle();
    EXPECT_TRUE(IsOpen<GuildAUI>());
    EXPECT_FALSE(Sees("leaveGuildButton"));
    Look("guild-other");
    Click("JoinGuildBtn");
    EXPECT_EQ(Tip(), "You can't join this guild at the moment.");
}

TEST_F(WithoutGuildTest, SomeGuildsTakeHimAtOnceAndOthersThinkAboutIt) {
    Show<GuildBUI>();
    Look("guilds");
    Forms().Get<GuildBUI>()->Need<InputField>("Name")->SetText("Quiet");
    Click("BtnSearch");
    ClickRow<GuildBUI>("Guilds", 0, "AskBtn");
    EXPECT_EQ(Tip(), "You can't join this guild at the moment.");
    Forms().Get<GuildBUI>()->Need<InputField>("Name")->SetText("Moss");
    Click("BtnSearch");
    EXPECT_THAT(Column<GuildBUI>("Guilds", "Name"), ElementsAre("Moss & Mortar"));
    // The search has left a single guild in the list; the refresh brings back the others before
    // one of them is looked up by name.
    Click("BtnRefresh");
    ClickRow<GuildBUI>("Guilds", RowOf("Foam & Friends"), "JoinBtn");
    EXPECT_EQ(Tip(), "Welcome to the guild!");
    EXPECT_EQ(GuildID(), 2);
    ExpectTheSameAfterALogin();
}

TEST_F(WithoutGuildTest, WhoeverAsksHearsAMinuteLater) {
    AskAGuild();
    LetAMinutePass();
    EXPECT_EQ(GuildID(), 1);
    EXPECT_EQ(Tip(), "Welcome to the guild!");
    // Being accepted closes both the page of the guild that he asked and the list behind it.
    EXPECT_FALSE(IsOpen<GuildAUI>());
    EXPECT_FALSE(IsOpen<GuildBUI>());
    ExpectTheSameAfterALogin();
}

TEST_F(WithoutGuildTest, WhoeverIsFoundingOneGoesToTheGuildThatTakesHim) {
    AskAGuild();
    // The button for founding a guild is on the list, which lies under this page.
    Forms().Get<GuildAUI>()->CloseUIForm();
    Settle();
    Click("BtnGuildCreate");
    // If the form weren't open here, finding it closed at the end would prove nothing.
    ASSERT_TRUE(IsOpen<GuildCreateUI>());
    LetAMinutePass();
    EXPECT_EQ(GuildID(), 1);
    EXPECT_EQ(Tip(), "Welcome to the guild!");
    EXPECT_FALSE(IsOpen<GuildCreateUI>());
}

TEST_F(WithoutGuildTest, AGuildCostsItsPriceAndNeedsAShortName) {
    // A plain letter or a space counts one, a Chinese character two: eight of them make 16. The
    // question mark counts two as well, so "why?" is 3 + 2 = 5.
    EXPECT_EQ(GuildCreateUI::GetLength("Foam Riders"), 11);
    EXPECT_EQ(GuildCreateUI::GetLength("泡沫骑士泡沫骑士"), 16);
    EXPECT_EQ(GuildCreateUI::GetLength("why?"), 5);
    const int before = player().PlayerInfo->vrmb();
    auto form = Show<GuildCreateUI>();
    Look("guild-founding");
    Click("BtnCreate");
    EXPECT_EQ(Tip(), "Your guild needs a name.");
    form->Need<InputField>("Name")->SetText("Old Herrings");
    Click("BtnCreate");
    // A name that is taken must not cost him anything; the price goes only with a guild that is
    // really founded.
    EXPECT_EQ(player().PlayerInfo->vrmb(), before) << "that name is taken";
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    form->Need<InputField>("Name")->SetText("Foam Riders");
    Click("BtnCreate");
    EXPECT_EQ(Tip(), "Your guild is founded!");
    // Founding costs 200, taken once although he tapped the button three times.
    EXPECT_EQ(player().PlayerInfo->vrmb(), before - 200);
    EXPECT_EQ(PlayerData::instance().guild->Position(), Msg::EGuildPositionType_Leader);
    ExpectTheSameAfterALogin();
}

struct GuildHallTest : GuildFormsTest {
    GuildHallTest() {
        // The hall has to exist before the hub is told to go there.
        Forms().guild3D = Assets::Create("City3D/Guild3D", &engine.Root());
        Show<MainUIForm_New>();
        Forms().Get<MainUIForm_New>()->GoToGuild();
        Settle();
    }
};

TEST_F(GuildHallTest, TheHallLeadsToEverythingThatTheGuildDoes) {
    Look("hall");
    Click("buttonSign");
    EXPECT_TRUE(IsOpen<GainObjectOneUI>());
    Forms().Get<GainObjectOneUI>()->CloseUIForm();
    Settle();
    // Signing in works once a day, so its sign is gone after the prize has been closed.
    EXPECT_FALSE(Sees("SignIn"));
    Click("UI_GuildHall");
    EXPECT_TRUE(IsOpen<GuildAUI>());
    ExpectTheSameAfterALogin();
}

struct GuildAltarTest : GuildFormsTest {
    GuildAltarTest() : GuildFormsTest("veteran") {}
};

// He is one gift short of a full altar, and an official.
TEST_F(GuildAltarTest, GiftsWakeTheMonsterAndAllFightIt) {
    Show<GuildDonateUI>();
    Look("altar");
    // The challenge stays locked until the altar is full; the gifts below unlock it.
    EXPECT_FALSE(Forms().Get<GuildDonateUI>()->Need<Button>("ChallengeBtn")->IsInteractable());
    ClickRow<GuildDonateUI>("Gifts", 0, "Btn");
    Click("DonateRank");
    Look("altar-ranking");
    Forms().Get<GuildDonateRank>()->CloseUIForm();
    Settle();
    ClickRow<GuildDonateUI>("Gifts", 1, "Btn");
    Click("ChallengeBtn");
    EXPECT_EQ(Tip(), "The monster is awake!");
    EXPECT_FALSE(IsOpen<GuildDonateUI>());
    engine.RunFor(4);
    Show<GuildBossChallengeUI>();
    Look("monster");
    // The damage is entered on the server directly, so that the ranking has somebody in it without
    // a fight.
    server::GuildHunt(there()).Hurt(there().info.id(), 1000);
    // Without the list of members the ranking can't put a name to an id, and the name stays empty.
    // Once the list arrives, the open form must fill in the same text by itself.
    PlayerData::instance().guild->guildAllA = nullptr;  // is on its way
    Click("BtnHurtRank");
    const auto best = Forms().Get<GuildMonsterBattleUI>()->Need<Text>("Podium/Name1/Name");
    EXPECT_EQ(best->GetText(), "");
    PlayerData::instance().guild->GetGuildInfo();
    Settle();
    EXPECT_NE(best->GetText(), "");
    Look("monster-ranking");
    ExpectTheSameAfterALogin();
}

TEST_F(GuildFormsTest, AFallenMonsterLeavesAPrizeForEachMember) {
    Show<GuildCopyBossAwardUI>();
    Look("prizes");
    // The six numbers are joined into one string, which is enough to see whether some slot has
    // changed: 3, 1, 4, 2, 5, 6 becomes "314256", and taking one from the first gives "214256".
    const auto stock = [this] {
        std::string all;
        for (int slot = 0; slot < 6; ++slot)
            all += Forms()
                       .Get<GuildCopyBossAwardUI>()
                       ->Need<Text>("Slot" + std::to_string(slot) + "/Num/Text")
                       ->GetText();
        return all;
    };
    const auto before = stock();
    Click("GetBtn");
    // The draw is decided by now, but neither the winners nor the smaller stock may show before
    // the prize does.
    EXPECT_TRUE(Sees("NoWinners") && stock() == before) << "the drum tells first";
    // The drum takes a while, so this waits for up to 60 rounds; the assertion after it fails if
    // the prize never comes.
    for (int i = 0; i < 60 && !IsOpen<GainObjectOneUI>(); ++i) Settle();
    ASSERT_TRUE(IsOpen<GainObjectOneUI>());
    Forms().Get<GainObjectOneUI>()->CloseUIForm();
    Settle();
    Look("prizes-drawn");
    EXPECT_NE(stock(), before);
    EXPECT_FALSE(Sees("NoWinners"));
    // Each member draws once, so the button is locked afterwards.
    EXPECT_FALSE(Forms().Get<GuildCopyBossAwardUI>()->Need<Button>("GetBtn")->IsInteractable());
    ExpectTheSameAfterALogin();
}

TEST_F(GuildFormsTest, TheMillFillsAnOrderAndTheGuildGrows) {
    Show<GuildMUI>();
    Look("mill-done");
    const int coins = player().PlayerInfo->guildgold();
    Click("commonBtnEnd");
    // An order was already finished when the form opened, so this tap collects it at once.
    EXPECT_GT(player().PlayerInfo->guildgold(), coins);
    EXPECT_GT(server::OwnGuild(there()).Info().exp(), 0);
    Forms().Get<GainObjectMultipleUI>()->CloseUIForm();
    Settle();
    EXPECT_TRUE(Sees("chooseP"));
    Look("mill");
    ClickRow<GuildMUI>("Orders", 1);
    const int diamonds = player().PlayerInfo->vrmb();
    Click("commonBtnBegin");
    EXPECT_EQ(player().PlayerInfo->vrmb(), diamonds - 20);
    Look("mill-running");
    // 28800 seconds are eight hours, enough for the order that has just begun to be finished.
    Clock::SetWallClock([to = Clock::UtcNow() + 28800] { return to; });
    Settle();
    EXPECT_TRUE(Sees("commonBtnEnd"));
}

TEST_F(GuildFormsTest, TheBossWaitsBehindItsGate) {
    Show<GuildGuardWarUI>();
    Look("boss");
    Click("battleButton");
    EXPECT_TRUE(IsOpen<ChangeFormationUI_New>());
}

TEST_F(GuildFormsTest, EachClassLearnsForItselfAndTheLeaderWithAll) {
    Show<GuildTechnologyUI>();
    Look("lessons");
    // This is a reference to the player's own data, so the later checks see each change without
    // fetching it again.
    const auto& lessons = *player().technology;
    const int before = lessons.TechnologyMap().Get(Msg::EClassesType_Hunter),
              coins = player().PlayerInfo->guildgold();
    Click("ActionBtn");
    EXPECT_EQ(lessons.TechnologyMap().Get(Msg::EClassesType_Hunter), before + 1);
    EXPECT_LT(player().PlayerInfo->guildgold(), coins);
    Click("BtnInfo");
    Look("lessons-heroes");
    Forms().Get<GuildTechnologyHeroInfoUI>()->CloseUIForm();
    Settle();
    Click("Star1");
    Look("lessons-leader");
    Click("Star5");
    Click("ObjectBg/ResetBtn");
    Look("lessons-reset");
    // The form behind the question has a ResetBtn too, so the path names the form that is meant.
    Click("GuildTechnologyResetUI/ObjectBg/ResetBtn");
    EXPECT_EQ(lessons.TechnologyMap().Get(Msg::EClassesType_Hunter), 0);
    ExpectTheSameAfterALogin();
}

TEST_F(GuildFormsTest, GuildCoinsBuyWhatTheCartBrings) {
    Show<GuildShopUI>();
    Look("guild-shop");
    Have(server::Thing(Msg::EObject_GuildCoin, 100000));
    // The coins are counted after the gift, otherwise the purchase would be hidden by the 100000
    // he got.
    const int coins = player().PlayerInfo->guildgold();
    ClickRow<GuildShopUI>("Goods", 0, "BtnBuy");
    EXPECT_LT(player().PlayerInfo->guildgold(), coins);
    ExpectTheSameAfterALogin();
}

// Two fights a day are free.
TEST_F(GuildFormsTest, AFightThatCostsNothingShowsNoPrice) {
    const auto form = Show<GuildBossChallengeUI>();
    for (auto [fights, button] : {std::pair{1, "BtnFree"}, {2, "BtnPaid"}}) {
        // After one fight the second is still free; after two the free ones are used up and the
        // price shows. Only the player's copy is changed, so the form has to be redrawn by hand.
        player::Change(player().guildMonster->GuildMonsterPInfo).set_battletimes(fights);
        form->Redraw();
        Settle();
        EXPECT_TRUE(Sees(button)) << fights;
    }
}

// Others were faster: neither the editor nor the page of an old field keeps him.
TEST_F(GuildFormsTest, AMonsterThatHasFallenMeanwhileLetsThePlayerGo) {
    Show<GuildBossChallengeUI>();
    Click("BtnFree");
    // The refusal must be in place before the tap that starts the battle, since that tap asks for
    // the answer.
    Alter<Msg::GuildMonsterBattleBeginA>(
        [](auto& answer) { answer.set_err(Msg::ERR_GuildMonsterKilled); });
    Click("ChangeFormationUI_New/Counter/BtnBattle");
    EXPECT_EQ(Tip(), "The monster has fallen already.");
    EXPECT_FALSE(IsOpen<ChangeFormationUI_New>());
    EXPECT_FALSE(IsOpen<GuildBossChallengeUI>());
}

TEST_F(GuildFormsTest, WhatIsRefusedOrLostCanBeTriedAgain) {
    ShowOwnGuild();
    Click("guildSettingsButton");
    Alter<Msg::GuildChangeA>([](auto& answer) {
        // The whole answer is emptied first, so that it carries the error and nothing of a
        // successful change.
        answer.Clear();
        answer.set_err(Msg::ERR_GUILD_RIGHT);
    });
    Click("BtnSave");
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    EXPECT_TRUE(IsOpen<GuildCreateUI>());
    // The refusal held for one answer only. The form stayed open, so the same tap now goes
    // through.
    Click("BtnSave");
    EXPECT_EQ(Tip(), "Saved.");
}
