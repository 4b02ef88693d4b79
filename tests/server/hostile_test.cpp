// Wishes that no honest client sends.
#include <filesystem>
#include <regex>

#include "engine/core/Clock.h"
#include "engine/core/Digest.h"
#include "proto/Chat.pb.h"
#include "proto/MsgId.h"
#include "proto/Summons.pb.h"
#include "server/Answers.h"
#include "server/Chores.h"
#include "server/Recruits.h"
#include "server/TextMessages.h"
#include "server/answers/Chat.h"
#include "tests/server/support/AnyClient.h"
#include "tests/server/support/OddWishes.h"
#include "tests/server/support/ServerTest.h"

namespace {

struct HostileTest : ServerTest {
    HostileTest() {
        Begin("veteran");
        LogIn("my phone");
    }

    void ExpectRefused(AnyClient& client, const char* wish, const char* fields,
                       Msg::TErrorCode refusal) {
        const auto before = There().ToText();
        // Send gives an optional code, so a wish that gets no answer at all fails here as well.
        EXPECT_EQ(client.Send(wish, fields), refusal) << wish << " " << fields;
        EXPECT_TRUE(There().ToText() == before) << wish << " " << fields;
    }
};

// An empty record is none.
std::string WithoutEmptyOnes(std::string text) {
    static const std::regex empty(R"(\n *\w+ \{\n *\})");
    // Removing a record can empty the one around it, so this repeats until a pass changes nothing.
    // With b { } as the only content of a { }, the first pass takes b, the second takes a and the
    // third finds nothing. The pattern begins with a line break, so a record on the very first
    // line stays.
    for (std::string before; before != text;) text = std::regex_replace(before = text, empty, "");
    return text;
}

// The fields are written in protobuf's text format and the name is that of the message, so a table
// row is a whole request.
struct Wish {
    const char* name;
    const char* fields;
    Msg::TErrorCode refusal;
};

constexpr const char* KLeaderAlone =
    "challengeCopyID: 30 formation { index: 1 formation { key: 0 value: 5 } }";

}  // namespace

TEST_F(HostileTest, NobodyGetsMoreThanHePaysFor) {
    AnyClient client(*server, "my phone");
    There().info.set_challengecopyid(30);  // too high for one
    // As each wish has to be refused without a trace, one player serves for the whole list and no
    // row depends on those before it. Huge numbers test the arithmetic: 2000000000 tickets must be
    // too dear, which a price that wrapped below zero wouldn't be. Lists are judged as a whole:
    // mail 1 can be paid, as the next test shows, but not together with mail 2 or 99.
    for (auto& wish : std::initializer_list<Wish>{
             {"BuyPVPTicketR", "ticketNum: 0", Msg::ERR_LogicErr},
             {"BuyPVPTicketR", "ticketNum: -5", Msg::ERR_LogicErr},
             {"BuyPVPTicketR", "ticketNum: 2000000000", Msg::ERR_VRmbNotEnough},
             {"FastBattleAwardR", "times: -1", Msg::ERR_LogicErr},
             {"AwardDirectlyEventCopyR", "eventCopyId: 104", Msg::ERR_CopyData},
             {"ChallengeCopyDirectlyR", KLeaderAlone, Msg::ERR_PrLack},
             {"UseFragmentR", "param: 1000 star: 3 heroNum: 1", Msg::ERR_FragmentNotEnough},
             {"DoWheelR", "isAdvanced: true", Msg::ERR_WheelChipNotEnough},
             {"DoWheelR", "isTen: true", Msg::ERR_WheelChipNotEnough},
             {"RecieveAlchemyR", "", Msg::ERR_AlchemyHasRecieved},
             {"RecieveAlchemyR", "alchemyType: EAlchemyType_Heroic isAd: true",
              Msg::ERR_AdAwardMaxTimes},
             {"GetDailyAdAwardR", "progress: 2", Msg::ERR_LogicErr},
             {"GetDailyAdAwardR", "progress: 0", Msg::ERR_LogicErr},
             {"ReceiveChallengeExtraAwardR", "awardID: 1", Msg::ERR_AwardReceived},
             {"ReceiveChallengeExtraAwardR", "awardID: 9", Msg::ERR_ChallengeCopyID},
             {"ReceiveCopyExtraAwardR", "awardID: 1", Msg::ERR_AwardReceived},
             {"MythicalCopyGetAwardR", "id: 12", Msg::ERR_CopyData},
             {"GetLadderAchievementsR", "AchievementId: 1", Msg::ERR_LogicErr},
             {"LoopQuestScoreGetR", "questId: 1 type: 2", Msg::ERR_LoopQuestData},
             {"LoopQuestScoreGetR", "questId: 3 type: 1", Msg::ERR_LoopQuestNotFinished},
             {"LoopQuestAwardGetR", "id: 1 type: 1", Msg::ERR_LoopQuestScoreNotEnought},
             {"LoopQuestAwardGetR", "id: 301 type: 1", Msg::ERR_LogicErr},
             {"LoopQuestAwardGetR", "id: 401 type: 4", Msg::ERR_LogicErr},
             {"LoopQuestAwardGetR", "id: 301 type: 3", Msg::ERR_ItemNotEnough},
             {"LoopQuest2AwardGetR", "id: 301", Msg::ERR_LogicErr},
             {"RecieveAchievementAwardR", "achievementId: 9", Msg::ERR_AchievementData},
             {"RecieveAchievementAwardR", "achievementId: 1600", Msg::ERR_AchievementNotCompleted},
             {"IapPackageRewardR", "id: 1", Msg::ERR_LogicErr},
             {"RecieveMailAttachR", "mailIDList: [1, 2]", Msg::ERR_MailAttachIsRecieved},
             {"RecieveMailAttachR", "mailIDList: [1, 99]", Msg::ERR_MailData},
             {"PutOnEquipR", "heroID: 11 putonEquipIDList: [6, 6]", Msg::ERR_EquipData},
             {"PutOnEquipR", "heroID: 99 putonEquipIDList: 6", Msg::ERR_HeroID},
             {"PetUnlockR", "id: 1", Msg::ERR_LogicErr},
             {"PetUnlockR", "id: 2000000000", Msg::ERR_LogicErr},
             {"RoleHeroChangeArmorR", "armorID: -1", Msg::ERR_RoleHeroArmorUnlock},
             {"ChangeIdleCopyR", "copyID: 402", Msg::ERR_CopyData},
             {"GuildRightR", "guild_id: 2 right_type: apply", Msg::ERR_GUILD_HAS}})
        ExpectRefused(client, wish.name, wish.fields, wish.refusal);
}

