#pragma once

#include <concepts>
#include <initializer_list>
#include <map>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "proto/Records.pb.h"

namespace config {

// What heroes give back when they begin anew, become material of others or are let go.
struct HeroReturns {
    std::map<Msg::TObjectType, int64_t> counts;
    engine::OrderedMap<int32_t, int32_t> equips;  // id to number

    void AddEquip(int32_t id, int64_t count);  // up to its type's end
    HeroReturns& operator+=(const HeroReturns& other);

    // For dialogs: what there is of each kind, then the equipment. Numbers end at their type's end.
    std::vector<Msg::LootObject> AsLoot(std::initializer_list<Msg::TObjectType> kinds = {
                                            Msg::EObject_Money, Msg::EObject_UpgradePoint,
                                            Msg::EObject_AdvanceExp, Msg::EObject_SoulStone,
                                            Msg::EObject_MagicDust}) const;
};

// All that went into his level, tier and crystal, and what he wears.
HeroReturns ReturnsOf(const Msg::HeroInfo& hero);
// What he brings besides when he is let go for good.
HeroReturns RewardFor(const Msg::HeroInfo& hero);

// In diamonds, for him to begin anew.
int32_t ResetPrice(int32_t star);

// The returns that an answer tells.
template <class Answer>
HeroReturns ReturnsIn(const Answer& answer) {
    HeroReturns returns;
    returns.counts = {{Msg::EObject_Money, answer.money()},
                      {Msg::EObject_UpgradePoint, answer.upgradepoint()},
                      {Msg::EObject_AdvanceExp, answer.advanceexp()},
                      {Msg::EObject_MagicDust, answer.magicdust()}};
    if constexpr (requires { answer.soulstone(); })
        returns.counts[Msg::EObject_SoulStone] = answer.soulstone();
    for (auto& equip : answer.equiplist()) {
        if constexpr (requires { equip.key(); })
            returns.AddEquip(equip.key(), equip.value());
        else
            returns.AddEquip(equip, 1);
    }
    return returns;
}

}  // namespace config
