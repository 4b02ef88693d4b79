#include "framework/UIMaskMgr.h"

#include "engine/ui/Canvas.h"
#include "framework/BaseUIForm.h"
#include "framework/UIManager.h"

namespace framework {

using namespace engine;

COMPONENT(UIMaskMgr) {}

namespace {

float DarknessOf(UIFormLucenyType lucency) {
    switch (lucency) {
        case UIFormLucenyType::Translucence:
            return 0.25f;
        case UIFormLucenyType::ImPenetrable:
            return 0.7f;
        default:
            return 0;
    }
}

}  // namespace

UIMaskMgr& UIMaskMgr::GetInstance() {
    return *UIManager::instance().ui_mask;
}

void UIMaskMgr::OnCreate() {
    _GoTopPanel = &Host().Above<Canvas>()->Host();
    _GoMaskPanel = _GoTopPanel->Find("_UIMaskPanel");
    _GoMaskImage = _GoMaskPanel->Get<Image>();
}

// A pop-up that was switched off without being closed leaves its mask behind.
void UIMaskMgr::OnStart() {
    Every(1, [this] { CheckMaskWindow(); });
}

void UIMaskMgr::SetMaskWindow(Node& form, UIFormLucenyType lucency) {
    _GoTopPanel->SetSiblingIndex(SIZE_MAX);
    _GoMaskPanel->SetActive(lucency != UIFormLucenyType::Pentrate);
    if (lucency != UIFormLucenyType::Pentrate) {
        auto color = _GoMaskImage->GetColor();
        color.a = DarknessOf(lucency);
        _GoMaskImage->SetColor(color);
    }
    PutBehind(form);
}

void UIMaskMgr::PutBehind(Node& form) {
    _GoMaskPanel->SetSiblingIndex(SIZE_MAX);
    form.SetSiblingIndex(SIZE_MAX);
    _GoCurrentUI = &form;
}

void UIMaskMgr::CancelMaskWindow() {
    _GoTopPanel->SetSiblingIndex(0);
    auto siblings = _GoMaskPanel->Parent()->Children();
    for (auto sibling = siblings.rbegin(); sibling != siblings.rend(); ++sibling) {
        auto& node = *sibling;
        if (node == _GoMaskPanel || node == _GoCurrentUI || !node->IsActive()) continue;
        auto form = node->Get<BaseUIForm>();
        if (!form || form->IsClosing()) continue;
        PutBehind(*node);
        return;
    }
    _GoMaskPanel->SetActive(false);
}

void UIMaskMgr::RefreshMaskWindow(const Node& closing) {
    for (auto& node : _GoMaskPanel->Parent()->Children()) {
        if (!node->IsActive() || node == _GoMaskPanel || node == &closing) continue;
        const size_t place = node->SiblingIndex();
        _GoMaskPanel->SetSiblingIndex(place > 0 ? place - 1 : 0);
        _GoMaskPanel->SetActive(true);
        return;
    }
}

void UIMaskMgr::CheckMaskWindow() {
    if (!_GoMaskPanel->IsActive()) return;
    auto layer = _GoMaskPanel->Parent();
    for (size_t i = _GoMaskPanel->SiblingIndex() + 1; i < layer->ChildCount(); ++i)
        if (layer->Child(i)->IsActive()) return;
    _GoMaskPanel->SetActive(false);
}

}  // namespace framework
