#pragma once

#include "engine/core/Component.h"

namespace Msg {
class FriendRequest;
}

namespace ui {

// Somebody who isn't a friend yet, as a row.
class ItemFriendRequest : public engine::Component {
 public:
    enum TItemFriendRequestType { ERequest, ERecommand };  // he has asked, or may be asked
    void SetData(const Msg::FriendRequest& who, TItemFriendRequestType type);
};

}  // namespace ui
