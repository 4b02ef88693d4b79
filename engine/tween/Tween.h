#pragma once

#include <functional>
#include <type_traits>

#include "engine/core/Node.h"
#include "engine/tween/Easing.h"
#include "engine/tween/TweenOptions.h"
#include "engine/tween/TweenValue.h"

namespace engine {

// The node that a tween changes: given as it is, or by one of its components.
struct TweenTarget {
    TweenTarget(Node& node) : node(&node) {}
    TweenTarget(Node* node) : node(node) {}
    TweenTarget(const Ref<Node>& node) : node(node) {}
    TweenTarget(const Component* component) : node(&component->Host()) {}
    template <class T>
    requires std::is_base_of_v<Component, T> TweenTarget(const Ref<T>& component)
        : node(&component->Host()) {}

    Ref<Node> node;
};

// A change that takes time. It starts by itself, at the value that it finds when its delay is over:
//
//     Tween::Scale(_panel, 1, KLandSeconds).From(0.8).Ease(Easing::Land);
//     Tween::MoveY(_cloud, 2160, 3).Relative().OnEnd(this, &HubUI::ShowBattle);
//     Tween::Number(this, 0, gold, 0.5, [this](double shown) { _label->SetNumber(shown); });
//
// It ends with the node or owner that it works for. Keep the Tween to stop, pause or restart it, or
// give it an id. Several on one value all run, and the one started last is seen. For more than one
// step see Sequence.h.
class Tween : public TweenOptions<Tween> {
 public:
    Tween() = default;

    // ---- place: local, unless it says World
    static Tween Move(const TweenTarget& target, const Vec3& to, double seconds);
    static Tween MoveX(const TweenTarget& target, double to, double seconds);
    static Tween MoveY(const TweenTarget& target, double to, double seconds);
    static Tween MoveWorld(const TweenTarget& target, const Vec3& to, double seconds);
    // To these angles, the short way.
    static Tween Rotate(const TweenTarget& target, const Vec3& degrees, double seconds);
    // Through the whole difference of the numbers: -2160 is six turns.
    static Tween Turn(const TweenTarget& target, const Vec3& degrees, double seconds);
    // One number scales all axes.
    static Tween Scale(const TweenTarget& target, const TweenValue& to, double seconds);
    static Tween ScaleX(const TweenTarget& target, double to, double seconds);

    // ---- shakes: the widest swing in local units or degrees, and the swings a second. They come
    // on top of whatever else moves the node, and leave it where it would be without them.
    static Tween Shake(const TweenTarget& target, double seconds, const Vec3& strength,
                       double vibration = 10, double randomness = 90);
    static Tween Shake(const TweenTarget& target, double seconds, double strength,
                       double vibration = 10, double randomness = 90);
    static Tween ShakeRotation(const TweenTarget& target, double seconds, const Vec3& degrees,
                               double vibration = 10, double randomness = 90);
    static Tween ShakeRotation(const TweenTarget& target, double seconds, double degrees,
                               double vibration = 10, double randomness = 90);

    // ---- what things look like: for every component that has such a value
    template <class T>
    static Tween Alpha(const Ref<T>& target, double to, double seconds) {
        return Value(target, &T::Alpha, &T::SetAlpha, to, seconds);
    }
    template <class T>
    static Tween Tint(const Ref<T>& target, const Color& to, double seconds) {
        return Value(target, &T::GetColor, &T::SetColor, to, seconds);
    }
    template <class T>
    static Tween Fill(const Ref<T>& image, double to, double seconds) {
        return Value(image, &T::Filled, &T::SetFilled, to, seconds);
    }
    // From a widget's anchor, in place of its parent's pivot.
    template <class T>
    static Tween Offset(const Ref<T>& widget, const Vec2& to, double seconds) {
        return Value(widget, &T::Offset, &T::SetOffset, to, seconds);
    }
    template <class T>
    static Tween FieldOfView(const Ref<T>& camera, double to, double seconds) {
        return Value(camera, &T::FieldOfView, &T::SetFieldOfView, to, seconds);
    }
    template <class T>
    static Tween Viewport(const Ref<T>& camera, const Rect& to, double seconds) {
        return Value(camera, &T::Viewport, &T::SetViewport, to, seconds);
    }

    // ---- anything else that can be read and set:
    //     Tween::Value(_slider, &Slider::Value, &Slider::SetValue, 1, 0.4)
    template <class Owner, class Getter, class Setter>
    static Tween Value(Owner* owner, Getter get, Setter set, const TweenValue& to, double seconds) {
        return Start(
            owner, [owner, get] { return Take(owner, get); }, Giver(owner, set), to, seconds);
    }
    template <class T, class Getter, class Setter>
    static Tween Value(const Ref<T>& owner, Getter get, Setter set, const TweenValue& to,
                       double seconds) {
        return Value(&*owner, get, set, to, seconds);
    }
    // A number that only the setter sees.
    template <class Owner, class Setter>
    static Tween Number(Owner* owner, double from, double to, double seconds, Setter set) {
        return Start(
            owner, [from] { return from; }, Giver(owner, set), to, seconds);
    }

    // ---- more about this one
    // Begins there instead. This shows from now on, also during the delay.
    Tween& From(const TweenValue& start);
    Tween& Ease(Easing easing);
    // The target counts from the start value.
    Tween& Relative();

    // All with this id, which leaves them as they are.
    static void StopAll(std::string_view id);

 private:
    friend class Sequence;
    using GetValue = std::function<TweenValue()>;
    using SetValue = std::function<void(const TweenValue&)>;

    explicit Tween(std::shared_ptr<TweenRun> run);
    static Tween Start(const Tracked* owner, GetValue get, SetValue set, const TweenValue& to,
                       double seconds);

    // A getter is a member of the owner, or a function that takes the owner or nothing.
    template <class Owner, class Getter>
    static TweenValue Take(Owner* owner, const Getter& get) {
        if constexpr (std::is_invocable_v<Getter>)
            return get();
        else
            return std::invoke(get, *owner);
    }
    // A setter is a member of the owner or a function, and takes one value of any type that
    // TweenValue knows.
    template <class Owner, class Result, class Class, class Argument>
    static SetValue Giver(Owner* owner, Result (Class::*set)(Argument)) {
        return [owner, set](const TweenValue& value) {
            (owner->*set)(value.As<std::decay_t<Argument>>());
        };
    }
    template <class Owner, class Function>
    static SetValue Giver(Owner*, Function set) {
        return [set](const TweenValue& value) { Give(set, &Function::operator(), value); };
    }
    template <class Function, class Result, class Argument>
    static void Give(const Function& set, Result (Function::*)(Argument) const,
                     const TweenValue& value) {
        set(value.As<std::decay_t<Argument>>());
    }
};

}  // namespace engine
