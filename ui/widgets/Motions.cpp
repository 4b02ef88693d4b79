/*
 * Builds the small animations that widgets share, from tweens on a node's scale, place and alpha.
 * Some return the tween or sequence, so that a caller can build on it; others just start it. Those
 * that fade add a Fade to the node if it has none. Several hide or destroy their node at the end,
 * so a caller must not count on it afterwards.
 */
#include "ui/widgets/Motions.h"

#include "engine/draw/Material.h"
#include "engine/draw/Particles.h"
#include "engine/ui/Fade.h"
#include "engine/ui/Image.h"
#include "engine/ui/Widget.h"
#include "framework/UIManager.h"

namespace ui {

using namespace engine;

Tween PopIn(const Ref<Node>& node, double delay) {
    // The scale at the time of the call is where the motion ends, so the node must have its full
    // size by then.
    const Vec3 scale = node->LocalScale();
    return Tween::Scale(node, TweenValue(scale), KLandSeconds)
        .From(TweenValue(Vec3(0)))
        .Ease(Easing::Land)
        .Delay(delay)
        .RealTime();
}

Tween SlideIn(const Ref<Node>& node, const Vec2& from, double delay) {
    constexpr double KSeconds = 0.25;
    const Vec3 place = node->LocalPosition();
    return Tween::Move(node, place, KSeconds)
        .From(TweenValue(place + Vec3(from, 0)))
        .Ease(Easing::Land)
        .Delay(delay)
        .RealTime();
}

Sequence FloatUp(const Ref<Node>& node, double delay) {
    constexpr double KRise = 120, KSeconds = 0.9, KFade = 0.4;
    auto fade = node->GetOrAdd<Fade>();
    fade->SetAlpha(1);
    // The fade starts at 0.9 - 0.4 = 0.5 seconds and ends together with the rise. The node stays
    // 120 higher when it is hidden.
    return Sequence(node)
        .Append(Tween::MoveY(node, KRise, KSeconds).Relative())
        .Insert(KSeconds - KFade, Tween::Alpha(fade, 0, KFade))
        .Call([node] { node->SetActive(false); })
        .Delay(delay)
        .RealTime();
}

Sequence Flash(const Ref<Node>& light) {
    constexpr double KRise = 0.15, KFade = 0.45;
    auto fade = light->GetOrAdd<Fade>();
    fade->SetAlpha(0);
    light->SetActive(true);
    // Alpha peaks at 0.15 seconds and is gone at 0.6, while the scale grows from 0.5 to 1.2 over
    // that whole time.
    return Sequence(light)
        .Append(Tween::Alpha(fade, 1, KRise))
        .Join(Tween::Scale(light, 1.2, KRise + KFade).From(TweenValue(Vec3(0.5))))
        .Insert(KRise, Tween::Alpha(fade, 0, KFade))
        .Call([light] { light->SetActive(false); })
        .RealTime();
}

void LightUp(const Ref<Image>& picture) {
    constexpr double KBrightest = 2, KSeconds = 0.1;
    // The material doubles as the mark of a running flash: a picture that has one is left alone.
    // Taking it off at the end allows the next.
    if (picture->GetMaterial()) return;
    auto light = Material::New("Plain");
    picture->SetMaterial(light);
    Tween::Number(picture.Get(), 1, KBrightest, KSeconds,
                  [light](float bright) { light->Set("_Bright", bright); })
        .BackAndForth(2)
        .RealTime()
        .OnEnd(picture.Get(), [picture] { picture->SetMaterial(nullptr); });
}

Sequence FlyToHub(const Ref<Node>& node, std::string_view button, double delay) {
    constexpr double KSeconds = 1, KSmall = 0.5;
    auto hub = framework::UIManager::instance().ui_MainUIForm_New;
    auto goal = hub ? hub->Host().Find(button) : nullptr;
    // Without the main screen or the button the node shrinks where it is, and is still destroyed.
    const Vec3 to = goal ? goal->Position() : node->Position();
    return Sequence(node)
        .Append(Tween::MoveWorld(node, to, KSeconds))
        .Join(Tween::Scale(node, KSmall, KSeconds))
        .Call([node] { node->Destroy(); })
        .Delay(delay)
        .RealTime();
}

void LeaveForHub(const Ref<Node>& node, std::string_view button, double delay) {
    node->GetOrAdd<Fade>()->SetTakesHits(false);
    // Taken out of the form before it flies, so it no longer depends on that parent. Keep::World
    // holds its place on the screen through the change.
    node->SetParent(framework::UIManager::instance().trans_Cavans, Keep::World);
    FlyToHub(node, button, delay);
}

void Sparkle(const Ref<Node>& node) {
    node->SetActive(true);
    for (auto& flow : node->AllBelow<Particles>()) {
        flow->Clear();
        flow->Play();
    }
}

void AddPop(Sequence& to, double at, const Ref<Node>& node) {
    // Takes 0.4 seconds in all. It starts from the scale that the node has, so the caller sets
    // that to nothing beforehand.
    to.Insert(at, Tween::Scale(node, 1.1, 0.3)).Insert(at + 0.3, Tween::Scale(node, 1, 0.1));
}

}  // namespace ui
