#pragma once

#include "battle/director/Points.h"

namespace engine {
class Dice;
}

namespace battle {

// The squad's way over the place of a stage, from point to point, and to where its boss stands.
class Trek {
 public:
    void Begin(int32_t point);
    // To a neighbouring point, but not to the one before. False where no way leads on.
    bool GoOn(engine::Dice& dice);
    Field GoToBoss();

    Spot Facing(const engine::Vec3& point) const;  // from where it has come to

 private:
    Point _point;
    int32_t _previousPoint = 0;
};

}  // namespace battle
