#pragma once

#include <string>
#include <string_view>

#include "engine/core/Node.h"
#include "player/Records.h"

namespace Config {
class equip_role_Record;
}

namespace ui {

// Figures that rise by a rate, on rows of UIForm/Heroes/Figure. The number is written with as few
// digits as it needs, unless the format says otherwise.
void ShowRates(const engine::Ref<engine::Node>& parent, const player::Properties& rates,
               std::string_view format = "+{:.6g}%");

// What a whole stage of the forge gives besides: "Attack +5%".
std::string SuitText(const Config::equip_role_Record& stage);

}  // namespace ui
