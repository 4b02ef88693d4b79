/*
 * Gives forms their common behaviour: the manager's calls switch the node on and off, opening
 * rewinds the lists and closing goes through UIManager by the form's name. Opening and closing
 * both post a notification, and pop-ups and normal forms sound as well. The frame noted in OnOpen
 * lets CloseUIForm tell an old showing from the present one.
 */
#include "framework/BaseUIForm.h"

#include "engine/audio/Audio.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "engine/ui/ScrollView.h"
#include "framework/UIManager.h"
#include "framework/XConsts.h"

namespace framework {

using namespace engine;

void BaseUIForm::OnCreate() {
    auto button = Host().Find("BtnClose");
    // A form without a "BtnClose", or with one that isn't a Button, simply gets no handler.
    if (auto close = button ? button->Get<Button>() : nullptr)
        close->clicked.Add(this, [this] { OnCloseAsked(); });
}

// An animated form is switched on and off by its animation.
void BaseUIForm::Display() {
    if (_CurrentUIType.UIForm_AnimType == AnimType::Normal) Host().SetActive(true);
    if (_CurrentUIType.UIForms_Type == UIFormType::PopUp) Host().SetSiblingIndex(SIZE_MAX);
}

void BaseUIForm::Hiding() {
    if (_CurrentUIType.UIForm_AnimType == AnimType::Normal) Host().SetActive(false);
}

void BaseUIForm::Redisplay() {
    Host().SetActive(true);
}

void BaseUIForm::Freeze() {
    Host().SetActive(false);
}

void BaseUIForm::OnOpen() {
    _openedInFrame = Clock::Frame();
    Redraw();
    for (auto& view : Host().AllBelow<ScrollView>()) view->Rewind();
    if (HasWindowSound()) Audio::Play(XConsts::KSoundEffect_UIOpenClose);
    UINotificationCenter::Instance().told.Post();
    Log::Info("UI: {} childCount: {}", FormName(), GetChildCount(Host()));
}

// One that isn't open is silent.
void BaseUIForm::CloseUIForm() {
    // A routine that began in frame 100 does nothing if the form was opened again in frame 250;
    // one that began in frame 250 itself may close it.
    if (Routines::BeganInFrame(*this) < _openedInFrame) return;
    // Has to be read before the manager closes the form, which changes what is shown.
    const bool isOpen = Host().IsShown() && !_isClosing;
    UIManager::instance().CloseUIForms(FormName());
    UINotificationCenter::Instance().told.Post();
    if (isOpen && HasWindowSound()) Audio::Play(XConsts::KSoundEffect_UIOpenClose);
}

Ref<BaseUIForm> BaseUIForm::OpenUIForm(std::string_view name) {
    return UIManager::instance().ShowUIForms(name);
}

// Counts all levels below the node but not the node itself: two children, one of them with three
// of its own, give 5.
size_t BaseUIForm::GetChildCount(const Node& node) {
    size_t count = node.ChildCount();
    for (size_t i = 0; i < node.ChildCount(); ++i) count += GetChildCount(*node.Child(i));
    return count;
}

bool BaseUIForm::HasWindowSound() const {
    return _CurrentUIType.UIForms_Type == UIFormType::PopUp ||
           _CurrentUIType.UIForms_Type == UIFormType::Normal;
}

}  // namespace framework
