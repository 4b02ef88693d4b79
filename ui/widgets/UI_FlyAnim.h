#pragma once

#include "engine/core/Callback.h"
#include "engine/ui/Widget.h"

namespace ui {

// A coin, an orb or the like that finds its own way from a fallen foe to where it is counted.
// FlyObjectControl spawns them, and keeps hidden ones to use them again.
class UI_FlyAnim : public engine::Component {
 public:
    bool isLootOfField = false;
    engine::Ref<engine::Widget> target;
    // Also when the flight is broken off: what it stands for is the player's already.
    engine::Callback<> arrived;

    // From where it stands, at half the picture's size or a little more.
    void StartFlight(bool shrinks);
    // Hides it.
    void StopFlying();

    void OnUpdate() override;

 private:
    void Steer(const engine::Vec2& way, float seconds);
    bool IsReached(const engine::Vec2& from, const engine::Vec2& to) const;

    float _initialSpeed = 0, _turnSpeed = 0;
    bool _isFlying = false;
};

}  // namespace ui
