/*
 * Decides which daily reminders are shown and remembers which the player has seen. Fill loads the
 * seen flags at login, CheckDailyRedPoint reads them, and DailyRPChecked sets them once the player
 * has looked. A new notice from the server resets the flag of the notices, so that their reminder
 * can appear again.
 */
#include "player/parts/RedDots.h"

#include "config/LanguageManager.h"
#include "net/MainClient.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/parts/ProductKinds.h"
#include "player/parts/Purchases.h"
#include "player/parts/Unlocks.h"
#include "proto/Maps.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerData.pb.h"

namespace player {
namespace {

// Whether the reminder is pointless; that of the fund for levels stays.
bool IsBought(Msg::TDailyRedPointType redPointType) {
    // An empty product means that nothing for sale belongs to the reminder, so it can't count as
    // bought.
    const auto product = ProductOfDot(redPointType);
    return redPointType != Msg::EDailyRedPointType_PackLevel && !product.empty() &&
           PlayerData::instance().purchases->IapInfoMap.Has(product);
}

}  // namespace

void RedDots::Fill(const Msg::GetPlayerDataA& msg) {
    DailyRPStatus = proto::ToMap(msg.dailyrpstatus());
}

bool RedDots::CheckDailyRedPoint(Msg::TDailyRedPointType redPointType) const {
    auto& player = PlayerData::instance();
    // Notices have nothing to do with the shop, so they skip both the unlock of purchases and the
    // test for a bought product.
    if (redPointType != Msg::EDailyRedPointType_Notice) {
        if (!player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_IAP)) return false;
        if (IsBought(redPointType)) return false;
    }
    return !DailyRPStatus.Get(redPointType);
}

// Only what the server has listed is told to it.
void RedDots::DailyRPChecked(Msg::TDailyRedPointType redPointType) {
    auto isSeen = DailyRPStatus.Find(redPointType);
    if (!isSeen) {
        DailyRPStatus.Set(redPointType, true);
        return TellForms();
    }
    // A reminder already seen is not sent again, so repeated looks cost one message at most.
    if (*isSeen) return;
    *isSeen = true;
    Msg::SyncDailyRedPoint notice;
    notice.set_rptype(redPointType);
    net::MainClient::instance().WriteMsg(notice);
}

void RedDots::OnNewNotice(const Msg::NotifyNewNotice& msg) {
    auto& player = PlayerData::instance();
    auto notices = proto::ToMap(msg.noticemap());
    proto::FromMap(notices, Change(player.GameConf).mutable_noticemap());
    // Titles and texts are both registered with the language manager, each as an entry of its own.
    for (auto& [title, text] : notices) {
        config::LanguageManager::instance().DyncLanguageAdd(title, false);
        config::LanguageManager::instance().DyncLanguageAdd(text, false);
    }
    Change(player.PlayerInfo).set_isnonoticeboard(false);
    // Only a listed flag is reset; a missing one is not created here.
    if (auto isSeen = DailyRPStatus.Find(Msg::EDailyRedPointType_Notice)) *isSeen = false;
}

// The choice is stored at once, without waiting for an answer, and then told to the server. It
// holds until the next notice, when OnNewNotice shows the board again.
void RedDots::SetNoNoticeBoard(bool hidden) {
    Change(PlayerData::instance().PlayerInfo).set_isnonoticeboard(hidden);
    Msg::SyncIsNoNoticeBoard notice;
    notice.set_isnonoticeboard(hidden);
    net::MainClient::instance().WriteMsg(notice);
}

bool RedDots::CheckNotice() const {
    return CheckDailyRedPoint(Msg::EDailyRedPointType_Notice);
}

// ---------------------------------------------------------------- what the server tells

PUSH(NotifyNewNotice) {
    PlayerData::instance().redDots->OnNewNotice(msg);
}

}  // namespace player
