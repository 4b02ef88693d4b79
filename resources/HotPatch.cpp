#include "resources/HotPatch.h"

#include "engine/core/Log.h"

namespace resources {

void HotPatch::Load(std::string_view patch) {
    engine::Log::Info("patch file of " + std::to_string(patch.size()) +
                      " bytes: this build has no runtime for it");
}

}  // namespace resources
