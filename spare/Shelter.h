#pragma once

#include "engine/draw/Picture.h"

namespace spare {

// Beside a picture in a scene: it turns see-through while somebody finds, in each frame, that it
// hides what matters.
class Shelter : public engine::Component {
 public:
    float targetAlpha = 1;  // 0.2 while it hides something; each frame it is 1 again

    void OnUpdate() override;

 private:
    float _curAlpha = 1;
};

}  // namespace spare
