#pragma once

#include "engine/ui/Pointer.h"
#include "framework/BaseUIForm.h"

namespace ui {

class City3D;
struct Building;

// What lies over a town: the buildings' signs, and the finger that moves it or taps a building.
class TownUI : public framework::BaseUIForm, public engine::TouchHandler {
 public:
    void OnCreate() override;
    void OnOpen() override;
    void OnLateUpdate() override;

    // The first finger counts until it lifts.
    unsigned Hears() const override { return Presses | Drags; }
    void OnPress(const engine::Touch& touch) override;
    void OnDrag(const engine::Touch& touch) override;
    void OnRelease(const engine::Touch& touch) override;

 protected:
    virtual engine::Ref<City3D> Town() const = 0;
    virtual const std::vector<Building>& Buildings() const = 0;
    virtual std::string SignOf(const Building& building) const;
    virtual void Enter(const Building& building);

    void ShowSigns();
    float CanvasScale() const;

 private:
    void LookAtWhatCalls();
    void ShowDots();
    void Tap(engine::Vec2 screenPoint);
    const Building* BuildingAt(engine::Vec2 screenPoint) const;

    std::vector<engine::Ref<engine::Node>> _signs;  // in the order of the buildings
    std::optional<int> _finger;
    float _fingerX = 0;
    double _pressedAt = 0;
    bool _hasDragged = false;
};

}  // namespace ui
