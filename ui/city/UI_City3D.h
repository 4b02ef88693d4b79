#pragma once

#include "engine/ui/Pointer.h"
#include "framework/BaseUIForm.h"

namespace ui {

class City3D;
struct Building;

// What lies over the town: the buildings' signs, and the finger that moves it or taps a building.
class UI_City3D : public framework::BaseUIForm, public engine::TouchHandler {
 public:
    void OnCreate() override;
    void OnOpen() override;
    void OnLateUpdate() override;

    // The first finger counts until it lifts.
    unsigned Hears() const override { return Presses | Drags; }
    void OnPress(const engine::Touch& touch) override;
    void OnDrag(const engine::Touch& touch) override;
    void OnRelease(const engine::Touch& touch) override;

 private:
    void ShowSigns();
    void Tap(engine::Vec2 screenPoint);
    const Building* BuildingAt(engine::Vec2 screenPoint) const;
    static engine::Ref<City3D> City();
    float CanvasScale() const;

    std::vector<engine::Ref<engine::Node>> _signs;  // in the order of Building::All
    std::optional<int> _finger;
    float _fingerX = 0;
    double _pressedAt = 0;
    bool _hasDragged = false;
};

}  // namespace ui
