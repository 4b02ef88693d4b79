#include "ui/book/RisingArrows.h"

#include "engine/ui/Image.h"

namespace ui {

using namespace engine;

COMPONENT(RisingArrows) {}

void RisingArrows::OnEnable() {
    constexpr double KNext = 0.2, KFadeIn = 0.2, KRise = 1, KFadeOut = 0.3, KHeight = 40;
    if (std::exchange(_hasBegun, true)) return _rise.Resume();
    _rise = Sequence(this);
    double at = 0;
    for (auto& arrow : Host().AllBelow<Image>()) {
        arrow->SetAlpha(0);
        _rise.Insert(at, Tween::Alpha(arrow, 1, KFadeIn))
            .Insert(at, Tween::MoveY(arrow, KHeight, KRise).Relative())
            .Insert(at + KRise - KFadeOut, Tween::Alpha(arrow, 0, KFadeOut));
        at += KNext;
    }
    _rise.Repeat().RealTime();
}

void RisingArrows::OnDisable() {
    _rise.Pause();
}

}  // namespace ui
