/*
 * Turns each text that a unit would show into a short note and appends it to a string shared with
 * the HitTexts object that set up the view.
 */
#include "tests/battle/support/HitTexts.h"

void HitTexts::View::SetHitInfo(const battle::HitText& text) {
    // The kind is the index here, so these names must stay in the order of the enum's values, from
    // 0 to 15.
    constexpr const char* KNames[] = {"None",          "Miss",           "AttackHit", "AttackCrit",
                                      "AttackHitCamp", "AttackCritCamp", "SkillHit",  "SkillCrit",
                                      "SkillHitCamp",  "SkillCritCamp",  "Heal",      "CritHeal",
                                      "EnergyGain",    "EnergyLoss",     "Absorbed",  "Immune"};
    *notes += std::string(KNames[static_cast<int>(text.kind)]) + ":" + std::to_string(text.amount) +
              (text.isGodSkill ? "!" : "") + (text.isDelayed ? "~" : "") + " ";
}
