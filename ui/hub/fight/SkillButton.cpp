/*
 * Lets the player throw his leader's skill by tapping or holding, and shows how the energy for it
 * stands. A tap first asks SkillEnergy whether it counts and which skill it gives; Throw then
 * picks id and effect and hands the cast to the fight's steps. Each update passes real time to the
 * energy, then handles holding, then draws. The ring moves every frame, while pictures and colours
 * are redrawn only when the bar turns full or locked, or back.
 */
#include "ui/hub/fight/SkillButton.h"

#include "battle/FightManager.h"
#include "config/GameConfigManager.h"
#include "config/LuaFunc.h"
#include "config/StagePlace.h"
#include "engine/core/Clock.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Image.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/Guide.h"
#include "player/PlayerData.h"
#include "player/parts/RoleUnit.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"

namespace ui {

using namespace engine;
using battle::FightManager;
using framework::Fill;
using framework::NotificationMsg;
using framework::XConsts;
using player::PlayerData;

COMPONENT(SkillButton) {}

namespace {

constexpr float KHoldSeconds = 0.1f;  // between two taps of a button that is held
constexpr float KThrownFrom = 5;      // so far in front of the camera
constexpr int32_t KLastHintCopy = 315;
constexpr int32_t KSmallSkill = 101;  // whatever the camps
constexpr Color KGathering = framework::Hex(0xFFE07A), KResting = framework::Hex(0xA9B8E4);

int32_t CurCopy() {
    return PlayerData::instance().PlayerInfo->copy().copyid();
}

}  // namespace

// The energy takes the flag from the member, not from the config, so _isUltimate has to stay
// declared before _energy.
SkillButton::SkillButton()
    : _isUltimate(config::GameConfigManager::instance().IsUltimateSkill), _energy(_isUltimate) {}

void SkillButton::OnCreate() {
    OnClick("", &SkillButton::Tap);
    Draw(&SkillButton::ShowSkill);
    Listen(NotificationMsg::FightStateChange, &SkillButton::OnFightStateChange);
}

void SkillButton::OnFightStateChange() {
    // Once the fight is over the lock is lifted, but the bar keeps its level.
    if (FightManager::instance().IsFighting()) return;
    _energy.Unlock();
    Redraw();
}

// ---- taps

void SkillButton::Tap() {
    // Checked before the energy is asked, so that a tap without a leader uses up nothing.
    if (!FightManager::instance().left.GetRoleHero()) return;
    const auto skill = _energy.Tap();
    if (skill == SkillEnergy::Skill::None) return;
    Throw(skill);
    if (skill == SkillEnergy::Skill::Small) Sink();
    player::GuideManager::Current().OnSkillUsed();
}

void SkillButton::Throw(SkillEnergy::Skill skill) {
    auto& fight = FightManager::instance();
    const auto& role = *PlayerData::instance().roleUnit;
    const auto& rules = config::LuaFunc::instance();
    // A full bar without a great skill of the role's own falls back to the small one, though the
    // bar drains all the same.
    const bool isGreat = skill == SkillEnergy::Skill::Great && role.GodSkill();
    int32_t id = isGreat ? role.GodSkill() : KSmallSkill;
    std::string effect = isGreat ? role.GodSkillUltimateParticle() : role.GodSkillParticle();
    // The classic way has one skill for all roles, so both values chosen above are replaced.
    if (!_isUltimate) {
        id = rules.KSkillTapTapID;
        effect = rules.KSkillTapTapParticle;
    }
    // Taken now, because the cast runs later and should still start from where the button was at
    // the tap.
    const Vec2 point(Host().Position());
    const Vec3 from = fight.cc->FromScreen({point, KThrownFrom});
    fight.steps.AtEnd([=, leader = Ref(fight.left.GetRoleHero())] {
        if (leader) leader->casting.CastGodSkill(id, effect, from, isGreat);
    });
}

void SkillButton::Sink() {
    // A tap may come while the last sink is still under way, so the scale is set back first.
    Host().SetLocalScale(1);
    Sequence(this)
        .Append(Tween::Scale(this, 0.9, 0.1))
        .Append(Tween::Scale(this, 1, 0.2))
        .RealTime();
}

void SkillButton::HoldOn() {
    // Holding works only in the ultimate way and not on the first stage. Letting go clears the
    // time, so the next press starts counting from zero.
    if (!_isUltimate || CurCopy() == config::KFirstStage || !Need<Button>("")->IsPressed()) {
        _heldFor = 0;
        return;
    }
    _heldFor += Clock::UnscaledDelta();
    if (_heldFor < KHoldSeconds) return;
    // What exceeds the limit is dropped: with frames of 0.04 seconds the tap comes on the third,
    // at 0.12, and counting restarts at 0, not 0.02.
    _heldFor = 0;
    Tap();
}

// ---- what it shows

// The energy goes on while the button is hidden, and while the fight stands still.
void SkillButton::OnUpdate() {
    const double now = Clock::RealTime();
    // The first update passes zero seconds. After a pause in updates the whole gap is passed in
    // one step.
    _energy.Pass(now - _passedUntil.value_or(now));
    _passedUntil = now;
    HoldOn();
    ShowEnergy();
}

void SkillButton::ShowEnergy() {
    Need<Image>("Ring")->SetFilled(_energy.Share());
    Fill(this).Shown("Hint", _energy.IsForgotten() && CurCopy() <= KLastHintCopy &&
                                 !player::GuideManager::Current().IsShown());
    // Both states are compared with those last drawn, since a full redraw each frame would be
    // wasted.
    if (_energy.IsFull() == _wasFull && _energy.IsLocked() == _wasLocked) return;
    _wasFull = _energy.IsFull();
    _wasLocked = _energy.IsLocked();
    Redraw();
}

void SkillButton::ShowSkill() {
    const auto& role = *PlayerData::instance().roleUnit;
    const bool isLocked = _energy.IsLocked();
    Fill(this)
        .Picture("Ring", XConsts::KAtlasMainUI,
                 isLocked ? "技能按钮_冷却中" : role.GodSkillSlider())
        .Color("Ring", isLocked ? KResting : KGathering)
        .Picture("Glow", XConsts::KAtlasMainUI, role.GodSkillFull())
        .Picture("Icon", XConsts::KAtlasMainUI, role.GodSkillIcon())
        .Shown("Glow", _energy.IsFull())
        .Shown("Face", !isLocked)
        .Shown("FaceOff", isLocked);
    Need<Image>("Icon")->SetGrey(isLocked);
}

}  // namespace ui
