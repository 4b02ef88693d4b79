#pragma once

#include "engine/core/Component.h"

namespace Msg {
enum TObjectType : int;
enum TQualityType : int;
}  // namespace Msg

namespace ui {

// Money, scrolls, materials, usable items: an icon on the quality of its kind, and how many.
class ItemObject : public engine::Component {
 public:
    // param: the item of the table item_usable. A num of 0 isn't shown.
    void SetData(Msg::TObjectType objType, int32_t param, int64_t num);
    // A cell with nothing in it.
    void SetEmpty();
    void SetQualtiy(Msg::TQualityType quality);

 private:
    void ShowUsableItem(int32_t id);
};

}  // namespace ui
