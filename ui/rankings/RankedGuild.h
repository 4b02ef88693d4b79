#pragma once

#include "engine/core/Component.h"

namespace Msg {
class GuildBaseInfo;
}

namespace ui {

// A guild's row in its ranking.
class RankedGuild : public engine::Component {
 public:
    void SetData(int32_t place, const Msg::GuildBaseInfo& guild);  // place below 1: none yet
};

}  // namespace ui
