#pragma once

#include <string>
#include <string_view>
#include <unordered_map>
#include <vector>

namespace engine {

// How one sound is played: an entry of sounds.json.
struct Sound {
    std::vector<std::string> files;  // one is picked each time, never the same twice
    std::string category;
    bool isLooped = false;
    bool lowersMusic = false;
    double gap = 0;  // seconds before it may start again
    int voices = 1;  // how many at once

    bool IsMusic() const { return category == "Music"; }
};

using SoundSet = std::unordered_map<std::string, Sound>;

// Throws Error for a text that is no such list.
SoundSet ParseSounds(std::string_view json);

}  // namespace engine
