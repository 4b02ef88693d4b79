/*
 * Compares messages, given as text, with their exact bytes, given as hex. Forms builds each row
 * from the schema and, if it can, from the class, so that both are held to the same bytes. The
 * first test writes and reads its rows, the second only reads them, because the library would
 * write those messages in another way.
 */
#include <google/protobuf/text_format.h>
#include <google/protobuf/util/message_differencer.h>
#include <gtest/gtest.h>

#include "tests/proto/support/Schema.h"

using google::protobuf::Message;
using google::protobuf::TextFormat;
using google::protobuf::util::MessageDifferencer;

// The name comes without its package, the fields are in protobuf's text format, and the bytes are
// written as Bytes takes them.
struct Wire {
    const char* message;
    const char* fields;
    const char* bytes;
};

// Lets a failed check name the row it came from.
static std::ostream& operator<<(std::ostream& out, const Wire& wire) {
    return out << wire.message << " {" << wire.fields << "}";
}

// The schema and, where there is one, the class.
static std::vector<std::unique_ptr<Message>> Forms(const Wire& wire) {
    std::vector<std::unique_ptr<Message>> forms;
    forms.push_back(SchemaMessage(wire.message));
    if (auto ours = ClassMessage(wire.message)) forms.push_back(std::move(ours));
    for (auto& form : forms) {
        // An ASSERT can't stand here, as it returns without a value.
        EXPECT_TRUE(TextFormat::ParseFromString(wire.fields, form.get())) << wire;
    }
    return forms;
}

static void ExpectRead(const Wire& wire) {
    for (auto& expected : Forms(wire)) {
        // New gives an empty message of the same type, which Equals needs for its comparison.
        std::unique_ptr<Message> read(expected->New());
        ASSERT_TRUE(read->ParseFromString(Bytes(wire.bytes))) << wire;
        EXPECT_TRUE(MessageDifferencer::Equals(*read, *expected)) << wire;
    }
}

// What the server and other clients write and read, byte for byte.
TEST(Wire, MessagesOfEachFamilyBothWays) {
    // Some rows show a rule of the encoding. Lists of numbers are packed: [5, 300] is one block of
    // 3 bytes, 05 and AC 02. A false or zero field is left out, but an empty record is written
    // with length 0, as in SvPlayerInfo. A negative number is widened to 64 bits, so -1 takes ten
    // bytes. From field 16 on a tag takes two: 16 << 3 = 128 is 80 01. No row has more than one
    // entry in a map, since the order of entries isn't fixed.
    const Wire wires[] = {
        {"ChangePlayerInfoR", "newName: 'Ann' portrait: 5", "0A 03 41 6E 6E 10 05"},
        {"Ping", "sendTime: 1000", "08 E8 07"},
        {"HeroIDs", "heroIDList: [5, 300]", "0A 03 05 AC 02"},
        {"SyncHeroLocked", "heroID: 1001 isLocked: true", "08 E9 07 10 01"},
        {"SyncHeroLocked", "heroID: 1001 isLocked: false", "08 E9 07"},
        {"HeroTierUpR", "heroID: 300", "08 AC 02"},
        {"HeroStarUpMultiR", "heroAndMaterial { key: 5 value { heroIDList: [7, 9] } }",
         "0A 08 08 05 12 04 0A 02 07 09"},
        {"RoleSkillInfo", "skillID: 5 location: 2", "08 05 20 02"},
        {"PutOnRoleSkillR", "skillOnList { key: 1 value: 5 }", "0A 04 08 01 10 05"},
        {"ActionInfo", "type: EActionType_Teleports data: '\\xf3\\x00\\x10\\x03\\x18\\x17'",
         "08 08 12 06 F3 00 10 03 18 17"},
        {"IapA", "accumulatedRmb: 12.5", "55 00 00 48 41"},
        {"RecieveAlchemyR", "alchemyType: EAlchemyType_Basic isAd: true", "08 02 10 01"},
        {"RecieveMailAttachA", "mailIDList: [7, 8]", "1A 02 07 08"},
        {"GetOtherPlayerInfoR", "playerID: 5 formation: -1",
         "08 05 10 FF FF FF FF FF FF FF FF FF 01"},
        {"OtherPlayerInfo", "showFrame: 5 showTitle: 9", "80 01 05 88 01 09"},
        {"TitleUnit", "id: 5 isNew: true", "08 05 10 01"},
        {"GetFriendListA", "chatBlockList: [7, 8]", "22 02 07 08"},
        {"NotifyChat", "chatChannel: EChatChannelType_World content: 'hi'", "08 01 12 02 68 69"},
        {"TechnologyLevelUpA", "classes: EClassesType_Warrior newLevel: 1 consumeMoney: 1000",
         "18 02 20 01 28 E8 07"},
        {"GMFindPlayerR", "serverId: 3 text: 'abc' type: FPT_Name", "18 03 22 03 61 62 63 28 02"},
        {"GMPlayerDataParticular", "formationPetIds: [1, 2, 300]", "EA 01 04 01 02 AC 02"},
        {"SvMsgRegisterToOtherServerR", "serverInfo { type: ST_Logic serverId: 7 }",
         "0A 04 08 04 18 07"},
        {"SvNtsMsgToClient", "msgData: '\\x01\\x02' recivedPlayerIds: [5, 300]",
         "0A 02 01 02 12 03 05 AC 02"},
        {"GmNotice", "id: 2 titles: ['a', 'b'] contents: 'c'", "08 02 12 01 61 12 01 62 1A 01 63"},
        {"SvPlayerInfo", "pet {}", "DA 0C 00"},
    };
    for (auto& wire : wires) {
        // Writing is checked apart from reading, as a reader may accept more than one encoding of
        // the same message.
        for (auto& form : Forms(wire))
            EXPECT_EQ(form->SerializeAsString(), Bytes(wire.bytes)) << wire;
        ExpectRead(wire);
    }
}

// Forms that nobody here writes, but that others may.
TEST(Wire, OtherWritersForms) {
    // The first row gives a list one tag per number, and the second mixes single numbers with a
    // packed block, whose numbers must keep their place. In the third the map's entry has no key,
    // which means key 0; the fourth writes that same zero out.
    const Wire wires[] = {
        {"HeroIDs", "heroIDList: [5, 300]", "08 05 08 AC 02"},
        {"RecieveMailAttachR", "mailIDList: [3, 300, 4]", "08 03 0A 02 AC 02 08 04"},
        {"OtherPlayerInfo", "pvpFormation { key: 0 value: 2 }", "42 02 10 02"},
        {"OtherPlayerInfo", "pvpFormation { key: 0 value: 2 }", "42 04 08 00 10 02"},
    };
    for (auto& wire : wires) ExpectRead(wire);
}