TEST_F(HostileTest, APrizeIsPaidOnce) {
    AnyClient client(*server, "my phone");
    // Each wish must be accepted once and then refused when repeated word for word. Unlike in the
    // test before, these change the player, so the rows build on each other. The mail is named
    // twice within one wish, which is accepted all the same.
    for (auto& wish : std::initializer_list<Wish>{
             {"GiftCodeAwardR", "code: \"LANTERN\"", Msg::ERR_GiftCodeHasUsed},
             {"RecieveMailAttachR", "mailIDList: [1, 1]", Msg::ERR_MailAttachIsRecieved},
             {"ReceiveChallengeExtraAwardR", "awardID: 3", Msg::ERR_AwardReceived},
             {"MythicalCopyGetAwardR", "id: 11", Msg::ERR_Mythical_AwardReceived},
             {"LoopQuestScoreGetR", "questId: 1 type: 1", Msg::ERR_AwardReceived},
             {"RecieveAlchemyR", "alchemyType: EAlchemyType_Free", Msg::ERR_AlchemyHasRecieved},
             {"GetHeroBookAwardR", "heroStaticID: 5060011", Msg::ERR_HeroBookActived},
             {"GetNewPetFreeR", "", Msg::ERR_LogicErr}}) {
        EXPECT_EQ(client.Send(wish.name, wish.fields), Msg::ERR_OK) << wish.name;
        ExpectRefused(client, wish.name, wish.fields, wish.refusal);
    }
}

TEST_F(HostileTest, NobodyInheritsWhatAHeroWhoHasGoneWasOffered) {
    AnyClient client(*server, "my phone");
    auto& last = *There().heroes.mutable_herolist()->rbegin();
    last.set_staticid(3040024);
    There().info.set_miracleshard(1000);
    // Kept as text, because the reference to the hero is of no use once he has been let go.
    const auto id = std::to_string(last.id());
    EXPECT_EQ(client.Send("ClassesExchangeR", "heroID: " + id), Msg::ERR_OK);
    // The cast to a reference throws if the latest message heard is of another type, so the test
    // stops there and doesn't read something wrong.
    const auto& offer = dynamic_cast<Msg::ClassesExchangeA&>(*client.heard.back()).exchangeinfo();
    // Written out before the next Send, so that it doesn't depend on what becomes of the messages
    // heard so far.
    const auto confirmation = "exchangeInfo { " + offer.ShortDebugString() + " }";
    EXPECT_EQ(client.Send("HeroDecomposeR", "heroIDList: " + id), Msg::ERR_OK);
    // The newcomer is of the same kind as the hero who left. The old offer names the former id and
    // must not pass over to him.
    server::Recruit(There(), 3040024);
    ExpectRefused(client, "ClassesExchangeConfirmR", confirmation.c_str(), Msg::ERR_HeroID);
}

