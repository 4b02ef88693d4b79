/*
 * Merges level-up awards that arrive before the player looks into one waiting award, and adds its
 * diamonds to the bag when DoLevelUpAward takes it.
 */
#include "player/parts/LevelUps.h"

#include "player/ChannelReports.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/parts/Bag.h"
#include "proto/Activities.pb.h"

namespace player {

void LevelUps::Add(const Msg::NotifyLevelUpAward& award) {
    auto sum = std::make_shared<Msg::NotifyLevelUpAward>(award);
    // The newest award supplies all but the sum and the starting point: 5 to 6, then 6 to 7, waits
    // as 5 to 7.
    if (LevelUpMsg) {
        sum->set_vrmb(sum->vrmb() + LevelUpMsg->vrmb());
        sum->set_oldlevel(LevelUpMsg->oldlevel());
        sum->set_oldstar(LevelUpMsg->oldstar());
    }
    LevelUpMsg = sum;
}

int32_t LevelUps::WithoutWaiting(int32_t vrmb) const {
    return Counted(vrmb, LevelUpMsg ? -int64_t{LevelUpMsg->vrmb()} : 0);
}

Kept<Msg::NotifyLevelUpAward> LevelUps::DoLevelUpAward() {
    // Emptied before paying, so a second call pays nothing.
    const auto award = std::exchange(LevelUpMsg, nullptr);
    if (!award) return nullptr;
    ChannelReports::Current().LevelUpReport();
    PlayerData::instance().bag->AddVrmb(award->vrmb(), Msg::EVRmbAddType_LevelUp, true);
    return award;
}

PUSH(NotifyLevelUpAward) {
    PlayerData::instance().levelUps->Add(msg);
    Post(NotificationMsg::PlayerInfoChange);
}

}  // namespace player
