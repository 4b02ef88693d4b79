#pragma once

#include "engine/core/Component.h"

namespace Config {
class equip_Record;
}
namespace player {
class HeroData;
}

namespace ui {

// All that is told of a piece of equipment: its figures, and the suit that it belongs to. It grows
// with its rows.
class EquipDetails : public engine::Component {
 public:
    // The owner's suits are counted as he wears them now; without one nothing is worn.
    void SetData(const Config::equip_Record& equip, const player::HeroData* owner);
    // One of this quality, which chance chooses.
    void SetRandomEquip(int32_t quality, int32_t star);

 private:
    void ShowSuit(const Config::equip_Record& equip, const player::HeroData* owner);
};

}  // namespace ui
