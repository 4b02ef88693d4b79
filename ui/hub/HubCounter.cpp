/*
 * Drives the row of buttons along the lower edge from one table, which gives each its node, its
 * dot, the hub method that a tap calls and, for some, the form that counts as its page.
 * ShowButtons holds the hub's half page and place against that table to pick one chosen button,
 * then sets faces, marks and grey icons. The parchment slides when that choice changes. OnCreate
 * has to find the hub first, since the taps and the drawing go through it.
 */
#include "ui/hub/HubCounter.h"

#include <utility>

#include "engine/tween/Tween.h"
#include "engine/ui/Button.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "engine/ui/Widget.h"
#include "framework/Fill.h"
#include "player/Dots.h"
#include "player/PlayerData.h"
#include "player/parts/Unlocks.h"
#include "proto/Enums.pb.h"
#include "ui/city/Building.h"
#include "ui/hub/MainUIForm_New.h"

namespace ui {

using namespace engine;
using framework::Fill;
using player::Dots;
using player::PlayerData;

COMPONENT(HubCounter) {}

namespace {

constexpr const char* KMiddle = "battleOrCityButton";
constexpr const char* KGuild = "btnTrain";
constexpr double KParchmentSeconds = 0.2;

bool IsOpen(Msg::TGameFunction function) {
    return PlayerData::instance().unlocks->IsGameFunctionEnable(function);
}

bool HasNewsInCity() {
    // A new building counts for nothing while the city itself is shut.
    return IsOpen(Msg::EGameFunction_City) &&
           (PlayerData::instance().unlocks->NewGameFunctions.contains(Msg::EGameFunction_City) ||
            Building::AnyIsNew());
}

struct CounterButton {
    const char* node;
    Dots dot;
    void (MainUIForm_New::*open)();
    // Null for the middle and the guild button, which are chosen by place and not by page.
    const char* halfPage = nullptr;
};

constexpr CounterButton KButtons[] = {
    {"btnRoles", Dots::Heroes, &MainUIForm_New::ToggleTeam, "TeamUI"},
    {"btnLineUp", Dots::Leader, &MainUIForm_New::ToggleLeader, "RoleHeroDetailUI"},
    {KMiddle, Dots::None, &MainUIForm_New::GoToTownOrBack},
    {"btnPackage", Dots::Bag, &MainUIForm_New::ToggleBag, "BagNewUI"},
    {KGuild, Dots::Guild, &MainUIForm_New::GoToGuild},
};

}  // namespace

void HubCounter::OnCreate() {
    _hub = Host().Above<MainUIForm_New>();
    for (auto& button : KButtons) {
        Need<Button>(button.node)->clicked.Add(_hub, button.open);
        if (button.dot != Dots::None) Dot(std::string(button.node) + "/RedDot", button.dot);
    }
    Draw(&HubCounter::ShowButtons);
    // This dot depends on the place as well, so the table leaves it at None: the way to town
    // shines only while the player is not there yet.
    Dot(std::string(KMiddle) + "/RedDot",
        [this] { return !IsAt(HubMode::City) && player::Shines(Dots::WayToTown); });
}

// In a fight, too, which leads back there.
bool HubCounter::IsAt(HubMode place) const {
    return _hub->Moment().mode == place;
}

// ---- what they look like

void HubCounter::ShowButtons() {
    // The place comes first, then an open page overrules it: in the guild with BagNewUI open,
    // btnPackage is chosen and not btnTrain. Without a page, battle and city both give the middle
    // button.
    std::string chosen = IsAt(HubMode::Guild) ? KGuild : KMiddle;
    for (auto& button : KButtons)
        if (button.halfPage && _hub->HalfPage() == button.halfPage) chosen = button.node;
    for (auto& button : KButtons) {
        const std::string name = button.node;
        const bool isChosen = name == chosen;
        Fill(this).Shown(name + "/On", isChosen).Shown(name + "/Off", !isChosen);
        // The parchment stands out above the wood, and its marks sit on its corners.
        Need<Widget>(name + "/RedDot")->SetOffset(isChosen ? Vec2(-20, 16) : Vec2(-53, -46));
        Need<Widget>(name + "/New")->SetOffset(isChosen ? Vec2(20, 17) : Vec2(27, -40));
    }
    // The middle button shows where it leads, not where the player is.
    const bool leadsToCity = _hub->MiddleButtonLeadsTo() == HubMode::City;
    // Both faces are dressed, so that the icon is right whichever of them is shown.
    for (std::string side : {"/On", "/Off"}) {
        auto icon = Need<Image>(KMiddle + side + "/Icon");
        icon->SetSprite(leadsToCity ? "Icons/house" : "Icons/swords");
        icon->SetGrey(leadsToCity && !IsOpen(Msg::EGameFunction_City));
        Need<Text>(KMiddle + side + "/Label")->SetKey(leadsToCity ? "UI_City" : "UI_Battle");
        Need<Image>(KGuild + side + "/Icon")->SetGrey(!IsOpen(Msg::EGameFunction_Guild));
    }
    const auto& news = PlayerData::instance().unlocks->NewGameFunctions;
    Fill(this)
        .Shown(KMiddle + std::string("/New"), !IsAt(HubMode::City) && HasNewsInCity())
        .Shown(KGuild + std::string("/New"), news.contains(Msg::EGameFunction_Guild));
    // _chosen starts empty, so the first call moves the parchment in any case. Later calls with
    // the same button leave a running slide alone.
    if (std::exchange(_chosen, chosen) != chosen) MoveParchment(*Need<Node>(chosen));
}

void HubCounter::MoveParchment(const Node& button) {
    Tween::MoveX(Need<Node>("Parchment"), button.LocalPosition().x, KParchmentSeconds).RealTime();
}

}  // namespace ui
