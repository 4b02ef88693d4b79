#pragma once

#include <string>
#include <vector>

#include "engine/animation/Pose.h"

namespace engine {

// A short list of key poses, with events such as the moment in which a blow lands.
struct Clip {
    struct Key {
        float time = 0;  // seconds
        Pose pose;
        bool isHit = false;
    };
    struct Event {
        float time = 0;
        std::string name;
    };

    std::string name;
    float length = 0;  // seconds
    bool loops = false;
    std::vector<Key> keys;      // in order of time
    std::vector<Event> events;  // in order of time

    // The pose at a time from 0 to the length. A clip that doesn't loop stays on its last pose.
    Pose At(float time) const;
};

}  // namespace engine
