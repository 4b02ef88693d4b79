// The practice server: a game server for one machine. KHelp tells its options.
#include <csignal>
#include <iostream>

#include "config/LuaFunc.h"
#include "engine/core/Files.h"
#include "engine/core/Values.h"
#include "server/PracticeServer.h"

namespace {

// A signal handler may interrupt the loop anywhere, and this is the type that the language lets it
// write to. The loop in main looks at it between two polls.
volatile std::sig_atomic_t isOver = 0;

constexpr auto KHelp = R"(The practice server: a game server for one machine.
    tavern_server HOME      keeps its players there, and writes HOME/client.settings, with which
                            a client finds it
    --newcomer NAME         what new players have: a file of content/practice/players
    --port N --web-port N   instead of free ones
    --trouble "TROUBLE"     what goes wrong: "cut PlayerLoginR", see server/Troubles.h
)";

// The troubles are kept apart from the options because they can be added only once the server
// exists.
struct Arguments {
    server::PracticeServer::Options options;
    std::vector<std::string> troubles;
};

// The first word is the home folder, so options start at index 2 and go in pairs: in "HOME --port
// 80" the count is 4, and i = 2 reads the name and its value. A repeated --trouble adds one more;
// other options keep their last value.
Arguments Read(int count, char** words) {
    Arguments arguments;
    arguments.options.content = PRACTICE;
    arguments.options.home = count > 1 ? words[1] : "saves/server";
    for (int i = 2; i + 1 < count; i += 2) {
        std::string name = words[i], value = words[i + 1];
        if (name == "--port") {
            arguments.options.port = engine::ParseValue<int>(value);
        } else if (name == "--web-port") {
            arguments.options.webPort = engine::ParseValue<int>(value);
        } else if (name == "--newcomer") {
            arguments.options.newcomer = value;
        } else if (name == "--trouble") {
            arguments.troubles.push_back(value);
        } else {
            throw engine::Error("no such option: {}", name);
        }
    }
    return arguments;
}

}  // namespace

int main(int count, char** words) {
    // Asked before Read, which would take "--help" for the home folder. The string_view makes this
    // compare letters instead of addresses.
    if (count > 1 && words[1] == std::string_view("--help")) {
        std::cout << KHelp;
        return 0;
    }
    try {
        auto arguments = Read(count, words);
        // Both folders are set before the scripts are loaded and the server is built, so that
        // these find them in place.
        engine::Folders::builtIn = ASSETS;
        engine::Folders::writable = arguments.options.home;
        config::LuaFunc::instance().Reload();
        server::PracticeServer server(arguments.options);
        for (auto& trouble : arguments.troubles) server.troubles.Add(trouble);
        server.onHeard = [](const std::string& name) { std::cout << name << std::endl; };
        // Written only once the server stands, because the addresses come from it and the ports
        // may have been picked by itself.
        engine::Files::Write(arguments.options.home + "/client.settings",
                             server.ClientSettings() + "IsLoginBySDK true\nPracticePlatform " +
                                 server.WebAddress() + "\n");
        std::cout << "practice server on port " << server.Port() << ", " << server.WebAddress()
                  << std::endl;
        // The handler does nothing but set the flag. The loop ends after the current Poll, and the
        // server is then destroyed in the normal way, on leaving the block.
        for (int signal : {SIGINT, SIGTERM}) std::signal(signal, [](int) { isOver = 1; });
        while (!isOver) server.Poll(1000);
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "tavern_server: " << error.what() << '\n';
        return 1;
    }
}
