/*
 * Keeps the recent chat lines of each channel and the time up to which each has been read, and
 * sends the player's own lines and blocks. Cached lines and pushed ones both arrive through
 * AddNewChat. CheckChat compares a channel's newest line with its read time, and SetRead moves
 * that time forward. The channels are created once in the constructor, and the other methods rely
 * on finding them.
 */
#include "player/parts/Chat.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "engine/core/Log.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Tell.h"
#include "player/parts/Guild.h"
#include "player/parts/ServerTime.h"
#include "player/parts/Unlocks.h"
#include "proto/Chat.pb.h"
#include "proto/Player.pb.h"

namespace player {

Chat::Chat() {
    // Each channel gets an empty list up front, because AddNewChat refuses lines for a channel
    // that isn't in the map.
    for (int32_t channel = Msg::EChatChannelType_World; channel <= Msg::EChatChannelType_Language;
         ++channel)
        ChatMap.Set(channel, {});
}

void Chat::SetCacheChatList(const Msg::GetCacheChatListA& msg) {
    // The answer brings the cached lines anew, so without clearing, a second answer would show
    // them twice.
    ClearAllChat();
    for (auto& chat : msg.chatlist()) AddNewChat(chat);
    InitChatTimestamp();
}

void Chat::AddNewChat(const Msg::NotifyChat& chat) {
    auto lines = ChatMap.Find(chat.chatchannel());
    if (!lines) {
        engine::Log::Error("chat: no channel {}", chat.chatchannel());
        return;
    }
    lines->push_back(std::make_shared<Msg::NotifyChat>(chat));
    constexpr size_t KKept = 1000;  // the game may run for days
    if (lines->size() > KKept) lines->erase(lines->begin());
}

void Chat::ClearAllChat() {
    // Only the lists are emptied. Clearing the map itself would lose the channels, and new lines
    // would be refused.
    for (auto& [channel, lines] : ChatMap) lines.clear();
}

// After a lost connection the client still knows what he has read, and what he hasn't.
void Chat::InitChatTimestamp() {
    for (auto& [channel, lines] : ChatMap)
        if (!ChatTimestamp.Has(channel))
            ChatTimestamp.Set(channel, PlayerData::instance().PlayerInfo->lastlogouttime());
}

bool Chat::CheckChat(int32_t channel) const {
    auto lines = ChatMap.Find(channel);
    // Only the last line is looked at. Read up to 500, a line at 500 is old and one at 501 is new.
    if (!lines || lines->empty() || lines->back()->timestamp() <= ChatTimestamp.Get(channel))
        return false;
    auto& player = PlayerData::instance();
    bool isInGuild = player.guild->HasGuild();
    switch (channel) {
        case Msg::EChatChannelType_World:
        case Msg::EChatChannelType_Language:
            return true;
        case Msg::EChatChannelType_Guild:
            return isInGuild;
        case Msg::EChatChannelType_Recruit:
            // Recruiting concerns only players who have no guild but could join one.
            return !isInGuild && player.unlocks->IsGameFunctionEnable(Msg::EGameFunction_Guild);
        default:
            return false;
    }
}

bool Chat::CheckChatAll() const {
    return std::ranges::any_of(ChatMap, [this](auto& entry) { return CheckChat(entry.first); });
}

int32_t Chat::LastSendMsgTime() const {
    return Narrowed(int64_t{PlayerData::instance().serverTime->GetCurrentTimestamp()} -
                    LastSendTime);
}

bool Chat::IsTooSoon() const {
    // 0 means nothing has been sent yet, so the first line never waits. With an interval of 5, a
    // line sent at 100 blocks until 104 and the next may go at 105.
    return LastSendTime != 0 && LastSendMsgTime() < config::LuaFunc::instance().KChatInterval;
}

bool Chat::Send(int32_t channel, const std::string& content, Line kind) {
    Msg::SyncChat notice;
    notice.set_chatchannel(static_cast<Msg::TChatChannelType>(channel));
    notice.set_content(content);
    notice.set_isface(kind == Line::Face);
    // The time is noted only after sending succeeded, so a failed line doesn't make the player
    // wait.
    if (!Tell(notice)) return false;
    if (kind == Line::Text || kind == Line::Face)
        LastSendTime = PlayerData::instance().serverTime->GetCurrentTimestamp();
    return true;
}

bool Chat::Block(int64_t playerID) {
    Msg::SyncAddBlockChatList notice;
    notice.set_playerid(playerID);
    // The local list changes only when the notice went out, so it doesn't run ahead of what the
    // server was told.
    if (!Tell(notice)) return false;
    ChatBlockList.insert(playerID);
    return true;
}

bool Chat::Unblock(int64_t playerID) {
    Msg::SyncRemoveBlockChatList notice;
    notice.set_playerid(playerID);
    if (!Tell(notice)) return false;
    ChatBlockList.erase(playerID);
    return true;
}

void Chat::SetRead(int32_t channel) {
    const bool wasNew = CheckChat(channel);
    int32_t until = PlayerData::instance().serverTime->GetCurrentTimestamp();
    const auto lines = ChatMap.Find(channel);
    if (lines && !lines->empty())  // the server's clock may be a little ahead
        until = std::max(until, lines->back()->timestamp());
    ChatTimestamp.Set(channel, until);
    // The forms are told only when the channel really turns from new to read.
    if (wasNew && !CheckChat(channel)) TellForms();
}

// The guild's log has no place in the chat.
void Chat::SetAllRead() {
    for (auto& [channel, lines] : ChatMap)
        if (channel != Msg::EChatChannelType_GuildLog) SetRead(channel);
}

ACCEPTED(GetCacheChatListA) {
    PlayerData::instance().chat->SetCacheChatList(msg);
}

PUSH(NotifyChat) {
    PlayerData::instance().chat->AddNewChat(msg);
}

}  // namespace player
