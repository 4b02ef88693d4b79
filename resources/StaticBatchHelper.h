#pragma once

#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Signal.h"
#include "engine/draw/Material.h"

namespace resources {

// Joins the solid models of a scene that share a material, so that each material is drawn at once,
// and then tells whoever waits that the scene is ready. The joined ones don't move any more. It
// takes a frame for each material.
class StaticBatchHelper : public engine::Component {
 public:
    static inline engine::Signal<> OnComplated;

    // The looks to join, with blanks between.
    void SetMaterials(const std::string& looks);

    void OnStart() override;

 private:
    engine::Routine DoBatch();
    void CombineStaticBatch(const engine::MaterialRef& material);

    std::vector<engine::MaterialRef> m_materials;
};

}  // namespace resources
