/*
 * Closes a half page through the main screen while that screen counts it as its open one, and
 * directly otherwise.
 */
#include "ui/basics/HalfPageUI.h"

#include "engine/ui/Widget.h"
#include "framework/UIManager.h"
#include "ui/hub/MainUIForm_New.h"

namespace ui {

using namespace engine;

namespace {

Ref<MainUIForm_New> Hub() {
    return framework::UIManager::instance().Get<MainUIForm_New>();
}

}  // namespace

void HalfPageUI::OnCloseAsked() {
    if (IsClosing()) return;
    const auto hub = Hub();
    if (!hub || hub->HalfPage() != FormName()) return CloseUIForm();
    hub->CloseHalfScreen();
}

Signal<Vec2>& HalfPageUI::TappedBeside() {
    static Signal<Vec2> tapped;
    return tapped;
}

// The page is asked to close before the tap is posted, so whoever listens in the town is told
// afterwards.
void HalfPageUI::OnClick(const Touch& touch) {
    if (Need<Widget>("ObjectBg")->Contains(touch.position)) return;
    OnCloseAsked();
    const auto hub = Hub();
    if (hub && hub->IsInCity()) TappedBeside().Post(touch.position);
}

}  // namespace ui
