#pragma once

#include <vector>

#include "engine/core/Component.h"

namespace engine {
class Particles;
}

namespace battle {

// Keeps an effect burning while time stands still, as a skill is best seen then.
class ParticleTime final : public engine::Component {
 public:
    void OnCreate() override;
    void OnUpdate() override;

 private:
    std::vector<engine::Ref<engine::Particles>> _particles;
};

}  // namespace battle
