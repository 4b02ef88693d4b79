#pragma once

#include "engine/core/Component.h"

namespace ui {

// A figure before and after a step: health, a level, the fighting power.
class ItemPropertyUp : public engine::Component {
 public:
    // property: a Msg::THeroPropertyType. Up to 1 it is a fraction.
    void SetData(int32_t property, float before, float after);
    void SetDataLevel(int32_t before, int32_t after);
    void SetDataFighting(int32_t before, int32_t after);

 private:
    void Show(std::string_view name, const std::string& before, const std::string& after);
};

}  // namespace ui
