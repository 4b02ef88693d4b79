#include "resources/HotPatch.h"

#include "engine/core/Log.h"

namespace resources {

void HotPatch::Load(std::string_view patch) {
    engine::Log::Info("patch file of {} bytes: this build has no runtime for it", patch.size());
}

}  // namespace resources
