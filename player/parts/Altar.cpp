// Heroes who are let go, and those who begin anew.
#include "config/HeroReturns.h"
#include "config/tables/equip.pb.h"
#include "player/Change.h"
#include "player/Deeds.h"
#include "player/HeroReports.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Tell.h"
#include "player/parts/Bag.h"
#include "player/parts/Heroes.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"

namespace player {

void Heroes::SetAutoDecompose(bool on) {
    auto& info = PlayerData::instance().PlayerInfo;
    // An unchanged setting sends no notice.
    if (info->isautodecompose() == on) return;
    Msg::SyncIsAutoDecompose notice;
    notice.set_isautodecompose(on);
    // The setting changes here only if the notice went out; otherwise the old value stays and the
    // call can be repeated.
    if (Tell(notice)) Change(info).set_isautodecompose(on);
}

ACCEPTED(HeroDecomposeA) {
    auto& player = PlayerData::instance();
    player.heroes->DeleteHeroes({msg.heroidlist().begin(), msg.heroidlist().end()});
    // What the heroes give back is worked out from the answer, not from the heroes just deleted.
    player.bag->TakeBack(config::ReturnsIn(msg), Msg::EObjectSourceType_DecompressHero,
                         Msg::EMoneyAddType_HeroDecompose);
    Did(Deed::HeroesDismissed, {.count = msg.heroidlist_size()});
    ReportDecomposition(msg);
    Post(NotificationMsg::PlayerInfoChange);
}

// What he wore comes from his record: the answer's list is for dialogs.
ACCEPTED(HeroResetA) {
    auto& player = PlayerData::instance();
    auto returns = config::ReturnsIn(msg);
    // Emptied before the worn pieces are counted in, or those that the answer lists too would come
    // back twice.
    returns.equips.Clear();
    auto hero = player.HeroesList().Get(msg.heroid());
    if (hero) {
        // Counted before HeroReset, so the result doesn't hang on what the reset leaves on him.
        // Two pieces with one id give a count of 2.
        for (auto& [location, equip] : hero->EquipOnList()) ++returns.equips[equip->id()];
        hero->HeroReset();
    }
    // The other returns and the price are booked even if the hero isn't in the list.
    player.bag->TakeBack(returns, Msg::EObjectSourceType_HeroReset, Msg::EMoneyAddType_HeroReset);
    player.bag->SubVrmb(msg.vrmbconsume(), Msg::EVRmbSubType_HeroReset);
    Post(NotificationMsg::PlayerInfoChange);
}

}  // namespace player
