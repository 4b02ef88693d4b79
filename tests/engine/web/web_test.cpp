/*
 * Checks web requests against small servers run by the tests themselves. A request makes progress
 * while the engine runs frames, so the tests call RunUntil or Wait, which run frames until a
 * condition holds or the request is done. The answers are then compared in status, error, body
 * and, for downloads, the file on disk.
 */
#include "engine/web/Web.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <csignal>
#include <filesystem>
#include <thread>

#include "engine/core/Engine.h"
#include "engine/core/Files.h"
#include "tests/engine/support/WebServer.h"

using namespace engine;
using testing::HasSubstr;

namespace {

struct WebTest : testing::Test {
    // Frames until the condition holds; the network takes real time.
    void RunUntil(const std::function<bool()>& condition) {
        // Gives up after 10,000 frames, at least ten seconds with the sleeps. The assertion leaves
        // just this function, so a caller goes on after a failure.
        for (int i = 0; i < 10000 && !condition(); ++i) {
            engine.Frame(0.001);
            std::this_thread::sleep_for(std::chrono::milliseconds(1));
        }
        ASSERT_TRUE(condition());
    }
    WebAnswer Wait(const WebRequest& request) {
        RunUntil([&] { return request.IsDone(); });
        return request.Answer();
    }

    Engine engine;
    std::string folder = testing::TempDir() + "web_test";
    std::string file = folder + "/page.txt";
    // Clears what an earlier run may have left, so that the files found later come from this test.
    WebTest() { Files::Remove(folder); }
};

struct Reader : Tracked {
    std::string read;
    std::thread::id thread;
    // The address is taken by value, because the routine is suspended at the await and a reference
    // could be dangling when it goes on.
    Routine Read(std::string address) {
        auto& answer = co_await Web::Get(address);
        thread = std::this_thread::get_id();
        // The name is looked up in lower case though the server sends X-Kind, and the expected
        // value lacks the blank that follows it on the line.
        read = answer.body + ", " + answer.headers.at("x-kind");
    }
};

TEST_F(WebTest, ARoutineAwaitsThePageOnTheMainThread) {
    WebServer server({{"/page", WebServer::Answer("200 OK", "tavern", "X-Kind: inn \r\n")}});
    Reader reader;
    Routines::Start(&reader, reader.Read(server.Address("/page")));
    // Starting runs the routine just up to its await. The answer can arrive in a later frame at
    // the earliest.
    EXPECT_EQ(reader.read, "");
    RunUntil([&] { return !reader.read.empty(); });
    EXPECT_EQ(reader.read, "tavern, inn");
    EXPECT_EQ(reader.thread, std::this_thread::get_id());
}

TEST_F(WebTest, AServerThatHangsUpDoesNotEndTheGame) {
    WebServer server({{"/", WebServer::Answer("200 OK", "there")}});
    EXPECT_EQ(Wait(Web::Get(server.Address("/"))).body, "there");
    // By default this signal ends the process, so getting past this line is the whole check.
    std::raise(SIGPIPE);  // as the next write to an encrypted line would
}

TEST_F(WebTest, FailuresAreTheServersOrTheNetworks) {
    WebServer server(
        {{"/moved", WebServer::Answer("302 Found", "", "Location: http://127.0.0.1/\r\n")},
         {"/short", "HTTP/1.1 200 OK\r\nContent-Length: 90\r\n\r\nhalf"}});
    WebServer stranger({{"/", WebServer::Answer("200 OK", "trust me")}}, true);
    struct Case {
        std::string address;
        bool isHttpError;
        std::string reason;
    };
    // An answer of 400 or above is the server's failure; the others have a lower status. The 404
    // text follows right after the path, so the query is not repeated in it. Plain http works for
    // the local server, but not for a host name that merely begins like the local address.
    for (auto& [address, isHttpError, reason] : std::vector<Case>{
             {server.Address("/none?key=secret"), true, "/none: HTTP 404"},
             {server.Address("/moved"), false, "rotocol"},
             {server.Address("/short"), false, "transfer closed"},
             {stranger.Address("/"), false, "certificate"},
             {"http://127.0.0.1:1/", false, "connect"},
             {"http://127.0.0.1.example.com/", false, "only https"},
             {"http://10.0.0.1/", false, "only https"},
             {"file:///etc/hostname", false, "only https"},
             {"no address", false, "no web address"},
         }) {
        auto answer = Wait(Web::Get(address));
        EXPECT_FALSE(answer.IsOk()) << address;
        EXPECT_EQ(answer.status >= 400, isHttpError) << address;
        EXPECT_THAT(answer.error, HasSubstr(reason));
        // Holds for the short answer too, although four of its promised 90 bytes did arrive.
        EXPECT_EQ(answer.body, "") << address;
    }
}

TEST_F(WebTest, AFileAppearsOnlyWhenItIsComplete) {
    WebServer server({{"/page", WebServer::Answer("200 OK", "new")},
                      {"/short", "HTTP/1.1 200 OK\r\nContent-Length: 90\r\n\r\nhalf"}});
    EXPECT_TRUE(Wait(Web::Download(server.Address("/page"), file)).IsOk());
    EXPECT_EQ(Files::Read(file), "new");

    for (auto path : {"/short", "/none"})
        EXPECT_FALSE(Wait(Web::Download(server.Address(path), file)).IsOk());
    // The page has three bytes, one more than the limit given here.
    auto answer = Wait(Web::Download(server.Address("/page"), file, 2));
    EXPECT_THAT(answer.error, HasSubstr("more than 2 bytes"));
    EXPECT_EQ(Files::Read(file), "new");
    // One entry is the finished page, so the failed downloads left no partial files beside it.
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder), {}), 1);
}

TEST_F(WebTest, ProgressIsSeenAndARequestCanBeCancelled) {
    std::string half = "HTTP/1.1 200 OK\r\nContent-Length: 8\r\n\r\nhalf";
    WebServer server({{"/slow", half + std::string(WebServer::KStall)}});
    auto request = Web::Get(server.Address("/slow"));
    // Four of the eight promised bytes have come. A half is exact as a float, so it can be
    // compared with ==.
    RunUntil([&] { return request.Progress() == 0.5f; });
    EXPECT_EQ(request.Received(), 4);
    request.Cancel();
    EXPECT_THAT(Wait(request).error, HasSubstr("cancelled"));
}

}  // namespace
