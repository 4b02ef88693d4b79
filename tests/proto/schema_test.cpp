/*
 * Holds msg.proto to fixed counts and a fixed order of messages, then sends each message that has
 * a generated class through that class and back. A message's id is its position in the file: Name
 * turns the one into the other, and most tests here walk the ids 0 to 1052 with it. A message
 * added to the schema or moved within it must therefore be followed by the numbers and names
 * written here.
 */
#include "tests/proto/support/Schema.h"

#include <gmock/gmock.h>
#include <google/protobuf/util/message_differencer.h>

#include <map>
#include <regex>

using google::protobuf::util::MessageDifferencer;
using testing::Pair;
using testing::UnorderedElementsAre;

// The id is used as an index, so it must be below message_type_count().
static std::string Name(int id) {
    return SchemaFile("msg.proto")->message_type(id)->name();
}

TEST(Schema, EachMessageStandsAtItsId) {
    auto messages = SchemaFile("msg.proto");
    auto ids = SchemaFile("msg_type.proto")->FindEnumTypeByName("MsgType");
    // Both counts are asserted, not merely expected, because the loop uses one index for both
    // files.
    ASSERT_EQ(messages->message_type_count(), 1053);
    ASSERT_EQ(ids->value_count(), 1053);
    for (int i = 0; i < ids->value_count(); ++i) {
        EXPECT_EQ(ids->value(i)->number(), i);
        // The message HeroIDs, for example, needs the enum value TheHeroIDs.
        EXPECT_EQ(ids->value(i)->name(), "The" + Name(i));
    }
}

TEST(Schema, KindsOfMessagesAreComplete) {
    // The order matters, since the first pattern that matches the whole name wins. GMFindPlayerR
    // is a tool and SvMsgRegisterToOtherServerR a server message, though both end in R. The last
    // pattern takes whatever is left, so the counts below add up to 1053.
    const std::pair<const char*, std::regex> kinds[] = {
        {"free place", std::regex("ReserveMessage.*|GetTemp.*|GmTemp.*|battleTemp.*")},
        {"push", std::regex("Notify.*")},
        {"notice", std::regex("Sync.*")},
        {"tool", std::regex("G[Mm].*")},
        {"server", std::regex("Sv.*")},
        {"request", std::regex(".*R")},
        {"answer", std::regex(".*A")},
        {"record", std::regex(".*")},
    };
    std::map<std::string, int> counts;
    for (int i = 0; i < 1053; ++i) {
        for (auto& [kind, pattern] : kinds) {
            if (!std::regex_match(Name(i), pattern)) continue;
            ++counts[kind];
            break;
        }
    }
    EXPECT_THAT(counts,
                UnorderedElementsAre(Pair("free place", 389), Pair("push", 28), Pair("notice", 37),
                                     Pair("tool", 36), Pair("server", 35), Pair("request", 213),
                                     Pair("answer", 211), Pair("record", 104)));
}

// An answer's id is its request's plus one. Whoever relies on that must know where it isn't so.
TEST(Schema, AnswersFollowTheirRequests) {
    std::vector<std::string> others;
    for (int i = 0; i < 1053; ++i) {
        auto name = Name(i);
        if (name.back() != 'R' || name.starts_with("GM") || name.starts_with("Gm")) continue;
        auto answer = name.substr(0, name.size() - 1) + "A";
        // HeroTierUpR wants HeroTierUpA at the next id. The bound is tested first, so that Name
        // isn't asked for a message past the last.
        if (i + 1 == 1053 || Name(i + 1) != answer) others.push_back(name);
    }
    EXPECT_THAT(others, testing::ElementsAre("IapVEXOKR", "GuildApplyR", "GuildSelfR",
                                             "GuildMonsterBuffR"));
}

TEST(Schema, TheLoginsRecordsAreComplete) {
    EXPECT_EQ(SchemaMessage("PlayerInfo")->GetDescriptor()->field_count(), 117);
    EXPECT_EQ(SchemaMessage("GetPlayerDataA")->GetDescriptor()->field_count(), 67);
    EXPECT_EQ(SchemaMessage("GameConfig")->GetDescriptor()->field_count(), 51);
}

// The classes have lists for maps and bytes for texts. Whatever the schema can write, they read and
// write again without a loss.
TEST(Schema, ClassesKeepEveryFieldOfTheSchema) {
    int classes = 0;
    for (int i = 0; i < 1053; ++i) {
        auto ours = ClassMessage(Name(i));
        if (!ours) continue;
        ++classes;
        // Both are made from the schema, since Equals needs two messages of the same type; the
        // class only stands between them.
        auto sent = SchemaMessage(Name(i));
        auto returned = SchemaMessage(Name(i));
        ASSERT_TRUE(sent->ParseFromString(FullEncoding(sent->GetDescriptor()))) << Name(i);
        ASSERT_TRUE(ours->ParseFromString(sent->SerializeAsString())) << Name(i);
        ASSERT_TRUE(returned->ParseFromString(ours->SerializeAsString())) << Name(i);
        EXPECT_TRUE(MessageDifferencer::Equals(*sent, *returned)) << Name(i);
    }
    // Messages without a class are skipped above, so without this the test would also pass if no
    // class were found.
    EXPECT_GT(classes, 500);
}
