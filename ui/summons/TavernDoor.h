#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/tween/Sequence.h"
#include "player/Records.h"

namespace ui {

// The tavern's door, as UIForm/Summon/Door shows it.
class TavernDoor : public engine::Component {
 public:
    void SetOpen(bool open);  // at once
    void Open() { Swing(true); }
    void Shut() { Swing(false); }
    // Up to three heroes stand in its light, as shadows; the last one in front.
    void SetGuests(const player::HeroList& heroes);

 private:
    void Swing(bool open);

    engine::Sequence _swing;
};

}  // namespace ui
