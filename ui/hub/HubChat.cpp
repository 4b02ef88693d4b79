#include "ui/hub/HubChat.h"

#include "engine/tween/Tween.h"
#include "framework/BaseUIForm.h"
#include "framework/Fill.h"
#include "player/Dots.h"
#include "player/PlayerData.h"
#include "player/parts/Unlocks.h"
#include "proto/Enums.pb.h"

namespace ui {

using framework::NotificationMsg;
using player::PlayerData;

COMPONENT(HubChat) {}

void HubChat::OnCreate() {
    OnClick("BtnChat", &HubChat::Open);
    Dot("BtnChat/RedDot", player::Dots::Chat);
    Draw(&HubChat::ShowTab, {NotificationMsg::RefreshNewFunction});
}

void HubChat::ShowTab() {
    const auto& unlocks = *PlayerData::instance().unlocks;
    framework::Fill(this).Shown("BtnChat",
                                unlocks.IsGameFunctionEnable(Msg::EGameFunction_Chat) &&
                                    unlocks.IsGameFunctionEnable(Msg::EGameFunction_City));
}

void HubChat::Open() {
    constexpr double KFromLeft = -963, KSeconds = 0.4;
    if (auto form = framework::BaseUIForm::OpenUIForm("ChatUI"))
        engine::Tween::MoveX(form, 0, KSeconds).From(KFromLeft).RealTime();
}

}  // namespace ui
