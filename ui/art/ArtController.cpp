/*
 * Runs a preview scene with up to three units: the chosen figure, a dummy to hit and one to heal.
 * OnStart opens the browser form, makes the dummies and then hands itself to the browser, which
 * asks back for the figure. The controller owns the units and steps them at the fixed rate. It
 * also tells them which effects belong to a skill.
 */
#include "ui/art/ArtController.h"

#include <sstream>

#include "battle/FightManager.h"
#include "engine/core/Assets.h"
#include "engine/core/Log.h"
#include "engine/draw/Material.h"
#include "framework/UIManager.h"
#include "ui/art/ArtBrowser.h"

namespace ui {

using namespace engine;

COMPONENT(ArtController) {
    // These names are the ones by which the scene's template sets the fields.
    it.Has("browser", &ArtController::browser);
    it.Has("protagonist", &ArtController::protagonist);
    it.Has("hitDummyModel", &ArtController::hitDummyModel);
    it.Has("healDummyModel", &ArtController::healDummyModel);
    it.Has("newUnitPosition", &ArtController::newUnitPosition);
    it.Has("newUnitAngles", &ArtController::newUnitAngles);
    it.Has("hitDummyPosition", &ArtController::hitDummyPosition);
    it.Has("hitDummyAngles", &ArtController::hitDummyAngles);
    it.Has("healDummyPosition", &ArtController::healDummyPosition);
    it.Has("healDummyAngles", &ArtController::healDummyAngles);
    it.Has("darkenScene", &ArtController::darkenScene);
    it.Has("normalAttackWindUpParticle", &ArtController::normalAttackWindUpParticle);
    it.Has("normalAttackHitFrameParticle", &ArtController::normalAttackHitFrameParticle);
    it.Has("skillWindUpParticles", &ArtController::skillWindUpParticles);
    it.Has("skillHitFrameParticle", &ArtController::skillHitFrameParticle);
    it.Has("buffWindUpParticles", &ArtController::buffWindUpParticles);
    it.Has("buffHitFrameParticle", &ArtController::buffHitFrameParticle);
    it.Has("huiKanHitFrameParticle", &ArtController::huiKanHitFrameParticle);
    it.Has("tuCiHitFrameParticle", &ArtController::tuCiHitFrameParticle);
    it.Has("zhenDiHitFrameParticle", &ArtController::zhenDiHitFrameParticle);
    it.Has("teleportVanishParticle", &ArtController::teleportVanishParticle);
    it.Has("teleportAppearParticle", &ArtController::teleportAppearParticle);
}

void ArtController::OnStart() {
    constexpr float KDarkness = 0.5f;
    auto& forms = framework::UIManager::instance();
    forms.ui_Loading->Host().SetActive(false);
    // Global to all materials, which is why OnDestroy puts it back to 0.
    Material::SetGlobal("_Darkness", darkenScene ? KDarkness : 0);
    const auto form = forms.ShowUIForms(browser);
    _browser = form ? form->Host().Get<ArtBrowser>() : nullptr;
    // Every unit needs a bar from the browser, so without one no unit is made.
    if (!_browser) return;
    // Both dummies stand before Browse, which may create the figure at once.
    hitDummy = Make(hitDummyModel, CastTargetKind::HitDummy, hitDummyPosition, hitDummyAngles);
    healDummy = Make(healDummyModel, CastTargetKind::HealDummy, healDummyPosition, healDummyAngles);
    _browser->Browse(*this);
}

void ArtController::OnDestroy() {
    Material::SetGlobal("_Darkness", 0.f);
}

void ArtController::OnFixedStep() {
    // Any of them may be null: a model wasn't found, or no figure has been chosen yet.
    for (auto unit : {previewedUnit.get(), hitDummy.get(), healDummy.get()})
        if (unit) unit->Step();
}

// ---- units

std::unique_ptr<ArtHero> ArtController::Make(const std::string& name, CastTargetKind kind,
                                             const Vec3& position, const Vec3& angles,
                                             bool isProtagonist) {
    // "bram-5" becomes "Hero/bram-5", and "Hero/bram-5.xml" must exist. Otherwise the caller gets
    // null and a warning is logged.
    const std::string path = "Hero/" + name;
    const auto model = Assets::Has(path + ".xml") ? Assets::Create(path, &Host()) : nullptr;
    if (!model) {
        Log::Warning("没有这个Prefab{}", name);
        return nullptr;
    }
    auto unit = std::make_unique<ArtHero>(*this, model, kind, isProtagonist);
    // Units only turn about the vertical axis, so the other two angles go unused.
    unit->body.PlaceAt(position, angles.y);
    // True just for the figure in a darkened scene; the dummies get false.
    unit->body.EnableOnlyForce(darkenScene && kind == CastTargetKind::PreviewedUnit);
    unit->ui_artHp = _browser->MakeBar(*unit);
    return unit;
}

void ArtController::Preview(const std::string& name, bool isProtagonist) {
    // Destroys the old figure and its bar before the new one is made. Assigning directly would
    // have both in the scene for a moment. If the new model is missing, the place stays empty.
    previewedUnit = nullptr;
    previewedUnit =
        Make(name, CastTargetKind::PreviewedUnit, newUnitPosition, newUnitAngles, isProtagonist);
    if (previewedUnit) previewedUnit->body.Model().SetName("自己");
}

void ArtController::PreviewProtagonist() {
    if (!protagonist.empty()) Preview(protagonist, true);
}

void ArtController::CreatePreviewedUnit(const std::string& name) {
    Preview(name, false);
}

ArtHero* ArtController::Unit(CastTargetKind kind) const {
    // Any kind other than the first two gives the heal dummy. The result may be null, and the
    // controller keeps ownership.
    return kind == CastTargetKind::PreviewedUnit ? previewedUnit.get()
           : kind == CastTargetKind::HitDummy    ? hitDummy.get()
                                                 : healDummy.get();
}

// ---- effects of its skills

std::vector<std::string> ArtController::WindUpsOf(std::string_view skill) const {
    std::istringstream all(skill == "Skill"  ? skillWindUpParticles
                           : skill == "Buff" ? buffWindUpParticles
                                             : "");
    // Splits at blanks: "A B" gives two names and an empty text none. Skills other than "Skill"
    // and "Buff" have no wind-ups.
    return {std::istream_iterator<std::string>(all), {}};
}

std::string ArtController::HitFrameOf(std::string_view skill) const {
    // Whatever isn't named here, "ZhenDi" included, gets the last one.
    return skill == "Skill"    ? skillHitFrameParticle
           : skill == "Buff"   ? buffHitFrameParticle
           : skill == "HuiKan" ? huiKanHitFrameParticle
           : skill == "TuCi"   ? tuCiHitFrameParticle
                               : zhenDiHitFrameParticle;
}

}  // namespace ui
