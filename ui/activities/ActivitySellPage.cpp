/*
 * Lists the goods of the sale that the offer names. ShowGoods picks them from the table into _rows
 * and then sets the count, and the list's handler reads them by index.
 */
#include "ui/activities/ActivitySellPage.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/activity.pb.h"
#include "config/tables/activity_sell.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/GetString.h"
#include "ui/activities/ItemActivitySell.h"
#include "ui/offers/Banner.h"

namespace ui {

using namespace engine;
using config::CfgMgr;

COMPONENT(ActivitySellPage) {}

void ActivitySellPage::OnCreate() {
    Need<RecyclingList>("Goods")->filled.Add(this, [this](const Ref<Node>& row, int index) {
        row->Need<ItemActivitySell>("")->SetData(*_rows[index]);
    });
    Draw(&ActivitySellPage::ShowGoods);
}

void ActivitySellPage::OnOpened() {
    Need<RecyclingList>("Goods")->Rewind();
}

void ActivitySellPage::ShowGoods() {
    const auto sale = CfgMgr::GetRecordById<Config::activity>(_offer.activity);
    // Without a row for the sale the earlier goods and banner stay.
    if (!sale) return;
    const auto table = CfgMgr::GetTable<Config::activity_sell>();
    _rows.clear();
    // The id without its last two digits names the sale: goods 1203 belong to sale 12, as 1203 /
    // 100 is 12.
    for (auto& goods : table->records())
        if (goods.id() / 100 == sale->id()) _rows.emplace_back(table, &goods);
    ShowBanner(*this, _offer, framework::GetString(sale->tittle()));
    Need<RecyclingList>("Goods")->SetCount(_rows.size());
}

}  // namespace ui
