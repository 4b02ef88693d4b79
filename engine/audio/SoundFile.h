#pragma once

#include <string>
#include <string_view>

namespace engine {

// The bytes of a file of the sound set; empty, with one line in the log, when it is missing.
std::string ReadSoundFile(const std::string& file);

// How many seconds an Ogg Vorbis file lasts; 0 for anything else.
double SoundSeconds(std::string_view ogg);

}  // namespace engine
