#pragma once

#include <google/protobuf/message.h>

namespace player {

// A notice, which the server doesn't answer. Whether it was sent: without a connection nothing has
// happened, and the player state stays as it is.
//     if (!Tell(notice)) return false;
bool Tell(const google::protobuf::Message& notice);

}  // namespace player
