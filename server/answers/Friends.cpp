#include "server/answers/Friends.h"

#include "server/Answers.h"
#include "server/People.h"

namespace server {

ANSWER(GetFriendListR, GetFriendListA) {
    answer = friends(player);
}

// Whoever is asked thinks about it for now.
NOTICE(SyncRequestFriend) {
    PersonOf(player, notice.playerid());
}

NOTICE(SyncDeleteFriend) {
    auto& list = *friends(player).mutable_friendlist();
    for (int i = list.size() - 1; i >= 0; --i)
        if (list[i].fi().playerid() == notice.playerid()) list.DeleteSubrange(i, 1);
}

}  // namespace server
