#include "server/answers/Activities.h"

#include "server/Answers.h"

namespace server {

ANSWER(GetActivityInfoR, GetActivityInfoA) {
    answer = activities(player);
}

}  // namespace server
