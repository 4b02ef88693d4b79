/*
 * Turns the parallel lists of a skill, pet skill or talent record into a vector of Effect, one for
 * each entry of effect_type. Read takes what the tables share, then calls the lambda its EffectsOf
 * passed in for the fields only that table has. Nothing is kept between calls: each one builds the
 * vector anew.
 */
#include "battle/calc/Effects.h"
#include "config/tables/pet_skill.pb.h"
#include "config/tables/skill.pb.h"
#include "config/tables/talent.pb.h"
#include "engine/core/Error.h"
#include "engine/core/Lists.h"
#include "proto/Enums.pb.h"

namespace battle {

using engine::DecidingAt;

namespace {

// Reads what all three tables tell; each adds its own.
template <class Record, class AddOwn>
Effects Read(const Record& record, const AddOwn& addOwn) {
    Effects effects;
    effects.reserve(static_cast<size_t>(record.effect_type_size()));
    try {
        for (int i = 0; i < record.effect_type_size(); ++i) {
            // Starts from the defaults in Effect, so a field that addOwn leaves alone keeps a
            // harmless meaning, such as chance 0 for always.
            Effect& effect = effects.emplace_back();
            effect.type = static_cast<Msg::TEffectType>(record.effect_type(i));
            effect.param1 = DecidingAt(record.effect_param1(), i);
            effect.param2 = DecidingAt(record.effect_param2(), i);
            addOwn(effect, i);
        }
    } catch (const engine::Error& error) {
        // Record has to be nested in the message of its table, as containing_type() is null for a
        // top-level one. Its name and the id tell which row to mend.
        throw engine::Error("effects of {} {}: {}", Record::descriptor()->containing_type()->name(),
                            record.id(), error.what());
    }
    return effects;
}

template <class Record>
void AddConditionAndTargets(Effect& effect, const Record& record, int i) {
    effect.condition = static_cast<Msg::TEffectCondType>(DecidingAt(record.effect_cond_type(), i));
    effect.conditionParam = DecidingAt(record.effect_cond_param(), i);
    effect.targetType = DecidingAt(record.effect_target_type(), i);
    effect.targetNum = DecidingAt(record.effect_target_num(), i);
}

}  // namespace

Effects EffectsOf(const Config::skill_Record& skill) {
    return Read(skill, [&](Effect& effect, int i) {
        AddConditionAndTargets(effect, skill, i);
        effect.chance = DecidingAt(skill.effect_chance(), i);
        effect.particle = DecidingAt(skill.effect_particle(), i);
    });
}

Effects EffectsOf(const Config::pet_skill_Record& skill) {
    // Condition, target choice and particle stay at their defaults; ExecutePetSkillEffects reads
    // none of them.
    return Read(skill, [&](Effect& effect, int i) {
        effect.chance = DecidingAt(skill.effect_chance(), i);
        effect.levelup = DecidingAt(skill.effect_levelup(), i);
    });
}

// Its chance is one for all of it.
Effects EffectsOf(const Config::talent_Record& talent) {
    return Read(talent, [&](Effect& effect, int i) { AddConditionAndTargets(effect, talent, i); });
}

}  // namespace battle
