/*
 * Returns what was spent on heroes, with or without an answer that tells it. The template first
 * fills the answer, then reads the returns back from it and hands these to the plain overload, so
 * that the player gets what the client is told.
 */
#pragma once

#include "config/HeroReturns.h"
#include "proto/Maps.h"
#include "server/Player.h"

namespace server {

// Gives the player what was spent on heroes.
void GiveBack(Player& player, const config::HeroReturns& returns);

// Tells it in an answer; the player gets exactly that.
template <class Answer>
void GiveBack(Player& player, const config::HeroReturns& returns, Answer& answer) {
    auto count = [&](Msg::TObjectType kind) {
        const auto found = returns.counts.find(kind);
        return found == returns.counts.end() ? 0 : found->second;
    };
    answer.set_money(count(Msg::EObject_Money));
    answer.set_upgradepoint(count(Msg::EObject_UpgradePoint));
    answer.set_advanceexp(static_cast<int32_t>(count(Msg::EObject_AdvanceExp)));
    answer.set_magicdust(static_cast<int32_t>(count(Msg::EObject_MagicDust)));
    // Compiled only for answers that have this field.
    if constexpr (requires { answer.soulstone(); })
        answer.set_soulstone(static_cast<int32_t>(count(Msg::EObject_SoulStone)));
    for (auto [id, number] : returns.equips) {
        // Answers list equipment in two forms: as id with number, or as bare ids, where 3 pieces
        // repeat the id three times.
        if constexpr (requires { answer.equiplist(0).key(); })
            proto::EntryFor(answer.mutable_equiplist(), id)->set_value(number);
        else
            for (int i = 0; i < number; ++i) answer.add_equiplist(id);
    }
    // Must come last, as it reads the fields set above.
    GiveBack(player, config::ReturnsIn(answer));
}

}  // namespace server
