/*
 * Works out who can get a star at once and whom each would be given, without changing any hero.
 * Both plans go through the list in the order given, so earlier heroes are served first, and no
 * hero is given twice within a plan. MayTake is asked separately, before heroes are really given.
 */
#include "ui/heroes/stars/StarUpPlans.h"

#include <algorithm>
#include <set>

#include "config/StarUp.h"
#include "config/tables/heroes.pb.h"
#include "framework/Confirmed.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/units/HeroData.h"
#include "proto/Records.pb.h"

namespace ui {

using player::HeroList;
using player::HeroRef;

namespace {

std::optional<config::StarUpMaterial> MaterialFor(const HeroRef& hero) {
    return hero->Record() ? config::MaterialFor(*hero->Record()) : std::nullopt;
}

// Whom he gets; fewer than he needs when there are no more. All of them are taken then.
std::vector<int64_t> PickFor(const HeroRef& hero, const config::StarUpMaterial& wanted,
                             const HeroList& heroes, std::set<int64_t>& taken) {
    std::vector<int64_t> picked;
    // The hero is already in taken when this is called, so he can't pick himself.
    const auto needed = static_cast<size_t>(hero->Record()->starup_num());
    for (auto& other : heroes) {
        if (picked.size() == needed) break;
        if (other->HeroInfo()->islocked() || taken.contains(other->DyncID()) || !other->Record() ||
            !config::IsMaterial(*other->Record(), wanted))
            continue;
        taken.insert(other->DyncID());
        picked.push_back(other->DyncID());
    }
    return picked;
}

constexpr size_t KGivenToTheWise = 2;

// The first who hasn't enough yet gets him.
bool GiveTo(StarUpPlan& plan, int64_t hero) {
    for (auto& [id, given] : plan) {
        // Full rows are passed over, so a row is filled up before the next one gets anybody.
        if (given.size() >= KGivenToTheWise) continue;
        given.push_back(hero);
        return true;
    }
    return false;
}

}  // namespace

// Who finds too few keeps those whom he picked: they are in no other row.
StarUpPlan OneButtonPlan(const HeroList& heroes) {
    StarUpPlan plan;
    std::set<int64_t> taken;
    std::set<int32_t> doneKinds;
    for (auto& hero : heroes) {
        const auto wanted = MaterialFor(hero);
        // The insert stands last, so that a hero is marked as taken only when he is to get a row.
        // If it fails, he has already been given to another.
        if (!wanted || (hero->Star() != 3 && hero->Star() != 5) ||
            doneKinds.contains(hero->StaticID()) || !taken.insert(hero->DyncID()).second)
            continue;
        auto picked = PickFor(hero, *wanted, heroes, taken);
        if (picked.size() < static_cast<size_t>(hero->Record()->starup_num())) continue;
        // Noted only on success, so another hero of the same kind may still try after one who
        // found too few.
        doneKinds.insert(hero->StaticID());
        plan.Set(hero->DyncID(), std::move(picked));
    }
    return plan;
}

StarUpPlan WisdomPlan(const HeroList& heroes, const player::Formation* fighting) {
    engine::OrderedMap<int32_t, HeroList> camps;
    for (auto& hero : heroes)
        if (hero->Star() == 4 && MaterialFor(hero)) camps[hero->Camp()].push_back(hero);
    StarUpPlan plan;
    for (auto& [camp, members] : camps) {
        StarUpPlan ofCamp;
        for (auto& hero : members) {
            const int64_t id = hero->DyncID();
            // Locked and fighting heroes are not given away, but they may receive.
            const bool stays = hero->HeroInfo()->islocked() || (fighting && fighting->Has(id));
            // Whom nobody can take opens a row of his own. Of five free heroes the first gets the
            // second and third, the fourth opens a row and gets the fifth.
            if (stays || !GiveTo(ofCamp, id)) ofCamp.Set(id, {});
        }
        // Rows with fewer than two are dropped: of those five, only the first hero reaches the
        // plan.
        for (auto& [id, given] : ofCamp)
            if (given.size() == KGivenToTheWise) plan.Set(id, std::move(given));
    }
    return plan;
}

engine::RoutineOf<bool> MayTake(std::vector<int64_t> heroes) {
    const auto fighting = player::PlayerData::instance().formations->CurrentFormation();
    const bool takesFighters =
        fighting && std::ranges::any_of(heroes, [&](int64_t id) { return fighting->Has(id); });
    // The question is put only if a fighter is among them; otherwise the answer is yes at once,
    // also when there is no current formation.
    co_return !takesFighters ||
        co_await framework::Confirmed(framework::GetString("UI_HeroStarHint"));
}

}  // namespace ui
