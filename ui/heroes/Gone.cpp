/*
 * Looks up kept heroes by id among the player's current ones and drops those not found.
 */
#include "ui/heroes/Gone.h"

#include "player/PlayerData.h"
#include "player/units/HeroData.h"

namespace ui {

bool IsGone(int64_t heroID) {
    return !player::PlayerData::instance().GetHeroByID(heroID);
}

bool IsGone(const player::HeroRef& hero) {
    // An empty reference counts as present, so lists keep empty entries and CloseIfGone leaves a
    // page without a hero open.
    return hero && IsGone(hero->DyncID());
}

void LeaveOutTheGone(player::HeroRef& hero) {
    if (IsGone(hero)) hero = nullptr;
}

void LeaveOutTheGone(player::HeroList& heroes) {
    std::erase_if(heroes, [](auto& hero) { return IsGone(hero); });
}

void LeaveOutTheGone(player::Formation& heroes) {
    // Walks a copy, because Remove changes the formation during the loop.
    for (auto [id, place] : player::Formation(heroes))
        if (IsGone(id)) heroes.Remove(id);
}

void LeaveOutTheGone(std::vector<int64_t>& heroIDs) {
    std::erase_if(heroIDs, [](int64_t id) { return IsGone(id); });
}

void CloseIfGone(framework::BaseUIForm& page, const player::HeroRef& hero) {
    if (IsGone(hero)) page.CloseUIForm();
}

}  // namespace ui
