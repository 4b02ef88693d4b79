#include "player/parts/Guide.h"

#include "config/StagePlace.h"
#include "player/PlayerData.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"

namespace player {
namespace {

constexpr int32_t KFirstLocalStep = 32;  // only the device knows these

}  // namespace

void Guide::Fill(const Msg::GetPlayerDataA& msg) {
    GuideStatus = proto::ToMap(msg.guidestatus());
    // Whoever has passed a wave has used his skill.
    auto& copy = PlayerData::instance().PlayerInfo->copy();
    if (copy.copyid() > config::KFirstStage || copy.progress() > 0)
        GuideStatus.Set(Msg::EGuideStep_UserSkill, true);
}

bool Guide::IsGuideFinished(Msg::TGuideStep step) const {
    return GuideStatus.Get(step, step < KFirstLocalStep);
}

}  // namespace player
