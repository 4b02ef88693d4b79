#pragma once

#include <gtest/gtest.h>

#include <filesystem>
#include <fstream>
#include <mutex>
#include <set>
#include <string>
#include <utility>
#include <vector>

#include "engine/core/Log.h"
#include "tests/Places.h"

// Hears warnings and errors while a test runs. Each line that the test didn't expect fails it:
//     EXPECT_THAT(log.Take(), ElementsAre("no template UIForm/Nowhere"));
// Pictures that are known to be missing (content/art/missing.*.txt) tell nothing new.
class TestLog {
 public:
    TestLog() {
        engine::Log::SetSilent(true);
        engine::Log::SetListener([this](engine::LogLevel level, std::string_view line) {
            std::lock_guard lock(_lock);
            if (level != engine::LogLevel::Info && !_known.contains(std::string(line)))
                _lines.emplace_back(line);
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
    static std::set<std::string> LinesOfMissingPictures() {
        std::set<std::string> lines;
        for (auto& file : std::filesystem::directory_iterator(Places::source + "/content/art")) {
            if (!file.path().filename().string().starts_with("missing.")) continue;
            std::ifstream in(file.path());
            for (std::string name; std::getline(in, name);) {
                lines.insert("sprite " + name + " is missing");
                lines.insert("atlas atlas/" + name.substr(0, name.find('/')) + ".txt is missing");
            }
        }
        return lines;
    }

    const std::set<std::string> _known = LinesOfMissingPictures();
    std::mutex _lock;  // other threads log, too
    std::vector<std::string> _lines;
};
