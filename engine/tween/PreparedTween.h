#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/tween/Tween.h"

namespace engine {

// A tween that a template prepares for its node:
//
//     <PreparedTween kind="scale" to="1.1" seconds="0.3" repeat="0" backAndForth="true"/>
//
// It plays each time the node is shown, or when code says so. One that never ends rests while the
// node is hidden.
class PreparedTween final : public Component {
 public:
    // Makes the tween of a kind. Other modules add kinds of their own.
    using Make = std::function<Tween(const PreparedTween& prepared)>;
    static bool AddKind(const std::string& kind, Make make);

    std::string kind = "scale", id;
    TweenValue to;
    float seconds = 0.3f, delay = 0;
    Easing ease = Easing::OutQuad;
    int repeat = 1;  // passes; 0 is forever
    bool backAndForth = false, relative = false, realTime = false;
    bool playsWhenShown = true;
    float vibration = 10;  // of shakes

    void SetFrom(const TweenValue& from) { _from = from; }

    // From where it first began, as the fields say now: _clouds->Play().OnEnd(this, ...)
    Tween& Play();
    void Stop() { _tween.Stop(); }
    void Pause() { _tween.Pause(); }
    void Resume() { _tween.Resume(); }
    bool IsPlaying() const { return _tween.IsRunning(); }

    void OnEnable() override;
    void OnDisable() override;

 private:
    std::optional<TweenValue> _from;
    Tween _tween;
};

}  // namespace engine
