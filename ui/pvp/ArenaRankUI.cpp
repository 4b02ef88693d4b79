/*
 * Shows a ranking that the server sent: the first places on a podium, the rest as rows, and the
 * player's own place apart. SetData keeps a copy, which drawing, filling and tapping all read.
 * Rows start after the podium, so a row's index and a list index differ by Podium::KPlaces.
 */
#include "ui/pvp/ArenaRankUI.h"

#include <algorithm>

#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "ui/pvp/ShowPlayer.h"
#include "ui/widgets/Podium.h"
#include "ui/widgets/RankedRow.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::Number;
using framework::XConsts;
using player::PlayerData;

COMPONENT(ArenaRankUI) {}

void ArenaRankUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Rows")->filled.Add(this, &ArenaRankUI::FillRow);
    // The row itself and the portrait in it both open the profile.
    for (auto button : {"", "Portrait"})
        OnRowClick("Rows", button, [this](int index) { TapPlayer(index + Podium::KPlaces); });
    // Places count from 1, list indices from 0.
    Need<Podium>("Podium")->chosen = {this, [this](int32_t place) { TapPlayer(place - 1); }};
    Draw(&ArenaRankUI::ShowRanking);
}

void ArenaRankUI::SetData(const Msg::GetPVPRankingA& ranking) {
    _ranking = ranking;
    Need<RecyclingList>("Rows")->Rewind();
    Redraw();
}

void ArenaRankUI::ShowRanking() {
    const int count = _ranking.rankplayerlist_size();
    std::vector<Podium::Best> best;
    // Stops at the end of a short ranking, leaving the remaining places out.
    for (int i = 0; i < std::min(Podium::KPlaces, count); ++i) {
        const auto& player = _ranking.rankplayerlist(i);
        best.emplace_back(i + 1, player, std::to_string(player.score()));
    }
    Need<Podium>("Podium")->SetBest(best);
    // Kept at zero or above before the cast, since a negative count would become a huge size_t. If
    // KPlaces were 3, ten players would give 7 rows and two players none.
    Need<RecyclingList>("Rows")->SetCount(
        static_cast<size_t>(std::max(0, count - Podium::KPlaces)));
    const auto own = Need<RankedRow>("OwnRow");
    own->SetOwn(_ranking.selfrank(), std::to_string(_ranking.selfscore()));
    Fill(own.Get()).Text(
        "TextFight",
        Number(PlayerData::instance().formations->GetTeamFighting(XConsts::KPVPFormationIndex)));
}

void ArenaRankUI::FillRow(Ref<Node> row, int index) {
    const auto& player = _ranking.rankplayerlist(index + Podium::KPlaces);
    row->Need<RankedRow>("")->SetData(player.rank(), player, std::to_string(player.score()));
    Fill(row).Text("TextFight", Number(player.fighting()));
}

void ArenaRankUI::TapPlayer(int index) {
    // A podium place can be tapped even when the ranking is too short to fill it; such a tap does
    // nothing.
    if (index < _ranking.rankplayerlist_size())
        ShowPlayer(*this, _ranking.rankplayerlist(index).playerid(), XConsts::KPVPFormationIndex);
}

}  // namespace ui
