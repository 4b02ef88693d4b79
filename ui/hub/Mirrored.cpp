/*
 * Puts a widget on the side that suits the player's hand: its place in the template is for the
 * right hand, and Place mirrors it for the left when it is created and at each
 * ControlMethodChange.
 */
#include "ui/hub/Mirrored.h"

#include "config/XPlayerPrefs.h"
#include "framework/UINotificationCenter.h"

namespace ui {

using namespace engine;
using framework::Event;
using framework::NotificationMsg;

COMPONENT(Mirrored) {}

void Mirrored::OnCreate() {
    _anchors = GetWidget().GetAnchors();
    _home = GetWidget().Offset();
    framework::UINotificationCenter::Instance().AddEventHandler(
        NotificationMsg::ControlMethodChange, this, [this](const Event& event) {
            if (auto hand = event.As<framework::EventOneBool>()) Place(hand->one);
        });
    Place(config::XPlayerPrefs::instance().GetControlMethod() == 1);
}

void Mirrored::SetHome(const Vec2& offset) {
    _home = offset;
    Place(_isRightHanded);
}

void Mirrored::Place(bool isRightHanded) {
    _isRightHanded = isRightHanded;
    auto anchors = _anchors;
    Vec2 offset = _home;
    if (!isRightHanded) {
        anchors.low.x = 1 - _anchors.high.x;
        anchors.high.x = 1 - _anchors.low.x;
        // With pivot 0, width 100 and home 20 this gives -120, so the right edge ends 20 before
        // the mirrored anchor.
        offset.x = (2 * GetWidget().Pivot().x - 1) * GetWidget().Width() - _home.x;
    }
    GetWidget().SetAnchors(anchors);
    GetWidget().SetOffset(offset);
}

}  // namespace ui
