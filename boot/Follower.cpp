/*
 * Plays through the guide like a new player: Follow notes the current step and, when the guide is
 * shown and ready, has Do make one tap or drag. _nextTap keeps 0.7 seconds between two of them.
 */
#include "boot/Follower.h"

#include <algorithm>

#include "engine/core/Clock.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Finger.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Widget.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "ui/formation/ChangeFormationUI_New.h"
#include "ui/guide/GuideUI.h"

namespace boot {

using namespace engine;
using ui::GuideUI;

bool Follower::Follow() {
    const auto& info = player::PlayerData::instance().PlayerInfo;
    const auto step = info ? info->guidestep() : Msg::EGuideStep_NULL;
    // Each step is noted once, in the order met; zero and everything from Finished on are left
    // out.
    if (step && step < Msg::EGuideStep_Finished && !std::ranges::count(taught, step))
        taught.push_back(step);
    const auto guide = GuideUI::Get();
    if (!guide || !guide->Host().IsShown()) return false;
    // Still true, though nothing is tapped in this frame.
    if (Clock::RealTime() < _nextTap || guide->IsWaiting()) return true;
    constexpr double KThinks = 0.7;
    _nextTap = Clock::RealTime() + KThinks;
    Do();
    return true;
}

void Follower::Do() {
    const auto guide = GuideUI::Get();
    const auto& target = guide->Target();
    if (!target) return Finger().Click(Screen::Size() / 2.f);
    if (guide->ShowsDrag()) {
        const auto editor = framework::UIManager::instance().Get<ui::ChangeFormationUI_New>();
        // Drags the first unit to the next grid, and from 9 to 1: 4 % 9 + 1 is 5, 9 % 9 + 1 is 1.
        // The line-up must not be empty.
        const int32_t from = editor->LineUp().begin()->second;
        return Finger().Drag("Scene/Grid" + std::to_string(from),
                             "Scene/Grid" + std::to_string(from % 9 + 1));
    }
    // A name has to be filled in before the confirm button is tapped.
    if (const auto name = target->Find("IFNewName")) {
        name->Need<InputField>("")->SetText("Willa");
        return Finger().Click("ChangeNameUI/ObjectBg/BtnConfirm");
    }
    Finger().Click(Widget::Of(*target)->ScreenArea().Center());
}

}  // namespace boot
