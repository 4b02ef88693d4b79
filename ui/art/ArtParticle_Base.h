#pragma once

#include <string>
#include <string_view>

#include "battle/Units.h"
#include "engine/core/Component.h"
#include "ui/art/ArtHero.h"

namespace ui {

// The root of every effect in the artists' scene. Each kind says where it begins, how it moves and
// what it shows as it lands; nothing is decided by it. Begin new kinds with what stands here.
class ArtParticle_Base : public engine::Component {
 public:
    // ---- set by the template
    engine::Vec3 spawnOffset{0, 1, 0};  // as the unit sees it: right, up, ahead
    float autoDestroyDelay = 5;
    CastTargetKind castTargetKind = CastTargetKind::PreviewedUnit;
    void SetCastTargetKind(CastTargetKind kind) { castTargetKind = kind; }

    // ---- set by whoever makes it
    engine::Ref<ArtController> ac;
    engine::Ref<ArtHero> caster;

    // None for an empty name or below what is ending, and with a line in the log for a template
    // that is no such effect.
    static engine::Ref<ArtParticle_Base> Create(const std::string& name,
                                                const engine::Ref<ArtController>& ac,
                                                const engine::Ref<ArtHero>& caster,
                                                const engine::Ref<engine::Node>& parent);
    // Any template, beside the effect in the scene; 0 seconds: it ends by itself, or never.
    engine::Ref<engine::Node> Show(const std::string& name, const engine::Vec3& place,
                                   const engine::Quat& rotation = {1, 0, 0, 0}, float seconds = 0);

    void OnStart() override;
    void OnUpdate() override;

 protected:
    static engine::Vec3 Beside(const engine::Node& anchor, const engine::Vec3& offset);
    static void PutAt(engine::Node& node, const ArtHero& unit, battle::BindPoint point);
    // Else it says so in the log, with whose point it is first.
    static bool HasPoint(const ArtHero& unit, battle::BindPoint point,
                         const std::string& whose = "");
    static bool HasChest(const ArtHero& unit);
    static void LookAt(engine::Node& node, const engine::Vec3& point);
    // The unit that a rain or a wind-up belongs to: its caster, or a dummy.
    engine::Ref<ArtHero> Anchor() const;
    // "MainWeapon Effects/Strike 0.5": on the caster, for so many seconds; one after another.
    void ShowMuzzles(const std::string& muzzles);
    static void PopNumber(const engine::Ref<ArtHero>& unit);

    engine::Ref<ArtHero> castTarget;
    float timer = 0;
};

}  // namespace ui
