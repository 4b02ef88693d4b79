#include "resources/HotPatch.h"

#include "engine/core/Log.h"

namespace resources {
namespace {

HotPatch theStandIn;
HotPatch* theRuntime = &theStandIn;

}  // namespace

void HotPatch::Load(std::string_view patch) {
    engine::Log::Info("patch file of " + std::to_string(patch.size()) +
                      " bytes: this build has no runtime for it");
}

HotPatch& HotPatch::Current() {
    return *theRuntime;
}

void HotPatch::SetCurrent(HotPatch* runtime) {
    theRuntime = runtime ? runtime : &theStandIn;
}

}  // namespace resources
