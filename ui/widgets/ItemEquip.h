#pragma once

#include "engine/core/Component.h"

namespace ui {

// A piece of equipment: picture, quality, stars, and how many.
class ItemEquip : public engine::Component {
 public:
    // A num of 0 isn't shown.
    void SetData(int32_t equipID, int32_t num);
    void SetRandomEquip(int32_t quality, int32_t star, int32_t num);
    void SetGrey(bool isGrey);
    void ShowRedPoint(bool isShow);
    void SetSelected(bool isSelect);

    int32_t EquipID() const { return _equipID; }
    int32_t Num() const { return _num; }

 private:
    void Show(std::string_view picture, int32_t quality, int32_t star, int32_t num);

    int32_t _equipID = 0, _num = 0;
};

}  // namespace ui
