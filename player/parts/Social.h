#pragma once

#include <set>
#include <string>

#include "player/Records.h"

namespace player {

// Mail, friends and chat, and the steps of the guide that are done.
class Social {
 public:
    using ChatLines = std::vector<std::shared_ptr<Msg::NotifyChat>>;

    Records<int32_t, Msg::MailInfo> MailList;
    Records<int64_t, Msg::FriendDetailInfo> FriendList;
    Records<int64_t, Msg::FriendRequest> FriendRequest, FriendRecommand;
    engine::OrderedMap<int32_t, ChatLines> ChatMap;  // by Msg::TChatChannelType
    Counts ChatTimestamp;                            // channel to the time up to which it is read
    std::set<int64_t> ChatBlockList;
    int32_t LastSendTime = 0;
    Flags GuideStatus;  // by Msg::TGuideStep

    Social();

    void SetMailList(const Msg::GetMailListA& msg);
    void AddMail(const Msg::MailInfo& mail);
    void DeleteMail(int32_t mailID) { MailList.Remove(mailID); }
    bool CheckMail() const;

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

    void SetCacheChatList(const Msg::GetCacheChatListA& msg);
    void AddNewChat(const Msg::NotifyChat& chat);
    void ClearAllChat();
    void InitChatTimestamp();
    bool CheckChat(int32_t channel) const;
    bool CheckChatAll() const;
    int32_t LastSendMsgTime() const;  // seconds since the player's last line

    void AddDyncLanguageData(const std::string& id, const std::string& en, const std::string& cn,
                             const std::string& tw, const std::string& ja, const std::string& kr);

    // Steps that the server doesn't list are done; those that only the device knows never are.
    bool IsGuideFinished(Msg::TGuideStep step) const;
};

}  // namespace player
