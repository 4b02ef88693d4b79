#pragma once

#include "engine/core/Component.h"
#include "engine/core/Math.h"
#include "engine/tween/Tween.h"

namespace ui {

// Somebody who strolls through the town, from where he stands to another place and back.
//     <Puppet figure="bram"/> <Actor states="hero"/> <Stroller to="9 0 -18"/>
class Stroller : public engine::Component {
 public:
    void SetTo(const engine::Vec3& place) { _to = place; }
    void OnCreate() override;
    void OnEnable() override { RunWhileShown(Stroll()); }

 private:
    engine::Routine Stroll();

    engine::Vec3 _home{0}, _to{0};
    engine::Tween _walk;
};

}  // namespace ui
