#pragma once

#include "player/FightState.h"

namespace ui {

// What lies behind the main screen.
enum class HubMode { Battle, City, Guild };

// All that decides which parts of the main screen are there.
struct HubMoment {
    HubMode mode = HubMode::Battle;
    player::FightState fight = player::FightState::None;
    bool hasHalfPage = false;
    bool hasSkill = true;    // the player's own: his first lesson brings it
    bool knowsSkill = true;  // that lesson is over

    bool operator==(const HubMoment&) const = default;

    // Nothing is fought but waves, and they may rest: the player can go anywhere.
    bool IsAtPeace() const {
        using enum player::FightPhase;
        const auto phase = fight.phase;
        return phase == Nowhere || phase == Paused || phase == Waves || phase == ChangingStage ||
               phase == Returning;
    }
    bool ShowsCampaign() const { return IsAtPeace() && mode == HubMode::Battle; }
    // The squad is between two places, with nobody to fight.
    bool IsOnTheWay() const {
        const auto phase = fight.phase;
        return phase == player::FightPhase::ChangingStage || phase == player::FightPhase::Returning;
    }
    // From the moment when he sees its floor.
    bool IsInTower() const {
        return fight.mode == Msg::EBattleType_Challenge &&
               (fight.phase == player::FightPhase::BehindClouds ||
                fight.phase == player::FightPhase::Fighting);
    }
    // What is fought just now with all of its controls; the waves are none.
    Msg::TBattleType Fight() const {
        using enum player::FightPhase;
        const auto [type, phase] = fight;
        return phase == Fighting || phase == Watching ? type : Msg::EBattleType_NULL;
    }
};

}  // namespace ui
