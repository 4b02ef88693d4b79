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
    void ShowNum(bool isShow);

    Msg::TObjectType ObjType() const { return _objType; }
    int32_t Param() const { return _param; }
    int64_t Num() const { return _num; }

 private:
    void ShowUsableItem();

    Msg::TObjectType _objType{};
    int32_t _param = 0;
    int64_t _num = 0;
};

}  // namespace ui
