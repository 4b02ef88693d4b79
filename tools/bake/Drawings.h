#pragma once

#include <filesystem>
#include <vector>

#include "tools/bake/Sprite.h"

// Reads every sheet below a folder and answers its pictures, sorted by atlas and name. Throws
// std::runtime_error with one line that names the file.
std::vector<Sprite> ReadDrawings(const std::filesystem::path& folder);
