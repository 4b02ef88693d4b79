#pragma once

#include "engine/core/Component.h"
#include "player/Records.h"

namespace ui {

// What a hero can: his skill and up to three talents, grey until he has them. A tap on one tells
// more. It works with the layout on its node.
//
//     <box name="Skills" size="700 160"> <HeroSkills/> <Row gap="20"/> </box>
//     Need<HeroSkills>("Skills")->SetData(hero);
class HeroSkills : public engine::Component {
 public:
    // nextTier: the talent that this tier brings is marked.
    void SetData(const player::HeroRef& hero, int32_t nextTier = 0);
};

}  // namespace ui
