#pragma once

#include "engine/core/Component.h"

namespace ui {

// Draws the outline of a wide sector where it stands.
class DrawSectorSolid final : public engine::Component {
 public:
    void OnStart() override;
};

}  // namespace ui
