// The game. KHelp tells its options.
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

// Seconds a visit advances with each frame, however long the frame really took.
constexpr double KFrame = 1 / 30.0;
constexpr auto KHelp = R"(The game.
    --home FOLDER           where it keeps what it stores, instead of the user's own folder
    --settings FILE         a file of settings, as the practice server writes one
    --set "NAME VALUE"      a single setting, as "Channel Tarn"
    --scene NAME            begins there: TestBench, Art, Shapes ...
    --size WIDTHxHEIGHT     of the window, or of the pictures
    --log                   goes on telling what happens after the start
    --visit "STEP; STEP"    plays by itself and off screen: "wait MainUIForm_New; picture main",
                            boot/Visit.h lists the steps
    --pictures FOLDER       where a visit saves its pictures
Without a display it runs off screen, too.
)";

// What the command line leaves out keeps these defaults. An empty home or visit counts as not
// given, which ChooseFolders and RunVisit test for.
struct Arguments {
    std::string home, settings, visit, pictures = "pictures", scene = "FirstScene";
    std::vector<std::string> singleSettings;
    Window::Options window{"Tavern"};
};

// Both numbers must be read and be at least 1: "1280x720" passes, "1280" yields one number and
// "0x720" a width of 0, so both of these throw.
void ReadSize(const char* text, Window::Options& window) {
    const int read = std::sscanf(text, "%dx%d", &window.width, &window.height);
    if (read != 2 || window.width < 1 || window.height < 1)
        throw Error("--size {}: it takes WIDTHxHEIGHT", text);
}

// Starts at 1 because words[0] is the program's own name. An option given twice keeps its last
// value, except --set, which gathers them all.
Arguments Read(int count, char** words) {
    Arguments arguments;
    for (int i = 1; i < count; ++i) {
        std::string name = words[i];
        // Has to be tested before the step to the next word below, since this option takes no
        // value and would swallow the option after it.
        if (name == "--log") {
            boot::Client::keepsLog = true;
            continue;
        }
        // From here on i stands on the option's value. With "--size" as the last word, i reaches
        // count and this throws instead of reading past the end.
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
            ReadSize(words[i], arguments.window);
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
    // Without --visit this is reached when the window turned out to be off screen by itself; then
    // the usual visit for the scene is played.
    const std::string steps =
        arguments.visit.empty() ? boot::UsualVisit(arguments.scene) : arguments.visit;
    // The opening story waits for its reader.
    config::XPlayerPrefs::instance().IsStoryWatched = steps.find("SynopsisUI") == steps.npos;
    boot::Visit visit(window, arguments.pictures);
    // Frames run until the engine is quitting, and only then is the visit asked whether it failed.
    visit.Begin(steps);
    while (!Engine::Current().IsQuitting()) window.Frame(KFrame);
    return !visit.HasFailed();
}

}  // namespace

int main(int count, char** words) {
    // Only looked for as the first word, before anything is set up. The string_view makes this
    // compare characters, not pointers.
    if (count > 1 && words[1] == std::string_view("--help")) {
        std::cout << KHelp;
        return 0;
    }
    boot::ReturnLargeBlocks();
    // Whatever the set-up or the game throws as a std::exception ends as one line on stderr and
    // exit status 1.
    try {
        auto arguments = Read(count, words);
        ChooseFolders(arguments.home);
        Assets::AddSource(FolderSource(ASSETS));
        Engine engine;
        Window window(arguments.window);
        boot::Client client(arguments.settings, arguments.singleSettings);
        client.Start(arguments.scene);
        // Asks the window, not the arguments, so a missing display leads here too. It returns
        // before the audio device is opened, and a failed visit gives exit status 1.
        if (window.IsOffscreen()) return RunVisit(window, arguments) ? 0 : 1;
        Audio::OpenDevice();
        window.Run();
        return 0;
    } catch (const std::exception& error) {
        std::cerr << "tavern: " << error.what() << '\n';
        return 1;
    }
}
