/*
 * Counts a duel's minute down and posts onTimeOver when it runs out. The PVPStartOrEnd event
 * starts and halts the clock, OnUpdate takes the passed time off, and ShowTime writes the rest.
 * SetPVPInfo fills the minute up but leaves the clock halted until the next start.
 */
#include "spare/UI_PVP_Battle.h"

#include <fmt/format.h>

#include <algorithm>

#include "engine/core/Clock.h"
#include "framework/Fill.h"

namespace spare {

using framework::NotificationMsg;

COMPONENT(UI_PVP_Battle) {}

void UI_PVP_Battle::OnCreate() {
    BaseUIForm::OnCreate();
    Listen(NotificationMsg::PVPStartOrEnd, &UI_PVP_Battle::StartOrEnd);
    SetPVPInfo();
}

void UI_PVP_Battle::SetPVPInfo() {
    _isRunning = false;
    _left = 60;
    ShowTime();
}

void UI_PVP_Battle::StartOrEnd(const framework::Event& event) {
    const auto starts = event.As<framework::EventOneBool>();
    // An event that carries no bool halts the clock too.
    _isRunning = starts && starts->one;
}

void UI_PVP_Battle::OnUpdate() {
    if (!_isRunning) return;
    const double passed = engine::Clock::Delta();
    _left -= passed;
    _sinceShown += passed;
    // The text is renewed about once a second, not in each frame.
    if (_sinceShown >= 1) ShowTime();
    if (_left > 0) return;
    // Halted before the signal, so it is posted once for a run.
    _isRunning = false;
    onTimeOver.Post();
}

void UI_PVP_Battle::ShowTime() {
    _sinceShown = 0;
    // The last frame can take the time below zero, which is shown as 00.
    const int seconds = std::max(0, static_cast<int>(_left));
    // 60 becomes "1:00", 59 becomes "59" and 5 becomes "05".
    framework::Fill(this).Text("text_timer", seconds < 60 ? fmt::format("{:02}", seconds)
                                                          : fmt::format("1:{:02}", seconds - 60));
}

}  // namespace spare
