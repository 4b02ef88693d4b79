/*
 * Adds up the player's active hunting auras by class and figure, and looks the sums up when a
 * unit's figures are worked out. InitHuntingAura has to run first, and again after the auras
 * change, because GetBaseStatBonus reads only the stored sums.
 */
#include "battle/calc/HuntingAura.h"

#include "battle/FightManager.h"
#include "config/tables/aura_hunting.pb.h"
#include "player/PlayerData.h"
#include "player/parts/HuntingBoss.h"
#include "proto/Enums.pb.h"

namespace battle {

namespace {

enum AuraType { ForAll = 1, ForOneClass = 2 };

}  // namespace

void HuntingAura::InitHuntingAura() {
    // Without this a second call would add the same auras again.
    _bonuses.clear();
    player::HuntingBoss::HuntingAuraList auras;
    player::PlayerData::instance().huntingBoss->GetActiveHuntingAura(auras);
    for (auto& aura : auras) {
        if (aura->type() != ForAll && aura->type() != ForOneClass) continue;
        const auto classes = aura->type() == ForOneClass ? aura->param() : Msg::EClassesType_NULL;
        // The shorter list decides, so a figure without its number is left out.
        const int count = std::min(aura->property_type_size(), aura->property_num_size());
        for (int i = 0; i < count; ++i)
            _bonuses[{classes, aura->property_type(i)}] += aura->property_num(i) / 100;
    }
}

float HuntingAura::GetBaseStatBonus(Msg::THeroPropertyType figure,
                                    Msg::TClassesType classes) const {
    if (_bonuses.empty() || !_fight.IsBattleOf(Msg::EBattleType_HuntingBoss)) return 0;
    auto bonus = [&](int32_t whose) {
        const auto found = _bonuses.find({whose, figure});
        return found == _bonuses.end() ? 0 : found->second;
    };
    // A class's own bonus comes on top of the one for all: 0.1 and 0.05 give 0.15. A unit without
    // a class would otherwise get the first one twice.
    return bonus(Msg::EClassesType_NULL) + (classes == Msg::EClassesType_NULL ? 0 : bonus(classes));
}

}  // namespace battle
