/*
 * Lays signs over the town, moves its camera with the finger and turns short taps into entering a
 * building. _signs follows the order of Buildings(), and one index joins a sign to its building
 * when dots are drawn, signs are placed and taps are looked up. Press, drag and release share
 * _finger, so one touch counts at a time.
 */
#include "ui/city/TownUI.h"

#include "engine/core/Clock.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Widget.h"
#include "framework/ConstantTable.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/UIManager.h"
#include "ui/basics/HalfPageUI.h"
#include "ui/city/Building.h"
#include "ui/city/City3D.h"

namespace ui {

using namespace engine;

namespace {

constexpr float KFirstLook = -0.92f;
constexpr double KLongestTap = 0.3;
constexpr float KSignBelow = 32;
constexpr Color KLockedText = framework::Hex(0xB7B7B7);

}  // namespace

float TownUI::CanvasScale() const {
    return Host().Above<Canvas>()->Scale();
}

void TownUI::OnCreate() {
    BaseUIForm::OnCreate();
    HalfPageUI::TappedBeside().Add(this, &TownUI::Tap);
    Draw(&TownUI::ShowDots);
}

void TownUI::OnOpen() {
    BaseUIForm::OnOpen();
    Host().SetSiblingIndex(0);  // below all pages
    // A release that never arrived would leave the old touch here, and OnPress ignores new ones as
    // long as it is set.
    _finger.reset();
    // Has to come before the search below, which measures from where the camera looks.
    if (const auto town = Town()) town->LookAt(KFirstLook);
    LookAtWhatCalls();
}

// The nearest of them, unless one is in sight.
void TownUI::LookAtWhatCalls() {
    const auto town = Town();
    if (!town) return;
    // AreaOf depends on this scale, and on opening no late update need have set it yet.
    town->FitTo(CanvasScale());
    const float middle = Screen::Size().x / 2;
    std::optional<float> nearest;
    for (auto& building : Buildings()) {
        // A locked building doesn't call, even if its dot shines.
        if (building.IsLocked() || !(building.IsNew() || player::Shines(building.dot))) continue;
        const float way = town->AreaOf(building.name).Center().x - middle;
        // The sign of the way is kept, as it tells to which side the camera has to go.
        if (!nearest || std::abs(way) < std::abs(*nearest)) nearest = way;
    }
    constexpr float KInSight = 0.8f;  // of the way to the screen's edge
    // On a screen 1000 wide the middle is 500, and up to 400 from it counts as in sight. A
    // building 600 to the right at a canvas scale of 2 moves the camera by 600 / (30 * 2) = 10
    // units, as far as its limits allow.
    if (nearest && std::abs(*nearest) > KInSight * middle)
        town->LookAt(town->LooksAt() + *nearest / (City3D::KUnit * CanvasScale()));
}

// ---- signs

std::string TownUI::SignOf(const Building& building) const {
    return framework::GetString(building.label);
}

void TownUI::ShowSigns() {
    // The rows add themselves again in order; signs left from before would shift every index.
    _signs.clear();
    framework::FillRows(Need<Node>("Signs"), "UIForm/City/Sign", Buildings(),
                        [&](Ref<Node> sign, const Building& building) {
                            const bool isLocked = building.IsLocked();
                            sign->SetName(building.label);  // for visits: "click UI_Arena"
                            framework::Fill(sign)
                                .Text("Label", SignOf(building))
                                .Color("Label", isLocked ? KLockedText : Color())
                                .Shown("Lock", isLocked)
                                .Shown("New", building.IsNew());
                            _signs.push_back(sign);
                        });
    ShowDots();
}

void TownUI::ShowDots() {
    for (size_t i = 0; i < _signs.size(); ++i)
        framework::Fill(_signs[i]).Shown("RedDot", player::Shines(Buildings()[i].dot));
}

// They stand at the buildings' feet, wherever the camera is.
void TownUI::OnLateUpdate() {
    const auto town = Town();
    if (!town) return;
    const float scale = CanvasScale();
    town->FitTo(scale);
    for (size_t i = 0; i < _signs.size(); ++i) {
        const Rect area = town->AreaOf(Buildings()[i].name);
        // The area is in pixels but the distance is in units of the interface, so it is scaled: at
        // a scale of 2 the sign stands 64 pixels below the foot.
        _signs[i]->SetPosition({area.x + area.width / 2, area.y - KSignBelow * scale, 0});
    }
}

// ---- the finger

void TownUI::OnPress(const Touch& touch) {
    if (_finger) return;
    _finger = touch.id;
    _fingerX = touch.position.x;
    _pressedAt = Clock::RealTime();
    _hasDragged = false;
}

void TownUI::OnDrag(const Touch& touch) {
    if (_finger != touch.id) return;
    _hasDragged = true;
    // The way since the last event, not since the press, because the camera has already followed
    // the earlier part. It is subtracted below: a finger going right pulls the town along, so the
    // camera goes left.
    const float way = touch.position.x - std::exchange(_fingerX, touch.position.x);
    if (const auto town = Town())
        town->LookAt(town->LooksAt() - way / (City3D::KUnit * CanvasScale()));
}

void TownUI::OnRelease(const Touch& touch) {
    if (_finger != touch.id) return;
    _finger.reset();
    // A single drag event rules out a tap, however short the way, and so does holding for more
    // than KLongestTap seconds.
    if (!_hasDragged && Clock::RealTime() - _pressedAt <= KLongestTap) Tap(touch.position);
}

void TownUI::Tap(Vec2 screenPoint) {
    if (const auto building = BuildingAt(screenPoint)) Enter(*building);
}

void TownUI::Enter(const Building& building) {
    building.Enter();
}

// Its sign or its picture; of two pictures the one in front.
const Building* TownUI::BuildingAt(Vec2 screenPoint) const {
    const auto town = Town();
    // Taps also come from beside a half page, so this form may be hidden when one arrives.
    if (!town || !Host().IsShown()) return nullptr;
    const Building* found = nullptr;
    float foot = 0;
    for (size_t i = 0; i < _signs.size(); ++i) {
        const auto& building = Buildings()[i];
        // A sign wins at once, even over a picture found earlier in the loop.
        if (Widget::Of(*_signs[i])->Contains(screenPoint)) return &building;
        const Rect area = town->AreaOf(building.name);
        // The lower foot is the one in front: of pictures starting at 100 and 140 the one at 100
        // is kept. With equal feet the later in the list wins.
        if (!area.Contains(screenPoint) || (found && area.y > foot)) continue;
        found = &building;
        foot = area.y;
    }
    return found;
}

}  // namespace ui
