/*
 * Builds the tweens by which forms open and close, and tells the form on the node, if there is
 * one, when they end. PlayAnim marks the form as opening, stops a closing that still runs on the
 * same node and plays a sequence that ends in OpenDone. PlayBackAnim marks it as closing and plays
 * one that ends in CloseDone. The Normal type moves nothing and reports within the call.
 */
#include "framework/AnimationState.h"

#include "engine/core/Assets.h"
#include "engine/tween/Sequence.h"
#include "engine/ui/Fade.h"
#include "engine/ui/ScrollView.h"
#include "framework/BaseUIForm.h"

namespace framework {

using namespace engine;

namespace {

constexpr float KAboveTheScreen = 2000, KBelowTheScreen = -1200;

// The node's address makes the id its own, so PlayAnim stops the closing of this node and of no
// other.
std::string BackId(const Node& object) {
    return "PlayBackAnim" + std::to_string(reinterpret_cast<uintptr_t>(&object));
}

Ref<Node> FindShield(Node& object) {
    return object.Find("PointerShield");
}

void OpenDone(const Ref<Node>& object) {
    if (auto form = object->Get<BaseUIForm>()) form->OnAnimationDone();
}

// The node is switched off before the form is told: what the form does in its handler, such as
// showing itself again, isn't undone here.
void CloseDone(const Ref<Node>& object) {
    object->SetActive(false);
    if (auto form = object->Get<BaseUIForm>()) form->OnBackAnimationDone();
}

void StartAtHeight(Node& object, float y) {
    object.SetActive(true);
    object.SetLocalPosition({object.LocalPosition().x, y, 0});
}

// While a form scales in, a shield takes its touches and its lists stand still.
void OpenScaleAndFade(const Ref<Node>& object, Sequence& sequence) {
    object->SetActive(true);
    object->SetLocalScale(0);
    auto fade = object->GetOrAdd<Fade>();
    fade->SetAlpha(0);
    auto shield = FindShield(*object);
    if (!shield) shield = Assets::Create("UIForm/PointerShield", object);
    if (shield) shield->SetActive(true);
    // The callback below keeps this very selection, so the lists that were stopped here are the
    // ones that move again.
    auto lists = object->AllBelow<ScrollView>(Search::ShownOnly);
    for (auto& list : lists) list->SetEnabled(false);

    // The two steps take 0.3 + 0.1 = 0.4, as long as the fade beside them, and the call at 0.4
    // comes when both have ended. Whoever changes one of these times has to change the others.
    sequence.Append(Tween::Scale(object, 1.1, 0.3)).Append(Tween::Scale(object, 1, 0.1));
    sequence.Insert(0, Tween::Value(fade, &Fade::Alpha, &Fade::SetAlpha, 1, 0.4));
    sequence.Call(0.4, [object, shield, lists] {
        for (auto& list : lists)
            if (list) list->SetEnabled(true);
        OpenDone(object);
        if (shield) shield->SetActive(false);
    });
}

void CloseScaleAndFade(const Ref<Node>& object, Sequence& sequence) {
    // The shield is only looked for here, not made: one that an opening added is still below the
    // node.
    auto shield = FindShield(*object);
    if (shield) shield->SetActive(true);
    sequence.Append(Tween::Scale(object, 1.1, 0.1)).Append(Tween::Scale(object, 0, 0.3));
    // Forms that never scaled in may have no Fade; they just shrink.
    if (auto fade = object->Get<Fade>())
        sequence.Insert(0, Tween::Value(fade, &Fade::Alpha, &Fade::SetAlpha, 0, 0.4));
    sequence.Call(0.4, [object, shield] {
        if (shield) shield->SetActive(false);
        CloseDone(object);
    });
}

}  // namespace

void AnimationState::PlayAnim(Node& node, AnimType type, const Action& action) {
    Ref<Node> object = &node;
    if (auto form = object->Get<BaseUIForm>()) {
        form->SetOpening(true);
        form->SetClosing(false);
    }
    // If the closing went on, its CloseDone would hide the node in the middle of the new opening.
    Tween::StopAll(BackId(node));
    // Whether the node is active isn't touched here: for this type BaseUIForm::Display and Hiding
    // switch it.
    if (type == AnimType::Normal) {
        SetHideGo(1.5, node, action);
        OpenDone(object);
        return;
    }

    Sequence sequence(object);
    sequence.RealTime();
    sequence.Call(0, [object, type, action] {
        SetHideGo(type == AnimType::BottomPop ? 0.5 : 1.5, *object, action);
    });
    switch (type) {
        case AnimType::BigToSmall:
            object->SetActive(true);
            // No scale is set at the start, so it grows from the one that the node has: 0 after a
            // finished closing of this type.
            sequence.Append(Tween::Scale(object, 1.3, 0.3)).Append(Tween::Scale(object, 1, 0.3));
            break;
        case AnimType::TopToBottom:
            StartAtHeight(node, KAboveTheScreen);
            // Falls from 2000 past its place to -50, swings up to 30 and settles at 0, in 0.6
            // altogether.
            sequence.Append(Tween::MoveY(object, -50, 0.2))
                .Append(Tween::MoveY(object, 30, 0.2))
                .Append(Tween::MoveY(object, 0, 0.2));
            break;
        case AnimType::BottomPop:
            StartAtHeight(node, KBelowTheScreen);
            sequence.Append(Tween::MoveY(object, 0, 0.3));
            break;
        default:
            OpenScaleAndFade(object, sequence);
            // Leaves before the common ending below, as OpenScaleAndFade has put its own OpenDone
            // into the sequence; the form would be told twice.
            return;
    }
    sequence.Call([object] { OpenDone(object); });
}

void AnimationState::PlayBackAnim(Node& node, AnimType type) {
    Ref<Node> object = &node;
    auto form = object->Get<BaseUIForm>();
    if (form) form->SetClosing(true);
    if (type == AnimType::Normal) {
        if (form) form->OnBackAnimationDone();
        return;
    }

    Sequence sequence(object);
    // The id is what PlayAnim looks for when the form opens again before this has ended.
    sequence.RealTime().Id(BackId(node));
    switch (type) {
        case AnimType::BigToSmall:
            sequence.Append(Tween::Scale(object, 0, 0.2));
            sequence.Call(0.25, [object] { CloseDone(object); });
            break;
        case AnimType::TopToBottom:
            sequence.Append(Tween::MoveY(object, KAboveTheScreen, 0.3));
            sequence.Call(0.35, [object] { CloseDone(object); });
            break;
        case AnimType::BottomPop:
            sequence.Append(Tween::MoveY(object, KBelowTheScreen, 0.3));
            sequence.Call(0.35, [object] { CloseDone(object); });
            break;
        default:
            CloseScaleAndFade(object, sequence);
    }
}

void AnimationState::SetHideGo(double delay, Node& object, const Action& action) {
    // The action is copied into the routine, because the caller's reference may be gone when the
    // delay is over. An empty one starts nothing.
    if (action) Routines::After(&object, delay, [&object, action] { action(object); });
}

}  // namespace framework
