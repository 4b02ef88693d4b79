/*
 * Draws one ranking, of players or of guilds, from what Rankings holds. SetBoard stores the type
 * and redraws; ShowBoard shows the parts of the form that fit the board and goes on to ShowPlayers
 * or ShowGuilds, which set the length of a list whose rows FillPlayer or FillGuild fill. Players
 * are split between the podium and the list below it, so a row's index is shifted by
 * Podium::KPlaces before it reaches the ranking. Boards of players also lead to RanklistAwardUI
 * through the bar.
 */
#include "ui/rankings/RanklistUI.h"

#include <algorithm>

#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/Guild.h"
#include "player/parts/Rankings.h"
#include "proto/Guild.pb.h"
#include "proto/Player.pb.h"
#include "proto/Ranking.pb.h"
#include "ui/guild/ShowGuild.h"
#include "ui/pvp/ShowPlayer.h"
#include "ui/rankings/RankBoard.h"
#include "ui/rankings/RankedGuild.h"
#include "ui/rankings/RanklistAwardUI.h"
#include "ui/widgets/Podium.h"
#include "ui/widgets/RankedRow.h"
#include "ui/widgets/TabBar.h"

namespace ui {

using namespace engine;
using namespace framework;
using player::PlayerData;

COMPONENT(RanklistUI) {}

void RanklistUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("Rows")->filled.Add(this, &RanklistUI::FillPlayer);
    Need<RecyclingList>("Guilds")->filled.Add(this, &RanklistUI::FillGuild);
    // The empty name stands for the row itself, so a tap on the row and one on its portrait do the
    // same. Row 0 is the first player below the podium, hence the shift.
    for (auto button : {"", "Portrait"})
        OnRowClick("Rows", button,
                   [this](int index) { TapPlayer(index + static_cast<int>(Podium::KPlaces)); });
    OnRowClick("Guilds", "", &RanklistUI::TapGuild);
    // Podium places count from 1, TapPlayer's index from 0.
    Need<Podium>("Podium")->chosen = {this, [this](int32_t place) { TapPlayer(place - 1); }};
    Need<TabBar>("Counter")->chosen.Add(this, &RanklistUI::ShowMilestones);
    Draw(&RanklistUI::ShowBoard);
}

void RanklistUI::SetBoard(int32_t type) {
    _type = type;
    // Both lists go back to the top, as the form may have shown another board before.
    for (auto list : {"Rows", "Guilds"}) Need<RecyclingList>(list)->Rewind();
    Redraw();
}

void RanklistUI::ShowBoard() {
    if (_type == 0) return;  // whoever opens it says which one, too
    auto& board = RankBoard::Of(_type);
    const bool isOfGuilds = board.IsOfGuilds();
    Fill(this).Text("Title/Text", GetString(board.title));
    for (auto name : {"Podium", "Rows", "OwnRow", "Counter/Milestones"})
        Fill(this).Shown(name, !isOfGuilds);
    // OwnGuild and NoGuild are hidden on each draw and ShowGuilds turns on what applies, so
    // neither is left over from an earlier board.
    Fill(this).Shown("Guilds", isOfGuilds).Shown("OwnGuild", false).Shown("NoGuild", false);
    isOfGuilds ? ShowGuilds() : ShowPlayers();
}

// ---------------------------------------------------------------- players

void RanklistUI::ShowPlayers() {
    auto& player = PlayerData::instance();
    auto& board = RankBoard::Of(_type);
    const auto ranking = player.rankings->Boards.Get(_type);
    if (!ranking) return;
    auto& players = ranking->rankplayerlist();
    std::vector<Podium::Best> best;
    for (int i = 0; i < std::min<int>(Podium::KPlaces, players.size()); ++i)
        best.emplace_back(i + 1, players[i], board.read(players[i].fighting()));
    Need<Podium>("Podium")->SetBest(best);
    // The difference is kept from going below 0 before the cast: with a podium of 3 and 2 players
    // it is -1, which as a size_t would be a huge count.
    Need<RecyclingList>("Rows")->SetCount(
        static_cast<size_t>(std::max<int>(0, players.size() - Podium::KPlaces)));
    const int32_t place =
        RankedRow::OwnPlace(ranking->selfrank(), players, player.PlayerInfo->id());
    Need<RankedRow>("OwnRow")->SetOwn(place, board.read(board.own()));
    // The red dot is on as long as a reached milestone is unclaimed. With none reached, all_of is
    // true for the empty list and the dot stays off.
    Fill(this)
        .Picture("OwnRow/Value/Icon", XConsts::KAtlasCommon, board.icon)
        .Shown(
            "Counter/Milestones/RedDot",
            !std::ranges::all_of(ranking->rankprolist(), &Msg::RankProgressInfo::isreceiveaward));
}

