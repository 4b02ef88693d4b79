/*
 * Lists the steps of the accumulation table under the banner of an event. ShowSteps rebuilds _rows
 * and then sets the list's count, and the handler from OnCreate fills each row from _rows by
 * index. Opening the page rewinds the list.
 */
#include "ui/activities/AccumulationPage.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/activity.pb.h"
#include "config/tables/activity_accumulation.pb.h"
#include "engine/ui/RecyclingList.h"
#include "framework/GetString.h"
#include "ui/activities/ItemActivityaccumulation.h"
#include "ui/offers/Banner.h"

namespace ui {

using namespace engine;
using config::CfgMgr;

COMPONENT(AccumulationPage) {}

void AccumulationPage::OnCreate() {
    Need<RecyclingList>("Steps")->filled.Add(this, [this](const Ref<Node>& row, int index) {
        row->Need<ItemActivityaccumulation>("")->SetData(*_rows[index]);
    });
    Draw(&AccumulationPage::ShowSteps);
}

void AccumulationPage::OnOpened() {
    Need<RecyclingList>("Steps")->Rewind();
}

// Every step of the table, whichever event it belongs to.
void AccumulationPage::ShowSteps() {
    const auto table = CfgMgr::GetTable<Config::activity_accumulation>();
    _rows.clear();
    for (auto& step : table->records()) _rows.emplace_back(table, &step);
    // Without a row for the event the banner is not drawn anew, but the steps are still listed.
    if (const auto event = CfgMgr::GetRecordById<Config::activity>(_offer.activity))
        ShowBanner(*this, _offer, framework::GetString(event->tittle()));
    // The count comes last, since the handler may only be given indices that _rows holds.
    Need<RecyclingList>("Steps")->SetCount(_rows.size());
}

}  // namespace ui
