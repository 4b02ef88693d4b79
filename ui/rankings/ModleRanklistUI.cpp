/*
 * Draws a row for each ranking with its first three places, and opens the full list or a single
 * leader on a tap. ShowBoards fills the rows in the order of RankBoard::All, so a tapped row's
 * index leads back to its board. Players' boards also note who stands where in _leaders, which
 * ShowLeader reads later; the guilds' board goes through ShowGuilds and is read again from the
 * rankings at the tap.
 */
#include "ui/rankings/ModleRanklistUI.h"

#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"
#include "player/PlayerData.h"
#include "player/parts/Rankings.h"
#include "player/parts/Unlocks.h"
#include "proto/Guild.pb.h"
#include "proto/Player.pb.h"
#include "proto/Ranking.pb.h"
#include "ui/guild/ShowGuild.h"
#include "ui/pvp/ShowPlayer.h"
#include "ui/rankings/RankBoard.h"
#include "ui/rankings/RanklistUI.h"
#include "ui/widgets/GuildBanner.h"
#include "ui/widgets/ItemRolePortrait.h"
#include "ui/widgets/PlaceSign.h"
#include "ui/widgets/WriteName.h"

namespace ui {

using namespace engine;
using namespace framework;
using player::PlayerData;

COMPONENT(ModleRanklistUI) {}

namespace {

// Each row needs the nodes Place1 to Place3; a higher number here needs more of them in
// ItemRankBoard.
constexpr int32_t KPlaces = 3;

std::string Slot(int32_t place) {
    return fmt::format("Place{}", place);
}

// Turns a slot from vacant to taken and writes name and value. Portrait or badge is left to the
// caller, as players and guilds differ there.
void Show(const Ref<Node>& slot, std::string_view name, const std::string& value) {
    Fill(slot).Shown("Leader", true).Shown("Vacant", false);
    Fill(slot).Text("Leader/Value", value);
    WriteName(*slot->Need<Text>("Leader/Name"), name);
}

}  // namespace

void ModleRanklistUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnRowClick("Boards", "BtnMore", &ModleRanklistUI::ShowAll);
    // Each handler captures its own copy of place, since one tap reports only the row.
    for (int32_t place = 1; place <= KPlaces; ++place)
        OnRowClick("Boards", Slot(place) + "/Tap",
                   [this, place](int index) { ShowLeader(index, place); });
    Draw(&ModleRanklistUI::ShowBoards);
}

void ModleRanklistUI::OnOpen() {
    BaseUIForm::OnOpen();
    PlayerData::instance().unlocks->KnowNewFunction(Msg::EGameFunction_Ranking);
}

void ModleRanklistUI::ShowBoards() {
    auto& rankings = *PlayerData::instance().rankings;
    auto fill = [&](const Ref<Node>& row, const RankBoard& board) {
        Fill(row)
            .Text("Title", GetString(board.title))
            .Picture("Sign", "Icons", board.sign)
            .Shown("BtnMore/RedDot", rankings.HasAward(board.type));
        for (int32_t place = 1; place <= KPlaces; ++place)
            row->Need<PlaceSign>(Slot(place) + "/Place")->SetPlace(place);
        // Has to leave here: a guild board has no read function, and the loop below calls it.
        if (board.IsOfGuilds()) return ShowGuilds(row);
        const auto leaders = rankings.LeadersOf(board.type);
        for (auto& leader : leaders.rankplayerlist()) {
            // The rank names the slot, so one outside 1 to 3 is skipped; rank 4 would look for
            // Place4.
            if (leader.rank() < 1 || leader.rank() > KPlaces) continue;
            const auto slot = row->Need<Node>(Slot(leader.rank()));
            Show(slot, leader.name(), board.read(leader.fighting()));
            slot->Need<ItemRolePortrait>("Leader/Portrait")->SetData(leader);
            // The key holds the board's type and not its row, so reordering the boards doesn't mix
            // up the leaders.
            _leaders[{board.type, leader.rank()}] = leader.playerid();
        }
    };
    FillRows(Need<Node>("Boards"), "UIForm/ItemRankBoard", RankBoard::All(), fill);
}

void ModleRanklistUI::ShowGuilds(const Ref<Node>& row) {
    const auto leaders = PlayerData::instance().rankings->Leaders;
    for (int32_t place = 1; place <= KPlaces; ++place) {
        const auto slot = row->Need<Node>(Slot(place));
        // Without a list every place is vacant; with two guilds, places 1 and 2 are filled and 3
        // is vacant.
        const bool isThere = leaders && leaders->guildranklist_size() >= place;
        Fill(slot).Shown("Leader", isThere).Shown("Vacant", !isThere);
        if (!isThere) continue;
        // Places count from 1 and the list from 0, so place 3 is entry 2.
        auto& guild = leaders->guildranklist(place - 1);
        Show(slot, guild.name(), GetString("UI_LevelShort", guild.lv()));
        Fill(slot)
            .Shown("Leader/Portrait", false)
            .Shown("Leader/Badge", true)
            .Picture("Leader/Badge", XConsts::KAtlasGuildIcon, GuildBanner::NameOf(guild.icon()));
    }
}

// ---------------------------------------------------------------- what the player does

Routine ModleRanklistUI::ShowAll(int index) {
    const int32_t board = RankBoard::All()[static_cast<size_t>(index)].type;
    const bool isAnswered = co_await PlayerData::instance().rankings->AskForBoard(board);
    // The list opens only after an answer, and not if the player has closed the hall while
    // waiting.
    if (isAnswered && IsStillOpen()) UIManager::instance().Show<RanklistUI>()->SetBoard(board);
}

void ModleRanklistUI::ShowLeader(int index, int32_t place) {
    auto& player = PlayerData::instance();
    auto& board = RankBoard::All()[static_cast<size_t>(index)];
    if (board.IsOfGuilds()) {
        // The same test as in ShowGuilds, made again because the list is read anew at the tap:
        // place 2 of a list with one guild opens nothing.
        const auto leaders = player.rankings->Leaders;
        if (leaders && leaders->guildranklist_size() >= place)
            ShowGuild(*this, leaders->guildranklist(place - 1));
        return;
    }
    const auto leader = _leaders.find({board.type, place});
    // Nothing opens for a place without a known leader, nor for the player himself.
    if (leader != _leaders.end() && leader->second != player.PlayerInfo->id())
        ShowPlayer(*this, leader->second);
}

}  // namespace ui
