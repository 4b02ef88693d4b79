#include "server/answers/Friends.h"

#include "server/Answers.h"

namespace server {

ANSWER(GetFriendListR, GetFriendListA) {
    answer = friends(player);
}

}  // namespace server
