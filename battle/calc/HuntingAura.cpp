#include "battle/calc/HuntingAura.h"

namespace battle {

void HuntingAura::InitHuntingAura() {}

float HuntingAura::GetBaseStatBonus(Msg::THeroPropertyType, Msg::TClassesType) const {
    return 0;
}

}  // namespace battle
