/*
 * Picks a team by a greedy search. QuickTeam keeps the heroes who are free, WishesOf pairs each
 * requirement with the first of them who meets it, and MeetAll tries one hero after another as the
 * core of a team. TeamAround adds helpers for what the core lacks, and FillUp takes the places
 * that remain. Heroes without a record are dropped first, since IsMetBy dereferences it.
 */
#include "ui/missions/QuickTeam.h"

#include <algorithm>

#include "config/Errands.h"
#include "config/tables/hero_mission.pb.h"
#include "config/tables/heroes.pb.h"
#include "player/units/HeroData.h"

namespace ui {

using config::MissionRequirement;
using config::TMissionRequirementType;
using player::HeroList;
using player::HeroRef;

namespace {

// This order sorts the wishes, and its length is the highest count of kinds that MeetAll starts
// from.
constexpr TMissionRequirementType KOrder[] = {TMissionRequirementType::HeroStar,
                                              TMissionRequirementType::HeroCamp,
                                              TMissionRequirementType::HeroClasses};

// What one errand wants, with the first free hero who could bring it.
struct Wish {
    MissionRequirement requirement;
    HeroRef first;
    bool IsMetBy(const HeroRef& hero) const { return requirement.IsMetBy(*hero->Record()); }
};

std::vector<Wish> WishesOf(const Config::hero_mission_Record& errand, const HeroList& free) {
    auto requirements = config::RequirementsOf(errand);
    std::ranges::stable_sort(requirements, {}, [](auto& requirement) {
        // HeroStar gives 0, HeroCamp 1, HeroClasses 2 and a type that isn't in KOrder 3, which
        // puts it last. Equal ones keep their order.
        return std::ranges::find(KOrder, requirement.type) - std::begin(KOrder);
    });
    std::vector<Wish> wishes;
    for (auto& requirement : requirements) {
        Wish wish{requirement, nullptr};
        const auto first =
            std::ranges::find_if(free, [&](auto& hero) { return wish.IsMetBy(hero); });
        if (first != free.end()) wish.first = *first;
        wishes.push_back(wish);
    }
    return wishes;
}

// Stars, camp and class: how many of these kinds he brings.
int KindsMetBy(const HeroRef& hero, const std::vector<Wish>& wishes) {
    // Two wishes of the same kind count once, and meeting either of them is enough.
    return static_cast<int>(std::ranges::count_if(KOrder, [&](auto type) {
        return std::ranges::any_of(wishes, [&](auto& wish) {
            return wish.requirement.type == type && wish.IsMetBy(hero);
        });
    }));
}

std::optional<HeroList> TeamAround(const HeroRef& hero, const std::vector<Wish>& wishes,
                                   int32_t size) {
    HeroList team{hero};
    for (auto& wish : wishes) {
        // With size 2 and a core who meets only the star wish, the camp's first hero joins; if he
        // also meets the class wish it is skipped, else the team is full and this core fails. The
        // check also keeps out duplicates: a helper already in the team would have met his own
        // wish.
        if (std::ranges::any_of(team, [&](auto& one) { return wish.IsMetBy(one); })) continue;
        if (std::ssize(team) >= size) return std::nullopt;
        team.push_back(wish.first);
    }
    return team;
}

std::optional<HeroList> MeetAll(const std::vector<Wish>& wishes, const HeroList& free,
                                int32_t size) {
    // A wish that no free hero meets rules out every team, and TeamAround relies on first being
    // set.
    if (std::ranges::any_of(wishes, [](auto& wish) { return !wish.first; })) return std::nullopt;
    // Cores who meet three kinds are tried before those with two or one, as they leave more places
    // to others. Among equals the order of the list decides.
    for (int kinds = std::ssize(KOrder); kinds > 0; --kinds)
        for (auto& hero : free)
            if (KindsMetBy(hero, wishes) == kinds)
                if (auto team = TeamAround(hero, wishes, size)) return team;
    return std::nullopt;
}

}  // namespace

std::optional<HeroList> QuickTeam(const Config::hero_mission_Record& errand, const HeroList& heroes,
                                  const std::set<int64_t>& away) {
    HeroList free;
    for (auto& hero : heroes)
        if (hero->Record() && !away.contains(hero->DyncID())) free.push_back(hero);
    auto team = MeetAll(WishesOf(errand, free), free, errand.hero_num());
    if (team) FillUp(*team, errand.hero_num(), heroes, away);
    return team;
}

void FillUp(HeroList& team, int32_t size, const HeroList& heroes, const std::set<int64_t>& away) {
    // The index drops before the body runs: with 4 heroes it visits 3, 2 and 1. An empty list ends
    // at the first test.
    for (size_t i = heroes.size(); i-- > 1 && std::ssize(team) < size;)
        if (heroes[i]->Record() && !away.contains(heroes[i]->DyncID()) &&
            std::ranges::find(team, heroes[i]) == team.end())
            team.push_back(heroes[i]);
}

}  // namespace ui
