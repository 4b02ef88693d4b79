/*
 * Eases a picture's transparency towards targetAlpha in each frame, then sets the target back to
 * opaque, so whoever wants it see-through must ask again every frame.
 */
#include "spare/Shelter.h"

#include <algorithm>

#include "engine/core/Clock.h"

namespace spare {

using namespace engine;

COMPONENT(Shelter) {}

// A single frame isn't seen.
void Shelter::OnUpdate() {
    constexpr float KEasing = 5, KOpaque = 0.8f;
    // The step is capped at the whole gap, so a long frame can't overshoot. With a delta of 0.02
    // it is a tenth of the gap: from 1 towards 0.2 gives 0.92.
    _curAlpha += (targetAlpha - _curAlpha) * std::min(Clock::Delta() * KEasing, 1.f);
    targetAlpha = 1;
    auto picture = Need<Picture>("");
    Color color = picture->GetColor();
    // Above 0.8 the picture is drawn fully opaque, which hides such a short dip.
    color.a = _curAlpha > KOpaque ? 1 : _curAlpha;
    picture->SetColor(color);
}

}  // namespace spare
