#pragma once

#include "engine/core/Component.h"
#include "ui/art/ArtHero.h"

namespace engine {
class Camera;
}

namespace ui {

// The bar over a figure of the artists' scene. It only tells friend from foe by its colour, and
// where effects land.
class UI_ArtHp final : public engine::Component {
 public:
    void SetUnit(ArtHero& unit, const engine::Ref<engine::Camera>& camera);
    void CreateFloatingNumber();

    void OnLateUpdate() override;

 private:
    engine::Ref<ArtHero> _artHero;
    engine::Ref<engine::Camera> _camera;
    engine::Color _color;
};

}  // namespace ui
