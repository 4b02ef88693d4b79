#include "boot/Visit.h"

#include <iostream>
#include <sstream>

#include "boot/Follower.h"
#include "engine/core/Clock.h"
#include "engine/core/Engine.h"
#include "engine/core/Files.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Input.h"
#include "engine/ui/InputField.h"
#include "engine/ui/TreeText.h"

namespace boot {

using namespace engine;

constexpr double KPatience = 60;  // seconds for a node to come

static const Node& Find(const std::string& name, Search search) {
    auto node = Engine::Current().Root().Find(name, search);
    if (!node) throw Error("it isn't there");
    return *node;
}

void Visit::Begin(std::string_view steps) {
    Routines::Start(this, Go(std::string(steps)));
}

Routine Visit::Go(std::string steps) {
    std::istringstream lines(steps);
    for (std::string line; !_hasFailed && std::getline(lines, line, ';');) {
        std::istringstream words(line);
        std::string what, name, to;
        words >> what >> name;
        try {
            if (what == "wait")
                co_await Wait(name);
            else if (what == "follow")
                co_await FollowGuide(std::stod(name));
            else if (what == "click")
                Finger().Click(name);
            else if (what == "tap" && words >> to)
                Finger().Click(Vec2(std::stof(name), Screen::Size().y - std::stof(to)));
            else if (what == "drag" && words >> to)
                Finger().Drag(name, to);
            else if (what == "write") {
                std::getline(words >> std::ws, to);
                Find(name, Search::ShownOnly).Need<InputField>("")->SetText(to);
            } else if (what == "back")
                Input::Get().back.Post();
            else if (what == "tree")
                std::cout << TreeText(Find(name, Search::All)) << std::flush;
            else if (what == "picture") {
                co_await EndOfFrame();
                SavePicture(name);
            } else if (!what.empty())
                throw Error("no such step: {}", what);
        } catch (const std::exception& error) {
            std::cerr << line << ": " << error.what() << std::endl;
            _hasFailed = true;
        }
    }
    Engine::Current().Quit();
}

Routine Visit::Wait(std::string what) {
    if (std::isdigit(static_cast<unsigned char>(what[0])))
        co_return co_await RealSeconds(std::stod(what));
    const double end = Clock::RealTime() + KPatience;
    co_await Until([&] { return Scenes::Find(what) || Clock::RealTime() > end; });
    if (!Scenes::Find(what)) throw Error("it didn't come");
}

Routine Visit::FollowGuide(double seconds) {
    Follower newcomer;
    for (const double end = Clock::RealTime() + seconds; Clock::RealTime() < end;) {
        newcomer.Follow();
        co_await NextFrame();
    }
}

void Visit::SavePicture(const std::string& name) const {
    const auto path = _folder + "/" + name + ".png";
    Files::Write(path, "");  // makes the folder
    _window.SavePicture(path);
    std::cout << path << std::endl;
}

}  // namespace boot
