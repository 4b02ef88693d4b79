// What the client asks for once its player has logged in.
#include "server/Answers.h"

namespace server {

ANSWER(GetHeroListR, GetHeroListA) {
    answer = player.heroes;
}
ANSWER(GetPlayerDataR, GetPlayerDataA) {
    answer = player.data;
}
ANSWER(GetPVPBattleInfoR, GetPVPBattleInfoA) {
    answer = player.arena;
}
ANSWER(GetFriendListR, GetFriendListA) {
    answer = player.friends;
}
ANSWER(GetMailListR, GetMailListA) {
    answer = player.mails;
}
ANSWER(GetCacheChatListR, GetCacheChatListA) {
    answer = player.chat;
}
ANSWER(GetTrailInfoR, GetTrailInfoA) {
    answer = player.trail;
}
ANSWER(GetActivityInfoR, GetActivityInfoA) {
    answer = player.activities;
}

}  // namespace server
