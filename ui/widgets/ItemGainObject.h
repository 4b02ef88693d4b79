#pragma once

#include "ui/widgets/ItemCommonObject.h"

namespace ui {

// A thing with its number beside it: "x 12". A tap tells more.
class ItemGainObject : public engine::Component {
 public:
    void SetData(const Msg::LootObject& obj);
    const Msg::LootObject& GetObject() const { return Need<ItemCommonObject>("Item")->Obj(); }
};

}  // namespace ui
