#pragma once

#include <functional>
#include <map>
#include <memory>
#include <set>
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
//         Click("BtnClaimAll");
//         ...
//         ExpectTheSameAfterALogin();
class GameTest : public FormTest {
 protected:
    // situation: a file of content/practice/players, which the player starts from.
    explicit GameTest(const std::string& situation = "newcomer");
    ~GameTest() override;

    // At a test's end: what the client has changed is what the server has, for a new login shows
    // the same player. Ladder, dragon and mill are asked for again where the client knew them.
    void ExpectTheSameAfterALogin();

    // The next answer of this kind stays on its way until it may arrive.
    void Delay(const std::string& answer) { _delayed.insert(answer); }
    void Arrive(const std::string& answer);
    // The next answer of this kind says what the test makes of it.
    template <class Answer>
    void Alter(std::function<void(Answer&)> change) {
        _changes[Answer::descriptor()->name()] = [=](google::protobuf::Message& answer) {
            change(static_cast<Answer&>(answer));
        };
    }

    // Gives it to the player, on both sides.
    void Have(const Msg::LootObject& thing);
    // Both sides know it, as if the player had come that far.
    void Know(const std::function<void(Msg::PlayerInfo&)>& change);

    // What rises over the screen when something can't be done.
    std::string Tip();

    void Connect();  // and log in: again, after a loss of the connection

    server::Player& there() { return *server->players.Find(player().PlayerInfo->id()); }
    player::PlayerData& player() { return player::PlayerData::instance(); }

    TestFight fight;
    std::unique_ptr<server::PracticeServer> server;
    // The guide's lessons are over, unless a test wants them. Counts from the next login on.
    bool hasLessons = false;
    std::vector<std::string> heard;  // messages that the server got, without what goes on by itself

 private:
    ui::GainScreens _gains;
    std::set<std::string> _delayed;
    std::map<std::string, std::unique_ptr<google::protobuf::Message>> _onTheirWay;
    std::map<std::string, std::function<void(google::protobuf::Message&)>> _changes;

    void LogIn();
    bool IsSent(google::protobuf::Message& message);
    void AskAgain(bool ladder, bool dragon, bool mill);
    template <class Answer, class Request>
    Answer Ask(const Request& request);
};
