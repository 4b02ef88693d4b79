#pragma once

#include <memory>
#include <vector>

#include "engine/core/Routine.h"
#include "engine/ui/RecyclingList.h"
#include "framework/FormPart.h"

namespace Msg {
class FriendDetailInfo;
}

namespace ui {

// The player's friends, with the gifts that go to and fro once a day.
class FriendList : public framework::FormPart {
 public:
    void OnCreate() override;

 private:
    void ShowFriends();
    void FillFriend(engine::Ref<engine::Node> row, int index);
    void ShowCooperation();

    void ShowFriend(int index);
    void SendGift(int index);
    engine::Routine ReceiveGift(int index);
    engine::Routine ReceiveAndSend();
    engine::Routine Receive(std::vector<int64_t> from);
    engine::Routine Cooperate();

    std::vector<std::shared_ptr<const Msg::FriendDetailInfo>> _friends;
    engine::Ref<engine::RecyclingList> _list;
};

}  // namespace ui
