#pragma once

#include "engine/core/Component.h"

namespace spare {

// Up to five stars, one above the other. Template: UIForm/ItemStarV.
class ItemStarV : public engine::Component {
 public:
    void SetStar(int32_t star);
};

}  // namespace spare
