// Equipment is sold, and three of a kind become a better piece.
#include <limits>

#include "config/ForgePlan.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "proto/Heroes.pb.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/Unlocks.h"

using config::CfgMgr;

namespace server {
namespace {

// Looks up a piece and checks the number that goes with it. A number below 1 has to stop here,
// since it would turn prices and amounts around or make them nothing.
Config::equip::Record Piece(int32_t id, int32_t num) {
    const auto piece = CfgMgr::GetRecordById<Config::equip>(id);
    if (!piece) throw Refusal(Msg::ERR_EquipData);
    if (num < 1) throw Refusal(Msg::ERR_LogicErr);
    return *piece;
}

// What answers tell of money.
int32_t Total(int32_t price, int32_t num) {
    // Multiplied in 64 bits, so that the check sees the true product: 50000 pieces at 50000 make
    // 2500000000, more than an int32_t holds, and are refused.
    const int64_t total = int64_t{price} * num;
    if (total > std::numeric_limits<int32_t>::max()) throw Refusal(Msg::ERR_LogicErr);
    return static_cast<int32_t>(total);
}

}  // namespace

ANSWER(SellEquipR, SellEquipA) {
    const int32_t money =
        Total(Piece(request.equipid(), request.sellnum()).price(), request.sellnum());
    Purse purse(player);
    // Taken before the money is earned: if Purse refuses the pieces, nothing is paid for them.
    purse.Take({Thing(Msg::EObject_Equip, request.sellnum(), request.equipid())});
    purse.Earn(Msg::EObject_Money, money);
    answer.set_equipid(request.equipid());
    answer.set_sellnum(request.sellnum());
    answer.set_sellmoney(money);
}

ANSWER(ComposeEquipR, ComposeEquipA) {
    NeedOpen(player, Msg::EGameFunction_EquipCompose);
    // The request names the piece to be made; what it is made of stands in its forward_id.
    const auto piece = Piece(request.equipid(), request.composenum());
    const int32_t needed = config::LuaFunc::instance().KEquipComposeMaterialNum;
    // A piece without a forward_id isn't made from others, and a needed number below 1 would forge
    // it from nothing.
    if (!piece.forward_id() || needed < 1) throw Refusal(Msg::ERR_EquipData);
    const int32_t money = Total(piece.compose_money(), request.composenum());
    // If three are needed for one, two new pieces take six of the material and twice
    // compose_money. Total also guards the number of pieces against overflow.
    Purse(player).Take(
        {Thing(Msg::EObject_Money, money),
         Thing(Msg::EObject_Equip, Total(needed, request.composenum()), piece.forward_id())});
    Purse::Told told;
    Purse(player).Give({Thing(Msg::EObject_Equip, request.composenum(), piece.id())}, &told);
    Quests(player).Did(Deed::EquipForged, {.count = request.composenum()});
    answer.set_equipid(piece.id());
    answer.set_composenum(request.composenum());
    answer.set_consumemoney(money);
}

ANSWER(ComposeEquipMultiR, ComposeEquipMultiA) {
    NeedOpen(player, Msg::EGameFunction_EquipCompose);
    auto& bag = *player.data.mutable_equipbaglist();
    // Kept for the comparison at the end, when the bag itself has been overwritten.
    const auto before = proto::ToMap(bag);
    // The plan is worked out from the bag and the money at hand; the player's data stay as they
    // are until it is known to forge something.
    const auto plan = config::ForgePlan::For(request.equiptype(), before, player.info.money());
    if (plan.forged.IsEmpty()) throw Refusal(Msg::ERR_EquipNotEnough);
    Purse(player).Take(Msg::EObject_Money, plan.money);
    // Writes the whole bag at once, without Purse.Give. That is why EquipGained is reported below,
    // which the single forging doesn't do itself.
    proto::FromMap(plan.bag, &bag);
    for (auto& [id, num] : plan.forged) {
        Quests(player).Did(
            Deed::EquipGained,
            {.grade = CfgMgr::NeedRecordById<Config::equip>(id)->quality(), .count = num});
        Quests(player).Did(Deed::EquipForged, {.count = num});
        proto::EntryFor(answer.mutable_composeequiplist(), id)->set_value(num);
    }
    // Tells only of amounts that differ, and tells the new amount: a piece that went from 7 to 1
    // is listed with 1.
    for (auto& [id, num] : plan.bag)
        if (num != before.Get(id))
            proto::EntryFor(answer.mutable_changedequiplist(), id)->set_value(num);
    answer.set_equiptype(request.equiptype());
    answer.set_consumemoney(plan.money);
}

}  // namespace server
