#pragma once

#include <algorithm>
#include <array>

#include "player/FightState.h"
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
    WatchingSoon,   // behind clouds
    Watching        // a replay
};

struct FightMeaning {
    FightState state;
    Msg::TBattleType mode;
    FightPhase phase;
};

// What each state means, in their order. Mode and phase together name one state.
constexpr auto KFightMeanings = [] {
    using enum FightState;
    using enum FightPhase;
    using enum Msg::TBattleType;
    return std::to_array<FightMeaning>({
        {None, EBattleType_NULL, Nowhere},
        {CampaignPaused, EBattleType_Normal, Paused},
        {CampaignFightingMobs, EBattleType_Normal, Waves},
        {CampaignBossCloseUp, EBattleType_Normal, CloseUp},
        {CampaignFightingBoss, EBattleType_Normal, Fighting},
        {EventCopyFightingBoss, EBattleType_Event, Fighting},
        {PVPFighting, EBattleType_PVP, Fighting},
        {ChallengeTowerFightingBoss, EBattleType_Challenge, Fighting},
        {TrialFightingBoss, EBattleType_Trail, Fighting},
        {GuildBossFighting, EBattleType_GuildBoss, Fighting},
        {ElderDragonFighting, EBattleType_HuntingBoss, Fighting},
        {MythicalCopyFightingBoss, EBattleType_Mythical, Fighting},
        {LadderFighting, EBattleType_Ladder, Fighting},
        {GuildMonsterFightingBoss, EBattleType_GuildMonster, Fighting},
        {CampaignBossBeatenAboutToTeleport, EBattleType_Normal, BossBeaten},
        {SwitchingIdleCopyWaitingForTeleport, EBattleType_Normal, ChangingStage},
        {TeleportingToEventCopy, EBattleType_Event, Going},
        {TeleportingToChallengeTower, EBattleType_Challenge, Going},
        {TeleportingToPVP, EBattleType_PVP, Going},
        {TeleportingToTrial, EBattleType_Trail, Going},
        {TeleportingToGuildBoss, EBattleType_GuildBoss, Going},
        {TeleportingToElderDragon, EBattleType_HuntingBoss, Going},
        {TeleportingToMythicalCopy, EBattleType_Mythical, Going},
        {TeleportingToLadder, EBattleType_Ladder, Going},
        {TeleportingToGuildMonster, EBattleType_GuildMonster, Going},
        {PVPEndPhase, EBattleType_PVP, Over},
        {GuildBossEndPhase, EBattleType_GuildBoss, Over},
        {ElderDragonEndPhase, EBattleType_HuntingBoss, Over},
        {CampaignBossOver, EBattleType_Normal, Over},
        {ChallengeTowerBossOver, EBattleType_Challenge, Over},
        {EventCopyBossOver, EBattleType_Event, Over},
        {TrialBossOver, EBattleType_Trail, Over},
        {MythicalCopyBossOver, EBattleType_Mythical, Over},
        {LadderEndPhase, EBattleType_Ladder, Over},
        {GuildMonsterBossOver, EBattleType_GuildMonster, Over},
        {WaitingForCloudsThenEventCopy, EBattleType_Event, BehindClouds},
        {WaitingForCloudsThenChallengeTower, EBattleType_Challenge, BehindClouds},
        {WaitingForCloudsThenPVP, EBattleType_PVP, BehindClouds},
        {WaitingForCloudsThenReplay, EBattleType_PVP, WatchingSoon},
        {WaitingForCloudsThenTrial, EBattleType_Trail, BehindClouds},
        {WaitingForCloudsThenGuildBoss, EBattleType_GuildBoss, BehindClouds},
        {WaitingForCloudsThenElderDragon, EBattleType_HuntingBoss, BehindClouds},
        {WaitingForCloudsThenMythicalCopy, EBattleType_Mythical, BehindClouds},
        {WaitingForCloudsThenLadder, EBattleType_Ladder, BehindClouds},
        {WaitingForCloudsThenGuildMonster, EBattleType_GuildMonster, BehindClouds},
        {TeleportingWithinCampaign, EBattleType_Normal, Returning},
        {TeleportingFromEventCopyToCampaign, EBattleType_Event, Returning},
        {TeleportingFromChallengeTowerToCampaign, EBattleType_Challenge, Returning},
        {TeleportingFromPVPToCampaign, EBattleType_PVP, Returning},
        {TeleportingFromTrialToCampaign, EBattleType_Trail, Returning},
        {TeleportingFromGuildBossToCampaign, EBattleType_GuildBoss, Returning},
        {TeleportingFromElderDragonToCampaign, EBattleType_HuntingBoss, Returning},
        {TeleportingFromMythicalCopyToCampaign, EBattleType_Mythical, Returning},
        {TeleportingFromLadderToCampaign, EBattleType_Ladder, Returning},
        {TeleportingFromGuildMonsterToCampaign, EBattleType_GuildMonster, Returning},
        {Replay, EBattleType_PVP, Watching},
    });
}();

constexpr const FightMeaning& MeaningOf(FightState state) {
    return KFightMeanings[static_cast<size_t>(state)];
}

// None where the mode has no such phase.
constexpr FightState StateOf(Msg::TBattleType mode, FightPhase phase) {
    for (auto& meaning : KFightMeanings)
        if (meaning.mode == mode && meaning.phase == phase) return meaning.state;
    return FightState::None;
}

static_assert(std::ranges::all_of(KFightMeanings, [](auto& meaning) {
    return &meaning == &MeaningOf(meaning.state) &&
           meaning.state == StateOf(meaning.mode, meaning.phase);
}));

// ---- questions that many ask

// The campaign goes on by itself or is paused: nothing is lost when the player looks away.
constexpr bool IsIdling(FightState state) {
    return state == FightState::CampaignPaused || state == FightState::CampaignFightingMobs;
}

constexpr bool IsFighting(FightState state) {
    const auto phase = MeaningOf(state).phase;
    return phase == FightPhase::Fighting || phase == FightPhase::Waves;
}

constexpr bool IsTeleportingToCampaign(FightState state) {
    return MeaningOf(state).phase == FightPhase::Returning;
}

constexpr bool IsTeleporting(FightState state) {
    const auto phase = MeaningOf(state).phase;
    return phase == FightPhase::Going || phase == FightPhase::BehindClouds ||
           phase == FightPhase::Returning;
}

// From the way to the mode's place until the end of the fight.
constexpr bool IsBattleOf(FightState state, Msg::TBattleType mode) {
    const auto& meaning = MeaningOf(state);
    return meaning.mode == mode &&
           (meaning.phase == FightPhase::Going || meaning.phase == FightPhase::BehindClouds ||
            meaning.phase == FightPhase::Fighting);
}

}  // namespace player
