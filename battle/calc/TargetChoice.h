#pragma once

#include "battle/Units.h"

namespace Config {
class pet_skill_Record;
}
namespace Msg {
enum TSkillTargetType : int;
}

namespace battle {

struct Effect;

// Whom a skill reaches, as its record tells it.
struct Reach {
    Msg::TSkillTargetType type{};
    int32_t number = 0;
    float range = 0;  // a circle's radius, a line's length
    float width = 0;  // of a line, to each side
};
Reach ReachOf(const Config::skill_Record& skill);
Reach ReachOf(const Config::pet_skill_Record& skill);

// To whom something of the skill flies, and on whom its effects work.
Heroes GetSkillParticleTargets(HeroBase& caster, const Reach& reach);
Heroes GetSkillEffectTargets(HeroBase& caster, const Reach& reach);
// Those of a skill's effect that chooses for itself.
Heroes GetEffectTargets(Hero& caster, const Effect& effect);

// ---- of these, in this order
Heroes GetLowestHealthFraction(Heroes list, int32_t num);
Heroes PickRandom(HeroBase& caster, Heroes list, int32_t num);  // by the fight's dice
Hero* GetNearestEnemy(const HeroBase& caster);                  // none when nobody stands

}  // namespace battle
