#pragma once

#include "battle/director/FightStart.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/Refill.h"
#include "player/parts/Formations.h"
#include "player/parts/Pets.h"
#include "proto/Records.pb.h"

namespace ui {

// All screens make room for a fight that the server has let begin.
void EnterFight(battle::FightStart start);

// A wish to fight with a saved team and its pet.
template <class Wish>
Wish WithTeam(int32_t formation) {
    const auto& player = player::PlayerData::instance();
    Wish wish;
    *wish.mutable_formation() = player.formations->FormationInfoOf(formation);
    wish.set_petid(player.pets->PetFormation().Get(formation));
    return wish;
}

// What the server says to a wish to fight; the fight begins if it agrees. An answer without a
// line-up accepts the one that was sent.
template <class Accepted, class Wish>
engine::RoutineOf<Msg::TErrorCode> TryFight(Wish wish) {
    const auto end = co_await player::Answer<Accepted>(wish, player::Refusal::ToldByCaller);
    if (!end) co_return end.Err();
    auto start = battle::StartOf(*end);
    if (!end->has_formation()) {
        start.formation = player::Share(wish.formation());
        start.pet = wish.petid();
    }
    EnterFight(std::move(start));
    co_return Msg::ERR_OK;
}

template <class Accepted, class Wish>
engine::Routine BeginFight(Wish wish) {
    const auto refusal = co_await TryFight<Accepted>(wish);
    if (refusal) player::Screens::Current().ShowErrDialog(refusal);
}

}  // namespace ui
