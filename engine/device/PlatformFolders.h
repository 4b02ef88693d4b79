#pragma once

#include <string>

namespace engine {

// Sets the writable and the cache folder to the platform's places for a program of this name, and
// makes them, readable by their owner only.
void UsePlatformFolders(const std::string& program);

}  // namespace engine
