// What makes a hero stronger: levels, tiers and gear. Also his lock.
#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "config/tables/upgrade_exp.pb.h"
#include "player/Change.h"
#include "player/Deeds.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Reports.h"
#include "player/Tell.h"
#include "player/parts/Bag.h"
#include "player/parts/Heroes.h"
#include "player/units/HeroData.h"
#include "proto/Heroes.pb.h"
#include "proto/Records.pb.h"

using config::CfgMgr;

namespace player {
namespace {

// Takes for granted that the hero rose by one step, as the old value is computed: now 8 is
// reported as from 7 to 8. The points arrive with their label already in front.
void Report(const HeroData& hero, const char* kind, int32_t now, int64_t money,
            const std::string& points) {
    Reports::Current().SendEvent(
        "hero_upgrade", {hero.DyncID(), int64_t{now} - 1, int64_t{now}, std::string(kind),
                         std::vector{"金币-" + std::to_string(money) + ",", points + ","}});
}

}  // namespace

// ---------------------------------------------------------------- at once, and the server is told

bool Heroes::LevelUp(HeroData& hero) {
    Msg::SyncHeroUpgrade notice;
    notice.set_heroid(hero.DyncID());
    // The order matters: a hero who can't rise sends no notice, and where Tell fails nothing has
    // been changed or paid.
    if (!hero.IsCanLevelUp() || !Tell(notice)) return false;
    // Read before SetLevel, as the price stands in the row of the level he leaves: going from 7 to
    // 8 costs what row 7 says.
    const auto cost = CfgMgr::NeedRecordById<Config::upgrade_exp>(hero.HeroInfo()->level());
    const int32_t level = hero.HeroInfo()->level() + 1;
    auto& player = PlayerData::instance();
    hero.SetLevel(level);
    player.bag->SubMoney(cost->hero_money(), Msg::EMoneySubType_HeroLevelUp);
    player.bag->ConsumeObject(Msg::EObject_UpgradePoint, cost->hero_exp(),
                              Msg::EObjectConsumeType_HeroLevelUp);
    // Here count carries the level reached, not a number of times; the deed after it stands for
    // the single raise.
    Did(Deed::HeroReachedLevel, {.count = level});
    Did(Deed::HeroLevelled);
    Report(hero, "Upgrade", level, cost->hero_money(),
           "升级点-" + std::to_string(cost->hero_exp()));
    return true;
}

void Heroes::SetLocked(const HeroData& hero, bool isLocked) {
    Msg::SyncHeroLocked notice;
    notice.set_heroid(hero.DyncID());
    notice.set_islocked(isLocked);
    // The lock changes on the device only if the notice went out, so a failed Tell leaves the old
    // state.
    if (Tell(notice)) Change(hero.HeroInfo()).set_islocked(isLocked);
}

// ---------------------------------------------------------------- once the server agrees

ACCEPTED(HeroTierUpA) {
    auto& player = PlayerData::instance();
    const auto hero = player.GetHeroByID(msg.heroid());
    // If the hero is no longer held, the whole answer is passed over, and no cost is taken either.
    if (!hero) return;
    hero->SetTier(msg.newtier());
    // Both costs come from the answer, unlike in LevelUp, which looks them up itself.
    player.bag->SubMoney(msg.consumemoney(), Msg::EMoneySubType_HeroTierUp);
    player.bag->ConsumeObject(Msg::EObject_AdvanceExp, msg.consumeadvanceexp(),
                              Msg::EObjectConsumeType_HeroTierUp);
    Post(NotificationMsg::HeroTalentChange, framework::EventOneLong(hero->DyncID()));
    Report(*hero, "TierUp", msg.newtier(), msg.consumemoney(),
           "进阶点-" + std::to_string(msg.consumeadvanceexp()));
}

// Gear goes to whom the answer names, whoever is shown by now.
ACCEPTED(PutOnEquipA) {
    auto& player = PlayerData::instance();
    const auto hero = player.GetHeroByID(msg.heroid());
    if (!hero) return;
    // Taking off comes first. Old and new gear can share a location, and emptying it afterwards
    // would strip the new piece. A piece returns to the bag only if Wear hands something back, so
    // an empty location yields nothing.
    for (int32_t id : msg.takeoffequipidlist())
        if (auto equip = CfgMgr::GetRecordById<Config::equip>(id);
            equip && hero->Wear(equip->location_type(), nullptr))
            player.bag->AddEquipBag(id, 1);
    // An id without a table record is neither worn nor taken from the bag. What Wear hands back
    // isn't used here; the gear that returns to the bag is that of the list above.
    for (int32_t id : msg.putonequipidlist())
        if (auto equip = CfgMgr::GetRecordById<Config::equip>(id)) {
            hero->Wear(equip->location_type(), equip);
            player.bag->SubEquipBag(id, 1);
        }
}

ACCEPTED(TakeOffEquipA) {
    auto& player = PlayerData::instance();
    const auto hero = player.GetHeroByID(msg.heroid());
    if (!hero) return;
    // This answer names locations instead of ids, so the id for the bag comes from the piece that
    // was worn there.
    for (int location : msg.takeoffequiploclist())
        if (auto worn = hero->Wear(location, nullptr)) player.bag->AddEquipBag(worn->id(), 1);
}

}  // namespace player
