/*
 * Gives drawing tests an engine, assets in memory and a list of log lines. The constructor sets up
 * state shared by the whole process and the destructor puts it back.
 */
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>

#include "engine/core/Assets.h"
#include "engine/core/Engine.h"
#include "engine/core/Log.h"
#include "engine/draw/Screen.h"
#include "engine/draw/Sprite.h"
#include "tests/engine/support/MemoryAssets.h"

namespace engine {

// An engine without a display, with assets and log at hand.
struct DrawTest : testing::Test {
    DrawTest() {
        auto source = std::make_unique<MemoryAssets>();
        files = &source->files;
        Assets::AddSource(std::move(source));
        // Tests count on this size: the middle is at 500, 1000.
        Screen::SetSize({1000, 2000});
        Log::SetListener([this](LogLevel, std::string_view line) { log.emplace_back(line); });
    }
    ~DrawTest() override {
        // The listener writes to log, so it goes first.
        Log::SetListener(nullptr);
        Sprites::Clear();
        Assets::ClearSources();
        Screen::SetSize({1080, 1920});
    }

    std::map<std::string, std::string>* files;
    std::vector<std::string> log;
    Engine engine;
};

}  // namespace engine
