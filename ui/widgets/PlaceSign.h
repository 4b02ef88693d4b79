#pragma once

#include <cstdint>

#include "engine/core/Component.h"

namespace ui {

// A place in a ranking, on UIForm/PlaceSign.
class PlaceSign : public engine::Component {
 public:
    void SetPlace(int32_t place);  // below 1: none yet
    // All places from one to another, as awards name them. last 0: and all below.
    void SetPlaces(int32_t first, int32_t last);
};

}  // namespace ui
