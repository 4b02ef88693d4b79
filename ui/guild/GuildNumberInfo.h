#pragma once

#include "engine/core/Component.h"

namespace Msg {
class GuildMemberInfo;
}

namespace ui {

// A row for a member of a guild: who he is, his post, and how long he has been away.
class GuildNumberInfo : public engine::Component {
 public:
    void SetMember(const Msg::GuildMemberInfo& member);
};

}  // namespace ui
