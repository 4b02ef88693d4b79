/*
 * Shows a recorded fight again by driving the real units as puppets instead of letting their rules
 * decide. SetUp stages both sides from the recording and ties each unit to its id and plan, which
 * must happen before the first frame. updateFrame then goes on by one frame, hands its recorded
 * actions to the matching Do, and moves every puppet. Actions that belong behind a cast that holds
 * time are kept in _waiting. Marks of clips arrive in OnClipEvent, where they give sounds and
 * poses and finish skills.
 */
#include "battle/replay/Playback.h"

#include <charconv>
#include <cmath>

#include "battle/FightManager.h"
#include "battle/pets/Pet.h"
#include "battle/replay/Players.h"
#include "battle/replay/ReplayPuppet.h"
#include "battle/replay/ReplayValues.h"
#include "battle/units/HeroInit.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/buff_new.pb.h"
#include "engine/audio/Audio.h"
#include "engine/core/Log.h"
#include "proto/Enums.pb.h"

namespace battle {

namespace {

float ShareOf(int32_t value) {
    return std::clamp(FromScaled(value), 0.f, 1.f);
}

// Text that doesn't start with a number gives 0, as does one too large for int32_t, because
// from_chars then leaves the amount as it was. "120" gives 120.
int32_t AmountOf(const std::string& text) {
    int32_t amount = 0;
    std::from_chars(text.data(), text.data() + text.size(), amount);
    return amount;
}

// Relies on the order of HitInfo: whatever is put between these two counts as damage.
bool IsDamage(HitInfo kind) {
    return kind >= HitInfo::NormalAttackHit && kind <= HitInfo::SkillCritWithAdvantage;
}

}  // namespace

Playback::Playback(FightManager& fight, std::string_view file) : _fight(fight), _timeline(file) {}

Playback::~Playback() = default;

void Playback::SetUp(const Spot& left, const Spot& right) {
    const auto& replay = _timeline.Replay();
    Stage(_fight, replay.leftpvper(), left, replay.rightpvper(), right);
    // Runs after Stage, which provides the units. Pets are taken too, as they have recorded ids
    // and actions of their own.
    for (auto side : {&_fight.left, &_fight.right}) {
        for (auto hero : side->Units()) Take(*hero);
        if (auto pet = side->CurPet()) Take(*pet);
    }
}

void Playback::Take(HeroBase& unit) {
    const auto id = unit.replay.getPVPReplayHeroId();
    // Made on first use. Taking the same id again replaces the unit and the plan, but keeps the
    // puppet's buffs.
    auto& puppet = _puppets[id];
    puppet.unit = &unit;
    puppet.plan = &_timeline.PlanOf(id);
}

bool Playback::IsDecided() const {
    // Reaching the frame isn't enough: actions that still wait behind a cast have to be shown
    // first.
    return _frame >= _timeline.DecidedIn() && _waiting.empty();
}

bool Playback::HasEnded() const {
    return _frame >= _timeline.LastFrame() && _waiting.empty();
}

// ---- who is meant

ReplayPuppet& Playback::PuppetOf(const HeroBase& unit) {
    // For units that were taken in SetUp; any other makes at() throw. Ids read from the recording
    // go through Find instead, which returns null.
    return _puppets.at(unit.replay.getPVPReplayHeroId());
}

ReplayPuppet* Playback::Find(int32_t id) {
    const auto found = _puppets.find(id);
    return found == _puppets.end() ? nullptr : &found->second;
}

// Null for an unknown id, and also for a pet, so what is meant for heroes passes pets by.
Hero* Playback::FindHero(int32_t id) {
    const auto puppet = Find(id);
    return puppet ? puppet->unit->AsHero() : nullptr;
}

// ---- a frame

void Playback::updateFrame() {
    // Frames count only in this state, so the recording doesn't run on before or after it.
    if (_fight.fs != player::FightState::Replay) return;
    ++_frame;
    PlayActions(_timeline.At(_frame));
    for (auto& [id, puppet] : _puppets) {
        Move(puppet);
        // The entry of an effect that has ended turns null. Only when some were removed are the
        // icons drawn anew.
        if (std::erase(puppet.buffs, nullptr) > 0) ShowBuffs(puppet);
    }
}

// Behind a cast that holds time waits what has come of it, until time goes on. What the others
// began in the same step begins, and stands still with them.
void Playback::PlayActions(const Timeline::Actions& actions) {
    for (auto action : actions) {
        const auto type = action->type();
        // These play even while time stands still; the rest is queued in its recorded order.
        const bool begins = type == Msg::EActionType_Skill || type == Msg::EActionType_AgentInfo ||
                            type == Msg::EActionType_NomalAttacks;
        if (!begins && _fight.freeze.IsInSkillFreeze())
            _waiting.push_back(action);
        else
            engine::Guard("replay", [&] { PlayAction(*action); });
    }
}

// Reads the action as the message that belongs to its type and picks the Do for it by overload.
// Types not listed here are passed over.
void Playback::PlayAction(const Msg::ActionInfo& action) {
    switch (action.type()) {
        case Msg::EActionType_NomalAttacks:
            return Do(ReadAs<Msg::PvpReplayAttackNomal>(action));
        case Msg::EActionType_Particles:
            return Do(ReadAs<Msg::PvpReplayParticle>(action));
        case Msg::EActionType_HpInfo:
            return Do(ReadAs<Msg::PVPReplayHeroHpInfo>(action));
        case Msg::EActionType_EnergyInfo:
            return Do(ReadAs<Msg::PVPReplayHeroEnergyInfo>(action));
        case Msg::EActionType_TextInfo:
            return Do(ReadAs<Msg::PVPReplayTextInfo>(action));
        case Msg::EActionType_AnimatorInfo:
            return Do(ReadAs<Msg::PVPReplayHeroAnimatorInfo>(action));
        case Msg::EActionType_AgentInfo:
            return Do(ReadAs<Msg::PVPReplayHeroAgentInfo>(action));
        case Msg::EActionType_Teleports:
            return Do(ReadAs<Msg::PvpReplayTeleport>(action));
        case Msg::EActionType_Skill:
            return Do(ReadAs<Msg::PvpReplaySkill>(action));
        case Msg::EActionType_SetSkin:
            return Do(ReadAs<Msg::PvpReplayChangeSkin>(action));
        default:
            return;
    }
}

void Playback::Do(const Msg::PvpReplayAttackNomal& attack) {
    const auto hero = FindHero(attack.sender());
    // Lower values aren't attacks. Attack_1 becomes attack 1, and a value two above it becomes
    // attack 3.
    if (!hero || attack.animatortype() < Msg::EAnimatorType_Attack_1) return;
    hero->body.SetClipSpeed(FromScaled(attack.floatanimatorspeed()));
    hero->body.StartAttack(attack.animatortype() - Msg::EAnimatorType_Attack_1 + 1);
}

// It was made as the units had had their turn.
void Playback::Do(const Msg::PvpReplayParticle& effect) {
    // Runs at the end of the step, when this Playback may be gone; hence the check of its life.
    // The message is copied, since the reference needn't last that long.
    _fight.steps.AtEnd([this, life = GetLife(), effect] {
        if (!life.IsOver()) Show(effect);
    });
}

// Only buffs have a duration. Some end in the step in which they were given, and were never seen.
void Playback::Show(const Msg::PvpReplayParticle& effect) {
    const auto sender = Find(effect.sender());
    const auto& name = _timeline.EffectAt(effect.nameindex());
    // The duration also tells the kind: above 0 it is a buff, below 0 another effect, and 0 is not
    // shown at all.
    if (!sender || name.empty() || effect.floatduration() == 0) return;
    const bool isBuff = effect.floatduration() > 0;
    const auto particle = _fight.flights.CreateParticle(
        name, *sender->unit, FindHero(effect.target()),
        isBuff ? TParticleType::Buff : TParticleType::Other, effect.commonid());
    if (!particle || !isBuff) return;
    particle->setDuration(FromScaled(effect.floatduration()));
    // The holder keeps the particle so that its icon lasts as long as the effect. An unknown
    // target gets the effect but no icon.
    if (const auto holder = Find(effect.target())) {
        holder->buffs.push_back(particle);
        ShowBuffs(*holder);
    }
}

// Those of limited time. How often one was given, and what lasts for good, isn't noted.
void Playback::ShowBuffs(const ReplayPuppet& puppet) {
    std::vector<BuffSign> signs;
    for (auto& buff : puppet.buffs) {
        if (!buff) continue;  // it has ended in this very step
        // Buffs without a record get no icon. The list is handed on even when it is empty, which
        // takes the last icon away.
        if (const auto record = config::CfgMgr::GetRecordById<Config::buff_new>(buff->CommonId))
            signs.push_back({record->icon()});
    }
    puppet.unit->hat.View().ShowBuffs(signs);
}

void Playback::Do(const Msg::PVPReplayHeroHpInfo& info) {
    // Recorded as a share of the bar, not in points: 0.5 with a maximum of 2000 sets 1000.
    if (auto hero = FindHero(info.whichhero()))
        hero->health.SetCurrentHp(ShareOf(info.floathpslidervalue()) * hero->figures.MaxHp());
}

void Playback::Do(const Msg::PVPReplayHeroEnergyInfo& info) {
    const auto hero = FindHero(info.whichhero());
    if (!hero) return;
    const auto full = static_cast<float>(hero->energy.fullEnergy());
    // Rounded, not cut off: a share of 0.666 of 100 gives 67.
    hero->energy.SetCurPower(
        static_cast<int32_t>(std::lround(ShareOf(info.floatenergyslidervalue()) * full)));
}

// Energy, shields and immunity aren't told again. Words are in the watcher's language.
void Playback::Do(const Msg::PVPReplayTextInfo& info) {
    const auto puppet = Find(info.whichhero());
    if (!puppet) return;
    const auto kind = static_cast<HitInfo>(info.hitinfo());
    // Relies on the order of HitInfo: only kinds after None and up to CritHeal are shown.
    if (kind <= HitInfo::None || kind > HitInfo::CritHeal) return;
    // The number was stored as text among the recorded names, so it is looked up by its index and
    // read back.
    puppet->unit->hat.SetHitInfo(kind,
                                 static_cast<float>(AmountOf(_timeline.NameAt(info.textid()))));
    if (!IsDamage(kind)) return;
    // Only foes flash; both sides recoil.
    if (!puppet->unit->IsOwn()) puppet->unit->body.ShowHitFlash();
    puppet->unit->body.Recoil();
}

void Playback::Do(const Msg::PVPReplayHeroAnimatorInfo& info) {
    const auto puppet = Find(info.whichhero());
    const auto hero = puppet ? puppet->unit->AsHero() : nullptr;
    if (!hero) return;
    if (info.animatortype() == Msg::EAnimatorType_Die)
        Fall(*puppet);
    else if (hero->life.isFeigningDeath())
        hero->life.SetFeigningDeath(false);
    else
        hero->life.ResetAnimationToIdle(true);
}

void Playback::Fall(ReplayPuppet& puppet) {
    auto& life = puppet.unit->AsHero()->life;
    // The plan knows what is to come. One who falls in frame 120 and last rises in frame 300 only
    // feigns death; with a last rise in frame 80 he is dead for good.
    if (puppet.plan->lastRise > _frame)
        life.SetFeigningDeath(true);
    else
        life.SetDead(true);
}

void Playback::Do(const Msg::PvpReplayChangeSkin& change) {
    if (auto hero = FindHero(change.target())) hero->body.ShowAilment(change.skin());
}

// ---- marks of clips

void Playback::OnClipEvent(HeroBase& unit, std::string_view event) {
    const auto hero = unit.AsHero();
    const bool hits = event == "hit";
    if (!hero) {
        // The pet's own rules don't run here, so this is what ends its attack and lets it fly on.
        if (hits) unit.AsPet()->PlayPetFlyAnimation();
        return;
    }
    if (hero->body.IsInSkill()) {
        // Asked before ShowSkill and EndSkill, so that both marks are judged by the state in which
        // they came.
        const bool isHeld = HeldTime(*hero);
        if (hits && isHeld) ShowSkill(*hero);
        // Every hit ends the skill, even if it didn't hold time; only the showing depends on that.
        if (hits) hero->body.EndSkill();
        if (event == "wind" && isHeld) hero->casting.OnSkillChargeFrame();
        return;
    }
    const auto& init = hero->body.Init();
    // Any mark but "hit" counts as the wind-up. Its sound plays for both sides, that of a hit only
    // for own heroes.
    const auto& sound = hits ? init.normalAttackHitSound : init.normalAttackWindUpSound;
    if (!sound.empty() && (!hits || hero->IsOwn())) engine::Audio::Play(sound);
}

}  // namespace battle
