#include "battle/flow/Modes.h"

#include "framework/NotificationMsg.h"
#include "proto/Enums.pb.h"

namespace battle {

using framework::NotificationMsg;
using player::FightState;

namespace {

using enum Mode::Formation;
using enum Mode::Again;
using enum Mode::Report;
using TimeUp = Mode::TimeUp;

// clang-format off
constexpr Mode KModes[] = {
    {Msg::EBattleType_Event,
     FightState::TeleportingToEventCopy, FightState::WaitingForCloudsThenEventCopy,
     FightState::EventCopyFightingBoss, FightState::EventCopyBossOver,
     FightState::TeleportingFromEventCopyToCampaign,
     CameraMode::EventCopyView, NotificationMsg::COMMON_MSG, false, true, false,
     OfAnswer, SameUnits, Won, TimeUp::Lost, false},
    {Msg::EBattleType_Challenge,
     FightState::TeleportingToChallengeTower, FightState::WaitingForCloudsThenChallengeTower,
     FightState::ChallengeTowerFightingBoss, FightState::ChallengeTowerBossOver,
     FightState::TeleportingFromChallengeTowerToCampaign,
     CameraMode::ChallengeTowerView, NotificationMsg::COMMON_MSG, false, true, false,
     OfAnswer, SameUnits, WonOrLost, TimeUp::Lost, false},
    {Msg::EBattleType_PVP,
     FightState::TeleportingToPVP, FightState::WaitingForCloudsThenPVP,
     FightState::PVPFighting, FightState::PVPEndPhase,
     FightState::TeleportingFromPVPToCampaign,
     CameraMode::PVPView, NotificationMsg::PVPStartOrEnd, true, true, true,
     OfAnswer, NewUnits, All, TimeUp::Draw, true},
    {Msg::EBattleType_Trail,
     FightState::TeleportingToTrial, FightState::WaitingForCloudsThenTrial,
     FightState::TrialFightingBoss, FightState::TrialBossOver,
     FightState::TeleportingFromTrialToCampaign,
     CameraMode::TrialView, NotificationMsg::COMMON_MSG, false, true, false,
     Stays, OldWounds, All, TimeUp::Draw, false},
    {Msg::EBattleType_GuildBoss,
     FightState::TeleportingToGuildBoss, FightState::WaitingForCloudsThenGuildBoss,
     FightState::GuildBossFighting, FightState::GuildBossEndPhase,
     FightState::TeleportingFromGuildBossToCampaign,
     CameraMode::GuildBossView, NotificationMsg::GuildBossStartOrEnd, false, false, true,
     OfAnswer, NewUnits, End, TimeUp::End, false},
    {Msg::EBattleType_HuntingBoss,
     FightState::TeleportingToElderDragon, FightState::WaitingForCloudsThenElderDragon,
     FightState::ElderDragonFighting, FightState::ElderDragonEndPhase,
     FightState::TeleportingFromElderDragonToCampaign,
     CameraMode::ElderDragonView, NotificationMsg::ElderDragonStartOrEnd, false, true, false,
     Stays, NewUnits, End, TimeUp::End, true},
    {Msg::EBattleType_Mythical,
     FightState::TeleportingToMythicalCopy, FightState::WaitingForCloudsThenMythicalCopy,
     FightState::MythicalCopyFightingBoss, FightState::MythicalCopyBossOver,
     FightState::TeleportingFromMythicalCopyToCampaign,
     CameraMode::MythicalCopyView, NotificationMsg::COMMON_MSG, false, true, false,
     Stays, NewUnits, Won, TimeUp::Lost, false},
    {Msg::EBattleType_Ladder,
     FightState::TeleportingToLadder, FightState::WaitingForCloudsThenLadder,
     FightState::LadderFighting, FightState::LadderEndPhase,
     FightState::TeleportingFromLadderToCampaign,
     CameraMode::PVPView, NotificationMsg::PVPStartOrEnd, true, true, true,
     OfAnswer, NewUnits, All, TimeUp::Draw, true},
    {Msg::EBattleType_GuildMonster,
     FightState::TeleportingToGuildMonster, FightState::WaitingForCloudsThenGuildMonster,
     FightState::GuildMonsterFightingBoss, FightState::GuildMonsterBossOver,
     FightState::TeleportingFromGuildMonsterToCampaign,
     CameraMode::ChallengeTowerView, NotificationMsg::GuildMonsterStartOrEnd, false, true, false,
     OfAnswer, NewUnits, All, TimeUp::Draw, true},
};
// clang-format on
static_assert(std::size(KModes) == Msg::TBattleType_ARRAYSIZE - Msg::EBattleType_Event);

}  // namespace

const Mode* ModeOf(Msg::TBattleType type) {
    for (auto& mode : KModes)
        if (mode.type == type) return &mode;
    return nullptr;
}

const Mode* ModeOf(FightState state) {
    if (state == FightState::None) return nullptr;
    for (auto& mode : KModes)
        for (auto own : {mode.travelling, mode.waiting, mode.fighting, mode.over, mode.returning})
            if (own == state) return &mode;
    return nullptr;
}

}  // namespace battle
