/*
 * Orders the guild's givers by rank and hands them to the shared ranking list with the player's
 * own place and total.
 */
#include "ui/guild/GuildDonateRank.h"

#include <algorithm>

#include "player/PlayerData.h"
#include "player/parts/GuildMonster.h"
#include "proto/PlayerRecords.pb.h"

namespace ui {

COMPONENT(GuildDonateRank) {}

void GuildDonateRank::SetData(const Msg::GuildMonsterContributionRankA& ranking) {
    auto rows = ranking.ranklist();
    std::ranges::stable_sort(rows, {}, &Msg::GuildMonsterRankBase::rank);
    const auto own = std::ranges::find(rows, player::PlayerData::LoginPlayerID,
                                       &Msg::GuildMonsterRankBase::playerid);
    const auto part = player::PlayerData::instance().guildMonster->GuildMonsterPInfo;
    // The place counts from 1 in the sorted rows, so the row at index 2 is third; 0 means that he
    // isn't listed.
    SetRanking(rows, own == rows.end() ? 0 : static_cast<int32_t>(own - rows.begin()) + 1,
               part ? part->contributionall() : 0);
}

}  // namespace ui
