#include "server/answers/Trail.h"

#include "server/Answers.h"

namespace server {

ANSWER(GetTrailInfoR, GetTrailInfoA) {
    answer = trail(player);
}

}  // namespace server
