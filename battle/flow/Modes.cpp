#include "battle/flow/Modes.h"

#include "framework/NotificationMsg.h"
#include "proto/Enums.pb.h"

namespace battle {

using framework::NotificationMsg;

namespace {

using enum Mode::Formation;
using enum Mode::Again;
using enum Mode::Report;
using TimeUp = Mode::TimeUp;

// clang-format off
constexpr Mode KModes[] = {
    {Msg::EBattleType_Event, CameraMode::EventCopyView, NotificationMsg::COMMON_MSG, false, true, false,
     OfAnswer, SameUnits, Won, TimeUp::Lost, false},
    {Msg::EBattleType_Challenge, CameraMode::ChallengeTowerView, NotificationMsg::COMMON_MSG, false, true, false,
     OfAnswer, SameUnits, WonOrLost, TimeUp::Lost, false},
    {Msg::EBattleType_PVP, CameraMode::PVPView, NotificationMsg::PVPStartOrEnd, true, true, true,
     OfAnswer, NewUnits, All, TimeUp::Draw, true},
    {Msg::EBattleType_Trail, CameraMode::TrialView, NotificationMsg::COMMON_MSG, false, true, false,
     Stays, OldWounds, All, TimeUp::Draw, false},
    {Msg::EBattleType_GuildBoss, CameraMode::GuildBossView, NotificationMsg::GuildBossStartOrEnd, false, false, true,
     OfAnswer, NewUnits, End, TimeUp::End, false},
    {Msg::EBattleType_HuntingBoss, CameraMode::ElderDragonView, NotificationMsg::ElderDragonStartOrEnd, false, true, false,
     Stays, NewUnits, End, TimeUp::End, true},
    {Msg::EBattleType_Mythical, CameraMode::MythicalCopyView, NotificationMsg::COMMON_MSG, false, true, false,
     Stays, NewUnits, Won, TimeUp::Lost, false},
    {Msg::EBattleType_Ladder, CameraMode::PVPView, NotificationMsg::PVPStartOrEnd, true, true, true,
     OfAnswer, NewUnits, All, TimeUp::Draw, true},
    {Msg::EBattleType_GuildMonster, CameraMode::ChallengeTowerView, NotificationMsg::GuildMonsterStartOrEnd, false, true, false,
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

}  // namespace battle
