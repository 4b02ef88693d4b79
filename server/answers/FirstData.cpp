// What the client asks for first, once its player has logged in; single subjects answer for
// themselves.
#include "server/Answers.h"
#include "server/answers/Rankings.h"

namespace server {

ANSWER(GetHeroListR, GetHeroListA) {
    answer = player.heroes;
}
ANSWER(GetPlayerDataR, GetPlayerDataA) {
    answer = player.data;
    answer.set_iscopyrankingaward(HasRankingAward(player, Msg::ERankingType_Copy));
    answer.set_ischallengerankingaward(HasRankingAward(player, Msg::ERankingType_Challenge));
    answer.set_isfightingrankingaward(HasRankingAward(player, Msg::ERankingType_Fighting));
}

}  // namespace server
