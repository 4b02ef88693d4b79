#pragma once

#include "player/parts/Trail.h"
#include "ui/widgets/ItemHero.h"

namespace ui {

// A hero of the trial: his card, and below it the health and energy that he has left. Ask for what
// is shown each time (Trail::HeroOf): a flask changes it.
class ItemTrailHero : public engine::Component {
 public:
    void SetData(const player::TrailHero& hero);
    void PlayEffect();  // he has just been healed
    // Fills the bars "Health" and "Energy" of a node, for those who show him in another way.
    static void ShowState(const engine::Ref<engine::Node>& node, const player::TrailHero& hero);
    engine::Ref<ItemHero> Card() const { return Need<ItemHero>("Hero"); }
};

}  // namespace ui
