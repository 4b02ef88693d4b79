#pragma once

#include "ui/guild/GuildRanking.h"

namespace ui {

// Who has given most to wake the monster.
class GuildDonateRank : public GuildRanking {
 public:
    void SetData(const Msg::GuildMonsterContributionRankA& ranking);
};

}  // namespace ui
