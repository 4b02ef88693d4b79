/*
 * Keeps the chat tab on the left edge: a tap opens the chat form and slides it in, and a red dot
 * marks what is new there.
 */
#include "ui/hub/HubChat.h"

#include "framework/Fill.h"
#include "framework/UIManager.h"
#include "player/Dots.h"
#include "player/PlayerData.h"
#include "player/parts/Unlocks.h"
#include "proto/Enums.pb.h"
#include "ui/chat/ChatUI.h"

namespace ui {

using player::PlayerData;

COMPONENT(HubChat) {}

void HubChat::OnCreate() {
    OnClick("BtnChat", &HubChat::Open);
    Dot("BtnChat/RedDot", player::Dots::Chat);
    Draw(&HubChat::ShowTab);
}

void HubChat::ShowTab() {
    // Both functions must be open: with the chat open but the city still shut, the tab stays
    // hidden.
    const auto& unlocks = *PlayerData::instance().unlocks;
    framework::Fill(this).Shown("BtnChat",
                                unlocks.IsGameFunctionEnable(Msg::EGameFunction_Chat) &&
                                    unlocks.IsGameFunctionEnable(Msg::EGameFunction_City));
}

void HubChat::Open() {
    framework::UIManager::instance().Show<ChatUI>()->SlideIn();
}

}  // namespace ui
