#pragma once

#include <string>
#include <utility>
#include <vector>

#include "sdk/platform/LoggedServices.h"

// Stands in for a phone's services: keeps what they are asked, a line for each call, and does
// nothing else. What they answer is the test's:
//     EXPECT_THAT(platform.Take(), ElementsAre("activity.Login"));
struct RecordedPlatform {
    RecordedPlatform() {
        sdk::NativeCalls::SetCurrent(&calls);
        sdk::Aggregator::SetCurrent(&aggregator);
        sdk::FilmService::SetCurrent(&films);
        sdk::EventAnalytics::SetCurrent(&events);
        sdk::DesignAnalytics::SetCurrent(&design);
    }
    std::vector<std::string> Take() { return std::exchange(lines, {}); }

    std::vector<std::string> lines;
    sdk::ServiceLog log{[this](const std::string& line) { lines.push_back(line); },
                        sdk::ServiceLog::Secrets::Shown};
    sdk::LoggedCalls calls{log};
    sdk::LoggedAggregator aggregator{log};
    sdk::LoggedFilms films{log};
    sdk::LoggedEvents events{log};
    sdk::LoggedDesign design{log};
};
