#pragma once

#include <set>
#include <string>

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
    // Texts and faces have to keep a distance; shared heroes and recruiting don't.
    enum class Line { Text, Face, Hero, Recruiting };
    bool IsTooSoon() const;
    // The line comes back as everybody gets it. False when there is no connection to send it on.
    bool Send(int32_t channel, const std::string& content, Line kind);

    // Whose lines aren't shown. Both answer false without a connection.
    bool Block(int64_t playerID);
    bool Unblock(int64_t playerID);
    void SetRead(int32_t channel);
    void SetAllRead();  // as the chat closes
};

}  // namespace player
