/*
 * Keeps a coloured bar above a figure on the screen and lets random numbers float up from it.
 * SetUnit has to come first: it gives the figure and the camera without which OnLateUpdate does
 * nothing, and the colour that the bar and its numbers share.
 */
#include "ui/art/UI_ArtHp.h"

#include "engine/core/Assets.h"
#include "engine/core/Random.h"
#include "engine/draw/Camera.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace ui {

using namespace engine;

COMPONENT(UI_ArtHp) {}

void UI_ArtHp::SetUnit(ArtHero& unit, const Ref<Camera>& camera) {
    _artHero = &unit;
    _camera = camera;
    _color = unit.unitKind == CastTargetKind::HitDummy ? Color{1, 0, 0, 1} : Color{0, 1, 0, 1};
    Need<Image>("")->SetColor(_color);
}

void UI_ArtHp::OnLateUpdate() {
    constexpr float KHigher = 60;
    if (!_artHero || !_camera) return;
    const auto top = _artHero->body.GetBindPointTransform(battle::BindPoint::HealthBar);
    const Vec3 seen = _camera->ToScreen(top->Position());
    // The bar sits 60 above the projected bind point, and the depth of that point is dropped.
    Host().SetPosition({seen.x, seen.y + KHigher, 0});
}

// Grows and shrinks again, then rises and fades. The number says nothing.
void UI_ArtHp::CreateFloatingNumber() {
    constexpr int KLeast = 100, KBelow = 999;
    constexpr double KGrows = 0.2, KStays = 0.7, KFades = 0.5, KRises = 50;
    const auto node = Assets::Create("UIForm/UI_ArtNumber", &Host());
    const auto text = node->Get<Text>();
    text->SetText(std::to_string(KLeast + Random::Below(KBelow - KLeast)));
    text->SetColor(_color);
    // Growing ends at 0.2 seconds and shrinking at 0.4. Rise and fade both run from 0.7 to 1.2,
    // and the end of the fade destroys the node.
    Tween::Scale(node, Vec3(2, 2, 1), KGrows);
    Tween::Scale(node, Vec3(1), KGrows).Delay(KGrows);
    Tween::MoveY(node, node->LocalPosition().y + KRises, KFades).Delay(KStays);
    Tween::Alpha(text, 0, KFades).Delay(KStays).OnEnd(this, [node] { node->Destroy(); });
}

}  // namespace ui
