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

 private:
    void Show(int32_t place, std::string_view name, std::string_view value);
};

}  // namespace ui
