/*
 * Gives the replay notes and the view the same values, turning a text's amount into a whole number
 * on the way.
 */
#include "battle/units/Hat.h"

#include <limits>

#include "battle/units/HeroBase.h"

namespace battle {

void Hat::SetHpSliderValue(float share) {
    _unit.replay.NoteHealth(share);
    _view->SetHpSliderValue(share);
}

void Hat::SetEnergySliderValue(float share) {
    _unit.replay.NoteEnergy(share);
    _view->SetEnergySliderValue(share);
}

void Hat::SetHitInfo(HitInfo kind, float amount, bool isGodSkill, bool isDelayed) {
    // Converting a float beyond the range of int32_t is undefined, so 3e9 becomes 2147483647.
    // Fractions are cut: 12.9 becomes 12.
    constexpr auto KMost = std::numeric_limits<int32_t>::max();
    const HitText text{kind, amount < float(KMost) ? static_cast<int32_t>(amount) : KMost,
                       isGodSkill, isDelayed};
    _unit.replay.NoteText(text);
    _view->SetHitInfo(text);
}

}  // namespace battle
