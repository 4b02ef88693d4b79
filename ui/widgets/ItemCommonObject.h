#pragma once

#include "engine/core/Component.h"
#include "framework/ObjectIcon.h"

namespace ui {

// The icon of a reward or a cost, on the quality of its kind.
class ItemCommonObject : public engine::Component, public framework::ObjectIcon {
 public:
    void SetData(const Msg::LootObject& obj, bool isShowNum) override;
};

}  // namespace ui
