/*
 * Loads the prizes of two wheels and draws a set of different ones for a player. Where a prize is
 * of a kind that the player earns, its number comes from his income over the prize's hours. The
 * constructor makes sure that each wheel has enough prizes for Draw to fill all places.
 */
#include "server/WheelPrizes.h"

#include <algorithm>

#include "engine/core/Error.h"
#include "engine/core/Random.h"
#include "server/Income.h"
#include "server/PracticeRows.h"
#include "server/TextMessages.h"

namespace server {

WheelPrizes::WheelPrizes(const std::string& text) {
    auto rows = PracticeRows(text);
    for (size_t i = 1; i < rows.size(); ++i) {
        if (rows[i].size() != 3 || (rows[i][0] != "normal" && rows[i][0] != "golden"))
            throw engine::Error("wheels.txt: row {} is no prize of a wheel", i);
        auto& prize = (rows[i][0] == "normal" ? _normal : _golden).emplace_back();
        prize.hours = std::atoi(rows[i][1].c_str());
        FromTextOf(rows[i][2], prize.thing);
    }
    if (std::min(_normal.size(), _golden.size()) < KPlaces)
        throw engine::Error("wheels.txt: each wheel needs {} prizes", KPlaces);
}

std::vector<Msg::WheelObjectInfo> WheelPrizes::Draw(const Player& player, bool isAdvanced) const {
    // A copy, since the loop changes numbers and removes what was drawn.
    auto prizes = isAdvanced ? _golden : _normal;
    std::vector<Msg::WheelObjectInfo> places;
    for (int32_t place = 1; place <= KPlaces; ++place) {
        const auto drawn = prizes.begin() + engine::Random::Below(static_cast<int>(prizes.size()));
        auto& thing = drawn->thing;
        // A prize of 2 hours gets what the player earns in 7200 seconds. If his income has nothing
        // of that type, the number from the file stays.
        for (auto& income : IncomeOf(player, int64_t{3600} * drawn->hours))
            if (income.objtype() == thing.objtype()) thing.set_num(income.num());
        auto& info = places.emplace_back();
        info.set_location(place);
        *info.mutable_obj() = thing;
        // Keeps a prize from coming twice. It has to be last, as thing refers into the erased
        // element.
        prizes.erase(drawn);
    }
    return places;
}

}  // namespace server
