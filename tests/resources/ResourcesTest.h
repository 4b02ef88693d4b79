/*
 * Points the engine's folders, assets and log at places that a test can fill and look into, and
 * undoes this for assets and log at its end. Tests write built-in assets through files, and find
 * what was logged above or beside Info in log.
 */
#pragma once

#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include <map>
#include <string>

#include "engine/core/Assets.h"
#include "engine/core/Engine.h"
#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "resources/Bundle.h"
#include "resources/BundleFolder.h"
#include "tests/engine/support/MemoryAssets.h"

namespace resources {

// An engine with empty folders, and built-in assets that tests write.
struct ResourcesTest : testing::Test {
    ResourcesTest() {
        engine::Files::Remove(folder);
        engine::Folders::writable = folder + "/writable";
        engine::Folders::cache = folder + "/cache";
        engine::Folders::builtIn = folder + "/built-in";
        auto source = std::make_unique<MemoryAssets>();
        // The map lives inside the source, which Assets owns after the move. The pointer stays
        // good until ClearSources.
        files = &source->files;
        engine::Assets::AddSource(std::move(source));
        engine::Log::SetListener([this](engine::LogLevel level, std::string_view line) {
            if (level != engine::LogLevel::Info) log.emplace_back(line);
        });
    }
    ~ResourcesTest() override {
        // The listener holds a pointer to this fixture, so it must go before the fixture does.
        engine::Log::SetListener(nullptr);
        engine::Assets::ClearSources();
        engine::Files::Remove(folder);
    }

    static void Write(const std::string& path, std::string_view content) {
        engine::Files::Write(path, content);
    }
    static std::string Read(const std::string& path) {
        // A missing file thus differs from an empty one, and needs no check of its own.
        return engine::Files::Read(path).value_or("(none)");
    }

    std::string folder = testing::TempDir() + "resources_test";
    std::map<std::string, std::string>* files;
    std::vector<std::string> log;
    // Members are built before the constructor's body runs, so the engine is there before the
    // folders are set.
    engine::Engine engine;
};

}  // namespace resources
