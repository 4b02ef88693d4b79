/*
 * Holds the player's mail, friends and chat, and works out their red dots. The Set methods take
 * whole lists from the server and feed them through the Add methods, which also serve for single
 * entries. Chat depends on the constructor, which creates the channels, and on ChatTimestamp,
 * which parts read lines from unread ones.
 */
#include "player/parts/Social.h"

#include <algorithm>

#include "config/LanguageManager.h"
#include "config/LuaFunc.h"
#include "engine/core/Log.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "proto/Chat.pb.h"
#include "proto/Friends.pb.h"
#include "proto/Mail.pb.h"
#include "proto/Player.pb.h"

namespace player {
namespace {

constexpr int32_t KFirstLocalStep = 32;  // of the guide; only the device knows these

}  // namespace

Social::Social() {
    // The channels must exist before any line arrives, because AddNewChat refuses unknown ones.
    // The range includes both ends.
    for (int32_t channel = Msg::EChatChannelType_World; channel <= Msg::EChatChannelType_Language;
         ++channel)
        ChatMap.Set(channel, {});
}

// ---------------------------------------------------------------- mail

void Social::SetMailList(const Msg::GetMailListA& msg) {
    // Adds to the mail already held instead of clearing it first; entries are keyed by mail ID.
    for (auto& mail : msg.maillist()) AddMail(mail);
}

void Social::AddMail(const Msg::MailInfo& mail) {
    auto kept = std::make_shared<Msg::MailInfo>(mail);
    // Mail without attachments has nothing to collect, so it counts as received from the start.
    if (mail.attachlist().empty()) kept->set_isrecieved(true);
    MailList.Set(mail.mailid(), kept);
    config::LanguageManager::instance().DyncLanguageAdd(mail.title(), false);
    config::LanguageManager::instance().DyncLanguageAdd(mail.content(), false);
}

bool Social::CheckMail() const {
    return PlayerData::instance().IsGameFunctionEnable(Msg::EGameFunction_Mail) &&
           std::ranges::any_of(MailList, [](auto& entry) {
               return !entry.second->attachlist().empty() && !entry.second->isrecieved();
           });
}

// ---------------------------------------------------------------- friends

void Social::SetFriendList(const Msg::GetFriendListA& msg) {
    for (auto& fdi : msg.friendlist()) AddFriend(fdi);
    for (auto& fr : msg.friendrequestlist()) AddFriendRequest(fr);
    for (auto& fr : msg.recommandfriendlist()) AddFriendRecommand(fr);
    ChatBlockList.insert(msg.chatblocklist().begin(), msg.chatblocklist().end());
}

void Social::AddFriend(const Msg::FriendDetailInfo& fdi) {
    FriendList.Set(fdi.fi().playerid(), std::make_shared<Msg::FriendDetailInfo>(fdi));
}

void Social::AddFriendRequest(const Msg::FriendRequest& fr) {
    FriendRequest.Set(fr.playerid(), std::make_shared<Msg::FriendRequest>(fr));
}

void Social::AddFriendRecommand(const Msg::FriendRequest& fr) {
    FriendRecommand.Set(fr.playerid(), std::make_shared<Msg::FriendRequest>(fr));
}

// Once the day's limit of received gifts is reached the dot goes out, even if friends still have
// gifts waiting.
bool Social::CheckFriend() const {
    auto& player = PlayerData::instance();
    return player.IsGameFunctionEnable(Msg::EGameFunction_Friend) &&
           player.PlayerInfo->friendgiftdailyreceived() <
               config::LuaFunc::instance().KMaxFriendGiftReceive &&
           std::ranges::any_of(FriendList, [](auto& entry) {
               return entry.second->fi().giftstatus() == Msg::EFriendGiftStatusType_CanRecieve;
           });
}

// ---------------------------------------------------------------- chat

void Social::SetCacheChatList(const Msg::GetCacheChatListA& msg) {
    // The old lines go first, or the cached ones would appear twice. The timestamps are then set
    // back to the last logout, so that only later lines count as unread.
    ClearAllChat();
    for (auto& chat : msg.chatlist()) AddNewChat(chat);
    InitChatTimestamp();
}

void Social::AddNewChat(const Msg::NotifyChat& chat) {
    auto lines = ChatMap.Find(chat.chatchannel());
    // A line for an unknown channel is logged and dropped; no channel is created for it.
    if (!lines) {
        engine::Log::Error("chat: no channel " + std::to_string(chat.chatchannel()));
        return;
    }
    lines->push_back(std::make_shared<Msg::NotifyChat>(chat));
}

void Social::ClearAllChat() {
    // Empties the channels but keeps their keys, which AddNewChat needs.
    for (auto& [channel, lines] : ChatMap) lines.clear();
}

void Social::InitChatTimestamp() {
    for (auto& [channel, lines] : ChatMap)
        ChatTimestamp.Set(channel, PlayerData::instance().PlayerInfo->lastlogouttime());
}

bool Social::CheckChat(int32_t channel) const {
    auto lines = ChatMap.Find(channel);
    // Looks only at the last line, so lines must be added in order of time. With a timestamp of
    // 900, a last line from 900 counts as read and one from 901 as unread.
    if (!lines || lines->empty() || lines->back()->timestamp() <= ChatTimestamp.Get(channel))
        return false;
    auto& player = PlayerData::instance();
    bool isInGuild = player.PlayerInfo->guildid() != 0;
    // Guild chat matters only to members, and recruiting only to players without a guild who have
    // the guild function open. Channels not named here never show a dot.
    switch (channel) {
        case Msg::EChatChannelType_World:
        case Msg::EChatChannelType_Language:
            return true;
        case Msg::EChatChannelType_Guild:
            return isInGuild;
        case Msg::EChatChannelType_Recruit:
            return !isInGuild && player.IsGameFunctionEnable(Msg::EGameFunction_Guild);
        default:
            return false;
    }
}

bool Social::CheckChatAll() const {
    return std::ranges::any_of(ChatMap, [this](auto& entry) { return CheckChat(entry.first); });
}

int32_t Social::LastSendMsgTime() const {
    // Widened to 64 bits before the subtraction, so that the difference can't overflow on the way.
    return Narrowed(int64_t{PlayerData::instance().GetCurrentTimestamp()} - LastSendTime);
}

// ---------------------------------------------------------------- texts and the guide

void Social::AddDyncLanguageData(const std::string& id, const std::string& en,
                                 const std::string& cn, const std::string& tw,
                                 const std::string& ja, const std::string& kr) {
    config::LanguageManager::instance().AddDyncLanguageData(
        id, {.en = en, .cn = cn, .tw = tw, .ja = ja, .kr = kr});
}

bool Social::IsGuideFinished(Msg::TGuideStep step) const {
    // The second argument is the answer for a step without a record: 31 then counts as finished
    // and 32 doesn't. A local step therefore stays open until its status is set.
    return GuideStatus.Get(step, step < KFirstLocalStep);
}

}  // namespace player
