#pragma once

#include <optional>
#include <vector>

#include "battle/Units.h"
#include "battle/replay/Timeline.h"
#include "proto/Replay.pb.h"

namespace battle {

// A unit that does what was noted, and what that is right now.
struct ReplayPuppet {
    struct Way {
        engine::Vec3 from, to;
        int32_t begin, steps;
    };

    HeroBase* unit = nullptr;
    const Timeline::Plan* plan = nullptr;
    std::optional<Way> way;
    engine::Ref<Hero> facing;
    std::vector<engine::Ref<ParticleBase>> buffs;  // they last as long as they are seen
    bool isBlinking = false;
    Msg::PvpReplaySkill skill;
};

}  // namespace battle
