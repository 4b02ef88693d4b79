/*
 * Opens and closes forms by name. Normal and HideOther forms are listed in shownForms while they
 * are open; ReverseChange forms lie on reverseChangeStack, whose last entry is on top. Opening
 * loads the form, puts it into its layer and lets its show mode decide what is hidden, then calls
 * OnOpen; closing undoes this by the same mode. The back key goes to the topmost form of two
 * layers, and to the exit dialog when they show none.
 */
#include "framework/UIManager.h"

#include "engine/core/Assets.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"
#include "framework/AnimationState.h"
#include "framework/Surroundings.h"
#include "framework/TipsMgr.h"

namespace framework {

using namespace engine;

COMPONENT(UIManager) {}

namespace {

// Normal means no animation here: such forms are only displayed, hidden or frozen.
bool IsAnimated(const BaseUIForm& form) {
    return form.CurrentUIType().UIForm_AnimType != AnimType::Normal;
}

void PlayOpen(BaseUIForm& form) {
    AnimationState::PlayAnim(form.Host(), form.CurrentUIType().UIForm_AnimType);
}

void PlayClose(BaseUIForm& form) {
    AnimationState::PlayBackAnim(form.Host(), form.CurrentUIType().UIForm_AnimType);
}

// Opening. One that was closed or covered meanwhile isn't: it has to be shown anew.
bool IsOnItsWay(const BaseUIForm& form) {
    return form.IsOpening() && !form.IsClosing() && form.Host().IsActive();
}

}  // namespace

void UIManager::OnCreate() {
    SetInstance(this);
    trans_Cavans = &Host();
    trans_Hp = Need<Node>("Hp");
    trans_Normal = Need<Node>("Normal");
    trans_Fixed = Need<Node>("Fixed");
    trans_Fly = Need<Node>("Fly");
    trans_PopUp = Need<Node>("PopUp");
    trans_Label = Need<Node>("Label");
    trans_Guide = Need<Node>("Guide");
    trans_Loading = Need<Node>("Loading");
    ui_Loading = Need<UI_Loading>("UI_Loading");
    Host().SurviveSceneChanges();
    Input::Get().back.Add(this, &UIManager::OnEscapeClicked);
    RefreshLanguage();
}

float UIManager::MatchWidthOrHight() const {
    return Host().Get<Canvas>()->Match();
}

// ---------------------------------------------------------------- showing

Ref<BaseUIForm> UIManager::ShowUIForms(std::string_view name) {
    if (name.empty()) return nullptr;
    auto form = LoadFormsToAllUIFormsCatch(name);
    if (!form) return nullptr;
    // ReconfirmUI is such a form: asked for again while visible, it comes to the front and gets
    // OnOpen once more, without a second entry on the stack.
    if (form->IsReusedWhileOpen()) {
        if (form->Host().IsShown() && !form->IsClosing()) {
            FillAnew(*form);
            return form;
        }
        std::erase(reverseChangeStack, form);  // covered: what it was asked then is over
    }
    // A second request during the opening ends here, so the form isn't pushed twice and its
    // animation doesn't start over.
    if (IsOnItsWay(*form)) return form;
    PutIntoLayer(*form);

    auto& type = form->CurrentUIType();
    // Must come before the switch, or a ReverseChange form would be cleared from the stack it was
    // just pushed on.
    if (type.IsClearStack) ClearStackArray();
    switch (type.UIForms_ShowMode) {
        case UIFormShowMode::Normal:
            LoadUIToCurrentCache(form);
            break;
        case UIFormShowMode::ReverseChange:
            PushUIFormToStack(form);
            break;
        case UIFormShowMode::HideOther:
            EnterUIFormsAndHideOther(form);
            break;
    }
    if (IsAnimated(*form)) PlayOpen(*form);
    // Set before OnOpen, so that the form's own opening code already finds it here.
    if (!ui_MainUIForm_New && name == "MainUIForm_New") ui_MainUIForm_New = form;
    form->OnOpen();
    return form;
}

// A dialog may have been moved elsewhere, or others opened over it; it comes to the front of its
// own layer.
void UIManager::FillAnew(BaseUIForm& form) {
    PutIntoLayer(form);
    // Asks for the last place among the siblings, as a later child is drawn over an earlier one.
    form.Host().SetSiblingIndex(SIZE_MAX);
    form.Redisplay();
    form.OnOpen();
}

void UIManager::LoadUIToCurrentCache(const Form& form) {
    // A form that is listed already isn't displayed again, but ShowUIForms still goes on to its
    // OnOpen.
    if (shownForms.Has(form->FormName())) return;
    shownForms.Set(form->FormName(), form);
    form->Display();
}

void UIManager::PushUIFormToStack(const Form& form) {
    // The old top is covered, yet keeps its entry so that PopUIFroms can bring it back. A form
    // that is itself on top isn't covered but gets a second entry: A becomes A, A.
    if (!reverseChangeStack.empty() && reverseChangeStack.back() != form) {
        auto top = reverseChangeStack.back();
        IsAnimated(*top) ? PlayClose(*top) : top->Freeze();
    }
    form->Display();
    reverseChangeStack.push_back(form);
}

void UIManager::EnterUIFormsAndHideOther(const Form& form) {
    if (shownForms.Has(form->FormName())) return;
    // The others are hidden but stay in shownForms and on the stack, which is how
    // ExitUIFormsAndDisplayOther knows what to bring back. The new form is listed only after the
    // loops, so it isn't hidden with them.
    for (auto& [name, other] : OrderedMap(shownForms)) other->Hiding();
    for (auto other = reverseChangeStack.rbegin(); other != reverseChangeStack.rend(); ++other)
        (*other)->Hiding();
    shownForms.Set(form->FormName(), form);
    form->Display();
}

// ---------------------------------------------------------------- closing

void UIManager::CloseUIForms(std::string_view name) {
    auto found = loadedForms.find(name);
    if (found == loadedForms.end() || !found->second) return;
    auto form = found->second;
    // Asked before the test for activity, because a covered form may be inactive already; it would
    // keep its entry and return once those above it close.
    if (IsCovered(form)) {
        std::erase(reverseChangeStack, form);  // it stays away when the others are closed
        return;
    }
    if (!form->Host().IsActive() || form->IsClosing()) return;

    switch (form->CurrentUIType().UIForms_ShowMode) {
        case UIFormShowMode::Normal:
            ExitUIForms(form);
            break;
        case UIFormShowMode::ReverseChange:
            PopUIFroms();
            break;
        case UIFormShowMode::HideOther:
            ExitUIFormsAndDisplayOther(form);
            break;
    }
    // A form pushed twice is on top again after one entry is popped. It stays visible then, so no
    // closing animation may play.
    bool isStillOnTop = !reverseChangeStack.empty() && reverseChangeStack.back() == form;
    if (IsAnimated(*form) && !isStillOnTop) PlayClose(*form);
}

bool UIManager::IsOpen(const Form& form) const {
    // Being hidden isn't enough to count as closed: forms lower on the stack and those still
    // listed behind a HideOther form are open. IdleForms relies on this when it chooses what to
    // destroy.
    return (form->Host().IsActive() && !form->IsClosing()) || IsCovered(form) ||
           shownForms.Has(form->FormName());  // another one stands alone
}

void UIManager::ExitUIForms(const Form& form) {
    if (!shownForms.Has(form->FormName())) return;
    form->Hiding();
    shownForms.Remove(form->FormName());
}

bool UIManager::IsCovered(const Form& form) const {
    auto& stack = reverseChangeStack;
    // The top itself isn't covered, even if it has another entry further down.
    return std::find(stack.begin(), stack.end(), form) != stack.end() && stack.back() != form;
}

// Closes the top of the stack, also for one that was forgotten when the stack was cleared.
void UIManager::PopUIFroms() {
    if (reverseChangeStack.empty()) return;
    auto top = reverseChangeStack.back();
    reverseChangeStack.pop_back();
    top->Hiding();
    if (reverseChangeStack.empty()) return;
    auto next = reverseChangeStack.back();
    next->Redisplay();
    // When the same form was on the stack twice, it has never left, so it doesn't play its opening
    // again.
    if (IsAnimated(*next) && next != top) PlayOpen(*next);
}

void UIManager::ExitUIFormsAndDisplayOther(const Form& form) {
    if (!shownForms.Has(form->FormName())) return;
    form->Hiding();
    shownForms.Remove(form->FormName());
    // The closing form has left shownForms by now, or this loop would display it again.
    for (auto& [name, other] : OrderedMap(shownForms)) other->Redisplay();
    for (auto other = reverseChangeStack.rbegin(); other != reverseChangeStack.rend(); ++other)
        (*other)->Redisplay();
}

void UIManager::CloseAllPopUpClearReverseUIStack() {
    for (auto& [name, form] : OrderedMap(shownForms)) {
        // Forms of other types stay listed and shown; only the stack below is emptied whatever its
        // forms' types.
        if (form->CurrentUIType().UIForms_Type != UIFormType::PopUp) continue;
        form->Freeze();
        shownForms.Remove(name);
    }
    if (reverseChangeStack.empty()) return;
    reverseChangeStack.back()->Hiding();
    reverseChangeStack.back()->Freeze();
    reverseChangeStack.clear();
}

bool UIManager::ClearStackArray() {
    bool hadForms = !reverseChangeStack.empty();
    // Only forgets the entries: the forms are neither hidden nor frozen here.
    reverseChangeStack.clear();
    return hadForms;
}

// ---------------------------------------------------------------- the back key

// A later child lies over an earlier one.
Ref<BaseUIForm> UIManager::TopOf(const Node& layer) {
    // The index is unsigned, so it is tested before it is lowered: three children give 2, 1, 0,
    // and an empty layer gives none.
    for (size_t i = layer.ChildCount(); i-- > 0;) {
        auto node = layer.Child(i);
        auto form = node->IsActive() ? node->Get<BaseUIForm>() : nullptr;
        if (form && !form->IsClosing()) return form;
    }
    return nullptr;
}

void UIManager::OnEscapeClicked() {
    if (!Surroundings::Current().IsBackKeyFree()) return;
    // Label comes before PopUp; forms in other layers don't get the key.
    auto form = TopOf(*trans_Label);
    if (!form) form = TopOf(*trans_PopUp);
    if (!form) {
        for (auto& layer : {trans_Label, trans_PopUp})
            if (layer->Below<BaseUIForm>(Search::ShownOnly)) return;  // the last one still closes
        Log::Info("OnEscapeClicked: DoExit");
        Surroundings::Current().DoExit();
        return;
    }
    Log::Info("OnEscapeClicked: {}", form->FormName());
    // The form decides for itself what closing means: ReconfirmUI, for one, answers false to
    // whoever asked.
    form->OnCloseAsked();
}

void UIManager::ShowDialogPromptExit() {
    auto quit = [](bool confirmed) {
        if (confirmed) Engine::Current().Quit();
    };
    TipsMgr::ShowDialogPrompt(GetString("UI_Notice"), GetString("UI_QuitGamePrompt"), false,
                              {this, quit});
}

}  // namespace framework
