#include "server/answers/Arena.h"

#include "server/Answers.h"

namespace server {

ANSWER(GetPVPBattleInfoR, GetPVPBattleInfoA) {
    answer = arena(player);
}

}  // namespace server
