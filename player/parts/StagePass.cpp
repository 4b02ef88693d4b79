// On from stage to stage of the campaign.
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "player/Change.h"
#include "player/Deeds.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Reports.h"
#include "player/parts/Bag.h"
#include "player/parts/Copies.h"
#include "player/parts/Purchases.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "proto/Campaign.pb.h"
#include "proto/Player.pb.h"

namespace player {
namespace {

constexpr int32_t KStagesOfRegion = 100;

// What the passed stage's row says; the answer names the next one only for its region.
int32_t StageAfter(int32_t passed, const Msg::CopyBossPassA& msg) {
    const auto stage = config::CfgMgr::GetRecordById<Config::copy>(passed);
    return stage ? stage->next_id() : msg.nextcopyid();
}

void CountPass(int32_t passed, int32_t next) {
    Did(Deed::BossFought);
    Did(Deed::StagePassed, {.count = passed});
    if (passed / KStagesOfRegion < next / KStagesOfRegion) Did(Deed::RegionPassed);
}

}  // namespace

ACCEPTED(CopyBossPassA) {
    auto& player = PlayerData::instance();
    auto& info = Change(player.PlayerInfo);
    for (auto& award : msg.awardlist())
        player.bag->GainObject(award, Msg::EObjectSourceType_CopyPassAward);

    const int32_t passed = info.copy().copyid();
    const int32_t next = StageAfter(passed, msg);
    auto& copy = *info.mutable_copy();
    copy.set_copyid(next);
    copy.set_idlecopyid(next);
    copy.set_progress(0);
    info.set_idlebufftimes(msg.idlebufftimes());
    info.set_lastidlebuffrefreshat(msg.lastidlebuffrefreshat());

    Reports::Current().SendUserSet("max_stage_level", int64_t{next});
    player.unlocks->TarnEventUnlockFunc(passed);
    if (passed == config::LuaFunc::instance().KBattleSpeedUpUnlockCopy)
        player.unlocks->SetBattleSpeed(1);
    player.purchases->OfferAfterStage(passed);
    CountPass(passed, msg.nextcopyid());
    for (int function : msg.unlockedfunctionlist())
        player.unlocks->NewGameFunctions.insert(static_cast<Msg::TGameFunction>(function));

    Post(NotificationMsg::PlayerInfoChange);
}

// The player goes back to an earlier stage to gather there, or to the front again.
ACCEPTED(ChangeIdleCopyA) {
    Change(PlayerData::instance().PlayerInfo).mutable_copy()->set_idlecopyid(msg.copyid());
    Post(NotificationMsg::PlayerInfoChange);
}

// After a defeat his chest calls him again. The server knows by the notice.
void Copies::SyncCopyBossLose() {
    auto& player = PlayerData::instance();
    auto& info = Change(player.PlayerInfo);
    const int32_t wait = player.GameConf->idlerewardrptime();
    if (player.serverTime->GetCurrentTimestamp() - info.lastgainofflineawardat() < wait)
        info.set_lastgainofflineawardat(info.lastgainofflineawardat() - wait);
    Did(Deed::BossFought);
    if (net::MainClient::instance().IsLoggedIn())
        net::MainClient::instance().WriteMsg(Msg::SyncCopyBossLose());
}

}  // namespace player
