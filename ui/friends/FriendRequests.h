#pragma once

#include <memory>
#include <vector>

#include "engine/core/Routine.h"
#include "framework/FormPart.h"

namespace Msg {
class FriendRequest;
}

namespace ui {

// Who would like to be the player's friend.
class FriendRequests : public framework::FormPart {
 public:
    void OnCreate() override;

 private:
    void ShowRequests();
    engine::Routine Accept(int index);

    std::vector<std::shared_ptr<const Msg::FriendRequest>> _requests;
};

}  // namespace ui
