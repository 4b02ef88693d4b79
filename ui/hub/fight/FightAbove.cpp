#include "ui/hub/fight/FightAbove.h"

#include <utility>

#include "battle/director/CopyManager.h"
#include "config/Format.h"
#include "engine/ui/Widget.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "player/PlayerData.h"
#include "player/parts/Unlocks.h"
#include "proto/Enums.pb.h"
#include "ui/hub/fight/FightControls.h"

namespace ui {

using namespace engine;
using battle::CopyManager;
using framework::Fill;

COMPONENT(FightAbove) {}

namespace {

std::string FloorOf(const battle::Fight& fight) {
    return framework::GetString("UI_Floor", fight.start.stage);
}

}  // namespace

void FightAbove::OnCreate() {
    Draw(&FightAbove::ShowControls);
}

void FightAbove::OnEnable() {
    _secondsLeft = -1;
    Redraw();
    TellFloor();
}

void FightAbove::ShowControls() {
    const auto fight = CopyManager::instance().fight();
    if (!fight) return;
    const auto& controls = ControlsOf(*fight);
    const bool isAgainstOne = controls.health == FightControls::Health::OfFoe;
    Fill(this)
        .Shown("Foe", isAgainstOne)
        .Shown("BothSides", !isAgainstOne)
        .Shown("Pause",
               controls.canPause && player::PlayerData::instance().unlocks->IsGameFunctionEnable(
                                        Msg::EGameFunction_BattleControl))
        .Shown("Time", controls.hasClock)
        .Shown("Floor", controls.hasFloor)
        .Text("Floor/Text", FloorOf(*fight))
        .Text("GreatFloor/Text", FloorOf(*fight));
}

// A great sign tells it first, and flies up to the small one.
void FightAbove::TellFloor() {
    constexpr Vec2 KMiddle{0, -700}, KSmall{0, -252};
    _floor.Stop();
    const auto fight = CopyManager::instance().fight();
    const bool hasFloor = fight && ControlsOf(*fight).hasFloor;
    Fill(this).Shown("GreatFloor", hasFloor);
    if (!hasFloor) return;
    const auto sign = Need<Widget>("GreatFloor");
    const auto text = Need<Node>("GreatFloor/Text"), small = Need<Node>("Floor");
    sign->SetOffset(KMiddle);
    sign->Host().SetLocalScale(1.6f);
    text->SetLocalScale(0);
    small->SetLocalScale(0);
    _floor = Sequence(this)
                 .Insert(1, Tween::Scale(text, 1, 0.3))
                 .Insert(3, Tween::Scale(sign, 0, 0.5))
                 .Insert(3, Tween::Offset(sign, KSmall, 0.5))
                 .Insert(3.5, Tween::Scale(small, 1, 0.3))
                 .Call(4, [this] { Fill(this).Shown("GreatFloor", false); });
}

void FightAbove::OnUpdate() {
    const auto fight = CopyManager::instance().fight();
    if (!fight) return;
    const int seconds = static_cast<int>(fight->TimeLeft());
    if (seconds == std::exchange(_secondsLeft, seconds)) return;
    Fill(this).Text("Time/Text", config::Format("{0:D2}:{1:D2}", seconds / 60, seconds % 60));
}

}  // namespace ui
