/*
 * Holds what the kinds of buff do, as a table of plain functions indexed by the buff type.
 * KindOf() finds the row, and BuffManager calls its start, tick and end where they are set. The
 * functions keep no state of their own: what must last is written to the buff's amount.
 */
#include "battle/effects/BuffKinds.h"

#include "battle/FightManager.h"
#include "battle/effects/Ailments.h"
#include "battle/pets/Pet.h"
#include "config/tables/buff_new.pb.h"
#include "proto/Enums.pb.h"

namespace battle {

namespace {

// A pet gives more with each of its levels.
float NumberOf(const Buff& buff, int32_t number) {
    // With 3 per level, a pet of level 10 turns 50 into 80. For a hero, or a sender who is gone,
    // the number stays as it is.
    const auto pet = buff.sender ? buff.sender->AsPet() : nullptr;
    const float growth = pet ? buff.record->effect_levelup() * static_cast<float>(pet->Level) : 0;
    return growth + static_cast<float>(number);
}

void Hurt(const Buff& buff, Hero& hero) {
    const int32_t number = buff.record->effect_param1();
    // The sender is used without a check, so the caller must have made sure he still exists. The
    // stack multiplies the number: 40 with three stacks makes 120 a tick.
    if (auto attacker = buff.sender->AsHero())
        hero.fight.calc.ApplyDotTick(*attacker, hero, number * buff.stack);
    else if (auto pet = buff.sender->AsPet())
        hero.fight.calc.ApplyPetDotTick(*pet, hero,
                                        NumberOf(buff, number) * static_cast<float>(buff.stack));
}

void Cure(const Buff& buff, Hero& hero) {
    const int32_t number = buff.record->effect_param1();
    if (auto healer = buff.sender->AsHero())
        hero.fight.calc.ApplyHotTick(*healer, hero, number * buff.stack);
    else if (auto pet = buff.sender->AsPet())
        hero.fight.calc.ApplyPetHotTick(*pet, hero,
                                        NumberOf(buff, number) * static_cast<float>(buff.stack));
}

void Raise(Buff& buff, bool hasGrown) {
    // The percent becomes a fraction and is added once per stack: 15 gives 0.15, then 0.30. Being
    // given again at full stack changes nothing.
    if (hasGrown) buff.amount += NumberOf(buff, buff.record->effect_param2()) / 100;
}

void Lower(Buff& buff, bool hasGrown) {
    if (hasGrown) buff.amount -= NumberOf(buff, buff.record->effect_param2()) / 100;
}

// It is whole again each time it is given.
void Shield(Buff& buff, bool) {
    const int32_t number = buff.record->effect_param1();
    // A hero's number is a percent of his attack, so 150 with an attack of 2000 makes a shield of
    // 3000. From a pet the number is the shield itself.
    if (const auto hero = buff.sender->AsHero())
        buff.amount = hero->figures.atkWithBuffs() * static_cast<float>(number) / 100;
    else
        buff.amount = NumberOf(buff, number);
}

constexpr BuffKind KNothing = {};

// By Msg::TBuffType.
constexpr BuffKind KKinds[] = {
    KNothing,             // NULL
    {.tick = Hurt},       // Dot
    {.tick = Cure},       // Hot
    {.end = EndAilment},  // Control
    {.start = Raise},     // ValueUp
    {.start = Lower},     // ValueDown
    KNothing,             // Silence
    {.start = Shield},    // Shield
    KNothing,             // Rebound
    KNothing,             // ShareDamage
    KNothing,             // Immune
    KNothing,             // Sign
};
// The rows are found by position, so a new type needs its row at the same place. This checks only
// the count, not the order.
static_assert(std::size(KKinds) == Msg::TBuffType_ARRAYSIZE);

}  // namespace

const BuffKind* KindOf(const Config::buff_new_Record& record) {
    const int32_t type = record.effect_type();
    // Type 0 also counts as unknown, though it has a row.
    return type > 0 && type < Msg::TBuffType_ARRAYSIZE ? &KKinds[type] : nullptr;
}

}  // namespace battle
