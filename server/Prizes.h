#pragma once

#include <string>
#include <string_view>

#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "server/answers/Mail.h"

namespace server {

// A ranking ends: a letter brings what its table has for the player's place, so many times; 0 is no
// place. Where one table serves several rankings, isMeant tells the rows of this one.
template <class Table, class IsMeant>
void SendPrizeOf(Player& player, int32_t place, const std::string& title, std::string_view awards,
                 IsMeant isMeant, int32_t times = 1) {
    if (place < 1) return;
    const auto table = config::CfgMgr::GetTable<Table>();
    for (auto& band : table->records())
        if (isMeant(band) && place >= band.rank_min() &&
            (place <= band.rank_max() || !band.rank_max())) {
            auto gifts = config::AwardsOf(band, awards);
            for (auto& gift : gifts) gift.set_num(gift.num() * times);
            return SendLetter(player, title, gifts);
        }
}

template <class Table>
void SendPrize(Player& player, int32_t place, const std::string& title,
               std::string_view awards = "award", int32_t times = 1) {
    SendPrizeOf<Table>(
        player, place, title, awards, [](auto&) { return true; }, times);
}

}  // namespace server
