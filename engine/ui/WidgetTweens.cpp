/*
 * Registers the tween kinds of widgets with PreparedTween while the program's globals are set up.
 * The function of each kind finds its component on the prepared tween's node, reads the target
 * value as the type it needs and returns the Tween. Part throws when the node lacks the component.
 */
#include "engine/tween/PreparedTween.h"
#include "engine/ui/Fade.h"
#include "engine/ui/Image.h"
#include "engine/ui/Widget.h"

// What templates can prepare for widgets beside moves and scales.
namespace engine {
namespace {

template <class T>
Ref<T> Part(const PreparedTween& it) {
    if (auto part = it.Host().Get<T>()) return part;
    throw Error("{}: nothing here has a tween of the kind \"{}\"", it.Host().Path(), it.kind);
}

// Nothing here reads the value; its initializer does the work, and && stops at the first AddKind
// that returns false.
[[maybe_unused]] const bool areKnown =
    PreparedTween::AddKind("alpha",
                           [](const PreparedTween& it) {
                               auto to = it.to.As<double>();
                               // A Fade goes before a Graphic when the node has both.
                               auto fade = it.Host().Get<Fade>();
                               return fade ? Tween::Alpha(fade, to, it.seconds)
                                           : Tween::Alpha(Part<Graphic>(it), to, it.seconds);
                           }) &&
    PreparedTween::AddKind("tint",
                           [](const PreparedTween& it) {
                               return Tween::Tint(Part<Graphic>(it), it.to.As<Color>(), it.seconds);
                           }) &&
    PreparedTween::AddKind("fill",
                           [](const PreparedTween& it) {
                               return Tween::Fill(Part<Image>(it), it.to.As<double>(), it.seconds);
                           }) &&
    PreparedTween::AddKind("offset", [](const PreparedTween& it) {
        return Tween::Offset(Part<Widget>(it), it.to.As<Vec2>(), it.seconds);
    });

}  // namespace
}  // namespace engine
