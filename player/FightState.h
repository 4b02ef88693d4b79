#pragma once

#include "proto/Enums.pb.h"

namespace player {

// How far a fight has come, in whichever mode.
enum class FightPhase : int8_t {
    Nowhere,
    Paused,  // the campaign, while the player is in the city
    Waves,   // of the campaign
    CloseUp,
    Fighting,
    Over,
    BossBeaten,     // the campaign is about to go on to its next stage
    ChangingStage,  // to one that the player has chosen
    Going,          // to the mode's place, or once more on it
    BehindClouds,   // there, and about to begin
    Returning,      // to the campaign, or on within it
    Watching        // a replay
};

// What the battle does just now. Its mode's formation and auras are the ones in force.
struct FightState {
    Msg::TBattleType mode = Msg::EBattleType_NULL;
    FightPhase phase = FightPhase::Nowhere;
    bool operator==(const FightState&) const = default;

    // Those of the campaign, and no fight at all.
    static const FightState None, CampaignPaused, CampaignFightingMobs, CampaignBossCloseUp,
        CampaignFightingBoss, CampaignBossOver, CampaignBossBeatenAboutToTeleport,
        SwitchingIdleCopyWaitingForTeleport, TeleportingWithinCampaign, Replay;
};

inline constexpr FightState FightState::None{};
inline constexpr FightState FightState::CampaignPaused{Msg::EBattleType_Normal, FightPhase::Paused};
inline constexpr FightState FightState::CampaignFightingMobs{Msg::EBattleType_Normal,
                                                             FightPhase::Waves};
inline constexpr FightState FightState::CampaignBossCloseUp{Msg::EBattleType_Normal,
                                                            FightPhase::CloseUp};
inline constexpr FightState FightState::CampaignFightingBoss{Msg::EBattleType_Normal,
                                                             FightPhase::Fighting};
inline constexpr FightState FightState::CampaignBossOver{Msg::EBattleType_Normal, FightPhase::Over};
inline constexpr FightState FightState::CampaignBossBeatenAboutToTeleport{Msg::EBattleType_Normal,
                                                                          FightPhase::BossBeaten};
inline constexpr FightState FightState::SwitchingIdleCopyWaitingForTeleport{
    Msg::EBattleType_Normal, FightPhase::ChangingStage};
inline constexpr FightState FightState::TeleportingWithinCampaign{Msg::EBattleType_Normal,
                                                                  FightPhase::Returning};
inline constexpr FightState FightState::Replay{Msg::EBattleType_PVP, FightPhase::Watching};

// ---- questions that many ask

// The campaign goes on by itself or is paused: nothing is lost when the player looks away.
constexpr bool IsIdling(FightState state) {
    return state.phase == FightPhase::Paused || state.phase == FightPhase::Waves;
}

constexpr bool IsFighting(FightState state) {
    return state.phase == FightPhase::Fighting || state.phase == FightPhase::Waves;
}

constexpr bool IsTeleportingToCampaign(FightState state) {
    return state.phase == FightPhase::Returning;
}

// From the way to the mode's place until the end of the fight.
constexpr bool IsBattleOf(FightState state, Msg::TBattleType mode) {
    return state.mode == mode &&
           (state.phase == FightPhase::Going || state.phase == FightPhase::BehindClouds ||
            state.phase == FightPhase::Fighting);
}

}  // namespace player
