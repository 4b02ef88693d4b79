#pragma once

#include <memory>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "ui/art/ArtHero.h"

namespace ui {

class ArtBrowser;

// The artists' scene: one figure between a dummy to hit and one to heal. A form beside it, the
// browser, chooses the figure and what it does. The scene's template sets all values.
class ArtController final : public engine::Component {
 public:
    std::string browser;      // the form's name
    std::string protagonist;  // the leader's model, for his browser
    std::string hitDummyModel, healDummyModel;
    engine::Vec3 newUnitPosition{0}, hitDummyPosition{0}, healDummyPosition{0};
    engine::Vec3 newUnitAngles{0}, hitDummyAngles{0}, healDummyAngles{0};
    bool darkenScene = false;  // all but the figure

    // ---- templates of effects, empty for none; several wind-ups have blanks between them
    std::string normalAttackWindUpParticle, normalAttackHitFrameParticle;
    std::string skillWindUpParticles, skillHitFrameParticle;
    std::string buffWindUpParticles, buffHitFrameParticle;
    std::string huiKanHitFrameParticle, tuCiHitFrameParticle, zhenDiHitFrameParticle;
    std::string teleportVanishParticle, teleportAppearParticle;
    std::vector<std::string> WindUpsOf(std::string_view skill) const;
    std::string HitFrameOf(std::string_view skill) const;

    std::unique_ptr<ArtHero> previewedUnit, hitDummy, healDummy;
    ArtHero* Unit(CastTargetKind kind) const;

    void PreviewProtagonist();
    void CreatePreviewedUnit(const std::string& name);  // "bram-5"

    void OnStart() override;
    void OnFixedStep() override;
    void OnDestroy() override;

 private:
    std::unique_ptr<ArtHero> Make(const std::string& name, CastTargetKind kind,
                                  const engine::Vec3& position, const engine::Vec3& angles,
                                  bool isProtagonist = false);
    void Preview(const std::string& name, bool isProtagonist);

    engine::Ref<ArtBrowser> _browser;
};

}  // namespace ui
