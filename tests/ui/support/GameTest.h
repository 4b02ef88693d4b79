#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "player/Change.h"
#include "proto/Records.pb.h"
#include "server/PracticeServer.h"
#include "tests/framework/support/FormTest.h"
#include "tests/ui/support/TestFight.h"
#include "ui/gains/GainScreens.h"

// A test of forms in the running game: a new player is logged in to a practice server of his own,
// which answers between the frames and whose pushes are heard.
//
//     struct MailTest : GameTest {};
//     TEST_F(MailTest, TakesAllGifts) {
//         server::mails(there()).add_maillist()->set_title("For you");  // on the server
//         Click("BtnTakeAll");
//         ...
//         ExpectTheSameAfterALogin();
class GameTest : public FormTest {
 protected:
    // situation: a file of content/practice, which the player starts from.
    explicit GameTest(const std::string& situation = "newcomer");
    ~GameTest() override;

    // At a test's end: what the client has changed is what the server has, for a new login shows
    // the same player.
    void ExpectTheSameAfterALogin();

    // Gives it to the player, on both sides.
    void Have(const Msg::LootObject& thing);
    // Both sides know it, as if the player had come that far.
    void Know(const std::function<void(Msg::PlayerInfo&)>& change);

    // What rises over the screen when something can't be done.
    std::string Tip();

    server::Player& there() { return *server->players.Find(player().PlayerInfo->id()); }
    player::PlayerData& player() { return player::PlayerData::instance(); }

    TestFight fight;
    std::unique_ptr<server::PracticeServer> server;
    std::vector<std::string> heard;  // messages that the server got, without what goes on by itself

 private:
    ui::GainScreens _gains;

    void LogIn();
    template <class Answer, class Request>
    Answer Ask(const Request& request);
};
