/*
 * Shows a pack in one of two forms, free or sold. SetData keeps the kind, switches the nodes that
 * belong to it and redraws; of the two registered drawings, the one for the other kind returns at
 * once. Whether the pack has been taken or bought is read from the player's data at each drawing.
 */
#include "ui/pets/ItemPetGiftBag.h"

#include "config/AwardsOf.h"
#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Purchases.h"
#include "proto/Player.pb.h"
#include "proto/Role.pb.h"
#include "ui/offers/PackGround.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/BuyButton.h"

namespace ui {

using framework::Fill;
using player::PlayerData;

COMPONENT(ItemPetGiftBag) {}

void ItemPetGiftBag::OnCreate() {
    OnClick("ReceiveButton", &ItemPetGiftBag::Take);
    Draw(&ItemPetGiftBag::ShowFree);
    Draw(&ItemPetGiftBag::ShowProduct);
}

void ItemPetGiftBag::SetData(bool isFree, const std::string& id) {
    _isFree = isFree;
    _id = id;
    // Sets what hangs on the kind alone, before the redraw: the drawings below then hide the
    // button of a pack that is already taken or bought.
    Fill(this)
        .Shown("off", !isFree)
        .Shown("VipNum", !isFree)
        .Shown("Free", isFree)
        .Shown("ReceiveButton", isFree)
        .Shown("ReceiveButton/RedDot", isFree)
        .Shown("BtnBuy", !isFree);
    Redraw();
}

void ItemPetGiftBag::ShowFree() {
    if (!_isFree) return;
    auto& player = PlayerData::instance();
    const bool isTaken = player.PlayerInfo->isgetnewpetfree();
    Need<AwardGrid>("grid")->SetData(player.GameConf->newpetfree());
    // Whole is shown again because ShowProduct may have hidden it when this part last held an
    // unknown product. The ground is the one PackGround gives to the first pack on sale.
    Fill(this)
        .Shown("Whole", true)
        .Picture("Bg", framework::XConsts::KAtlasCommon, "宠物礼包_等级底板_蓝色")
        .Shown("ReceiveButton", !isTaken)
        .Shown("Received", isTaken);
}

// One that the tables don't know isn't sold.
void ItemPetGiftBag::ShowProduct() {
    if (_isFree) return;
    const auto pack = config::CfgMgr::GetRecordById<Config::iap>(_id);
    // Hiding the whole part also covers what an earlier product left in it.
    Fill(this).Shown("Whole", bool(pack));
    if (!pack) return;
    const bool isBought = PlayerData::instance().purchases->IapInfoMap.Has(_id);
    Need<AwardGrid>("grid")->SetData(config::AwardsOf(*pack));
    Need<BuyButton>("BtnBuy")->SetData(_id);
    // The place of the id in PetProductID picks the ground, so that list's order shows in the
    // colours. The button and the Received mark exclude each other, as for the free pack.
    Fill(this)
        .Picture("Bg", framework::XConsts::KAtlasCommon,
                 PackGround(config::GameConfigManager::instance().PetProductID, _id))
        .Text("off/Text", std::to_string(pack->discount()) + "%")
        .Text("VipNum", VipExpText(pack->vip_exp()))
        .Shown("BtnBuy", !isBought)
        .Shown("Received", isBought);
}

// Nothing here marks the pack as taken: ShowFree reads that from PlayerInfo. Without an answer no
// awards are shown.
engine::Routine ItemPetGiftBag::Take() {
    const auto end = co_await player::Answer<Msg::GetNewPetFreeA>(Msg::GetNewPetFreeR());
    if (end) player::Screens::Current().ShowGained(end->awardlist());
}

}  // namespace ui
