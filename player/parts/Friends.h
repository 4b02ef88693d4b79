#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Routine.h"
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
    // What the server doesn't answer. False when nothing was sent, as there is no connection; then
    // nothing has changed.
    bool Befriend(int64_t playerID);  // asks somebody to be a friend
    bool Unfriend(int64_t playerID);
    bool SendGifts(const std::vector<int64_t>& friends);
    bool DeleteAllRequests();

    // The friends, as far as today's gifts reach, who haven't had one yet.
    std::vector<int64_t> WithoutGift() const;
    std::vector<int64_t> WithGiftForMe() const;
    engine::RoutineOf<bool> Accept(int64_t playerID);  // his request

    bool CheckFriend() const;
    bool CheckFriendRequest() const { return !FriendRequest.IsEmpty(); }
    int64_t NextCoopTime() const;  // of the server's clock
};

// How long somebody has been away, as screens tell it: whole days, three at most, hours or minutes.
struct AwayTime {
    int32_t count;
    std::string_view unit;  // Day, Hour or Minute
};
AwayTime AwayFor(int64_t seconds);
// As in a list of friends: "5 h".
std::string AwayText(int64_t seconds);
// As in a guild: "5 hours ago".
std::string AgoText(int64_t seconds);

}  // namespace player
