#pragma once

#include <string>
#include <string_view>

#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "server/answers/Mail.h"

namespace server {

// A ranking ends: a letter brings what its table has for the player's place; 0 is none.
template <class Table>
void SendPrize(Player& player, int32_t place, const std::string& title,
               std::string_view awards = "award") {
    if (place < 1) return;
    const auto table = config::CfgMgr::GetTable<Table>();
    for (auto& band : table->records())
        if (place >= band.rank_min() && (place <= band.rank_max() || !band.rank_max()))
            return SendLetter(player, title, config::AwardsOf(band, awards));
}

}  // namespace server
