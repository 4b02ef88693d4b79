#include "server/answers/Chat.h"

#include "server/Answers.h"

namespace server {

ANSWER(GetCacheChatListR, GetCacheChatListA) {
    answer = chat(player);
}

}  // namespace server
