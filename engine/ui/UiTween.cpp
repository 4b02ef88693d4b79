/*
 * Builds tweens for widgets, from code through UiTween or from prepared data by the name of a
 * kind. Each Prepared function takes the host or a component on it, converts the target value and
 * calls the matching UiTween function, which hands Tween::Value a getter and a setter of the
 * property.
 */
#include "engine/ui/UiTween.h"

#include "engine/tween/PreparedTween.h"

namespace engine {
namespace {

template <class T>
Ref<T> On(const PreparedTween& prepared) {
    // A missing component ends in an error with the node's path and the kind, so callers never get
    // an empty Ref.
    if (auto found = prepared.Host().Get<T>()) return found;
    throw Error(prepared.Host().Path() + ": nothing there for a tween of " + prepared.kind);
}

Tween PreparedAlpha(const PreparedTween& it) {
    const auto to = it.to.As<double>();
    // A Fade goes before a Graphic when the node has both; with neither, On throws.
    if (auto fade = it.Host().Get<Fade>()) return UiTween::Alpha(fade, to, it.seconds);
    return UiTween::Alpha(On<Graphic>(it), to, it.seconds);
}

Tween PreparedColor(const PreparedTween& it) {
    return UiTween::Color(On<Graphic>(it), it.to.As<Color>(), it.seconds);
}

Tween PreparedFilled(const PreparedTween& it) {
    return UiTween::Filled(On<Image>(it), it.to.As<double>(), it.seconds);
}

Tween PreparedOffset(const PreparedTween& it) {
    return UiTween::Offset(it.Host(), it.to.As<Vec2>(), it.seconds);
}

// Runs while the program's globals are set up, which is what makes the kinds known. Each AddKind
// has to answer true, or the && skips the ones after it.
[[maybe_unused]] const bool areKindsKnown = PreparedTween::AddKind("alpha", &PreparedAlpha) &&
                                            PreparedTween::AddKind("color", &PreparedColor) &&
                                            PreparedTween::AddKind("filled", &PreparedFilled) &&
                                            PreparedTween::AddKind("offset", &PreparedOffset);

}  // namespace

Tween UiTween::Alpha(const Ref<Fade>& fade, double to, double seconds) {
    return Tween::Value(fade, &Fade::Alpha, &Fade::SetAlpha, to, seconds);
}

Tween UiTween::Alpha(const Ref<Graphic>& graphic, double to, double seconds) {
    return Tween::Value(graphic, &Graphic::Alpha, &Graphic::SetAlpha, to, seconds);
}

// The type is written engine::Color because Color alone would mean this function here.
Tween UiTween::Color(const Ref<Graphic>& graphic, const engine::Color& to, double seconds) {
    return Tween::Value(graphic, &Graphic::GetColor, &Graphic::SetColor, to, seconds);
}

Tween UiTween::Filled(const Ref<Image>& image, double to, double seconds) {
    return Tween::Value(image, &Image::Filled, &Image::SetFilled, to, seconds);
}

Tween UiTween::Offset(const TweenTarget& target, Vec2 to, double seconds) {
    // A node without a Widget gets one, so this does not fail for want of a component as the other
    // kinds do.
    Ref<Widget> widget = target.node->GetOrAdd<Widget>();
    return Tween::Value(widget, &Widget::Offset, &Widget::SetOffset, to, seconds);
}

}  // namespace engine
