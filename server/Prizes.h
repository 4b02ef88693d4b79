#pragma once

#include <string>
#include <string_view>

#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "server/answers/Mail.h"

namespace server {

// A ranking ends: a letter brings what its table has for the player's place; 0 is none. Where one
// table serves several rankings, isMeant tells the rows of this one.
template <class Table, class IsMeant>
void SendPrizeOf(Player& player, int32_t place, const std::string& title, std::string_view awards,
                 IsMeant isMeant) {
    if (place < 1) return;
    const auto table = config::CfgMgr::GetTable<Table>();
    for (auto& band : table->records())
        if (isMeant(band) && place >= band.rank_min() &&
            (place <= band.rank_max() || !band.rank_max()))
            return SendLetter(player, title, config::AwardsOf(band, awards));
}

template <class Table>
void SendPrize(Player& player, int32_t place, const std::string& title,
               std::string_view awards = "award") {
    SendPrizeOf<Table>(player, place, title, awards, [](auto&) { return true; });
}

}  // namespace server
