#pragma once

#include <string>

#include "engine/draw/Pixels.h"

namespace engine {

// The files of pictures: those that the build bakes, and PNG. Both throw Error with the reason when
// they can't read one. At least so many rows from the top, which take the place of old ones.
Pixels ReadPicture(const std::string& file, int top = KLargestTexture,
                   std::vector<uint8_t> old = {});
Pixels ReadPictureHead(const std::string& file);  // all but the rows

}  // namespace engine
