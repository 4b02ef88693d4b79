#pragma once

#include <functional>

#include "battle/director/CopyManager.h"
#include "battle/director/FightStart.h"
#include "player/Ask.h"
#include "player/Refill.h"
#include "proto/Records.pb.h"

namespace ui {

// Lets the player choose who fights, and with which pet. mythicalCopy: a stage that keeps some out.
using TeamChosen = std::function<void(const Msg::FormationInfo& team, int32_t petID)>;
void ChooseTeam(TeamChosen chosen, int32_t mythicalCopy = 0);

// All screens make room for a fight that the server has let begin.
void EnterFight(battle::FightStart start);

// An answer without a line-up accepts the one that was sent.
template <class Accepted, class Wish>
engine::Routine BeginFight(Wish wish) {
    const auto end = co_await player::Answer<Accepted>(wish);
    if (!end) co_return;
    auto start = battle::StartOf(*end);
    if (!end->has_formation()) {
        start.formation = player::Share(wish.formation());
        start.pet = wish.petid();
    }
    EnterFight(std::move(start));
}

// The wish lacks nothing but the team:
//     FightWithChosenTeam<Msg::StartEventCopyA>(wish);
template <class Accepted, class Wish>
void FightWithChosenTeam(Wish wish, int32_t mythicalCopy = 0) {
    ChooseTeam(
        [wish](const Msg::FormationInfo& team, int32_t petID) mutable {
            *wish.mutable_formation() = team;
            wish.set_petid(petID);
            engine::Routines::Start(&battle::CopyManager::instance(), BeginFight<Accepted>(wish));
        },
        mythicalCopy);
}

}  // namespace ui
