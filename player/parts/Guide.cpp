/*
 * Keeps which lessons of the guide are over, which one runs, and which one waits for a stronger
 * team. Fill takes the server's list and needs PlayerInfo to be there already, because it reads
 * the player's stage. Begin and BreakOff write the running step into that record; Finish ends it,
 * marks it as over and tells the server. IsGuideFinished joins the marks with the stage reached.
 */
#include "player/parts/Guide.h"

#include <map>

#include "config/StagePlace.h"
#include "net/MainClient.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "proto/Maps.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"

namespace player {
namespace {

constexpr int32_t KFirstLocalStep = 32;  // only the device knows these
constexpr int32_t KLastServerStep = 30;

// Whoever has passed a lesson's only stage without it will never have it. Hints, dots and the
// banner of stages wait for these.
bool IsStageBehind(Msg::TGuideStep step) {
    // The comparison is strict: a player at stage 102 has GameStart (101) behind him, but not yet
    // ChangeFormation (102). A step without an entry is never behind.
    static const std::map<Msg::TGuideStep, int32_t> stages = {
        {Msg::EGuideStep_GameStart, 101},   {Msg::EGuideStep_BossBattle1, 101},
        {Msg::EGuideStep_BossBattle2, 102}, {Msg::EGuideStep_ChangeFormation, 102},
        {Msg::EGuideStep_HeroLevelUp, 104},
    };
    const auto stage = stages.find(step);
    return stage != stages.end() &&
           PlayerData::instance().PlayerInfo->copy().copyid() > stage->second;
}

float PowerOfTeam() {
    auto& player = PlayerData::instance();
    return player.formations->GetTotalFighting(
        *player.RoleHero, player.formations->HeroesOf(player.CurrentFormationIndex()));
}

}  // namespace

void Guide::Fill(const Msg::GetPlayerDataA& msg) {
    // Replaces all marks, so the one for the skill has to be set afterwards.
    GuideStatus = proto::ToMap(msg.guidestatus());
    // Whoever has passed a wave has used his skill.
    auto& copy = PlayerData::instance().PlayerInfo->copy();
    if (copy.copyid() > config::KFirstStage || copy.progress() > 0)
        GuideStatus.Set(Msg::EGuideStep_UserSkill, true);
}

bool Guide::IsGuideFinished(Msg::TGuideStep step) const {
    // The second argument counts for steps that aren't listed: 12 is then over, 40 is not.
    return GuideStatus.Get(step, step < KFirstLocalStep) || IsStageBehind(step);
}

void Guide::Begin(Msg::TGuideStep step) {
    Change(PlayerData::instance().PlayerInfo).set_guidestep(step);
}

void Guide::BreakOff() {
    Begin(Msg::EGuideStep_NULL);
}

void Guide::Finish(Msg::TGuideStep step) {
    // Any step stops running here, but those above 30 are neither marked nor sent.
    BreakOff();
    if (step > KLastServerStep) return;
    GuideStatus.Set(step, true);
    TellServer(step);
}

void Guide::TellServer(Msg::TGuideStep step) const {
    Msg::SyncGuideStep notice;
    notice.set_guidestep(step);
    net::MainClient::instance().WriteMsg(notice);
}

void Guide::PutOff(Msg::TGuideStep step) {
    // Only one step can wait; putting off another replaces it.
    _tooHard = step;
    _powerThen = PowerOfTeam();
}

bool Guide::IsPutOff(Msg::TGuideStep step) const {
    // Equal power isn't enough: beaten at 5000, the step waits at 5000 and is free above it.
    return step == _tooHard && PowerOfTeam() <= _powerThen;
}

}  // namespace player
