#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/gl/Program.h"

namespace engine {

// The programs for all looks, made when first needed.
class Programs {
 public:
    explicit Programs(size_t textures) : _textures(textures) {}  // that each can choose from
    // Ready to draw with these materials, which are painted alike; none: the bare picture.
    Program& Use(Program::Kind kind, std::span<const MaterialRef> materials);

 private:
    std::shared_ptr<Program> Make(Program::Kind kind, int look);
    const size_t _textures;
    // By look, the first one for no material; looks with the same way of painting share theirs.
    std::array<std::vector<std::shared_ptr<Program>>, 3> _all;
};

}  // namespace engine
