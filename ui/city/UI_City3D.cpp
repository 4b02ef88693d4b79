#include "ui/city/UI_City3D.h"

#include "engine/core/Clock.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Widget.h"
#include "framework/ConstantTable.h"
#include "framework/Fill.h"
#include "framework/FillRows.h"
#include "framework/UIManager.h"
#include "player/PlayerData.h"
#include "ui/basics/HalfPageUI.h"
#include "ui/city/Building.h"
#include "ui/city/City3D.h"

namespace ui {

using namespace engine;
using framework::NotificationMsg;

COMPONENT(UI_City3D) {}

namespace {

constexpr float KFirstLook = -0.92f;
constexpr double KLongestTap = 0.3;
constexpr float KSignBelow = 32;
constexpr Color KLockedText = framework::Hex(0xB7B7B7);

}  // namespace

Ref<City3D> UI_City3D::City() {
    const auto& town = framework::UIManager::instance().city3D;
    return town ? town->Get<City3D>() : nullptr;
}

float UI_City3D::CanvasScale() const {
    return Host().Above<Canvas>()->Scale();
}

void UI_City3D::OnCreate() {
    BaseUIForm::OnCreate();
    HalfPageUI::TappedBeside().Add(this, &UI_City3D::Tap);
    Draw(&UI_City3D::ShowSigns,
         {NotificationMsg::RPCity, NotificationMsg::RPEventCopy, NotificationMsg::RPHeroAdvance,
          NotificationMsg::RPWheel, NotificationMsg::RPHeroCollege,
          NotificationMsg::RefreshNewFunction, NotificationMsg::RefreshPetBuildingRP,
          NotificationMsg::RefreshDragonBuildingRP, NotificationMsg::ChallengeExtraAwardChange,
          NotificationMsg::MythicalAwardChange, NotificationMsg::LadderRankChange});
}

void UI_City3D::OnOpen() {
    BaseUIForm::OnOpen();
    Host().SetSiblingIndex(0);  // below all pages
    _finger.reset();
    if (const auto city = City()) city->LookAt(KFirstLook);
}

// ---- signs

void UI_City3D::ShowSigns() {
    const auto& player = player::PlayerData::instance();
    _signs.clear();
    framework::FillRows(Need<Node>("Signs"), "UIForm/City/Sign", Building::All(),
                        [&](Ref<Node> sign, const Building& building) {
                            const bool isLocked = building.IsLocked();
                            sign->SetName(building.label);  // for visits: "click UI_Arena"
                            framework::Fill(sign)
                                .Text("Label", framework::GetString(building.label))
                                .Color("Label", isLocked ? KLockedText : Color())
                                .Shown("Lock", isLocked)
                                .Shown("New", building.IsNew())
                                .Shown("RedDot", building.hasDot(player));
                            _signs.push_back(sign);
                        });
}

// They stand at the buildings' feet, wherever the camera is.
void UI_City3D::OnLateUpdate() {
    const auto city = City();
    if (!city) return;
    const float scale = CanvasScale();
    city->FitTo(scale);
    for (size_t i = 0; i < _signs.size(); ++i) {
        const Rect area = city->AreaOf(Building::All()[i].name);
        _signs[i]->SetPosition({area.x + area.width / 2, area.y - KSignBelow * scale, 0});
    }
}

// ---- the finger

void UI_City3D::OnPress(const Touch& touch) {
    if (_finger) return;
    _finger = touch.id;
    _fingerX = touch.position.x;
    _pressedAt = Clock::GameTime();
    _hasDragged = false;
}

void UI_City3D::OnDrag(const Touch& touch) {
    if (_finger != touch.id) return;
    _hasDragged = true;
    const float way = touch.position.x - std::exchange(_fingerX, touch.position.x);
    if (const auto city = City())
        city->LookAt(city->LooksAt() - way / (City3D::KUnit * CanvasScale()));
}

void UI_City3D::OnRelease(const Touch& touch) {
    if (_finger != touch.id) return;
    _finger.reset();
    if (!_hasDragged && Clock::GameTime() - _pressedAt <= KLongestTap) Tap(touch.position);
}

void UI_City3D::Tap(Vec2 screenPoint) {
    if (const auto building = BuildingAt(screenPoint)) building->Enter();
}

// Its sign or its picture; of two pictures the one in front.
const Building* UI_City3D::BuildingAt(Vec2 screenPoint) const {
    const auto city = City();
    if (!city || !Host().IsShown()) return nullptr;
    const Building* found = nullptr;
    float foot = 0;
    for (size_t i = 0; i < _signs.size(); ++i) {
        const auto& building = Building::All()[i];
        if (Widget::Of(*_signs[i])->Contains(screenPoint)) return &building;
        const Rect area = city->AreaOf(building.name);
        if (!area.Contains(screenPoint) || (found && area.y > foot)) continue;
        found = &building;
        foot = area.y;
    }
    return found;
}

}  // namespace ui
