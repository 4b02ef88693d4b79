#pragma once

#include "player/Records.h"

namespace player {

// The player's part in the fights of his guild against its monsters. The guild's is in
// GuildManager.
class GuildMonster {
 public:
    std::shared_ptr<Msg::GuildMonsterPInfo> GuildMonsterPInfo;  // or none

    bool CheckGuildMonsterAwardRp() const;
    bool CheckGuildMonsterBattleRp() const;
    bool CheckGuildMonsterContributionRp() const;
    bool CheckGuildMonsterRp() const;
};

}  // namespace player
