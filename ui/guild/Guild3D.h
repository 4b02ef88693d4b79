#pragma once

#include "engine/core/Component.h"

namespace ui {

// The guild's hall: its colours, and the monster in the ring as long as it is fought. The rest of
// it is a town like the other one.
class Guild3D : public engine::Component {
 public:
    void ShowMonster();
    void ShowColours(int32_t badge);

 private:
    int32_t MonsterStaticID = 0;  // whose figure stands there; 0: nobody's
};

}  // namespace ui
