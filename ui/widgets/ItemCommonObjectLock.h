#pragma once

#include "ui/widgets/ItemCommonObject.h"

namespace ui {

// An award that is still locked, can be had, or is taken. It always shows its number.
class ItemCommonObjectLock : public engine::Component {
 public:
    void SetData(const Msg::LootObject& obj);
    void SetMask(bool isMask);  // taken: a tap says so
    void SetLock(bool isLock);

    void OnCreate() override;
};

}  // namespace ui
