// The part of Playback that shows casts.
#include <cmath>

#include "battle/FightManager.h"
#include "battle/replay/Playback.h"
#include "battle/replay/ReplayPuppet.h"
#include "battle/replay/ReplayValues.h"
#include "battle/units/HeroInit.h"
#include "config/tables/skill.pb.h"
#include "engine/audio/Audio.h"

namespace battle {

using engine::Ref;
using engine::Routine;
using engine::Routines;

namespace {

// See ReplayNotes::FreezeEnds. Longer than SkillFreeze allows only a damaged file says.
int32_t StepsHeld(int32_t duration) {
    constexpr float KLess = 0.5f, KLongest = 4;
    // The duration counts thousandths of a second: 1500 gives 1.5 + 0.5 = 2 seconds, while 5000
    // would give 5.5 and is cut to 4.
    const float seconds = std::clamp(static_cast<float>(duration) / 1000 + KLess, 0.f, KLongest);
    return static_cast<int32_t>(std::lround(seconds / Steps::KStep));
}

}  // namespace

// A unit that is no hero just strikes. For a hero the cast is kept in the puppet first, as
// StartSkill, ShowSkill and BlinkAndCast read it from there, and BlinkAndCast does so many steps
// later.
void Playback::Do(const Msg::PvpReplaySkill& skill) {
    const auto puppet = Find(skill.sender());
    if (!puppet) return;
    const auto hero = puppet->unit->AsHero();
    if (!hero) {
        puppet->unit->body.SetWalkingSpeed(0);
        puppet->unit->body.SetClipSpeed(1);
        return puppet->unit->body.StartAttack(0);
    }
    puppet->skill = skill;
    if (skill.floatduration() != 0) {
        // Time stops at once, in this frame; HoldTime only lets it go on again.
        _fight.freeze.OnHeroSkillFreezeStart(*hero);
        Routines::Start(this, HoldTime(hero, StepsHeld(skill.floatduration())));
    }
    if (skill.teleporttarget() > 0)
        Routines::Start(this, BlinkAndCast(hero));
    else
        StartSkill(*hero);
}

Routine Playback::HoldTime(Ref<HeroBase> caster, int32_t steps) {
    // Time goes on one step before the waiting actions are played. With steps at 0 or 1 this first
    // wait is none at all.
    co_await Pass(steps - 1);
    if (caster) _fight.freeze.OnHeroSkillFreezeEnd(*caster);
    co_await Pass(1);
    // Another cast may still hold time, and then the actions go on waiting. The list is emptied
    // before it is played, so what is put there meanwhile is kept for later.
    if (!_fight.freeze.IsInSkillFreeze()) PlayActions(std::exchange(_waiting, {}));
}

Routine Playback::Pass(int32_t steps) {
    while (steps > 0) {
        co_await _fight.steps.ForReal(0);
        if (!_fight.pace.isBattlePaused()) --steps;
    }
}

// Where it has gone meanwhile is noted as time goes on. One that has gone nowhere was broken off,
// unless it has landed all the same.
Routine Playback::BlinkAndCast(Ref<Hero> caster) {
    constexpr const char* KFlash = "其他粒子/传送_随从";
    constexpr int32_t KGone = 25, KArriving = 10;
    const auto& puppet = PuppetOf(*caster);
    // Looked up before the waits, since _frame may move on during them.
    const auto landing = puppet.plan->JumpIn(_frame + 1);
    _fight.flights.CreateParticle(KFlash, *caster, nullptr);
    caster->body.SetShown(false);
    co_await Pass(KGone);
    if (!caster) co_return;
    if (landing) {
        // Noted places have no height, so the unit keeps its own.
        caster->body.MoveTo({landing->x, caster->body.Position().y, landing->z});
        _fight.flights.CreateParticle(KFlash, *caster, nullptr);
    }
    co_await Pass(KArriving);
    if (!caster) co_return;
    caster->body.SetShown(true);
    if (landing || puppet.skill.particlenameindex() != 0) StartSkill(*caster);
}

// All else that is seen of a cast is noted by itself.
bool Playback::HeldTime(const Hero& caster) {
    return PuppetOf(caster).skill.floatduration() != 0;
}

void Playback::StartSkill(Hero& hero) {
    const auto& targets = PuppetOf(hero).skill.targets();
    // Without targets, or with a first one that isn't found, the hero keeps facing as before.
    if (const auto target = targets.empty() ? nullptr : FindHero(targets[0]))
        hero.body.LookAt(target->body.Position());
    const auto& sound = hero.body.Init().skillActionSound;
    if (!sound.empty()) engine::Audio::Play(sound);
    hero.body.StartSkill(hero.casting.SkillAnimationName());
    hero.body.SetClipSpeed(1);
    if (HeldTime(hero)) _fight.flights.CreateParticle("其他粒子/主角技能触发蓄力", hero, nullptr);
}

void Playback::ShowSkill(Hero& hero) {
    const auto& skill = PuppetOf(hero).skill;
    const auto& name = _timeline.EffectAt(skill.particlenameindex());
    if (name.empty()) return;
    const auto show = [&](Hero* target) {
        _fight.flights.CreateParticle(name, hero, target, TParticleType::HeroSkill,
                                      hero.casting.RecordSkill()->id());
    };
    // An effect for each target, or a single one without a target if none is noted. Those just
    // hurt get only the hit: 3 targets and 2 just hurt, all found, make 3 effects and 2 hits.
    if (skill.targets().empty()) show(nullptr);
    for (auto id : skill.targets()) show(FindHero(id));
    for (auto id : skill.justhurttargets())
        if (auto target = FindHero(id)) _fight.flights.CreateHitParticle(name, hero, *target);
}

}  // namespace battle
