/*
 * Compares prices with what the bag holds and tells the player what he lacks. Both forms of CanPay
 * end in TellOfLack when something is missing, so a caller need only stop.
 */
#include "ui/widgets/CanPay.h"

#include <algorithm>

#include "config/ThingKinds.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "player/PlayerData.h"
#include "player/parts/Bag.h"
#include "proto/Records.pb.h"
#include "ui/bag/ThingTexts.h"

namespace ui {

using framework::GetString;
using framework::TipsMgr;

bool CanPay(Msg::TObjectType kind, int64_t price, HowToTell how) {
    if (player::PlayerData::instance().bag->CountOf(kind) >= price) return true;
    TellOfLack(kind, how);
    return false;
}

bool CanPay(const std::vector<Msg::LootObject>& price) {
    // all_of ends at the first false, so one lack is told even if several parts are missing; an
    // empty price can be paid.
    return std::ranges::all_of(price,
                               [](auto& part) { return CanPay(part.objtype(), part.num()); });
}

void TellOfLack(Msg::TObjectType kind, HowToTell how) {
    const auto lack = config::ThingKind::Of(kind).lack;
    if (how.value_or(kind == Msg::EObject_VRmb ? Complaint::Dialog : Complaint::InPassing) ==
        Complaint::Dialog)
        return void(TipsMgr::ShowErrDialog(lack));
    const auto name = TextsOf(kind).name;
    // The thing is named only for the general error and when it has a name; other errors bring
    // their own text.
    if (lack == Msg::ERR_ItemNotEnough && !name.empty())
        TipsMgr::ShowTips(GetString("UI_NotEnoughOf", GetString(name)));
    else
        TipsMgr::ShowErrTips(lack);
}

}  // namespace ui
