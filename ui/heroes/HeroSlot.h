#pragma once

#include "engine/tween/Sequence.h"
#include "player/Records.h"

namespace ui {

class ItemHero;

// A place for a chosen hero: his card comes flying from the list in which he was tapped.
class HeroSlot : public engine::Component {
 public:
    void SetHero(const player::HeroRef& hero);  // none: the place is free
    // A free place shows whom it waits for: someone of the table heroes, or anybody of a camp with
    // so many stars.
    void SetWanted(int32_t staticID);
    void SetWanted(int32_t camp, int32_t star);

    // After SetHero. From nowhere: he is there at once.
    void FlyFrom(const engine::Ref<ItemHero>& card);
    bool IsFlying() const { return _flight.IsRunning(); }

    void OnCreate() override;

 private:
    void Land();

    player::HeroRef _hero;
    engine::Ref<ItemHero> _card;
    engine::Sequence _flight;
};

}  // namespace ui
