/*
 * Shows a ranking that SetData hands over: the first entries on the podium, the rest in a
 * scrolling list, and the player's own rank in a row apart. The form copies the message, and
 * drawing, row filling and taps all index into that copy. List rows, podium places and entries are
 * counted from different starts, so each handler converts to an entry index first.
 */
#include "ui/pvp/LadderRankUI.h"

#include <algorithm>

#include "config/LadderGuard.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Text.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "player/parts/Pvp.h"
#include "proto/Player.pb.h"
#include "ui/pvp/ShowPlayer.h"
#include "ui/widgets/Podium.h"
#include "ui/widgets/RankedRow.h"

namespace ui {

using namespace engine;
using config::LadderGuard;
using framework::GetString;
using framework::Number;
using framework::XConsts;
using player::PlayerData;

COMPONENT(LadderRankUI) {}

void LadderRankUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Rows")->filled.Add(this, &LadderRankUI::FillRow);
    // Row 0 of the list is the first entry after the podium's, while podium places count from 1.
    // With three places on the podium, row 0 means entry 3 and place 2 means entry 1.
    for (auto button : {"", "Portrait"})
        OnRowClick("Rows", button, [this](int index) { ShowProfile(index + Podium::KPlaces); });
    Need<Podium>("Podium")->chosen = {this, [this](int32_t place) { ShowProfile(place - 1); }};
    Draw(&LadderRankUI::ShowRanking);
}

void LadderRankUI::SetData(const Msg::GetLadderRank50A& ranking) {
    _ranking = ranking;
    Need<RecyclingList>("Rows")->Rewind();
    Redraw();
}

// Places are those of the list.
void LadderRankUI::ShowRanking() {
    const int count = _ranking.inforank50_size();
    std::vector<Podium::Best> best;
    for (int i = 0; i < std::min(Podium::KPlaces, count); ++i) {
        const auto& player = _ranking.inforank50(i);
        // A guard's place is left out without moving the others up, as the place comes from i:
        // with a guard first, the second entry still stands on place 2.
        if (!LadderGuard::Is(player.playerid()))
            best.emplace_back(i + 1, player, Number(player.fighting()));
    }
    Need<Podium>("Podium")->SetBest(best, "UI_Vacant");
    // A ranking shorter than the podium would give a negative count, which the cast would turn
    // into a huge one; max makes it 0.
    Need<RecyclingList>("Rows")->SetCount(
        static_cast<size_t>(std::max(0, count - Podium::KPlaces)));
    const auto& player = PlayerData::instance();
    Need<RankedRow>("OwnRow")->SetOwn(
        player.pvp->LadderRank,
        Number(player.formations->GetTeamFighting(XConsts::KLadderFormationIndex)));
}

void LadderRankUI::FillRow(Ref<Node> row, int index) {
    const auto& player = _ranking.inforank50(index + Podium::KPlaces);
    const bool isVacant = LadderGuard::Is(player.playerid());
    const auto shown = row->Need<RankedRow>("");
    shown->SetData(index + Podium::KPlaces + 1, player, Number(player.fighting()));
    framework::Fill(row).Shown("Portrait", !isVacant).Shown("Value", !isVacant);
    row->Need<Text>("Name")->SetMarkup(isVacant);  // names keep their signs, other texts don't
    if (isVacant) framework::Fill(row).Text("Name", GetString("UI_Vacant") + "...");
}

void LadderRankUI::ShowProfile(int index) {
    // A podium place may have no entry behind it when the ranking is short, so the index is
    // checked before the message is read.
    if (index >= _ranking.inforank50_size()) return;
    const int64_t id = _ranking.inforank50(index).playerid();
    if (!LadderGuard::Is(id) && id != PlayerData::instance().PlayerInfo->id())
        ShowPlayer(*this, id, XConsts::KLadderFormationIndex);
}

}  // namespace ui
