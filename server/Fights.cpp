#include "server/Fights.h"

namespace server {

void BeginFight(Player& player, Msg::TBattleType type, int64_t what) {
    player.fight = {type, what};
}

void NeedFight(const Player& player, Msg::TBattleType type, int64_t what) {
    if (player.fight != Player::Fight{type, what}) throw Refusal(Msg::ERR_LogicErr);
}

void EndFight(Player& player) {
    player.fight = {};
}

}  // namespace server
