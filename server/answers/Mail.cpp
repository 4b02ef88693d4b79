#include "server/answers/Mail.h"

#include "server/Answers.h"

namespace server {

ANSWER(GetMailListR, GetMailListA) {
    answer = mails(player);
}

}  // namespace server
