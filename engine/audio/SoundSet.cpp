/*
 * Turns the JSON list of sounds into a map by id, all or nothing: one bad entry throws for the
 * whole list.
 */
#include "engine/audio/SoundSet.h"

#include <nlohmann/json.hpp>

#include "engine/core/Error.h"

namespace engine {

SoundSet ParseSounds(std::string_view json) {
    SoundSet sounds;
    // Remembers the entry being read for the message below; empty while the text itself is parsed.
    std::string id;
    try {
        auto entries = nlohmann::json::parse(json);
        for (auto& [name, entry] : entries.items()) {
            id = name;
            Sound& sound = sounds[name];
            entry.at("files").get_to(sound.files);
            entry.at("category").get_to(sound.category);
            sound.isLooped = entry.value("loop", false);
            sound.lowersMusic = entry.value("lowersMusic", false);
            sound.gap = entry.value("gap", 0.0);
            sound.voices = entry.value("voices", 1);
            // Player::PickFile needs at least one file to draw from.
            if (sound.files.empty()) throw Error("no files");
        }
    } catch (const std::exception& problem) {
        throw Error("sounds.json{}: {}", id.empty() ? "" : ", " + id, problem.what());
    }
    return sounds;
}

}  // namespace engine
