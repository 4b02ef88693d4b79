#include "resources/Viewpoint.h"

#include "engine/core/Scenes.h"
#include "engine/draw/Camera.h"

namespace resources {

using namespace engine;

Ref<Node> Viewpoint::MainCamera() {
    for (auto& camera : Scenes::FindAll<Camera>())
        if (!camera->Target()) return &camera->Host();
    return nullptr;
}

bool Viewpoint::IsNear(const Vec3& a, const Vec3& b, float distance) {
    float x = a.x - b.x, z = a.z - b.z;
    return x * x + z * z < distance * distance;
}

}  // namespace resources
