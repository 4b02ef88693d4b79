/*
 * Removes heroes from the player's own list, then from each formation and the other lists that
 * name heroes by key. Before that it raises lastGone, so that the mark covers these ids too.
 */
#include "server/Dismissal.h"

#include <algorithm>

#include "server/answers/Dragon.h"
#include "server/answers/Trail.h"

namespace server {

void Dismiss(Player& player, const std::vector<int64_t>& heroes) {
    // The ids may come in any order and lie below earlier ones, so the maximum keeps the mark from
    // falling.
    for (int64_t id : heroes) lastGone(player).set_value(std::max(lastGone(player).value(), id));
    auto isGone = [&](int64_t id) { return std::ranges::find(heroes, id) != heroes.end(); };
    auto leave = [&](auto* places) {
        places->erase(std::remove_if(places->begin(), places->end(),
                                     [&](auto& entry) { return isGone(entry.key()); }),
                      places->end());
    };
    auto& owned = *player.heroes.mutable_herolist();
    owned.erase(
        std::remove_if(owned.begin(), owned.end(), [&](auto& hero) { return isGone(hero.id()); }),
        owned.end());
    for (auto& team : *player.data.mutable_formationmap())
        leave(team.mutable_value()->mutable_formation());
    leave(player.data.mutable_heroidincollege());
    // mutable_ti would create the part if it were missing, so it is called only when the part
    // exists.
    if (trail(player).has_ti()) leave(trail(player).mutable_ti()->mutable_selfheroes());
    leave(contenders(player).mutable_selfheroes());
    leave(dragon(player).mutable_heroeslocation());
    leave(dragon(player).mutable_heroeslocationadd());
}

}  // namespace server
