/*
 * Previews what the bag's equipment of one place would be composed into, with the price, and sends
 * the request for it. SetData has the bag work out _gains and the money; the grid, the height and
 * the check in Forge all rest on that result. What is shown at the end comes from the server's
 * answer and not from the preview.
 */
#include "ui/equipment/EquipMultiUI.h"

#include <algorithm>

#include "config/Thing.h"
#include "engine/ui/Widget.h"
#include "framework/TipsMgr.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Bag.h"
#include "proto/Heroes.pb.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/PriceLabel.h"

namespace ui {

using namespace engine;
using framework::TipsMgr;
using player::PlayerData;

COMPONENT(EquipMultiUI) {}

namespace {

std::vector<Msg::LootObject> AsLoot(const player::Counts& equips) {
    std::vector<Msg::LootObject> loot;
    for (auto& [id, num] : equips) loot.push_back(config::Thing(Msg::EObject_Equip, num, id));
    return loot;
}

}  // namespace

void EquipMultiUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnCancel", &EquipMultiUI::OnCloseAsked);
    OnClick("BtnCompose", &EquipMultiUI::Forge);
}

void EquipMultiUI::SetData(Msg::TEquipLocationType place) {
    _place = place;
    int32_t money = 0;
    PlayerData::instance().bag->GetEquipQuickComposeInfo(place, money, _gains);
    FitToRows();
    Need<AwardGrid>("Grids")->SetData(AsLoot(_gains));
    Need<PriceLabel>("TextOneBtnMoney")->SetPrice(Msg::EObject_Money, money);
}

void EquipMultiUI::FitToRows() {
    constexpr int KAcross = 5, KMostRows = 3;
    constexpr float KRow = 188, KRest = 490;
    // Rounds up to whole rows: 11 gains make 3. The clamp below keeps room for one row when there
    // are none and stops growing at three, so the height runs from 678 to 1054.
    const int rows = (static_cast<int>(_gains.Size()) + KAcross - 1) / KAcross;
    Need<Widget>("ObjectBg")
        ->SetHeight(KRest + KRow * static_cast<float>(std::clamp(rows, 1, KMostRows)));
}

Routine EquipMultiUI::Forge() {
    if (!Need<PriceLabel>("TextOneBtnMoney")->CanPay()) co_return;
    if (_gains.IsEmpty()) {
        TipsMgr::ShowErrTips(Msg::ERR_EquipNotEnough);
        co_return;
    }
    Msg::ComposeEquipMultiR wish;
    wish.set_equiptype(_place);
    // Taken by value before the wait, because the bag may have changed by the time the answer is
    // here.
    const player::Counts before = PlayerData::instance().bag->EquipBagList;
    auto end = co_await player::Answer<Msg::ComposeEquipMultiA>(wish);
    // The player can close the form during the wait; then nothing more is shown.
    if (!end || !IsStillOpen()) co_return;
    // The answer lists new totals, not differences: a piece that went from 2 to 5 counts as 3
    // gained. Those whose number fell or stayed are left out.
    player::Counts gained;
    for (auto& piece : end->changedequiplist())
        if (piece.value() > before.Get(piece.key()))
            gained.Set(piece.key(), piece.value() - before.Get(piece.key()));
    CloseUIForm();
    player::Screens::Current().ShowGained(AsLoot(gained));
}

}  // namespace ui
