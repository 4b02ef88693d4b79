/*
 * The menu that opens beside a speaker's head, with his profile, a friend request, and blocking or
 * unblocking. SetPlayer has to follow the showing of the form: it sets _player, on whom the
 * entries act, and places the panel. Which of the two block entries is shown follows from the
 * block list.
 */
#include "ui/chat/ItemChatDropDown.h"

#include <algorithm>

#include "engine/ui/Widget.h"
#include "framework/Confirmed.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "player/parts/Chat.h"
#include "player/parts/Friends.h"
#include "ui/chat/ChatUI.h"
#include "ui/pvp/ShowPlayer.h"

namespace ui {

using namespace engine;
using namespace framework;
using player::PlayerData;

COMPONENT(ItemChatDropDown) {}

void ItemChatDropDown::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("playerInfo", &ItemChatDropDown::ShowProfile);
    OnClick("addFriend", &ItemChatDropDown::Befriend);
    OnClick("obj_Shield", &ItemChatDropDown::Block);
    OnClick("obj_ShieldRemove", &ItemChatDropDown::Unblock);
    Draw(&ItemChatDropDown::UpdateBlockEntries);
}

// Beside the head, but on the screen.
void ItemChatDropDown::SetPlayer(int64_t playerID, const Node& head) {
    _player = playerID;
    const auto panel = Need<Widget>("ObjectBg");
    const auto area = Widget::Of(head)->ScreenArea();
    const auto screen = Need<Widget>("");
    // The right lower corner of the head in the form's own coordinates, whose origin is the middle
    // of the screen. Without a result the panel goes to that middle.
    const Vec2 corner = screen->ToLocal({area.x + area.width, area.y}).value_or(Vec2(0));
    constexpr float KEdge = 24;
    // The panel hangs down from its position. On a screen 1000 high a panel of 300 may go no lower
    // than -500 + 300 + 24 = -176, so a head at -400 gets it at -176.
    const float lowest = -screen->Height() / 2 + panel->Height() + KEdge;
    panel->Host().SetLocalPosition({corner.x, std::max(lowest, corner.y), 0});
    Redraw();
}

void ItemChatDropDown::UpdateBlockEntries() {
    const bool isBlocked = PlayerData::instance().chat->ChatBlockList.contains(_player);
    Fill(this).Shown("obj_Shield", !isBlocked).Shown("obj_ShieldRemove", isBlocked);
}

void ItemChatDropDown::ShowProfile() {
    CloseUIForm();
    // The profile is shown from the chat's form, so nothing opens if that is gone by now.
    if (auto chat = UIManager::instance().Get<ChatUI>()) ShowPlayer(*chat, _player);
}

void ItemChatDropDown::Befriend() {
    auto& friends = *PlayerData::instance().friends;
    if (friends.FriendList.Has(_player)) return TipsMgr::ShowTips(GetString("UI_PlayerExist"));
    // When no request goes out the menu stays open, and the player isn't told that one was sent.
    if (!friends.Befriend(_player)) return;
    TipsMgr::ShowTips(GetString("UI_FriendRequestSend"));
    CloseUIForm();
}

Routine ItemChatDropDown::Block() {
    const int64_t blocked = _player;  // the menu may open for another one meanwhile
    CloseUIForm();
    if (co_await Confirmed(GetString("UI_BlockChatPrompt")))
        PlayerData::instance().chat->Block(blocked);
}

void ItemChatDropDown::Unblock() {
    auto& chat = *PlayerData::instance().chat;
    if (chat.ChatBlockList.contains(_player) && chat.Unblock(_player)) CloseUIForm();
}

}  // namespace ui
