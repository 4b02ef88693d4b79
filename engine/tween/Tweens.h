#pragma once

#include <map>
#include <memory>
#include <string_view>
#include <tuple>
#include <vector>

#include "engine/core/Engine.h"
#include "engine/tween/ShakenPlace.h"

namespace engine {

class TweenRun;

// Plays all tweens, in the order in which they were started. See Tween.h for how to make one.
class Tweens final : public System {
 public:
    Tweens();
    static Tweens& Current() { return Engine::Current().Use<Tweens>(); }

    void Add(std::shared_ptr<TweenRun> run);
    void Stop(std::string_view id);

    double GameNow() const;
    // Real time as frames count it: a long frame doesn't swallow an animation.
    double RealNow() const { return _realNow; }

    std::shared_ptr<ShakenPlace> Shaken(const Ref<Node>& node, ShakenPlace::Kind kind);

 private:
    void Frame();
    void BeginLateOnes();
    std::vector<std::shared_ptr<TweenRun>> With(std::string_view id) const;

    std::vector<std::shared_ptr<TweenRun>> _runs;
    size_t _seen = 0;  // how many of them had their turn in this frame
    double _realNow = 0;
    using Place = std::tuple<uint32_t, uint32_t, ShakenPlace::Kind>;  // a node's life, and which
    std::map<Place, std::weak_ptr<ShakenPlace>> _shaken;
};

}  // namespace engine
