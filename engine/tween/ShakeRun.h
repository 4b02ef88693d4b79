#pragma once

#include <memory>
#include <vector>

#include "engine/tween/Easing.h"
#include "engine/tween/ShakenPlace.h"
#include "engine/tween/TweenRun.h"

namespace engine {

// Swings a node to and fro, less and less, and leaves it where it was.
class ShakeRun final : public TweenRun {
 public:
    ShakeRun(const Ref<Node>& node, ShakenPlace::Kind kind, double seconds)
        : TweenRun(&*node), seconds(Exact(seconds)), _node(node), _kind(kind) {}

    double seconds;
    Vec3 strength{0};        // the widest swing on each axis: local units or degrees
    double vibration = 10;   // swings a second
    double randomness = 90;  // how far, in degrees, a swing may leave the line of the one before
    Easing easing = Easing::OutQuad;

 protected:
    double PassLength() const override { return seconds; }
    void BeginPass() override;
    void PlayPass(double time) override { ShowPass(time); }
    void ShowPass(double time) override;
    void Release() override;

 private:
    Vec3 OffsetAt(double time) const;

    Ref<Node> _node;
    ShakenPlace::Kind _kind;
    std::shared_ptr<ShakenPlace> _place;
    std::vector<Vec3> _turningPoints;
    Vec3 _offset{0};
};

}  // namespace engine