// Needs the ranking to be there, as the rows come from the count that ShowPlayers took from it.
// With a podium of 3, row 0 reads entry 3.
void RanklistUI::FillPlayer(Ref<Node> row, int index) {
    auto& board = RankBoard::Of(_type);
    const auto ranking = PlayerData::instance().rankings->Boards.Get(_type);
    auto& ranked = ranking->rankplayerlist(index + Podium::KPlaces);
    row->Need<RankedRow>("")->SetData(ranked.rank(), ranked, board.read(ranked.fighting()));
    Fill(row).Picture("Value/Icon", XConsts::KAtlasCommon, board.icon);
}

void RanklistUI::TapPlayer(int index) {
    auto& player = PlayerData::instance();
    const auto ranking = player.rankings->Boards.Get(_type);
    // This also covers a podium place that nobody holds: place 3 with 2 players gives index 2,
    // which is past the end.
    if (!ranking || index >= ranking->rankplayerlist_size()) return;
    const int64_t id = ranking->rankplayerlist(index).playerid();
    if (id != player.PlayerInfo->id()) ShowPlayer(*this, id);
}

void RanklistUI::ShowMilestones() {
    // The bar goes back to its first tab before the other form opens, so it is right again when
    // that one closes.
    Need<TabBar>("Counter")->Choose(0);
    UIManager::instance().Show<RanklistAwardUI>()->SetBoard(_type);
}

// ---------------------------------------------------------------- guilds

void RanklistUI::ShowGuilds() {
    auto& player = PlayerData::instance();
    // Guilds have a board of their own, outside Boards. While it is missing, the list keeps the
    // count it had.
    if (auto ranking = player.rankings->GuildBoard)
        Need<RecyclingList>("Guilds")->SetCount(static_cast<size_t>(ranking->list_size()));
    const bool hasGuild = player.guild->HasGuild();
    Fill(this).Shown("NoGuild", !hasGuild);
    if (hasGuild) ShowOwnGuild();
}

// Right after he has joined, the player's guild isn't known yet.
void RanklistUI::ShowOwnGuild() {
    const auto ranking = PlayerData::instance().rankings->GuildBoard;
    const auto all = PlayerData::instance().guild->guildAllA;
    // OwnGuild then stays hidden, as ShowBoard left it.
    if (!ranking || !all) return;
    auto& own = all->guild().baseinfo();
    int32_t place = 0;
    for (int i = 0; i < ranking->list_size(); ++i) {
        auto& guild = ranking->list(i);
        const bool mayDiffer = ranking->list_size() < 3;
        if (guild.id() == own.id() && (mayDiffer || guild.lv() == own.lv())) place = i + 1;
    }
    Fill(this).Shown("OwnGuild", true);
    Need<RankedGuild>("OwnGuild")->SetData(place, own);
}

void RanklistUI::FillGuild(Ref<Node> row, int index) {
    // Guilds have no podium, so the place is the row's index plus 1, without a shift.
    row->Need<RankedGuild>("")->SetData(index + 1,
                                        PlayerData::instance().rankings->GuildBoard->list(index));
}

void RanklistUI::TapGuild(int index) {
    const auto ranking = PlayerData::instance().rankings->GuildBoard;
    if (ranking && index < ranking->list_size()) ShowGuild(*this, ranking->list(index));
}

}  // namespace ui
