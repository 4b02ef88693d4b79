#pragma once

#include "engine/core/Component.h"

namespace Msg {
class CrystalInfo;
}

namespace ui {

// A crystal as all forms show it.
class CrystalFace : public engine::Component {
 public:
    // A level that the table doesn't know leaves what it showed.
    void SetData(const Msg::CrystalInfo& crystal);
};

}  // namespace ui
