#pragma once

#include "player/PlayerData.h"

namespace player {

// Screens hold records that they can't write to. The player state writes to them here, and nobody
// else does:
//     Change(mail).set_isrecieved(true);
template <class Message>
Message& Change(const std::shared_ptr<const Message>& record) {
    return const_cast<Message&>(*record);
}

}  // namespace player
