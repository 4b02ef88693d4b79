/*
 * Holds the table of rankings: their texts and pictures, how a score is written and where the
 * player's own comes from. Screens go through the rows with All or look one up by type with Of.
 */
#include "ui/rankings/RankBoard.h"

#include <algorithm>

#include "config/LanguageManager.h"
#include "engine/core/Error.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/Formations.h"
#include "proto/Player.pb.h"
#include "proto/Ranking.pb.h"

using config::LanguageManager;
using player::PlayerData;

namespace ui {
namespace {

// The last row has neither function. A null read is what marks it as the guilds' board, so callers
// ask IsOfGuilds before they use read or own.
constexpr RankBoard KBoards[] = {
    {Msg::ERankingType_Copy, "UI_ModleRankCopyTitle", "详情_副本图标", "map",
     [](int32_t stage) { return LanguageManager::instance().StringCopyShort(stage); },
     [] { return PlayerData::instance().PlayerInfo->copy().copyid(); }},
    {Msg::ERankingType_Challenge, "UI_ModleRankChallengeTitle", "详情_挑战塔图标", "tower",
     [](int32_t floor) { return LanguageManager::instance().StringChallengeCopy(floor); },
     [] { return PlayerData::instance().PlayerInfo->challengecopyid(); }},
    {Msg::ERankingType_Fighting, "UI_ModleRankFightingTitle", "战力图标", "swords",
     [](int32_t power) { return framework::Number(power); },
     [] {
         // The player's own power is that of his current formation, not of his best one.
         auto& player = PlayerData::instance();
         return static_cast<int32_t>(
             player.formations->GetTeamFighting(player.CurrentFormationIndex()));
     }},
    {Msg::ERankingType_Guild, "UI_GuildRankList", "公会图标", "banner", nullptr, nullptr},
};

}  // namespace

std::span<const RankBoard> RankBoard::All() {
    return KBoards;
}

// The returned reference stays valid, as the table is static. A type without a row throws.
const RankBoard& RankBoard::Of(int32_t type) {
    const auto board = std::ranges::find(KBoards, type, &RankBoard::type);
    if (board == std::end(KBoards)) throw engine::Error("no ranking {}", type);
    return *board;
}

}  // namespace ui
