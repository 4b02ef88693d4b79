#pragma once

#include "engine/core/Component.h"

namespace Msg {
enum TGameFunction : int;
}

namespace spare {

// The picture of a function of the game, to tell that it is new.
class ItemNewFunction : public engine::Component {
 public:
    // One without a picture leaves the icon as it is.
    void SetDate(Msg::TGameFunction gameFunction);
};

}  // namespace spare
