#pragma once

#include "engine/core/Component.h"
#include "engine/core/Signal.h"

namespace scenes {

// How much is drawn: all, or less for weak devices. The first start measures the device; later
// ones take what was found then or what the player chose.
class RenderQualityMgr : public engine::Component {
 public:
    static void EnableHighQulity(bool enabled);
    static bool IsHigh();
    // Told to every RenderQualityChangeListener.
    static engine::Signal<bool>& Changed();

    void OnCreate() override;

 private:
    void Measure();
};

}  // namespace scenes
