/*
 * Reads an errand's record for what it asks of heroes, how long it takes and whether it can end
 * early. Requirements come out as a flat list of type and number, each tested against one hero on
 * its own.
 */
#include "config/Errands.h"

#include <limits>

#include "config/LuaFunc.h"
#include "config/tables/hero_mission.pb.h"
#include "config/tables/heroes.pb.h"

namespace config {
namespace {

// A list that begins with 0 asks for nothing.
template <class List>
void Add(TMissionRequirementType type, const List& params,
         std::vector<MissionRequirement>& requirements) {
    if (params.empty() || params[0] == 0) return;
    for (int32_t param : params) requirements.push_back({type, param});
}

}  // namespace

bool MissionRequirement::IsMetBy(const Config::heroes_Record& hero) const {
    // Camp takes the default branch, so a further type would be compared with the camp until it
    // has a case.
    switch (type) {
        case TMissionRequirementType::HeroStar:
            return hero.star() >= param;
        case TMissionRequirementType::HeroClasses:
            return hero.classes() == param;
        default:
            return hero.camp() == param;
    }
}

std::vector<MissionRequirement> RequirementsOf(const Config::hero_mission_Record& errand) {
    std::vector<MissionRequirement> requirements;
    // The single star number is wrapped in a list so that 0 drops it by the same rule.
    Add(TMissionRequirementType::HeroStar, std::vector{errand.hero_star()}, requirements);
    Add(TMissionRequirementType::HeroClasses, errand.hero_classes(), requirements);
    Add(TMissionRequirementType::HeroCamp, errand.hero_camp(), requirements);
    return requirements;
}

int64_t SecondsOf(const Config::hero_mission_Record& errand) {
    auto& times = LuaFunc::instance().KHeroMissionTime;
    // Stars count from 1 and the list from 0: star 3 reads times[2], and star 0 gives -1 and the
    // fallback.
    const int grade = errand.star() - 1;
    return grade >= 0 && grade < std::ssize(times) ? times[grade]
                                                   : std::numeric_limits<int32_t>::max();
}

bool IsEndedByAd(const Config::hero_mission_Record& errand) {
    constexpr int32_t KFirstStar = 3, KLastStar = 4;
    return errand.star() >= KFirstStar && errand.star() <= KLastStar;
}

}  // namespace config
