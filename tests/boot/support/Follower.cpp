/*
 * Plays through the guide's lessons with at most one gesture per pause: a tap in the middle of the
 * screen, a drag, a confirmed name or a tap on the target. Follow decides whether it is time, and
 * Do picks the gesture from what the guide shows at that moment. Tell prints stage and lesson to
 * the error stream, for watching a run.
 */
#include "tests/boot/support/Follower.h"

#include "engine/core/Clock.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Widget.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "ui/formation/ChangeFormationUI_New.h"
#include "ui/guide/GuideUI.h"

using namespace engine;
using ui::GuideUI;

bool Follower::Follow() {
    const auto& info = player::PlayerData::instance().PlayerInfo;
    if (info && info->guidestep()) taught.insert(info->guidestep());
    const auto guide = GuideUI::Get();
    if (!guide || !guide->Host().IsShown()) return false;
    // True without a tap: the guide still wants something, he just has to wait.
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
        const int32_t from = editor->LineUp().begin()->second;
        // The number wraps round after 9: from grid 4 he drags to 5, from 9 to 1.
        return Finger().Drag("Scene/Grid" + std::to_string(from),
                             "Scene/Grid" + std::to_string(from % 9 + 1));
    }
    if (target->Find("IFNewName")) return Finger().Click("ChangeNameUI/BtnConfirm");
    Finger().Click(Widget::Of(*target)->ScreenArea().Center());
}

#include <iostream>

#include "engine/core/Clock.h"
#include "ui/guide/Tutor.h"
void Follower::Tell() {
    // Static, so that a lesson that stays the same prints one line; all followers share it.
    static std::string last;
    const auto guide = GuideUI::Get();
    const auto& info = player::PlayerData::instance().PlayerInfo;
    if (!info || !guide) return;
    std::string now = std::to_string(info->copy().copyid()) + " lesson " +
                      std::to_string(info->guidestep()) +
                      (guide->Host().IsShown() ? " shown " : " - ") +
                      (guide->Target() ? guide->Target()->Path() : "");
    if (now != last) std::cerr << Clock::RealTime() << " " << now << "\n";
    last = now;
}
