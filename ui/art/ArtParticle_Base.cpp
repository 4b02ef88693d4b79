/*
 * Holds what the effects of the artists' scene share: making templates, finding places on units,
 * showing muzzle effects and numbers, and ending after a time. Create hands the controller and the
 * caster on to a new effect, and OnStart takes the target from that controller. OnUpdate advances
 * the timer that some subclasses schedule by, so they call it before their own work.
 */
#include "ui/art/ArtParticle_Base.h"

#include <algorithm>
#include <sstream>

#include "battle/particles/ParticleBase.h"
#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "ui/art/ArtController.h"
#include "ui/art/UI_ArtHp.h"

namespace ui {

using namespace engine;
using battle::BindPoint;

COMPONENT(ArtParticle_Base) {
    it.Has("spawnOffset", &ArtParticle_Base::spawnOffset);
    it.Has("autoDestroyDelay", &ArtParticle_Base::autoDestroyDelay);
    it.Has("castTargetKind", &ArtParticle_Base::SetCastTargetKind,
           {{"PreviewedUnit", CastTargetKind::PreviewedUnit},
            {"HitDummy", CastTargetKind::HitDummy},
            {"HealDummy", CastTargetKind::HealDummy}});
}

namespace {

// Indexed by the value of BindPoint, so the order must match the enum; the assert below checks
// only the count.
constexpr const char* KPointNames[] = {"原点", "主武器", "胸骨", "副武器", "血条", "中心点"};
static_assert(std::size(KPointNames) == static_cast<size_t>(BindPoint::Count));

BindPoint PointNamed(std::string_view name) {
    for (auto& [known, point] : battle::BindPointNames())
        if (known == name) return point;
    throw Error("no bind point {}", name);
}

void PutOnLayer(Node& node) {
    node.SetLayer(Layers::Named("Particle"));
}

}  // namespace

// ---- making

Ref<ArtParticle_Base> ArtParticle_Base::Create(const std::string& name,
                                               const Ref<ArtController>& ac,
                                               const Ref<ArtHero>& caster,
                                               const Ref<Node>& parent) {
    const auto copy = name.empty() || !parent ? nullptr : Assets::Create(name, parent);
    if (!copy) return nullptr;
    const auto effect = copy->Get<ArtParticle_Base>();
    if (!effect) {
        Log::Warning("{} has no effect of the artists' scene", name);
        // The copy is already in the scene, so a template of the wrong kind has to be taken out
        // again.
        copy->Destroy();
        return nullptr;
    }
    PutOnLayer(*copy);
    effect->ac = ac;
    effect->caster = caster;
    return effect;
}

Ref<Node> ArtParticle_Base::Show(const std::string& name, const Vec3& place, const Quat& rotation,
                                 float seconds) {
    // The copy hangs below the controller's node, not this effect's, so it stays when this effect
    // is destroyed.
    const auto copy = name.empty() || !ac ? nullptr : Assets::Create(name, &ac->Host());
    if (!copy) return nullptr;
    PutOnLayer(*copy);
    copy->SetPosition(place);
    copy->SetRotation(rotation);
    if (seconds > 0) copy->Destroy(seconds);
    return copy;
}

// ---- its life

void ArtParticle_Base::OnStart() {
    // Looked up once. Without a controller the target stays null, so subclasses check it before
    // use.
    if (ac) castTarget = ac->Unit(castTargetKind);
}

void ArtParticle_Base::OnUpdate() {
    timer += static_cast<float>(Clock::Delta());
    if (timer >= autoDestroyDelay) Host().Destroy();
}

// ---- places

Vec3 ArtParticle_Base::Beside(const Node& anchor, const Vec3& offset) {
    // The offset turns with the anchor: (0, 1, 0) beside an unturned anchor at (2, 0, 3) gives (2,
    // 1, 3). The anchor's scale plays no part.
    return anchor.Position() + anchor.Rotation() * offset;
}

void ArtParticle_Base::PutAt(Node& node, const ArtHero& unit, BindPoint point) {
    // Without the point the node stays where it was, and the log says so.
    if (!HasPoint(unit, point)) return;
    const auto at = unit.body.GetBindPointTransform(point);
    node.SetPosition(at->Position());
    // The centre point gives only a place; the node keeps its own rotation.
    if (point != BindPoint::CenterPoint) node.SetRotation(at->Rotation());
}

bool ArtParticle_Base::HasPoint(const ArtHero& unit, BindPoint point, const std::string& whose) {
    if (unit.body.GetBindPointTransform(point)) return true;
    Log::Info("{}绑定点 {} 为空", whose, KPointNames[static_cast<size_t>(point)]);
    return false;
}

bool ArtParticle_Base::HasChest(const ArtHero& unit) {
    if (unit.body.GetBindPointTransform(BindPoint::Sternum)) return true;
    Log::Info("挨打目标 绑定点_胸骨 为空");
    return false;
}

void ArtParticle_Base::LookAt(Node& node, const Vec3& point) {
    // Works from where the node is now, so place it first.
    node.SetRotation(LookRotation(point - node.Position()));
}

Ref<ArtHero> ArtParticle_Base::Anchor() const {
    // A dummy is known only after the base OnStart; either result can be null.
    return castTargetKind == CastTargetKind::PreviewedUnit ? caster : castTarget;
}

// ---- what it shows

void ArtParticle_Base::ShowMuzzles(const std::string& muzzles) {
    if (!caster) return;
    std::istringstream words(muzzles);
    float seconds = 0;
    // Reads groups of three words and stops at the first incomplete one: "MainWeapon
    // Effects/Strike 0.5 Origin" shows one effect. Spaces part the words, so a template's name
    // can't contain any.
    for (std::string point, name; words >> point >> name >> seconds;) {
        const auto muzzle = Show(name, Host().Position(), Host().Rotation(), seconds);
        if (!muzzle) continue;
        // Origin comes first as a fallback: if the caster lacks the named point, the second call
        // changes nothing.
        PutAt(*muzzle, *caster, BindPoint::Origin);
        PutAt(*muzzle, *caster, PointNamed(point));
        // Show sets no end for 0 seconds, so the effect might stay for good.
        if (seconds == 0) Log::Error("有开火效果，销毁时间不能为0");
    }
}

void ArtParticle_Base::PopNumber(const Ref<ArtHero>& unit) {
    if (unit && unit->ui_artHp) unit->ui_artHp->CreateFloatingNumber();
}

}  // namespace ui
