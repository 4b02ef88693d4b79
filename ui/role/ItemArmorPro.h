#pragma once

#include <string>

#include "engine/tween/Sequence.h"

namespace ui {

// A piece of the armour in the forge, and the figure that it adds.
class ItemArmorPro : public engine::Component {
 public:
    // num: a fraction up to 1, else a whole figure. stage: its pictures change with it.
    void SetData(int32_t type, float num, int32_t index, int32_t stage);
    static std::string PictureOf(int32_t stage, int32_t index);
    void SetGrey(bool isGrey);
    void PlayRefreshEffect();

    // It swells and flies to a point, from the beginning of the sequence on.
    void FlyTo(engine::Sequence& timeline, const engine::Vec3& point);
    void Land();  // back in its place, at once
};

}  // namespace ui
