#pragma once

#include <cstdint>
#include <string>
#include <string_view>

#include "config/LadderGuard.h"
#include "engine/core/Component.h"
#include "framework/Plain.h"
#include "ui/widgets/ItemRolePortrait.h"
#include "ui/widgets/PlaceSign.h"

namespace ui {

// Somebody whom the player can fight now, as a row of the arena's or the ladder's list.
class OpponentRow : public engine::Component {
 public:
    // Whoever a message tells of.
    template <class Anyone>
    void SetData(const Anyone& anyone) {
        Need<ItemRolePortrait>("PortraitPos")->SetData(anyone);
        Show(anyone.rank(), framework::Plain(anyone.name()), anyone.fighting());
    }
    void SetGuard(int32_t rank, const config::LadderGuard& guard);
    // What a fight costs: nothing, or a ticket.
    void ShowCost(bool isFree);

 private:
    void Show(int32_t rank, std::string_view name, int64_t power);
};

// "Free today: 2/3" above them.
std::string FreeFightsText(int32_t left, int32_t all);

}  // namespace ui
