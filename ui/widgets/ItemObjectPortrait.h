#pragma once

#include "engine/core/Component.h"

namespace Msg {
enum TObjectType : int;
}

namespace ui {

// A special portrait, a portrait's frame or a title, as a thing that one can own.
class ItemObjectPortrait : public engine::Component {
 public:
    void SetData(Msg::TObjectType objectType, int32_t id);
    void SetTitleState(bool IsSelect);  // whether the title is in use
    void SetTitleRp(bool IsSelect);
    void SetGrey(bool isGrey);

    int32_t ID = 0;
};

}  // namespace ui
