/*
 * Fires a volley, one shot at a time, each made from this particle and flying on by itself. Start
 * may take the number of shots from the skill's record, and Move counts real time and makes the
 * shots as they fall due. All of them get the same flag, so that the first to strike keeps the
 * others from acting.
 */
#include "battle/particles/Particle_MostCast_StraightLine.h"

#include "battle/FightManager.h"
#include "battle/particles/Particle_StraightLine.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/skill.pb.h"
#include "proto/Enums.pb.h"

namespace battle {

COMPONENT(Particle_MostCast_StraightLine) {
    it.Inherits<ParticleBase>();
    it.Has("volleyShot", &Particle_MostCast_StraightLine::volleyShot);
    it.Has("shotInterval", &Particle_MostCast_StraightLine::shotInterval);
    it.Has("shotCount", &Particle_MostCast_StraightLine::shotCount);
}

void Particle_MostCast_StraightLine::Start() {
    if (attackKind != AttackKind::HeroSkill || !attacker || !attacker->AsHero()) return;
    const auto skill = config::CfgMgr::GetRecordById<Config::skill>(CommonId);
    if (!skill) return;
    // The first DamageMulti effect decides. For a skill without one, the configured shotCount
    // stays.
    for (auto& effect : EffectsOf(*skill)) {
        if (effect.type != Msg::EEffectType_DamageMulti) continue;
        shotCount = effect.param2;
        return;
    }
}

void Particle_MostCast_StraightLine::Move(float) {
    _castTimer += Fight().steps.RealTime();
    // The timer is never set back: at 0.2 s the shots are due at 0.2, 0.4 and 0.6. A long step
    // still makes only one, and the next steps catch up.
    if (_shotsFired >= shotCount || _castTimer < shotInterval * static_cast<float>(_shotsFired + 1))
        return;
    ++_shotsFired;
    const auto shot = Fight().flights.CreateFrom(volleyShot, *this);
    if (!shot) return;
    if (auto straight = shot->Host().Get<Particle_StraightLine>())
        straight->hasTakenEffect = _hasTakenEffect;
}

}  // namespace battle
