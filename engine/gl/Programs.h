#pragma once

#include <array>
#include <memory>
#include <vector>

#include "engine/gl/Program.h"

namespace engine {

// The programs for all looks, made when first needed.
class Programs {
 public:
    // Ready to draw with this material; none: the bare picture.
    Program& Use(Program::Kind kind, const Material* material);

 private:
    std::shared_ptr<Program> Make(Program::Kind kind, int look);
    // By look, the first one for no material; looks with the same way of painting share theirs.
    std::array<std::vector<std::shared_ptr<Program>>, 3> _all;
};

}  // namespace engine
