/*
 * Plays a written list of steps one after the other and quits the engine at the end. Go cuts the
 * text into steps and catches what each throws, so a failure is written to the error stream and
 * remembered but doesn't stop the rest. Do runs the steps that take time or need the window as
 * routines of its own and leaves the others to DoStep, which finish at once.
 */
#include "boot/Visit.h"

#include <iostream>
#include <sstream>

#include "boot/Follower.h"
#include "boot/VisitSteps.h"
#include "engine/core/Clock.h"
#include "engine/core/Engine.h"
#include "engine/core/Files.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Texture.h"

namespace boot {

using namespace engine;

constexpr double KPatience = 60;  // seconds for a node to come

void Visit::Begin(std::string_view steps) {
    // The text is copied, because the routine goes on after Begin has returned and the caller's
    // view may be gone.
    Routines::Start(this, Go(std::string(steps)));
}

Routine Visit::Go(std::string steps) {
    std::istringstream lines(steps);
    // Blanks before a step are skipped, so a semicolon at the end adds no empty step.
    for (std::string step; std::getline(lines >> std::ws, step, ';');) {
        try {
            co_await Do(step);
        } catch (const std::exception& error) {
            std::cerr << step << ": " << error.what() << std::endl;
            _hasFailed = true;
        }
    }
    Engine::Current().Quit();
}

Routine Visit::Do(std::string step) {
    std::istringstream words(step);
    std::string what, name;
    words >> what >> name;
    if (what == "wait") co_return co_await Wait(name);
    if (what == "follow") co_return co_await FollowGuide(std::stod(name));
    if (what == "picture") co_return co_await SavePicture(name);
    if (what == "held") co_return (void)(std::cout << _window.GetRenderer().HeldPictures());
    if (what != "film") co_return DoStep(step);
    int count = 0;
    double seconds = 0;
    // A count below 1 would leave no strip to fill.
    if (!(words >> count >> seconds) || count < 1)
        throw Error("how many pictures, in how many seconds?");
    co_await SaveFilm(name, count, seconds);
}

Routine Visit::Wait(std::string what) {
    // What begins with a digit is taken as seconds, never as a node's name.
    if (std::isdigit(static_cast<unsigned char>(what[0])))
        co_return co_await RealSeconds(std::stod(what));
    const double end = Clock::RealTime() + KPatience;
    co_await Until([&] { return Scenes::Find(what) || Clock::RealTime() > end; });
    // The wait above ends either way, so a second look tells whether the node came or the time ran
    // out.
    if (!Scenes::Find(what)) throw Error("it didn't come");
}

Routine Visit::FollowGuide(double seconds) {
    Follower newcomer;
    for (const double end = Clock::RealTime() + seconds; Clock::RealTime() < end;) {
        newcomer.Follow();
        co_await NextFrame();
    }
}

// Makes the folder, and tells where to look.
std::string Visit::FileOf(const std::string& name) const {
    const auto path = _folder + "/" + name + ".png";
    Files::Write(path, "");
    std::cout << path << std::endl;
    return path;
}

Routine Visit::SavePicture(std::string name) {
    // At the end of the frame, when it has been drawn in full.
    co_await EndOfFrame();
    _window.SavePicture(FileOf(name));
}

Routine Visit::SaveFilm(std::string name, int count, double seconds) {
    // In bytes: four for each pixel.
    const auto width = static_cast<size_t>(Screen::Size().x) * 4;
    const auto height = static_cast<size_t>(Screen::Size().y);
    std::vector<uint8_t> strip(width * height * static_cast<size_t>(count));
    const double begin = Clock::RealTime();
    for (int i = 0; i < count; ++i) {
        // Each picture has its time counted from the beginning, so delays don't add up. Six in 2
        // seconds are due at 0, 0.33, 0.67 and so on up to 1.67.
        co_await Until([&] { return Clock::RealTime() >= begin + seconds * i / count; });
        co_await EndOfFrame();
        const auto picture = _window.Picture();
        // The pictures stand side by side, so each is copied row by row. With six of them, row y
        // of picture 2 starts at (6y + 2) * width.
        for (size_t y = 0; y < height; ++y)
            std::copy_n(picture.begin() + y * width, width,
                        strip.begin() + (y * count + i) * width);
    }
    SavePng(FileOf(name), static_cast<int>(Screen::Size().x) * count, static_cast<int>(height),
            strip);
}

}  // namespace boot
