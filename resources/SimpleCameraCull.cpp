#include "resources/SimpleCameraCull.h"

#include "engine/core/Random.h"
#include "resources/Viewpoint.h"

namespace resources {

using namespace engine;

COMPONENT(SimpleCameraCull) {
    it.Has("interval", &SimpleCameraCull::Interval);
    it.Has("maxLength", &SimpleCameraCull::MaxLength);
}

void SimpleCameraCull::OnStart() {
    CamTransform = Viewpoint::MainCamera();
    Renderers = Host().AllBelow<Visual>(Search::ShownOnly);
    std::erase_if(Renderers, [](auto& renderer) { return !renderer->IsEnabled(); });
    for (auto& renderer : Renderers) CenterPos += renderer->Host().Position();
    CenterPos /= std::max<size_t>(1, Renderers.size());
    Run(Watch());
}

Routine SimpleCameraCull::Watch() {
    co_await Seconds(Random::Between(0.1f, 1));
    if (auto unit = Viewpoint::AnyUnit()) CamTransform = unit;
    while (true) {
        co_await Seconds(Interval);
        TestView();
    }
}

void SimpleCameraCull::TestView() {
    if (!CamTransform) CamTransform = Viewpoint::MainCamera();
    if (!CamTransform) return;
    bool isNear = Viewpoint::IsNear(CamTransform->Position(), CenterPos, MaxLength);
    if (isNear != _isHidden) return;
    _isHidden = !isNear;
    for (auto& renderer : Renderers)
        if (renderer) renderer->SetEnabled(isNear);
}

}  // namespace resources
