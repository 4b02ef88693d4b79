#include "resources/StaticBatchHelper.h"

#include <algorithm>
#include <sstream>

#include "engine/core/Engine.h"
#include "engine/core/Scenes.h"
#include "engine/draw/Model.h"
#include "engine/physics/Body.h"
#include "framework/UI_Loading.h"
#include "resources/SimpleCameraCull.h"

namespace resources {

using namespace engine;

COMPONENT(StaticBatchHelper) {
    it.Has("materials", &StaticBatchHelper::SetMaterials);
}

void StaticBatchHelper::SetMaterials(const std::string& looks) {
    m_materials.clear();
    std::istringstream names(looks);
    for (std::string name; names >> name;) {
        auto material = Material::Shared(name);
        if (std::find(m_materials.begin(), m_materials.end(), material) == m_materials.end())
            m_materials.push_back(material);
    }
}

void StaticBatchHelper::OnStart() {
    Run(DoBatch());
}

Routine StaticBatchHelper::DoBatch() {
    for (auto& material : m_materials) {
        CombineStaticBatch(material);
        co_await NextFrame();
    }
    co_await NextFrame();
    co_await Seconds(0.1);
    if (auto loading = Scenes::Find<framework::UI_Loading>()) loading->LoadingMax = 100;
    OnComplated.Post();
}

// Grounds have an order of their own, bodies may be moved, and groups that go out of sight have to
// come back: these stay as they are.
void StaticBatchHelper::CombineStaticBatch(const MaterialRef& material) {
    auto mesh = std::make_shared<Mesh>();
    for (auto& model : Scenes::FindAll<Model>()) {
        auto own = model->GetMaterial() ? model->GetMaterial() : Material::Shared("Plain");
        if (own != material || !model->GetMesh() || !model->IsEnabled()) continue;
        if (model->IsGround() || model->Host().Get<Body>()) continue;
        if (model->Host().Above<SimpleCameraCull>()) continue;
        for (auto corner : model->GetMesh()->corners) {
            corner.place = model->Host().PointToWorld(corner.place);
            mesh->corners.push_back(corner);
        }
        model->SetEnabled(false);
    }
    if (mesh->corners.empty()) return;
    auto joined = Engine::Current().Root().AddChild("Batch");
    joined->SetParent(&Host(), Keep::World);
    auto model = joined->Add<Model>();
    model->SetMesh(mesh);
    model->SetMaterial(material);
}

}  // namespace resources
