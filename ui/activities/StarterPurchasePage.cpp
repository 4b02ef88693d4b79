/*
 * Sells the starter packs that the game config lists, and gives boxes for the number of days with
 * purchases. ShowPacks fills _packs for the recycling list; ShowBoxes fills _boxes with the sorted
 * days of the boxes and draws them with a progress bar. Row callbacks and OpenBox find their data
 * by row index in these vectors, so each is rebuilt together with its rows. OpenBox either does
 * nothing, previews the box or claims it.
 */
#include "ui/activities/StarterPurchasePage.h"

#include <algorithm>

#include "config/GameConfigManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/iap.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/GetString.h"
#include "framework/UIManager.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/parts/Purchases.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"
#include "proto/Purchases.pb.h"
#include "ui/dialogs/DailyWeekAwardUI.h"
#include "ui/offers/Banner.h"
#include "ui/offers/ItemValuePack.h"
#include "ui/widgets/ItemCommonObjectLock.h"

namespace ui {

using namespace engine;
using player::PlayerData;

COMPONENT(StarterPurchasePage) {}

void StarterPurchasePage::OnCreate() {
    Need<RecyclingList>("Packs")->filled.Add(this, [this](const Ref<Node>& row, int index) {
        row->Need<ItemValuePack>("")->SetData(*_packs[index], _packs[index]->product_param());
    });
    OnRowClick("Boxes", "Open", &StarterPurchasePage::OpenBox);
    Draw(&StarterPurchasePage::ShowPacks);
    Draw(&StarterPurchasePage::ShowBoxes);
}

void StarterPurchasePage::OnOpened() {
    Need<RecyclingList>("Packs")->Rewind();
}

void StarterPurchasePage::ShowPacks() {
    _packs.clear();
    // Ids without an iap record are left out, so a row's index may differ from the place in the
    // config.
    for (auto& id : config::GameConfigManager::instance().StarterSaleProductID)
        if (auto pack = config::CfgMgr::GetRecordById<Config::iap>(id)) _packs.push_back(pack);
    ShowBanner(
        *this, _offer,
        framework::GetString("UI_AwardDesTop") + "\n" + framework::GetString("UI_AwardDesDottom"));
    Need<RecyclingList>("Packs")->SetCount(_packs.size());
}

void StarterPurchasePage::ShowBoxes() {
    const auto& player = PlayerData::instance();
    const auto& awards = std::as_const(*player.GameConf).newplayerpayaward();
    const int32_t days = player.purchases->StarterPurchaseDays();
    _boxes.clear();
    for (auto& box : awards) _boxes.push_back(box.key());
    // Puts the boxes in order of days, whatever order the map gave, and makes back() below the
    // largest one.
    std::ranges::sort(_boxes);
    framework::FillRows(Need<Node>("Boxes"), "UIForm/Offers/PurchaseBox", _boxes,
                        [&](const Ref<Node>& row, int32_t day) {
                            const bool isTaken = player.purchases->StarterPurchaseAwardGet.Get(day);
                            auto award = row->Need<ItemCommonObjectLock>("Award");
                            // The day is a key of this same map, so its entry exists. The row
                            // shows the first object alone and needs the list to hold at least
                            // one.
                            award->SetData(proto::EntryOf(awards, day)->value().objlist(0));
                            award->SetLock(false);
                            award->SetMask(isTaken);
                            // With 3 purchase days, an untaken box for day 2 is ready and one for
                            // day 5 isn't. A taken box gets the mask instead.
                            framework::Fill(row).Shown("Ready", !isTaken && day <= days);
                        });
    // back() on an empty vector is undefined, and 1 keeps the bar's total above zero. With boxes
    // for 1, 3 and 7 and two purchase days, the text reads 2/7.
    const int32_t last = _boxes.empty() ? 1 : _boxes.back();
    framework::Fill(this)
        .Text("Days/Text", config::Format("{0}/{1}", days, last))
        .Bar("Days", days, last);
}

// Before it is earned, a tap tells what is in the box.
Routine StarterPurchasePage::OpenBox(int index) {
    const int32_t day = _boxes[index];
    const auto& player = PlayerData::instance();
    // A box that was taken asks nothing of the server.
    if (player.purchases->StarterPurchaseAwardGet.Get(day)) co_return;
    // Shows the box's whole list, not just the first object as in the row. The popup also gets the
    // tapped row's node, which has the same index as the day in _boxes.
    if (player.purchases->StarterPurchaseDays() < day)
        co_return framework::UIManager::instance().Show<DailyWeekAwardUI>()->SetData(
            proto::EntryOf(std::as_const(*player.GameConf).newplayerpayaward(), day)
                ->value()
                .objlist(),
            Need<Node>("Boxes")->Child(static_cast<size_t>(index)));
    Msg::NewPlayerPayGetR wish;
    wish.set_day(day);
    // The server decides on the claim; gains are shown only once it has answered.
    const auto end = co_await player::Answer<Msg::NewPlayerPayGetA>(wish);
    if (end) player::Screens::Current().ShowGained(end->awardlist());
}

}  // namespace ui