TEST_F(HostileTest, LinesThatArentAllowedNeverComeBack) {
    AnyClient client(*server, "my phone");
    server::chat(There()).Clear();
    There().info.set_guildid(0);
    // Returns a copy of the list as it is at the time of the call, so each use asks the server
    // again.
    const auto kept = [&] {
        client.Send("GetCacheChatListR", "");
        return dynamic_cast<Msg::GetCacheChatListA&>(*client.heard.back()).chatlist();
    };
    const std::string world = "chatChannel: EChatChannelType_World content: ";
    // In turn: a line of 3000 letters, an empty one, a face whose name is a path, a line without a
    // channel, one to a guild by a player without any, and one to the guild's log, which players
    // don't write.
    for (auto line : {world + "\"" + std::string(3000, 'a') + "\"", world + "\"\"",
                      world + "\"../gem\" isFace: true", std::string("content: \"nowhere\""),
                      std::string("chatChannel: EChatChannelType_Guild content: \"no guild\""),
                      std::string("chatChannel: EChatChannelType_GuildLog content: \"x\"")})
        client.Send("SyncChat", line);
    EXPECT_TRUE(kept().empty());
    client.Send("SyncChat", world + "\"You idiot, said the goose.\"");
    // An ASSERT, since the next line reads the first element and an empty list has none.
    ASSERT_EQ(kept().size(), 1);
    EXPECT_EQ(kept()[0].content(), "You *, said the goose.");
    for (int i = 0; i < 60; ++i) client.Send("SyncChat", world + "\"Again!\"");
    // By now 61 acceptable lines have been sent, the one about the goose and 60 repeats, and 20
    // are kept.
    EXPECT_EQ(kept().size(), 20) << "in a minute";
}

// Thousands of such questions fit into one packet.
TEST_F(HostileTest, AnArchiveIsReadOnceUntilItChanges) {
    const std::string archive = home + "/downloads/resourceUpdate.zip";
    // The client sends the digest of what it holds. If the server wants no update, that content is
    // what it takes the archive to be.
    const auto isStillNew = [&](std::string_view held) {
        Msg::ResourceUpdateZipCheckR question;
        question.set_ruzmd5(Md5(held));
        return !Ask<Msg::ResourceUpdateZipCheckA>(question).isruzneedupdate();
    };
    Files::Write(archive, "one");
    const auto written = std::filesystem::last_write_time(archive);
    EXPECT_TRUE(isStillNew("one"));
    Files::Write(archive, "two");
    // The time must be put back after the writing, which sets it anew. "two" is as long as "one",
    // so neither size nor time tells that the file has changed, and the digest of "one" is still
    // given.
    std::filesystem::last_write_time(archive, written);
    EXPECT_TRUE(isStillNew("one")) << "it was read again";
    // One second more is enough to have the archive read again, and only now does the server know
    // "two".
    std::filesystem::last_write_time(archive, written + std::chrono::seconds(1));
    EXPECT_TRUE(isStillNew("two"));
}

TEST_F(HostileTest, NoRefusalChangesAnythingAndThePlayerStaysReadable) {
    const double now = Clock::UtcNow();
    // The clock stands still, so between two snapshots nothing falls due, and a difference can be
    // put down to the wish.
    Clock::SetWallClock([=] { return now; });
    AnyClient client(*server, "my phone");
    OddWishes wishes(1);
    std::vector<std::string> names;
    for (int id = 0; id < 1000; ++id) {
        // Tries each number below 1000 and keeps the messages that the server answers and that
        // need a login. The first three characters of the id's text are cut off to get the name
        // that MessageNamed expects.
        const auto message = static_cast<Msg::MsgType>(id);
        if (server::Answers::Find(message) && !proto::MayPrecedeLogin(message))
            names.push_back(proto::MsgIdText(message).substr(3));
    }
    int accepted = 0;
    for (int round = 0; round < 30; ++round) {
        // The player's records are learned anew in each round, since accepted wishes have changed
        // them in the meantime.
        for (auto part : std::initializer_list<const google::protobuf::Message*>{
                 &There().info, &There().heroes, &There().data})
            wishes.Learn(*part);
        for (auto& name : names) {
            const auto wish = server::MessageNamed(name);
            wishes.Fill(*wish);
            SCOPED_TRACE(name + " " + wish->ShortDebugString());
            // Runs before the snapshot, so that changes left over from the last wish aren't blamed
            // on this one.
            server::Chore::DoAll(There());
            const auto before = There().ToText();
            const auto code = client.Send(*wish);
            for (auto& message : client.heard) wishes.Learn(*message);
            const auto after = There().ToText();
            // A wish without an answer counts as accepted here, so it may change the player. After
            // a refusal only empty records may differ, as reading a field for writing can create
            // one. The slow cleaning by regular expression runs just for texts that do differ.
            if (code.value_or(Msg::ERR_OK) != Msg::ERR_OK && after != before)
                ASSERT_EQ(WithoutEmptyOnes(after), WithoutEmptyOnes(before));
            // Here a missing answer does not count, because an empty optional never equals a code.
            accepted += code == Msg::ERR_OK;
            // Reading the text into a fresh player and writing it out again must give the same
            // text, whatever the wish has left behind.
            server::Player saved;
            ASSERT_NO_THROW(saved.FromText(after));
            ASSERT_TRUE(saved.ToText() == after);
        }
    }
    EXPECT_GT(accepted, 500) << "else it tries nothing";
}
