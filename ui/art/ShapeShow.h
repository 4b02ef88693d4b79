#pragma once

#include "engine/core/Component.h"

namespace ui {

// Shows every shape of DrawTool around its node, one after the other, again and again.
class ShapeShow final : public engine::Component {
 public:
    float seconds = 1.5f;  // that each one stays

    void OnStart() override;

 private:
    engine::Routine ShowAll();
};

}  // namespace ui
