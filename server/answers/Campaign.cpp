// The campaign that goes on by itself.
#include <algorithm>

#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "proto/Campaign.pb.h"
#include "server/Answers.h"

namespace server {

// Waves count on the furthest stage, up to those that its boss waits for.
NOTICE(SyncCopyProgress) {
    auto& copy = *player.info.mutable_copy();
    const auto record = config::CfgMgr::GetRecordById<Config::copy>(notice.copy().copyid());
    if (!record || notice.copy().copyid() != copy.copyid()) return;
    copy.set_progress(
        std::min(std::max(notice.copy().progress(), copy.progress()), record->enemy_kills()));
}

}  // namespace server
