#pragma once

#include <functional>
#include <optional>

#include "engine/tween/Easing.h"
#include "engine/tween/TweenRun.h"
#include "engine/tween/TweenValue.h"

namespace engine {

// Leads one value from what it finds, or from a given start, to its target.
class ValueRun final : public TweenRun {
 public:
    using Getter = std::function<TweenValue()>;
    using Setter = std::function<void(const TweenValue&)>;

    ValueRun(const Tracked* owner, Getter get, Setter set, const TweenValue& to, double seconds)
        : TweenRun(owner),
          to(to),
          seconds(Exact(seconds)),
          _get(std::move(get)),
          _set(std::move(set)) {}

    TweenValue to;
    std::optional<TweenValue> from;
    double seconds;
    Easing easing = Easing::OutQuad;
    bool isRelative = false;
    bool isRotation = false;  // the four parts are a quaternion, and the way is the short one

 protected:
    double PassLength() const override { return seconds; }
    void Await() override;
    void BeginPass() override;
    void PlayPass(double time) override { ShowPass(time); }
    void ShowPass(double time) override;

 private:
    TweenValue Target() const;
    TweenValue Between(double way) const;

    Getter _get;
    Setter _set;
    TweenValue _start, _end;
};

}  // namespace engine
