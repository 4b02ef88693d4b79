#include "ui/hub/HubCounter.h"

#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/parts/Unlocks.h"
#include "ui/hub/MainUIForm_New.h"

namespace ui {

using namespace engine;
using framework::Fill;
using framework::NotificationMsg;
using player::PlayerData;

COMPONENT(HubCounter) {}

namespace {

struct CounterButton {
    const char* node;
    void (MainUIForm_New::*open)();
    const char* halfPage;
};

constexpr CounterButton KButtons[] = {
    {"btnRoles", &MainUIForm_New::OnButtonRolesClick, "TeamUI"},
    {"btnLineUp", &MainUIForm_New::OnButtonLineUpClick, "RoleHeroDetailUI"},
    {"battleOrCityButton", &MainUIForm_New::OnButtonBattleOrCityClick, nullptr},
    {"btnPackage", &MainUIForm_New::OnButtonPackageClick, "BagNewUI"},
    {"btnTrain", &MainUIForm_New::OnButtonGuildClick, nullptr},
};

constexpr double KParchmentSeconds = 0.2;

}  // namespace

void HubCounter::OnCreate() {
    _hub = Host().Above<MainUIForm_New>();
    for (auto& button : KButtons) Need<Button>(button.node)->clicked.Add(_hub, button.open);
    Draw(&HubCounter::ShowButtons,
         {NotificationMsg::HalfScreenToggled, NotificationMsg::RefreshNewFunction});
}

void HubCounter::ShowButtons() {
    std::string chosen = _hub->IsInGuild() ? "btnTrain" : "battleOrCityButton";
    for (auto& button : KButtons)
        if (button.halfPage && _hub->HalfPage() == button.halfPage) chosen = button.node;
    for (auto& button : KButtons) {
        const std::string name = button.node;
        Fill(this).Shown(name + "/On", name == chosen).Shown(name + "/Off", name != chosen);
    }
    if (std::exchange(_chosen, chosen) != chosen) MoveParchment(*Need<Node>(chosen));
}

void HubCounter::MoveParchment(const Node& button) {
    Tween::MoveX(Need<Node>("Parchment"), button.LocalPosition().x, KParchmentSeconds).RealTime();
}

}  // namespace ui
