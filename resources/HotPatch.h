#pragma once

#include <string_view>

#include "engine/core/FromAbove.h"

namespace resources {

// The runtime that replaces operations of the client by those of a patch file. This build has none:
// the stand-in reports the file and replaces nothing.
class HotPatch : public engine::FromAbove<HotPatch> {
 public:
    virtual void Load(std::string_view patch);
};

}  // namespace resources
