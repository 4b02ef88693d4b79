#pragma once

#include <memory>

#include "player/PlayerData.h"
#include "server/PracticeServer.h"
#include "tests/framework/support/FormTest.h"

// A test of forms in the running game: a new player is logged in to a practice server of his own,
// which answers between the frames.
//
//     struct MailTest : GameTest {};
//     TEST_F(MailTest, TakesAllGifts) {
//         there().mails.add_maillist()->set_title("For you");    // what the server knows of him
//         ...
class GameTest : public FormTest {
 protected:
    GameTest();
    ~GameTest() override;

    server::Player& there() { return *server->players.Find(player().PlayerInfo->id()); }
    player::PlayerData& player() { return player::PlayerData::instance(); }

    std::unique_ptr<server::PracticeServer> server;
    std::vector<std::string> heard;  // messages that the server got, without what goes on by itself

 private:
    void LogIn();
    template <class Answer, class Request>
    Answer Ask(const Request& request);
};
