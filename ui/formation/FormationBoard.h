#pragma once

#include "engine/core/Signal.h"
#include "engine/ui/Pointer.h"
#include "framework/FormPart.h"
#include "player/Records.h"
#include "ui/formation/ItemFormationGrid.h"
#include "ui/formation/WhoStandsOn.h"

namespace ui {

// The nine slabs of Form/Board and who stands on them. It only shows a line-up, and tells where
// the player takes whom: what hangs on his finger is a picture.
class FormationBoard : public framework::FormPart, public engine::TouchHandler {
 public:
    static constexpr int KPlaces = 9;
    void SetFormation(const player::Formation& formation);

    engine::Signal<engine::Ref<ItemFormationGrid>, int64_t> filled;  // whom the slab has to show
    engine::Signal<int64_t> tapped;                                  // a hero, or 0: the role
    engine::Signal<int, int> moved;  // from one place to another, taken or not

    // Nobody can be moved, only tapped.
    void SetFixed(bool isFixed) { _isFixed = isFixed; }

    unsigned Hears() const override { return _isFixed ? Clicks : Clicks | Drags; }
    void OnClick(const engine::Touch& touch) override;
    void OnBeginDrag(const engine::Touch& touch) override;
    void OnDrag(const engine::Touch& touch) override;
    void OnEndDrag(const engine::Touch& touch) override;
    void OnDisable() override { PutBack(); }
    void OnCreate() override;

 private:
    const engine::Ref<ItemFormationGrid>& Slab(int place) const {
        return _slabs[static_cast<size_t>(place - 1)];
    }
    int PlaceAt(engine::Vec2 screenPoint) const;  // 0: beside all of them
    int64_t WhoIsOn(int place) const { return WhoStandsOn(_formation, place); }
    void LightUp(int lit);
    void ShowOnSlab(int place, bool isShown);
    void PutBack();

    std::vector<engine::Ref<ItemFormationGrid>> _slabs;  // the first is place 1
    player::Formation _formation;
    bool _isFixed = false;
    int _held = 0;  // the place of who hangs on the finger
};

}  // namespace ui
