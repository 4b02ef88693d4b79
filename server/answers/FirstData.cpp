// What the client asks for first, once its player has logged in; single subjects answer for
// themselves.
#include "server/Answers.h"

namespace server {

ANSWER(GetHeroListR, GetHeroListA) {
    answer = player.heroes;
}
ANSWER(GetPlayerDataR, GetPlayerDataA) {
    answer = player.data;
}

}  // namespace server
