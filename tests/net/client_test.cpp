/*
 * Tests the client over a real TCP connection on this machine, with the test in the part of the
 * server. Connect starts the client's routine, accepts it at the Peer and runs frames until it is
 * connected; then Send gives the client raw bytes, and Receive reads what it wrote. Host writes
 * down what the client reports and counts its locks. Bytes arrive in the kernel's own time, so
 * what depends on them is awaited with WaitFor instead of a fixed number of frames.
 */
#include <arpa/inet.h>
#include <gtest/gtest.h>
#include <sys/socket.h>
#include <unistd.h>

#include "engine/core/Clock.h"
#include "net/Answer.h"
#include "net/ConnectionHost.h"
#include "net/MainClient.h"
#include "proto/Enums.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Login.pb.h"
#include "proto/Mail.pb.h"
#include "proto/Notices.pb.h"

using namespace engine;
using namespace net;

namespace {

// A peer on this machine that the test plays by hand.
class Peer {
 public:
    // Leaves the port at 0, so the kernel picks a free one, which getsockname then reports. Test
    // programs that run at once so don't fight for a port.
    Peer() {
        _listening = ::socket(AF_INET, SOCK_STREAM, 0);
        sockaddr_in address{};
        address.sin_family = AF_INET;
        address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
        socklen_t size = sizeof address;
        ::bind(_listening, reinterpret_cast<sockaddr*>(&address), size);
        ::listen(_listening, 1);
        ::getsockname(_listening, reinterpret_cast<sockaddr*>(&address), &size);
        port = ntohs(address.sin_port);
    }
    ~Peer() {
        ::close(_listening);
        Close();
    }
    // Blocks until somebody connects, so the client's attempt must be started before.
    void Accept() { _socket = ::accept(_listening, nullptr, nullptr); }
    // Forgets the socket as it closes it, so the destructor may call this again after a test has.
    void Close() {
        if (_socket >= 0) ::close(std::exchange(_socket, -1));
    }
    void Send(std::string_view bytes) {
        EXPECT_EQ(::send(_socket, bytes.data(), bytes.size(), 0),
                  static_cast<ssize_t>(bytes.size()));
    }
    std::string Receive() {
        char bytes[1000];
        // Doesn't wait: it returns what has arrived by now, at most 1000 bytes, and nothing if
        // there is none or the call fails.
        ssize_t count = ::recv(_socket, bytes, sizeof bytes, MSG_DONTWAIT);
        return std::string(bytes, count > 0 ? static_cast<size_t>(count) : 0);
    }
    int port = 0;

 private:
    int _listening = -1, _socket = -1;
};

// Each report ends in a space and is appended, so `told` shows the order of the reports and also a
// report that came twice.
struct Host : ConnectionHost {
    bool IsInBattle() const override { return inBattle; }
    void Lock() override { ++locks; }
    void UnLock() override { --locks; }
    void OnConnectFailed() override { told += "failed "; }
    void OnBroken() override { told += "broken "; }
    void OnLost() override { told += "lost "; }
    bool inBattle = false;
    int locks = 0;
    std::string told;
};

struct ClientTest : testing::Test {
    ClientTest() {
        // Several tests provoke errors on purpose.
        Log::SetSilent(true);
        ConnectionHost::SetCurrent(&host);
    }
    ~ClientTest() { Log::SetSilent(false); }
    void Connect() {
        Routines::Start(&engine.Root(), client().Connect("127.0.0.1", peer.port));
        peer.Accept();
        WaitFor([&] { return client().Connected(); });
    }
    // Bytes on loopback need a moment of the real clock.
    void WaitFor(const std::function<bool()>& condition) {
        // Gives up after 2000 rounds. These are at most 2 seconds for the engine, far from the 30
        // seconds of silence that end a connection.
        for (int i = 0; i < 2000 && !condition(); ++i) {
            engine.Frame(0.001);
            ::usleep(500);
        }
        // Asks the condition once more, so it must not change anything. A failure is noted, but
        // the test goes on.
        EXPECT_TRUE(condition());
    }
    Request Ask() {
        return client().RequestMessage<Msg::Pong>(
            Msg::Ping(), &engine.Root(),
            [this](const Msg::Pong& pong) { answers.push_back(pong.sendtime()); });
    }
    MainClient& client() { return MainClient::instance(); }

    // Members are destroyed in reverse order: the engine goes first, while the host and the peer
    // are still there.
    Host host;
    Peer peer;
    Engine engine;
    std::vector<int64_t> answers;
};

// Pong with send time 1000.
const std::string KPong("\x05\x00\x22\x00\x08\xE8\x07", 7);

}  // namespace

