#pragma once

#include <cstdint>
#include <vector>

namespace Config {
class hero_mission_Record;
class heroes_Record;
}  // namespace Config

namespace config {

enum class TMissionRequirementType : int32_t { HeroStar, HeroClasses, HeroCamp };

// One thing that an errand asks for. It is met when any one of those who are sent has it.
struct MissionRequirement {
    TMissionRequirementType type;
    int32_t param;  // the least stars, a class or a camp

    bool IsMetBy(const Config::heroes_Record& hero) const;
    bool operator==(const MissionRequirement&) const = default;
};

// In the order in which they are shown: stars, classes, camps.
std::vector<MissionRequirement> RequirementsOf(const Config::hero_mission_Record& errand);

// How long it takes, in seconds. One of a grade that the formula script doesn't know never ends.
int64_t SecondsOf(const Config::hero_mission_Record& errand);

// Whether it is of a grade that a film can end early.
bool IsEndedByAd(const Config::hero_mission_Record& errand);

}  // namespace config
