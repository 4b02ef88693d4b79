#pragma once

#include "engine/core/Component.h"

namespace Msg {
enum TEquipLocationType : int;
}

namespace ui {

// A place for a piece of equipment, and what is worn there.
class EquipSlot : public engine::Component {
 public:
    void SetType(Msg::TEquipLocationType locType);
    void SetEquip(int32_t equipID);
    void SetEmpty();
    void ShowRedPoint(bool isShow);

 private:
    bool _isEmpty = true;
};

}  // namespace ui
