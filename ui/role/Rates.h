#pragma once

#include <string>

#include "engine/core/Node.h"
#include "player/Records.h"

namespace Config {
class equip_role_Record;
}

namespace ui {

// Figures that rise by a rate, on rows of UIForm/Heroes/Figure.
void ShowRates(const engine::Ref<engine::Node>& parent, const player::Properties& rates);

// What a whole stage of the forge gives besides: "Attack +5%".
std::string SuitText(const Config::equip_role_Record& stage);

}  // namespace ui
