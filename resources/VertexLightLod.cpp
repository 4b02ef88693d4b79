#include "resources/VertexLightLod.h"

#include "engine/draw/Visual.h"
#include "resources/Viewpoint.h"

namespace resources {

using namespace engine;

COMPONENT(VertexLightLod) {
    it.Has("maxLength", &VertexLightLod::MaxLength);
}

void VertexLightLod::OnStart() {
    CamTransform = Viewpoint::MainCamera();
    After(2, [this] {
        TestView();
        Every(0.3, [this] { TestView(); });
    });
}

void VertexLightLod::TestView() {
    if (!CamTransform) CamTransform = Viewpoint::MainCamera();
    auto light = Host().Get<Visual>();
    if (!CamTransform || !light) return;
    light->SetEnabled(Viewpoint::IsNear(CamTransform->Position(), Host().Position(), MaxLength));
}

}  // namespace resources
