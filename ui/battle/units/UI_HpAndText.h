#pragma once

#include <array>
#include <string>
#include <vector>

#include "battle/CameraController.h"
#include "engine/core/Component.h"
#include "engine/ui/Slider.h"
#include "ui/battle/units/HitLooks.h"

namespace ui {

// What hangs over one unit: its bars, buffs, title, speech and mark. It knows no unit, so a replay
// shows the same; whoever fills it says where it hangs.
class UI_HpAndText : public engine::Component {
 public:
    // ---- who it is
    void SetSide(battle::BattleSide side);
    void SetCamp(int32_t camp);  // 0: none is shown
    void SetSize(float width);
    void SetRoleTitleShow(int32_t title);  // 0: none
    // It hangs so high above the unit's foot. Once the node is gone the last place stays.
    void Follow(const engine::Ref<engine::Node>& foot, float height) {
        _foot = foot;
        _height = height;
    }

    // ---- how it is
    void SetHpSliderValue(float share) { _health = share; }
    void SetEnergySliderValue(float share) { _energy = share; }
    void ShowHpAndEnergy(bool shown);
    void ShowBuffs(std::vector<battle::BuffSign> buffs);  // as many as have room

    // ---- what happens to it
    void ShowText(const battle::HitText& hit);
    void ShowExclamationMark();
    void HideExclamationMark();
    void ShowSpeechBubble(float delay, const std::string& content);

    // ---- each frame, once the camera stands
    void LateHeroAndCameraUpdate(const battle::CameraController& camera, float seconds);
    engine::Vec2 Place() const { return _place; }

    float heightAboveUnit = 0;
    void OnCreate() override;

 private:
    void PlaceSpeech();
    void KeepSpeechOnScreen();
    engine::Rect ScreenInLayer() const;
    void ShowBars();
    void Fly(const battle::HitText& hit);
    engine::Vec2 FreePlace(TextPlace place);

    battle::BattleSide _side = battle::BattleSide::None;
    int32_t _camp = 0;
    engine::Ref<engine::Node> _foot;
    float _height = 0;
    engine::Vec3 _lastUnitPosition{0};
    engine::Vec2 _place{0}, _speechOffset{0};
    bool _hasBars = true, _hasMark = false;
    float _health = 1, _energy = 0;  // where the bars are heading
    engine::Ref<engine::Slider> _healthBar, _energyBar;
    engine::Ref<engine::Widget> _speech;
    std::array<std::vector<double>, static_cast<size_t>(TextPlace::Count)> _begun;
};

}  // namespace ui
