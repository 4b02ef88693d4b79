#pragma once

#include <vector>

#include "proto/Records.pb.h"

namespace Config {
class copy_loot_Record;
}

namespace ui {

// What may drop on a stage while the squad idles there.
std::vector<Msg::LootObject> StageLoot(const Config::copy_loot_Record& loot);

}  // namespace ui
