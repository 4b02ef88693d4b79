/*
 * Makes a live tween out of the fields that a template has set. Play finds the maker for the kind
 * in a table that all prepared tweens share, lets it build a new tween from the fields as they are
 * now, and keeps that in _tween. Showing and hiding the node drive the same Play and Stop that
 * code may use.
 */
#include "engine/tween/PreparedTween.h"

#include "engine/core/OrderedMap.h"

namespace engine {
namespace {

using Make = PreparedTween::Make;

// Fits functions of the same shape into the table. The fields are read when the maker runs, not
// when the table is built.
Make Moving(Tween (*move)(const TweenTarget&, const Vec3&, double)) {
    return
        [move](const PreparedTween& it) { return move(it.Host(), it.to.As<Vec3>(), it.seconds); };
}

Make Shaking(Tween (*shake)(const TweenTarget&, double, const Vec3&, double, double)) {
    return [shake](const PreparedTween& it) {
        return shake(it.Host(), it.seconds, it.to.As<Vec3>(), it.vibration, 90);
    };
}

// Apart from the others because it hands over `to` as it is, not as a Vec3.
Tween Scaling(const PreparedTween& it) {
    return Tween::Scale(it.Host(), it.to, it.seconds);
}

// Built on first use, so AddKind works even while other files' statics are being set up.
OrderedMap<std::string, Make>& Kinds() {
    static OrderedMap<std::string, Make> kinds{
        {"move", Moving(&Tween::Move)},    {"rotate", Moving(&Tween::Rotate)},
        {"turn", Moving(&Tween::Turn)},    {"scale", &Scaling},
        {"shake", Shaking(&Tween::Shake)}, {"shake-rotation", Shaking(&Tween::ShakeRotation)},
    };
    return kinds;
}

}  // namespace

// The result lets a module add its kind while initialising a static variable.
bool PreparedTween::AddKind(const std::string& kind, Make make) {
    Kinds().Set(kind, std::move(make));
    return true;
}

Tween& PreparedTween::Play() {
    auto make = Kinds().Find(kind);
    // Thrown before the running tween is touched, so an unknown kind leaves that one going.
    if (!make) throw Error("{}: no tween of the kind \"{}\"", Host().Path(), kind);

    // Without this, a scale from 1 to 1.1 that was broken off at 1.05 would begin at 1.05 the next
    // time.
    _tween.Restart();  // puts the node back to where the last one began
    _tween.Stop();
    _tween = (*make)(*this).Delay(delay).Ease(ease).Id(id);
    if (_from) _tween.From(*_from);
    if (relative) _tween.Relative();
    if (realTime) _tween.RealTime();
    return backAndForth ? _tween.BackAndForth(repeat) : _tween.Repeat(repeat);
}

void PreparedTween::OnEnable() {
    if (playsWhenShown) Play();
}

// A tween with an end isn't stopped here, nor one that only code starts. The next OnEnable plays
// from the start again.
void PreparedTween::OnDisable() {
    if (playsWhenShown && repeat == 0) _tween.Stop();
}

COMPONENT(PreparedTween) {
    it.Has("kind", &PreparedTween::kind);
    it.Has("to", &PreparedTween::to);
    it.Has("from", &PreparedTween::SetFrom);
    it.Has("relative", &PreparedTween::relative);
    it.Has("seconds", &PreparedTween::seconds);
    it.Has("delay", &PreparedTween::delay);
    it.Has("ease", &PreparedTween::ease);
    it.Has("repeat", &PreparedTween::repeat);
    it.Has("backAndForth", &PreparedTween::backAndForth);
    it.Has("realTime", &PreparedTween::realTime);
    it.Has("id", &PreparedTween::id);
    it.Has("vibration", &PreparedTween::vibration);
    it.Has("playsWhenShown", &PreparedTween::playsWhenShown);
}

}  // namespace engine