TEST_F(ClientTest, ARequestGetsItsAnswerOnceAndAPushItsHandlerEachTime) {
    Connect();
    auto request = Ask();
    EXPECT_TRUE(request.IsWaiting());
    // The answer's type is what tells requests apart, so a second one for the same answer is
    // turned away.
    EXPECT_FALSE(Ask().IsWaiting()) << "one waits for this answer already";
    // Two answers arrive for one request, and `answers` must hold only the first.
    peer.Send(KPong + KPong);
    WaitFor([&] { return request.IsAnswered(); });
    EXPECT_EQ(answers, std::vector<int64_t>{1000});
    // One ping has arrived, so the request that was turned away wasn't sent.
    EXPECT_EQ(peer.Receive(), std::string("\x02\x00\x21\x00", 4));
    EXPECT_TRUE(Ask().IsWaiting());
}

TEST_F(ClientTest, AHeartbeatTakesATimeWhateverTheServerSays) {
    Connect();
    constexpr auto KMost = std::numeric_limits<int>::max();
    // The time since sending is kept within an int and never negative: the smallest send time
    // gives the largest int, the largest gives 0.
    for (auto [sent, ping] : {std::pair(std::numeric_limits<int64_t>::min(), KMost),
                              {std::numeric_limits<int64_t>::max(), 0}}) {
        Msg::Pong pong;
        pong.set_sendtime(sent);
        // No measured time can be -1, so it marks that the pong hasn't been handled yet.
        client().Ping = -1;
        peer.Send(FrameReader::Frame(proto::Packer::PackMsg(pong)));
        WaitFor([&] { return client().Ping != -1; });
        EXPECT_EQ(client().Ping, ping);
    }
}

TEST_F(ClientTest, ALostConnectionEndsAllThatWaitsAndItsLocksOnly) {
    Connect();
    host.inBattle = true;
    // Stands for locks that others hold. The request adds a sixth, and the lost connection may
    // take back only that one.
    host.locks = 5;
    auto request = Ask();
    EXPECT_EQ(host.locks, 6);
    client().Disconnect(false);
    EXPECT_FALSE(request.IsWaiting() || request.IsAnswered());
    EXPECT_EQ(host.locks, 5);
    EXPECT_EQ(host.told, "lost ");
    Connect();
    // Also shows that the lost request no longer occupies its answer.
    EXPECT_TRUE(Ask().IsWaiting());
}

TEST_F(ClientTest, ARoutineLearnsHowItsQuestionEnds) {
    std::string told;
    // Takes the string as a parameter and captures nothing, because a coroutine doesn't keep the
    // captures of its lambda alive.
    auto ask = [](std::string& told) -> Routine {
        auto end = co_await Answer<Msg::DeviceLoginNewA>(Msg::DeviceLoginNewR());
        // Loss is asked about first; after that, the conversion to bool parts ERR_OK from the
        // other codes.
        told += end.IsLost() ? "lost " : end ? "accepted " : "refused ";
        if (end.Err()) told += std::to_string(end->err()) + " ";
    };
    auto answer = [&](Msg::TErrorCode err) {
        Msg::DeviceLoginNewA message;
        message.set_err(err);
        peer.Send(FrameReader::Frame(proto::Packer::PackMsg(message)));
    };
    Routines::Start(&engine.Root(), ask(told));
    EXPECT_EQ(std::exchange(told, ""), "lost ") << "there is no connection";

    Connect();
    for (auto err : {Msg::ERR_OK, Msg::ERR_AccountBan}) {
        Routines::Start(&engine.Root(), ask(told));
        EXPECT_EQ(told, "");
        answer(err);
        WaitFor([&] { return !told.empty(); });
        // Reads the result and clears it, as the next round waits until something is written
        // again.
        EXPECT_EQ(std::exchange(told, ""),
                  err ? "refused " + std::to_string(err) + " " : "accepted ");
    }
    Routines::Start(&engine.Root(), ask(told));
    client().Disconnect(false);
    // There is no frame in between: Disconnect itself resumes the waiting routine.
    EXPECT_EQ(told, "lost ");
}

TEST_F(ClientTest, APushHasOneHandler) {
    auto hear = [this] { client().RegisterOpFunc<Msg::NotifyNewMail>(&engine.Root(), [] {}); };
    hear();
    EXPECT_THROW(hear(), Error);
}

TEST_F(ClientTest, AnErrorInAHandlerOrABodyWithoutAnIdBreaksTheConnection) {
    Connect();
    // The exception must not leave the engine's frame; it ends the connection and is reported as
    // broken.
    client().RequestMessage<Msg::Pong>(Msg::Ping(), &engine.Root(),
                                       [] { throw Error("half applied"); });
    peer.Send(KPong);
    WaitFor([&] { return host.told == "broken "; });
    EXPECT_FALSE(client().Connected());
    // Closes the old socket first, since Accept overwrites it.
    peer.Close();
    Connect();
    // This body has a single byte, which is too short for an id.
    peer.Send(std::string("\x01\x00\x22", 3));
    WaitFor([&] { return host.told == "broken broken "; });
}

