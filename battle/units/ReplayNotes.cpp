/*
 * Turns what a unit does in a recorded fight into replay messages. Health, energy, texts, skins
 * and animations are complete at once and go straight to addActionInfo. Ways, attacks and skills
 * reserve a place in the record when they begin; Begun holds that place, and later calls complete
 * the message and save it there. For a skill that freezes the fight the order is FreezeStarts,
 * BeginSkill, SkillHits, FreezeEnds, and the last two both save.
 */
#include "battle/units/ReplayNotes.h"

#include <optional>

#include "battle/FightManager.h"
#include "config/LanguageManager.h"
#include "proto/Enums.pb.h"
#include "proto/Replay.pb.h"

namespace battle {

namespace {

// Replays keep fractions as whole numbers.
int32_t getScaleInt(float value) {
    // Keeps three decimals and cuts off the rest toward zero: 0.75 becomes 750, 1.2345 becomes
    // 1234. The product has to fit into 32 bits, so values may go up to about two million.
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
    std::optional<Record<Msg::PvpReplaySkill>> skill;
    std::optional<int64_t> freezeStart;  // steps

    std::optional<int32_t> way;  // its place in the record
    int waySteps = 0;
    engine::Vec3 place{0};
    // True at first, so that the first NoteWay writes a place even for a unit that stands at the
    // origin, where the field above starts too.
    bool isMoving = true;
};

// Defined here like the destructor, as unique_ptr needs the complete Begun to delete it.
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
    // Keeps both sides and their pets apart: location 4 gives 4 for an own unit and 24 for an
    // opponent, a pet gives 11 or 31.
    return (hero ? hero->CurLocation : KPet) + (_unit.IsOwn() ? 0 : KOpponents);
}

// ---- what is complete at once

void ReplayNotes::RecordPVPReplayAnimation(Msg::TAnimatorType animation, float speed) {
    if (!IsRecording()) return;
    // Buffs that end on whoever lies there would have him stand up.
    const auto hero = _unit.AsHero();
    if (hero && !hero->life.IsStanding() && animation != Msg::EAnimatorType_Die) return;
    if (animation == Msg::EAnimatorType_Die) NoteWay();  // it may have no further turn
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
    // The words go into the replay's list of names and the message holds their number there. They
    // are stored in the language of the recording.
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

// ---- ways

// Walked again at the pace of the fight, a way is as long as the time until the next one begins. So
// it is noted in short pieces, and whoever stops begins one that leads nowhere.
void ReplayNotes::NoteWay() {
    constexpr int KLongest = 10;  // steps
    if (!IsRecording()) return;
    auto& now = *_begun;
    const engine::Vec3 from = std::exchange(now.place, _unit.body.Position());
    const bool wasMoving = std::exchange(now.isMoving, now.place != from);
    const bool jumps = Body::IsJump(from, now.place);
    // Closes the open piece where the previous call found the unit. After ten moving steps the
    // eleventh call ends the piece at the tenth place and opens the next one below. A jump ends it
    // before the leap, so that the walk doesn't stretch across it.
    if (now.way && (!now.isMoving || jumps || now.waySteps == KLongest)) EndWay(from);
    // Returns for a unit that stood still last time too. In the first call after a halt wasMoving
    // is still true, so it goes on and writes the piece that leads nowhere.
    if (!now.isMoving && !wasMoving) return;
    if (!now.way) {
        now.way = _unit.fight.replay->Reserve(Msg::EActionType_AgentInfo);
        now.waySteps = 0;
    }
    ++now.waySteps;
    // A halt or a jump is complete within this step; an ordinary piece stays open for a later
    // call.
    if (!now.isMoving || jumps) EndWay(now.place);
}

void ReplayNotes::EndWay(const engine::Vec3& place) {
    Msg::PVPReplayHeroAgentInfo info;
    info.set_whichhero(getPVPReplayHeroId());
    info.set_floatx(getScaleInt(place.x));
    info.set_floatz(getScaleInt(place.z));
    // Needs an open way. The exchange takes out its place and leaves none, which is how NoteWay
    // knows that it has to reserve a new one.
    _unit.fight.replay->Save(*std::exchange(_begun->way, std::nullopt), info);
}

// ---- attacks

// One that was broken off keeps its record.
void ReplayNotes::BeginAttack(int attackNum) {
    if (!IsRecording()) return;
    _begun->attack.emplace(_unit.fight.replay->Reserve(Msg::EActionType_NomalAttacks));
    auto& attack = _begun->attack->message;
    attack.set_sender(getPVPReplayHeroId());
    attack.set_floatanimatorspeed(getScaleInt(_unit.body.ClipSpeed()));
    // Numbers 0 and 1 both give the first attack animation, 3 the one two after it.
    attack.set_animatortype(
        static_cast<Msg::TAnimatorType>(Msg::EAnimatorType_Attack_1 + std::max(attackNum - 1, 0)));
    // Saved without targets already, so that the reserved place is filled if EndAttack never
    // comes. EndAttack saves to the same place again, with the targets.
    Save(*_begun->attack);
}

void ReplayNotes::AddAttackTarget(const Hero& target) {
    // Changes just the message in memory; the record learns of the target in EndAttack.
    if (_begun->attack) _begun->attack->message.add_targets(target.replay.getPVPReplayHeroId());
}

void ReplayNotes::EndAttack() {
    if (!_begun->attack) return;
    Save(*_begun->attack);
    _begun->attack.reset();
}

// ---- skills. One that never lands has no effect.

void ReplayNotes::BeginSkill(const Hero* behind) {
    if (!IsRecording()) return;
    // Reserves the place without saving, unlike BeginAttack. The emplace also drops a previous
    // skill that was still open.
    _begun->skill.emplace(_unit.fight.replay->Reserve(Msg::EActionType_Skill));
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
    // Without a freeze the skill is finished here, and later calls find none. During a freeze it
    // stays open, so that FreezeEnds can add the duration; hence FreezeStarts has to come first.
    if (!_begun->freezeStart) _begun->skill.reset();
}

void ReplayNotes::FreezeStarts() {
    if (IsRecording()) _begun->freezeStart = _unit.fight.steps.RealNow();
}

// In steps, as battle speed changes real time. Files have half a second less than that, and none
// means that time went on.
void ReplayNotes::FreezeEnds() {
    constexpr int32_t KStep = 20, KLess = 500;  // milliseconds
    // Taken out before the check, so that a freeze without an open skill leaves no start behind
    // that would keep a later skill open.
    const auto start = std::exchange(_begun->freezeStart, std::nullopt);
    if (!start || !_begun->skill) return;
    const auto steps = static_cast<int32_t>(_unit.fight.steps.RealNow() - *start);
    const int32_t duration = KStep * steps - KLess;
    // 100 steps make 2000 milliseconds, less 500 gives 1500. Exactly 25 steps would give 0, which
    // reads as no freeze, so 1 is written instead.
    _begun->skill->message.set_floatduration(duration != 0 ? duration : 1);
    Save(*_begun->skill);
    _begun->skill.reset();
}

}  // namespace battle
