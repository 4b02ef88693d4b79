// What becomes of equipment in the forge and at its sale: it concerns bag, money and quests.
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "player/Deeds.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Reports.h"
#include "player/parts/Bag.h"
#include "player/parts/Quests.h"
#include "proto/Heroes.pb.h"

using config::CfgMgr;

namespace player {
namespace {

// Forging counts as two deeds, both with the full number of pieces: one for the forging itself and
// one for the gain, which also carries the quality as its grade.
void CountForged(const Config::equip_Record& equip, int32_t num) {
    Did(Deed::EquipForged, {.count = num});
    Did(Deed::EquipGained, {.grade = equip.quality(), .count = num});
}

}  // namespace

ACCEPTED(ComposeEquipA) {
    const auto equip = CfgMgr::GetRecordById<Config::equip>(msg.equipid());
    // Without the table row the piece that was used up isn't known, so neither bag nor money is
    // touched.
    if (!equip) return;
    auto& bag = *PlayerData::instance().bag;
    // Multiplied in 64 bits, as the product of two 32-bit numbers may not fit into 32, and then
    // brought back to the bag's type. If one piece takes 3, composing 4 uses up 12 of the
    // forward_id piece.
    const int32_t used =
        Narrowed(int64_t{msg.composenum()} * config::LuaFunc::instance().KEquipComposeMaterialNum);
    bag.SubEquipBag(equip->forward_id(), used);
    bag.AddEquipBag(equip->id(), msg.composenum());
    bag.SubMoney(msg.consumemoney(), Msg::EMoneySubType_EquipCompose);
    CountForged(*equip, msg.composenum());
    // The quality before is reported as one below the new one, not looked up from the piece used.
    Reports::Current().SendEvent(
        "equip_adv",
        {equip->id(), equip->quality() - 1, equip->quality(), std::string("compose"),
         std::vector<std::string>{config::Format("装备{0}-{1},", equip->forward_id(), used),
                                  config::Format("金币-{0},", msg.consumemoney())}});
}

ACCEPTED(ComposeEquipMultiA) {
    auto& bag = *PlayerData::instance().bag;
    // These are final numbers that replace those in the bag, not differences. The composed list
    // further down feeds the deeds and doesn't touch the bag.
    for (auto& piece : msg.changedequiplist()) bag.SetEquipBagNum(piece.key(), piece.value());
    bag.SubMoney(msg.consumemoney(), Msg::EMoneySubType_EquipCompose);
    for (auto& piece : msg.composeequiplist())
        if (const auto equip = CfgMgr::GetRecordById<Config::equip>(piece.key()))
            CountForged(*equip, piece.value());
    // Told once after the loops, not for each piece.
    Post(NotificationMsg::EquipChange);
}

ACCEPTED(SellEquipA) {
    auto& bag = *PlayerData::instance().bag;
    bag.SubEquipBag(msg.equipid(), msg.sellnum());
    bag.AddMoney(msg.sellmoney(), Msg::EMoneyAddType_EquipSell, true);
    // Piece and money are booked without the table row as well; just the report needs it.
    if (const auto equip = CfgMgr::GetRecordById<Config::equip>(msg.equipid()))
        Reports::Current().SendEvent(
            "equip_retrieve",
            {equip->id(), equip->quality(),
             std::vector<std::string>{config::Format("金币+{0},", msg.sellmoney())}});
}

}  // namespace player
