#pragma once

#include <deque>
#include <string>

#include "engine/core/Tracked.h"

namespace player {

// Texts that the server writes: their keys begin with DYNC_. They wait here, and ten a second are
// asked for.
class ServerTexts final : public engine::Tracked {
 public:
    ServerTexts();
    // A known text only if it is to be renewed.
    void Ask(const std::string& id, bool renew);

 private:
    void AskNext();

    std::deque<std::string> _waiting;
};

}  // namespace player
