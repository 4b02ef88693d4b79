/*
 * Checks the text made from a protocol message: it carries the message's name and readable,
 * unescaped strings, but leaves out tokens, device ids and account ids.
 */
#include <gmock/gmock.h>

#include "proto/Friends.pb.h"
#include "proto/Login.pb.h"
#include "spare/MessageText.h"

using testing::HasSubstr;
using testing::Not;

TEST(MessageText, ShowsNamesAndReadableTexts) {
    Msg::SearchFriendR search;
    search.set_playername("小明");
    EXPECT_THAT(spare::MessageText(search), HasSubstr("SearchFriendR"));
    EXPECT_THAT(spare::MessageText(search), HasSubstr("\"小明\""));
}

TEST(MessageText, HidesWhatOpensAnAccount) {
    Msg::GetLoginPlayerR token;
    token.set_token("sesame");
    Msg::DeviceLoginNewR device;
    device.set_deviceid("sesame");
    Msg::PlayerLoginA player;
    // The account id sits in a nested message, so hiding has to reach below the top level.
    player.mutable_playerinfo()->set_accountid("sesame");
    EXPECT_EQ(spare::MessageText(token), "GetLoginPlayerR (hidden)");
    EXPECT_THAT(spare::MessageText(device), Not(HasSubstr("sesame")));
    EXPECT_THAT(spare::MessageText(player), Not(HasSubstr("sesame")));
}
