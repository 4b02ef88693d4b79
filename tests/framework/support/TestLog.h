#pragma once

#include <gtest/gtest.h>

#include <mutex>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Log.h"

// Hears warnings and errors while a test runs. Each line that the test didn't expect fails it:
//     EXPECT_THAT(log.Take(), ElementsAre("no template UIForm/Nowhere"));
class TestLog {
 public:
    TestLog() {
        engine::Log::SetSilent(true);
        engine::Log::SetListener([this](engine::LogLevel level, std::string_view line) {
            std::lock_guard lock(_lock);
            if (level != engine::LogLevel::Info) _lines.emplace_back(line);
        });
    }
    ~TestLog() {
        engine::Log::SetListener({});
        engine::Log::SetSilent(false);
        for (auto& line : _lines) ADD_FAILURE() << "unexpected line in the log: " << line;
    }

    // The lines since the last call; these were expected.
    std::vector<std::string> Take() {
        std::lock_guard lock(_lock);
        return std::exchange(_lines, {});
    }

 private:
    std::mutex _lock;  // other threads log, too
    std::vector<std::string> _lines;
};
