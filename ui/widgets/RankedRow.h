#pragma once

#include <cstdint>
#include <string_view>

#include "engine/core/Component.h"
#include "ui/widgets/ItemRolePortrait.h"

namespace ui {

// Somebody's row in a ranking: place, portrait, name and the number that counts. "Own" of
// Form/Ranking holds one for the player himself.
class RankedRow : public engine::Component {
 public:
    // Whoever a message tells of. place below 1: none yet.
    template <class Anyone>
    void SetData(int32_t place, const Anyone& who, std::string_view value) {
        Need<ItemRolePortrait>("Portrait")->SetData(who);
        Show(place, who.name(), value);
    }
    void SetOwn(int32_t place, std::string_view value);
    // The server tells the player's place among the first three; else it is that of his row.
    template <class Rows>
    static int32_t OwnPlace(int32_t told, const Rows& rows, int64_t ownID) {
        if (told >= 1 && told <= 3) return told;
        int32_t place = 0;
        for (auto& row : rows) {
            ++place;
            if (row.playerid() == ownID) return place;
        }
        return 0;
    }

 private:
    void Show(int32_t place, std::string_view name, std::string_view value);
};

}  // namespace ui
