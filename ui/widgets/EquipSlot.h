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

    bool isEmpty() const { return _equipID == 0; }
    int32_t GetEquipID() const { return _equipID; }
    Msg::TEquipLocationType LocType() const { return _locType; }

 private:
    Msg::TEquipLocationType _locType{};
    int32_t _equipID = 0;
};

}  // namespace ui
