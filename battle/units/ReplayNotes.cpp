#include "battle/units/ReplayNotes.h"

#include <optional>

#include "battle/FightManager.h"
#include "config/LanguageManager.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "proto/Enums.pb.h"
#include "proto/Replay.pb.h"

namespace battle {

namespace {

// Replays keep fractions as whole numbers.
int32_t getScaleInt(float value) {
    return static_cast<int32_t>(value * 1000);
}

std::string ShownText(const HitText& text) {
    const auto& language = config::LanguageManager::instance();
    if (text.kind == HitInfo::Miss) return language.GetString("UI_Battle_Miss");
    if (text.kind == HitInfo::Immune) return language.GetString("UI_BattleImmune");
    return std::to_string(text.amount);
}

// Has its place in the frame in which it began.
template <class Message>
struct Record {
    int32_t place;
    Message message;
};

}  // namespace

struct ReplayNotes::Begun {
    std::optional<Record<Msg::PvpReplayAttackNomal>> attack;
    std::optional<Record<Msg::PVPReplayHeroAgentInfo>> walk;
    std::optional<Record<Msg::PvpReplaySkill>> skill;
    double freezeStart = 0;
};

ReplayNotes::ReplayNotes(HeroBase& unit) : _unit(unit), _begun(std::make_unique<Begun>()) {}
ReplayNotes::~ReplayNotes() = default;

template <class Record>
void ReplayNotes::Save(const Record& record) {
    _unit.fight.replay->Save(record.place, record.message);
}

bool ReplayNotes::IsRecording() const {
    return _unit.fight.replay->isRecordingReplay();
}

int32_t ReplayNotes::getPVPReplayHeroId() const {
    constexpr int32_t KPet = 11, KOpponents = 20;
    const auto hero = _unit.AsHero();
    return (hero ? hero->CurLocation : KPet) + (_unit.IsOwn() ? 0 : KOpponents);
}

// ---- what is complete at once

void ReplayNotes::RecordPVPReplayAnimation(Msg::TAnimatorType animation, float speed) {
    if (!IsRecording()) return;
    const auto hero = _unit.AsHero();
    if (hero && hero->life.isDead() && animation != Msg::EAnimatorType_Die)
        return engine::Log::Warning("replay: the fallen {} only lies, not {}",
                                    _unit.body.Model().Name(), Msg::TAnimatorType_Name(animation));
    Msg::PVPReplayHeroAnimatorInfo info;
    info.set_whichhero(getPVPReplayHeroId());
    info.set_animatortype(animation);
    info.set_floatanimspeed(getScaleInt(speed));
    _unit.fight.replay->addActionInfo(Msg::EActionType_AnimatorInfo, info);
}

void ReplayNotes::writePvpReplaySkin(Msg::TBuffStatus skin) {
    if (!IsRecording()) return;
    Msg::PvpReplayChangeSkin change;
    change.set_target(getPVPReplayHeroId());
    change.set_skin(skin);
    _unit.fight.replay->addActionInfo(Msg::EActionType_SetSkin, change);
}

void ReplayNotes::NoteHealth(float share) {
    if (!IsRecording()) return;
    Msg::PVPReplayHeroHpInfo info;
    info.set_whichhero(getPVPReplayHeroId());
    info.set_floathpslidervalue(getScaleInt(share));
    _unit.fight.replay->addActionInfo(Msg::EActionType_HpInfo, info);
}

void ReplayNotes::NoteEnergy(float share) {
    if (!IsRecording() || !_unit.AsHero()) return;
    Msg::PVPReplayHeroEnergyInfo info;
    info.set_whichhero(getPVPReplayHeroId());
    info.set_floatenergyslidervalue(getScaleInt(share));
    _unit.fight.replay->addActionInfo(Msg::EActionType_EnergyInfo, info);
}

void ReplayNotes::NoteText(const HitText& text) {
    if (!IsRecording()) return;
    Msg::PVPReplayTextInfo info;
    info.set_whichhero(getPVPReplayHeroId());
    info.set_textid(_unit.fight.replay->addParticleNameToWrite(ShownText(text)));
    info.set_hitinfo(static_cast<int32_t>(text.kind));
    _unit.fight.replay->addActionInfo(Msg::EActionType_TextInfo, info);
}

void ReplayNotes::NoteBlink(const Hero& behind) {
    constexpr int32_t KFirstFrame = 1;
    if (!IsRecording()) return;
    Msg::PvpReplayTeleport blink;
    blink.set_sender(getPVPReplayHeroId());
    blink.set_target(behind.replay.getPVPReplayHeroId());
    _unit.fight.replay->addActionInfo(Msg::EActionType_Teleports, blink, KFirstFrame);
}

// ---- walks

void ReplayNotes::RecordPVPReplayPathTarget() {
    if (IsRecording() && !_begun->walk)
        _begun->walk.emplace(_unit.fight.replay->Reserve(Msg::EActionType_AgentInfo));
}

void ReplayNotes::RecordPVPReplayArrival() {
    if (!IsRecording() || !_begun->walk) return;
    auto& info = _begun->walk->message;
    info.set_whichhero(getPVPReplayHeroId());
    info.set_floatx(getScaleInt(_unit.body.Position().x));
    info.set_floatz(getScaleInt(_unit.body.Position().z));
    Save(*_begun->walk);
    _begun->walk.reset();
}

// ---- attacks. One that never lands leaves its place to the next.

void ReplayNotes::BeginAttack(int attackNum) {
    if (!IsRecording() || _begun->attack) return;
    _begun->attack.emplace(_unit.fight.replay->Reserve(Msg::EActionType_NomalAttacks));
    auto& attack = _begun->attack->message;
    attack.set_sender(getPVPReplayHeroId());
    attack.set_floatanimatorspeed(getScaleInt(_unit.body.ClipSpeed()));
    attack.set_animatortype(
        static_cast<Msg::TAnimatorType>(Msg::EAnimatorType_Attack_1 + std::max(attackNum - 1, 0)));
    Save(*_begun->attack);
}

void ReplayNotes::AddAttackTarget(const Hero& target) {
    if (_begun->attack) _begun->attack->message.add_targets(target.replay.getPVPReplayHeroId());
}

void ReplayNotes::EndAttack() {
    if (!_begun->attack) return;
    Save(*_begun->attack);
    _begun->attack.reset();
}

// ---- skills

void ReplayNotes::BeginSkill(const Hero* behind) {
    if (!IsRecording()) return;
    if (!_begun->skill) _begun->skill.emplace(_unit.fight.replay->Reserve(Msg::EActionType_Skill));
    auto& skill = _begun->skill->message;
    skill.set_sender(getPVPReplayHeroId());
    skill.set_teleporttarget(behind ? behind->replay.getPVPReplayHeroId() : -1);
}

void ReplayNotes::SkillHits(const std::string& particle, const Heroes& targets,
                            const Heroes& hurtAtOnce) {
    if (!_begun->skill) return;
    auto& skill = _begun->skill->message;
    for (auto target : targets) skill.add_targets(target->replay.getPVPReplayHeroId());
    for (auto target : hurtAtOnce) skill.add_justhurttargets(target->replay.getPVPReplayHeroId());
    skill.set_particlenameindex(_unit.fight.replay->addParticleNameToWrite(particle));
    Save(*_begun->skill);
    // The others are complete when the freeze ends. Time doesn't stand still for a pet.
    const auto hero = _unit.AsHero();
    if (!hero || hero->baseData->IsOrangeQuality()) _begun->skill.reset();
}

void ReplayNotes::FreezeStarts() {
    if (!IsRecording()) return;
    if (!_begun->skill) _begun->skill.emplace(_unit.fight.replay->Reserve(Msg::EActionType_Skill));
    _begun->freezeStart = engine::Clock::RealTime();
}

void ReplayNotes::FreezeEnds() {
    constexpr double KRelease = 0.5;  // seconds by which the replay lets go earlier
    if (!_begun->skill) return;
    const double seconds = engine::Clock::RealTime() - _begun->freezeStart - KRelease;
    _begun->skill->message.set_floatduration(getScaleInt(static_cast<float>(seconds)));
    Save(*_begun->skill);
    _begun->skill.reset();
}

}  // namespace battle
