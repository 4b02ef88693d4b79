#pragma once

#include "player/Records.h"

namespace player {

// Friends, who wants to be one, and who might.
class Friends {
 public:
    Records<int64_t, Msg::FriendDetailInfo> FriendList;
    Records<int64_t, Msg::FriendRequest> FriendRequest, FriendRecommand;

    void SetFriendList(const Msg::GetFriendListA& msg);
    void AddFriend(const Msg::FriendDetailInfo& fdi);
    void AddFriendRequest(const Msg::FriendRequest& fr);
    void AddFriendRecommand(const Msg::FriendRequest& fr);
    void DeleteFriend(int64_t playerID) { FriendList.Remove(playerID); }
    void DeleteFriendRequest(int64_t playerID) { FriendRequest.Remove(playerID); }
    void DeleteFriendRecommand(int64_t playerID) { FriendRecommand.Remove(playerID); }
    bool CheckFriend() const;
    bool CheckFriendRequest() const { return !FriendRequest.IsEmpty(); }
    bool CheckFriendCoop() const { return false; }
};

}  // namespace player
