/*
 * Casts a god skill by creating a particle for each target within its reach, and keeps the talents
 * that widen this reach. RefreshGodSkillTalent has to run first for extra targets to count;
 * without it a cast uses the plain reach. No damage is dealt here: the particles are only marked
 * to hit.
 */
#include "battle/FightManager.h"
#include "battle/calc/TargetChoice.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/skill.pb.h"
#include "config/tables/talent.pb.h"
#include "engine/audio/Audio.h"

namespace battle {

using config::CfgMgr;

void Casting::CastGodSkill(int32_t skill_id, const std::string& particle_name,
                           const engine::Vec3& posFrom, bool isUltimate) {
    const auto skill = CfgMgr::GetRecordById<Config::skill>(skill_id);
    if (!skill) return;
    const auto& sound = config::LuaFunc::instance().KSkillTapTapSound;
    if (!sound.empty()) engine::Audio::Play(sound);

    Reach reach = ReachOf(*skill);
    // A reach of 3 with 2 extra targets becomes 5, for this cast only.
    if (_godSkillTalent)
        reach.number += isUltimate ? _godSkillTalent->ExtraGodSkillUltimateTargetCount
                                   : _godSkillTalent->ExtraGodSkillTargetCount;
    const auto type = isUltimate ? TParticleType::GodSkillUltimate : TParticleType::GodSkill;
    for (auto target : GetSkillParticleTargets(_hero, reach)) {
        const auto particle =
            _hero.fight.flights.CreateParticle(particle_name, _hero, target, type, skill_id);
        // Only this target goes without; the others still get their particle.
        if (!particle) continue;
        particle->willHit = true;
        particle->Host().SetPosition(posFrom);
        particle->Host().SetRotation(engine::LookRotation(target->body.Position() - posFrom));
    }
}

void Casting::RefreshGodSkillTalent(const std::vector<int32_t>& talentIds) {
    // A new handler replaces the old one, so earlier talents neither linger nor count twice. Ids
    // without a row are skipped.
    _godSkillTalent = std::make_unique<HeroTalentHandler>(_hero);
    for (auto id : talentIds)
        if (auto record = CfgMgr::GetRecordById<Config::talent>(id))
            _godSkillTalent->AddActivedTalent(record);
}

}  // namespace battle
