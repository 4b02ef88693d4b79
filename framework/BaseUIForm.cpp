#include "framework/BaseUIForm.h"

#include "engine/audio/Audio.h"
#include "engine/core/Log.h"
#include "framework/UIManager.h"
#include "framework/UIMaskMgr.h"
#include "framework/XConsts.h"

namespace framework {

using namespace engine;

void BaseUIForm::OnCreate() {
    auto button = Host().Find("BtnClose");
    if (auto close = button ? button->Get<Button>() : nullptr)
        close->clicked.Add(this, [this] { OnCloseAsked(); });
}

void BaseUIForm::Display() {
    if (_CurrentUIType.UIForm_AnimType == AnimType::Normal) Host().SetActive(true);
    if (_CurrentUIType.UIForms_Type == UIFormType::PopUp)
        UIMaskMgr::GetInstance().SetMaskWindow(Host(), _CurrentUIType.UIForm_LucencyType);
}

void BaseUIForm::Hiding() {
    if (_CurrentUIType.UIForm_AnimType == AnimType::Normal) Host().SetActive(false);
    if (_CurrentUIType.UIForms_Type == UIFormType::PopUp)
        UIMaskMgr::GetInstance().CancelMaskWindow();
}

void BaseUIForm::Redisplay() {
    Host().SetActive(true);
    if (_CurrentUIType.UIForms_Type == UIFormType::PopUp)
        UIMaskMgr::GetInstance().SetMaskWindow(Host(), _CurrentUIType.UIForm_LucencyType);
}

void BaseUIForm::Freeze() {
    Host().SetActive(false);
}

void BaseUIForm::OnOpen() {
    RefreshLanguageString();
    if (HasWindowSound()) Audio::Play(XConsts::KSoundEffect_UIOpenClose);
    UINotificationCenter::Instance().PostNotification(NotificationMsg::RefreshGuide);
    Log::Info("UI: " + FormName() + " childCount: " + std::to_string(GetChildCount(Host())));
}

void BaseUIForm::CloseUIForm() {
    UIManager::instance().CloseUIForms(FormName());
    if (HasWindowSound()) Audio::Play(XConsts::KSoundEffect_UIOpenClose);
}

void BaseUIForm::OpenUIForm(std::string_view name) {
    UIManager::instance().ShowUIForms(name);
}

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
