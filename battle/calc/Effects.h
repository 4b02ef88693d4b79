#pragma once

#include <string>
#include <vector>

#include "battle/Units.h"

namespace Config {
class pet_skill_Record;
class skill_Record;
class talent_Record;
}  // namespace Config
namespace Msg {
enum TEffectCondType : int;
enum TEffectType : int;
}  // namespace Msg

namespace battle {

// One effect of a skill or talent. The tables tell each as an entry in a dozen parallel lists.
struct Effect {
    Msg::TEffectType type{};
    int32_t param1 = 0, param2 = 0;
    float levelup = 0;   // a pet's: more for each of its levels
    int32_t chance = 0;  // percent; 0: always
    Msg::TEffectCondType condition{};
    int32_t conditionParam = 0;
    int32_t targetType =
        0;  // 0: whom the skill reaches; else as the skill's or talent's table says
    int32_t targetNum = 0;
    std::string particle = "0";
};
using Effects = std::vector<Effect>;

// Throw Error when the lists of a record differ in length.
Effects EffectsOf(const Config::skill_Record& skill);
Effects EffectsOf(const Config::pet_skill_Record& skill);
Effects EffectsOf(const Config::talent_Record& talent);

// How an effect is carried out.
struct EffectUse {
    bool isGodSkill = false;
    bool isDelayed = false;  // its numbers appear a moment later
};

// Does to the target what the row of its kind in Effects.cpp says. The target may be none.
void Execute(const Effect& effect, HeroBase& caster, Hero* target, EffectUse use = {});

bool IsEffectCondSatisfy(const Hero& caster, const Hero* target, Msg::TEffectCondType condition,
                         int32_t condParam);

}  // namespace battle
