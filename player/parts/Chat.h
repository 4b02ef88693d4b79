#pragma once

#include <set>

#include "player/Records.h"

namespace player {

class Chat {
 public:
    using Lines = std::vector<Kept<Msg::NotifyChat>>;

    engine::OrderedMap<int32_t, Lines> ChatMap;  // by Msg::TChatChannelType
    Counts ChatTimestamp;                        // channel to the time up to which it is read
    std::set<int64_t> ChatBlockList;
    int32_t LastSendTime = 0;

    Chat();

    void SetCacheChatList(const Msg::GetCacheChatListA& msg);
    void AddNewChat(const Msg::NotifyChat& chat);
    void ClearAllChat();
    void InitChatTimestamp();
    bool CheckChat(int32_t channel) const;
    bool CheckChatAll() const;
    int32_t LastSendMsgTime() const;  // seconds since the player's last line
};

}  // namespace player
