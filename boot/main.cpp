// The game.
//     tavern [--home FOLDER] [--settings FILE] [--set "Channel Tarn"] [--log] [--size WIDTHxHEIGHT]
//            [--pictures FOLDER] [--visit "wait MainUIForm_New; picture main"] [--scene NAME]
// With a visit, or without a display, it runs off screen; see Visit.h.
#include <cstdio>
#include <iostream>

#include "boot/Client.h"
#include "boot/FreeMemory.h"
#include "boot/UsualVisit.h"
#include "boot/Visit.h"
#include "config/XPlayerPrefs.h"
#include "engine/audio/Audio.h"
#include "engine/core/Assets.h"
#include "engine/core/Engine.h"
#include "engine/core/Error.h"
#include "engine/core/Files.h"
#include "engine/device/PlatformFolders.h"

using namespace engine;

namespace {

constexpr double KFrame = 1 / 30.0;

struct Arguments {
    std::string home, settings, visit, pictures = "pictures", scene = "FirstScene";
    std::vector<std::string> singleSettings;
    Window::Options window{"Tavern"};
};

Arguments Read(int count, char** words) {
    Arguments arguments;
    for (int i = 1; i < count; ++i) {
        std::string name = words[i];
        if (name == "--log") {
            boot::Client::keepsLog = true;
            continue;
        }
        if (++i == count) throw Error("{}: no value", name);
        if (name == "--home")
            arguments.home = words[i];
        else if (name == "--settings")
            arguments.settings = words[i];
        else if (name == "--set")
            arguments.singleSettings.push_back(words[i]);
        else if (name == "--visit")
            arguments.visit = words[i];
        else if (name == "--pictures")
            arguments.pictures = words[i];
        else if (name == "--scene")
            arguments.scene = words[i];
        else if (name == "--size")
            std::sscanf(words[i], "%dx%d", &arguments.window.width, &arguments.window.height);
        else
            throw Error("no such option: {}", name);
    }
    arguments.window.isOffscreen = !arguments.visit.empty();
    return arguments;
}

void ChooseFolders(const std::string& home) {
    Folders::builtIn = ASSETS;
    if (home.empty()) return UsePlatformFolders("tavern");
    Folders::writable = home + "/data";
    Folders::cache = home + "/cache";
}

// As fast as it can, so that nobody waits for pictures.
bool RunVisit(Window& window, const Arguments& arguments) {
    const std::string steps =
        arguments.visit.empty() ? boot::UsualVisit(arguments.scene) : arguments.visit;
    // The opening story waits for its reader.
    config::XPlayerPrefs::instance().IsStoryWatched = steps.find("SynopsisUI") == steps.npos;
    boot::Visit visit(window, arguments.pictures);
    visit.Begin(steps);
    while (!Engine::Current().IsQuitting()) window.Frame(KFrame);
    return !visit.HasFailed();
}

}  // namespace

int main(int count, char** words) {
    boot::ReturnLargeBlocks();
    try {
        auto arguments = Read(count, words);
        ChooseFolders(arguments.home);
        Assets::AddSource(FolderSource(ASSETS));
        Engine engine;
        Window window(arguments.window);
        boot::Client client(arguments.settings, arguments.singleSettings);
        client.Start(arguments.scene);
        if (window.IsOffscreen()) return RunVisit(window, arguments) ? 0 : 1;
        Audio::OpenDevice();
        window.Run();
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "tavern: " << error.what() << '\n';
        return 1;
    }
}
