/*
 * Fills a list row for one opponent and formats the count of free fights. Guards and players
 * differ in where portrait, name and power come from, but both end in Show; the cost is set by a
 * separate call, which the owner of the list makes for each row.
 */
#include "ui/pvp/OpponentRow.h"

#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/Pvp.h"
#include "ui/widgets/Inks.h"

namespace ui {

using framework::Fill;
using framework::Number;

COMPONENT(OpponentRow) {}

void OpponentRow::SetGuard(int32_t rank, const config::LadderGuard& guard) {
    Need<ItemRolePortrait>("PortraitPos")->SetLadderGuard(guard.monster, guard.level);
    Show(rank, guard.name, guard.power);
}

void OpponentRow::Show(int32_t rank, std::string_view name, int64_t power) {
    Need<PlaceSign>("Rank")->SetPlace(rank);
    Fill(this).Text("TextName", name).Text("TextFight", Number(power));
}

void OpponentRow::ShowCost(bool isFree) {
    // One ticket is enough for the plain colour. The colour is set even while the price is hidden.
    const bool hasTicket = player::PlayerData::instance().pvp->PVPTicket > 0;
    Fill(this)
        .Shown("TextBtnBattle", isFree)
        .Shown("NodeBattleConsume", !isFree)
        .Color("NodeBattleConsume/Num", hasTicket ? engine::Color() : inks::KTooLittleOnDark);
}

std::string FreeFightsText(int32_t left, int32_t all) {
    return config::Format("{0}: {1}/{2}", framework::GetString("UI_FreeTimes"), left, all);
}

}  // namespace ui
