#pragma once

#include <functional>

#include "battle/director/CopyManager.h"
#include "ui/battle/EnterFight.h"

namespace ui {

// Lets the player choose who fights, and with which pet. mythicalCopy: a stage that keeps some out.
using TeamChosen = std::function<void(const Msg::FormationInfo& team, int32_t petID)>;
void ChooseTeam(TeamChosen chosen, int32_t mythicalCopy = 0);

// Begins the fight with the team that is chosen: the wish lacks nothing but that.
template <class Accepted, class Wish>
TeamChosen ToFight(Wish wish) {
    return [wish](const Msg::FormationInfo& team, int32_t petID) mutable {
        *wish.mutable_formation() = team;
        wish.set_petid(petID);
        engine::Routines::Start(&battle::CopyManager::instance(), BeginFight<Accepted>(wish));
    };
}

// Both at once:
//     FightWithChosenTeam<Msg::StartEventCopyA>(wish);
template <class Accepted, class Wish>
void FightWithChosenTeam(Wish wish, int32_t mythicalCopy = 0) {
    ChooseTeam(ToFight<Accepted>(std::move(wish)), mythicalCopy);
}

}  // namespace ui
