#pragma once

#include "battle/Units.h"

namespace Config {
class buff_new_Record;
}

namespace battle {

class ParticleBase;

// One buff on a unit. What its kind does stands in a row of BuffKinds.cpp; the numbers are here, so
// that a buff costs no more than its place in a list.
struct Buff {
    config::RecordRef<Config::buff_new_Record> record;
    engine::Ref<HeroBase> sender;
    engine::Ref<ParticleBase> particle;
    int32_t id = 0;
    int32_t stack = 0;
    int32_t steps = 0;      // since it began or was given again
    int32_t endsAfter = 0;  // steps; 0: only when it is taken off
    int32_t ticks = 0;      // since then
    float amount = 0;       // what is left of a shield; what a figure was changed by
    bool hasEnded = false;
};

}  // namespace battle