TEST_F(ClientTest, AHandlerMayEndTheConnectionAndOpenAnother) {
    Connect();
    client().RequestMessage<Msg::Pong>(Msg::Ping(), &engine.Root(), [this] {
        // Runs in the middle of reading: the second pong came along with the first and belongs to
        // the connection that ends here. It must neither reach the new one nor be reported as
        // broken.
        client().Disconnect(true);
        Routines::Start(&engine.Root(), client().Connect("127.0.0.1", peer.port));
    });
    peer.Send(KPong + KPong);
    WaitFor([&] { return host.told == "lost "; });
    peer.Close();
    // The new attempt has been waiting in the listening socket's queue.
    peer.Accept();
    WaitFor([&] { return client().Connected(); });
}

// The server would refuse the rest, or end the connection.
TEST_F(ClientTest, BeforeTheLoginOnlyItsOwnMessagesGoOut) {
    Connect();
    // Tries both ways of sending, a plain message and a request, and tells whether the request
    // waits.
    auto asks = [this] {
        client().WriteMsg(Msg::GuildSelfR());
        return client()
            .RequestMessage<Msg::GuildAllA>(Msg::GuildAllR(), &engine.Root(), [] {})
            .IsWaiting();
    };
    auto logIn = [this](Msg::TErrorCode err) {
        Msg::PlayerLoginA login;
        login.set_err(err);
        bool isThrough = false;
        client().RequestMessage<Msg::PlayerLoginA>(Msg::PlayerLoginR(), &engine.Root(),
                                                   [&] { isThrough = true; });
        peer.Send(FrameReader::Frame(proto::Packer::PackMsg(login)));
        WaitFor([&] { return isThrough; });
        // Takes the login request off the socket, so that the next Receive shows only what `asks`
        // has sent.
        peer.Receive();
    };
    EXPECT_FALSE(asks());
    // An answer to the login isn't enough: with an error code the client stays closed for other
    // messages.
    logIn(Msg::ERR_AccountBan);
    EXPECT_FALSE(asks());
    EXPECT_EQ(peer.Receive(), "");
    logIn(Msg::ERR_OK);
    EXPECT_TRUE(asks());
    client().Disconnect(false);
    peer.Close();
    Connect();
    // The login counts for one connection only, so the next one begins closed again.
    EXPECT_FALSE(asks());
}

// One that is too large is the sender's error: the connection goes on, and its answer's id is free.
TEST_F(ClientTest, ARequestThatIsTooLargeLeavesNothingBehind) {
    Connect();
    Msg::DeviceLoginNewR large;
    // The text alone is one byte more than a length of two bytes can state, which is 65535.
    large.set_deviceid(std::string(65536, 'x'));
    auto ask = [&](const google::protobuf::Message& message) {
        return client().RequestMessage<Msg::DeviceLoginNewA>(message, &engine.Root(), [] {});
    };
    EXPECT_THROW(ask(large), Error);
    // Waits for the same answer as the large one, so that one must not have stayed registered when
    // it threw.
    EXPECT_TRUE(ask(Msg::DeviceLoginNewR()).IsWaiting());
}

TEST_F(ClientTest, TheHeartbeatCountsFromTheBeginningOf2017OnTheDevicesCalendar) {
    const int64_t moment = 1483228800;
    // Taking away the local offset gives the instant at which the device's own calendar reaches
    // 2017. At the time of connecting the clock stands half a second before it, as 1.5 - 2 = -0.5.
    Clock::SetWallClock([&] { return moment - Clock::LocalOffset(moment) + 1.5 - 2; });
    Connect();
    // Stands still at 1.5 seconds into the year while the engine runs on, so the time that is sent
    // is exact.
    Clock::SetWallClock([&] { return moment - Clock::LocalOffset(moment) + 1.5; });
    engine.RunFor(2.1);
    EXPECT_EQ(peer.Receive(), std::string("\x05\x00\x21\x00\x08\xDC\x0B", 7));
    Clock::SetWallClock({});
}

// The second is no name at all, or a name server that answers late would decide the test.
TEST_F(ClientTest, WhatCantBeReachedFailsOnce) {
    for (auto address : {"127.0.0.1", "no..host"}) {
        host.told.clear();
        auto attempt = Routines::Start(&engine.Root(), client().Connect(address, 1));
        WaitFor([&] { return !host.told.empty(); });
        // Leaves time for a second report, which would show as "failed failed ".
        engine.RunFor(0.1);
        EXPECT_EQ(host.told, "failed ") << address;
        attempt.Stop();
    }
}

TEST_F(ClientTest, SilenceOfThirtyGameSecondsEndsTheConnection) {
    Connect();
    // Frames go on, but game time stands still, so this second of silence doesn't count.
    Clock::SetScale(0);
    engine.RunFor(1);
    EXPECT_TRUE(client().Connected());
    auto reachedEnd = [&] { return host.told == "lost "; };
    // Two frames make 20 game seconds, which is still short of 30; four make 40, which is beyond.
    Clock::SetScale(100);
    for (int i = 0; i < 2; ++i) engine.Frame(0.1);  // 10 seconds each
    EXPECT_FALSE(reachedEnd());
    for (int i = 0; i < 2; ++i) engine.Frame(0.1);
    EXPECT_TRUE(reachedEnd());
}
