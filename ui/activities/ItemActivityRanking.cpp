/*
 * Shows one place of a ranking, either with its holder or as free.
 */
#include "ui/activities/ItemActivityRanking.h"

#include "framework/Fill.h"
#include "framework/GetString.h"
#include "proto/Activities.pb.h"
#include "proto/PlayerRecords.pb.h"
#include "ui/widgets/PlaceSign.h"
#include "ui/widgets/RankedRow.h"

namespace ui {

COMPONENT(ItemActivityRanking) {}

void ItemActivityRanking::SetData(int32_t place, const Msg::ActivityRankScore* who) {
    framework::Fill(this).Shown("Row", who != nullptr).Shown("Free", !who);
    Need<PlaceSign>("Free/Place")->SetPlace(place);
    // A free place needs just the sign set above; the lines below read from who and must not run
    // on null.
    if (!who) return;
    Need<RankedRow>("Row")->SetData(place, *who, framework::Number(who->score()));
    framework::Fill(this).Text("Row/TextFight", framework::Number(who->fighting()));
}

}  // namespace ui
