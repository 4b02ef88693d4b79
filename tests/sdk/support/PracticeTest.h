/*
 * Surrounds a game test with the practice platform, a sales channel and the game's surroundings.
 * The constructor first fills the shared build settings, among them the address of the test's
 * server, and then makes the platform and the channel, which therefore find them complete. Tests
 * move the game on in small frames until a condition holds, tap answers on the phone's sheet and
 * read the services' log from the writable folder.
 */
#pragma once

#include <gmock/gmock.h>
#include <unistd.h>

#include <chrono>
#include <optional>

#include "config/GameConfigManager.h"
#include "engine/core/Files.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Text.h"
#include "sdk/Channel.h"
#include "tests/ui/support/GameTest.h"
#include "ui/basics/GameSurroundings.h"
#include "ui/practice/PracticePlatform.h"

// The game with the practice platform around it, as ./play has it.
class PracticeTest : public GameTest {
 protected:
    using Build = config::GameConfigManager;

    explicit PracticeTest(Build::TChannelType channel = Build::KesTova) {
        auto& build = Build::instance();
        build.Channel = channel;
        build.IsLoginBySDK = true;
        build.PracticePlatform = server->WebAddress();
        build.AdPlacementId = "films";
        server->sellsAtOnce = false;
        platform = ui::PracticePlatform::Make();
        this->channel.emplace();
        framework::Surroundings::SetCurrent(&surroundings);
    }
    ~PracticeTest() override {
        channel.reset();
        platform.reset();
        // The settings are one object for the whole process: without this the channel and the
        // address set here would reach the next test.
        Build::instance() = {};
    }

    // Downloads happen on a thread of their own, whose time isn't ours.
    void WaitUntil(const std::function<bool()>& isSo) {
        // The limit is ten seconds of real time, while each round moves the game on by 0.01 s of
        // its own.
        const auto end = std::chrono::steady_clock::now() + std::chrono::seconds(10);
        while (!isSo() && std::chrono::steady_clock::now() < end) {
            engine.Frame(0.01);
            ::usleep(100);
        }
        // A fatal assertion leaves just this function: after a timeout the caller goes on with its
        // next line.
        ASSERT_TRUE(isSo());
    }
    // Taps the answer of this text on the phone's sheet.
    void Answer(const std::string& text) {
        WaitUntil([&] { return Sees("Answers"); });
        engine.Frame(0.01);
        for (auto& label : engine.Root().Find("Answers")->AllBelow<engine::Text>())
            if (label->GetText() == text)
                return engine::Finger().Click(
                    engine::Widget::Of(label->Host())->ScreenArea().Center());
        ADD_FAILURE() << "no answer " << text;
    }
    std::string ServicesLog() {
        return *engine::Files::Read(engine::Folders::writable + "/services.log");
    }

    std::unique_ptr<ui::PracticePlatform> platform;
    std::optional<sdk::Channel> channel;
    ui::GameSurroundings surroundings;
};
