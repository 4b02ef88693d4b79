/*
 * Tests KCPClient without a network, over a link that only keeps lists. The client gets the link
 * from the factory passed to its constructor, and its callbacks append words to one string, so a
 * test checks what was told and in which order. Update drives everything: it delivers messages,
 * and its argument is the number of seconds that have passed.
 */
#include <gtest/gtest.h>
#include <unistd.h>

#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "net/FrameReader.h"
#include "spare/KCPClient.h"

using namespace net;
using namespace spare;

namespace {

// Stands in for the protocol: what is sent and received stands in two lists.
struct Link : MessageLink {
    void Connect(const std::string& host, int) override {
        // An empty host is how a test makes connecting fail.
        if (host.empty()) throw engine::Error("nowhere");
        isOpen = true;
    }
    bool Connected() const override { return isOpen; }
    void Send(std::string_view message) override { sent.emplace_back(message); }
    // The exchange leaves the list empty, so a message is delivered once.
    std::vector<std::string> Update() override { return std::exchange(coming, {}); }
    void Close() override { isOpen = false; }
    // Atomic, so that Connect may run on another thread than the one that asks Connected.
    std::atomic<bool> isOpen = false;
    std::vector<std::string> sent, coming;
};

struct KcpTest : testing::Test {
    KcpTest() : client([this](auto&) { return link; }) {
        engine::Log::SetSilent(true);
        client.OnResult = [this](bool connected) { told += connected ? "connected " : "failed "; };
        client.OnDisconnected = [this] { told += "ended "; };
        client.OnMsgReceived = [this](std::string_view body) { told += std::string(body) + " "; };
    }
    ~KcpTest() { engine::Log::SetSilent(false); }
    void Connect(const char* host) {
        client.BeginConnect(host, 1);
        // Waits in real time for the first result, at most 2000 rounds of half a millisecond,
        // about a second. Update(0) adds nothing to the time without messages.
        for (int i = 0; i < 2000 && told.empty(); ++i, ::usleep(500)) client.Update(0);
    }
    // Declared before the client, so it is built first and destroyed last.
    std::shared_ptr<Link> link = std::make_shared<Link>();
    KCPClient client;
    std::string told;
};

}  // namespace

TEST_F(KcpTest, CarriesOneFrameInEachMessage) {
    Connect("host");
    client.Send("hello");
    EXPECT_EQ(link->sent, std::vector{FrameReader::Frame("hello")});
    // Bytes after a whole frame are dropped, and a frame cut to four bytes tells nothing and
    // doesn't spoil the message after it.
    link->coming = {FrameReader::Frame("one") + "rest", FrameReader::Frame("cut").substr(0, 4),
                    FrameReader::Frame("two")};
    client.Update(0);
    EXPECT_EQ(told, "connected one two ");
}

// Sending alone keeps nothing alive.
TEST_F(KcpTest, EndsAfterTwentySecondsWithoutAMessage) {
    Connect("host");
    // Nineteen silent seconds are still allowed; the next Update makes it twenty and ends the
    // connection.
    for (int i = 0; i < 19; ++i) client.Update(1), client.Send("ping");
    EXPECT_EQ(told, "connected ");
    client.Update(1);
    EXPECT_EQ(told, "connected ended ");
    EXPECT_FALSE(client.Connected());
}

TEST_F(KcpTest, TellsThatConnectingFailed) {
    Connect("");
    EXPECT_EQ(told, "failed ");
}
