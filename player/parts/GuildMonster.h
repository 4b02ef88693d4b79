#pragma once

#include "player/Records.h"

namespace player {

// The player's part in the fights of his guild against its monsters. The guild's is in
// Guild.h.
class GuildMonster {
 public:
    Kept<Msg::GuildMonsterPInfo> GuildMonsterPInfo;  // or none

    void Fill(const Msg::GetPlayerDataA& msg);  // at each login
    bool CheckGuildMonsterAwardRp() const;
    bool CheckGuildMonsterBattleRp() const;
    bool CheckGuildMonsterContributionRp() const;
    bool CheckGuildMonsterRp() const;
};

}  // namespace player
