/*
 * Opens another player's page by way of ShowPlayer, with the mail form as the one that asks, then
 * presses its buttons or compares pictures of it. Visit settles after asking, so the page is there
 * before Page or Shows reaches for it. What the buttons send is read from the messages heard, and
 * what they change from the player's own state.
 */
#include <gmock/gmock.h>

#include "engine/ui/Text.h"
#include "player/parts/Friends.h"
#include "proto/Maps.h"
#include "tests/ui/support/GameTest.h"
#include "ui/formation/ChangeFormationUI_New.h"
#include "ui/heroes/HeroBriefUI_New.h"
#include "ui/mail/MailUI.h"
#include "ui/pvp/OtherPlayerInfoUI.h"
#include "ui/pvp/ShowPlayer.h"

using namespace engine;
using namespace ui;

namespace {

constexpr int64_t KSomebody = 300017;

struct OtherPlayerTest : GameTest {
    OtherPlayerTest() : GameTest("veteran") { Show<MailUI>(); }
    void Visit(int64_t id, int32_t formation = -1) {
        // The mail form is dereferenced here, so it must still be open at each visit.
        ShowPlayer(*Forms().Get<MailUI>(), id, formation);
        Settle();
    }
    Ref<OtherPlayerInfoUI> Page() { return Forms().Get<OtherPlayerInfoUI>(); }
    bool Shows(const std::string& button) { return Page()->Need<Node>(button)->IsActive(); }
};

}  // namespace

TEST_F(OtherPlayerTest, AStrangerIsAskedForHisFriendshipAndAFriendMayBeLeft) {
    Visit(KSomebody);
    EXPECT_TRUE(Shows("BtnAddFriend"));
    Click("BtnAddFriend");
    EXPECT_THAT(heard, testing::Contains("SyncRequestFriend"));

    Click("BtnClose");
    // The friendship goes straight into the player's state, with no request or answer, so the
    // second visit finds a friend.
    Msg::FriendDetailInfo known;
    known.mutable_fi()->set_playerid(KSomebody);
    player().friends->AddFriend(known);
    Visit(KSomebody);
    EXPECT_FALSE(Shows("BtnAddFriend"));
    Click("BtnDeleteFriend");
    EXPECT_THAT(heard, testing::Contains("SyncDeleteFriend"));
    EXPECT_FALSE(player().friends->FriendList.Has(KSomebody));
    EXPECT_FALSE(IsOpen<OtherPlayerInfoUI>());
}

TEST_F(OtherPlayerTest, ThePlayerMayLookAtHimselfButNotAskHimself) {
    Visit(player().PlayerInfo->id());
    EXPECT_FALSE(Page()->Need<Button>("BtnAddFriend")->IsInteractable());
}

TEST_F(OtherPlayerTest, OpensNothingOnceTheAskingFormIsClosed) {
    // Visit isn't used here: it would settle first, and the answer would come while the mail form
    // is still open.
    ShowPlayer(*Forms().Get<MailUI>(), KSomebody);
    Forms().Get<MailUI>()->CloseUIForm();
    Settle();
    EXPECT_FALSE(IsOpen<OtherPlayerInfoUI>());
}

TEST_F(OtherPlayerTest, LooksRight) {
    Visit(KSomebody);
    Look("other-player");
    Msg::OtherPlayerInfo seen;
    seen.set_name("Bartholomew the <b>IV</b>");
    seen.set_level(200);
    seen.set_star(11);
    seen.set_armorid(there().info.armorid());
    seen.set_fighting(123456789);
    seen.set_guildname("The Last Lantern of Men");
    seen.set_serverid(7);
    // The largest number an int64_t holds, and so the longest id that the page has to find room
    // for.
    seen.set_id(9223372036854775807);
    seen.set_portrait(5050011);
    const int32_t team[] = {5050011, 5090011, 3030024, 5050023, 5050034, 5050041, 5050053, 3050021};
    for (int i = 0; i < 8; ++i) {
        auto& hero = *seen.add_herolist();
        hero.set_id(i + 1);
        hero.set_staticid(team[i]);
        hero.set_level(200);
        proto::EntryFor(seen.mutable_pvpformation(), i + 1)->set_value(i + 1);
    }
    // Entries 1 to 8 name the heroes above; entry 0 gets 9, an id that none of them has.
    proto::EntryFor(seen.mutable_pvpformation(), 0)->set_value(9);
    Page()->SetPVPOpponent(seen, 1520, [](auto&, int32_t) {});
    Settle();
    Look("opponent");
}
