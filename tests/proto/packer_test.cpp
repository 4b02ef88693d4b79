/*
 * Compares packed messages with bytes written out by hand. A body is a two-byte id, low byte
 * first, followed by the protobuf encoding, and bytes that can't be read have to end in
 * engine::Error.
 */
#include "proto/Packer.h"

#include <gtest/gtest.h>

#include "engine/core/Error.h"
#include "proto/Heroes.pb.h"
#include "proto/Mail.pb.h"
#include "proto/MsgId.h"
#include "proto/Notices.pb.h"
#include "proto/PlayerData.pb.h"
#include "tests/proto/support/Schema.h"

using proto::Packer;

TEST(Packer, PutsTheIdBeforeTheMessage) {
    Msg::Ping ping;
    ping.set_sendtime(1000);
    auto body = Packer::PackMsg(ping);
    // 21 00 is id 33, 08 is field 1 as a number, and E8 07 is 104 + 7 * 128 = 1000.
    EXPECT_EQ(body, Bytes("21 00 08 E8 07"));
    EXPECT_EQ(Packer::UnpackMsgType(body), Msg::ThePing);
    EXPECT_EQ(Packer::UnpackMsg<Msg::Ping>(body).sendtime(), 1000);

    EXPECT_EQ(Packer::PackMsg(Msg::GetHeroListR()), Bytes("36 00"));
    EXPECT_EQ(Packer::UnpackMsgType(Bytes("1C 04")), Msg::TheGetTemp25A);
}

TEST(Packer, IdsHaveNames) {
    EXPECT_EQ(proto::MsgId<Msg::GetHeroListA>(), Msg::TheGetHeroListA);
    EXPECT_EQ(proto::MsgIdText(Msg::ThePing), "ThePing");
    // No message has the id 1053, so its digits are returned in place of a name.
    EXPECT_EQ(proto::MsgIdText(static_cast<Msg::MsgType>(1053)), "1053");
    EXPECT_THROW(proto::MsgIdOf("NoSuchMessage"), engine::Error);
}

TEST(Packer, DropsUnknownFields) {
    // Field 9 of Ping, and of the record inside a mail list, is no field; GetMailListR has none.
    auto ping = Packer::UnpackMsg<Msg::Ping>(Bytes("21 00 08 01 48 05 4A 01 61"));
    EXPECT_EQ(Packer::PackMsg(ping), Bytes("21 00 08 01"));
    auto mails = Packer::UnpackMsg<Msg::GetMailListA>(Bytes("B2 00 0A 05 08 01 F2 01 00"));
    // Field 30 is gone from the inner record, so the record's length shrinks from 5 to 2.
    EXPECT_EQ(Packer::PackMsg(mails), Bytes("B2 00 0A 02 08 01"));
    auto request = Packer::UnpackMsg<Msg::GetMailListR>(Bytes("B1 00 08 01"));
    EXPECT_EQ(Packer::PackMsg(request), Bytes("B1 00"));
}

TEST(Packer, ReadsTextsThatAreCutInsideALetter) {
    // E5 opens a letter of three bytes in UTF-8 and just two are here; they have to come through
    // unchanged.
    auto mails = Packer::UnpackMsg<Msg::MailInfo>(Bytes("0C 00 12 02 E5 A4"));
    EXPECT_EQ(mails.title(), Bytes("E5 A4"));
}

TEST(Packer, DamagedBytesAreAnErrorAndNeverMore) {
    EXPECT_THROW(Packer::UnpackMsgType(Bytes("21")), engine::Error);
    EXPECT_THROW(Packer::UnpackMsg<Msg::Ping>(""), engine::Error);

    auto type = SchemaFile("msg.proto")->FindMessageTypeByName("GetPlayerDataA");
    // The length is given because the second byte is zero, where a plain literal would end.
    auto whole = std::string("\x39\x00", 2) + FullEncoding(type);
    EXPECT_NO_THROW(Packer::UnpackMsg<Msg::GetPlayerDataA>(whole));
    int errors = 0;
    // Damage that still reads as a message is accepted; an exception of another type leaves the
    // lambda and fails the test.
    auto read = [&](const std::string& body) {
        try {
            Packer::UnpackMsg<Msg::GetPlayerDataA>(body);
        } catch (const engine::Error&) {
            ++errors;
        }
    };
    for (size_t i = 0; i < whole.size(); ++i) {
        read(whole.substr(0, i));
        auto damaged = whole;
        damaged[i] = static_cast<char>(damaged[i] ^ 0xff);
        read(damaged);
    }
    // Each byte gets two tries, one cut before it and one with its bits inverted, so more than
    // half of them have to fail.
    EXPECT_GT(errors, static_cast<int>(whole.size()));
}
