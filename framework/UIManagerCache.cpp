// The form manager's cache: a closed form stays, hidden, until the next login or IdleForms ends it.
#include "engine/core/Assets.h"
#include "framework/UIManager.h"

namespace framework {

using namespace engine;

// An entry whose ref tests null counts as absent: the form is made anew, and LoadUIForm overwrites
// the entry.
Ref<BaseUIForm> UIManager::LoadFormsToAllUIFormsCatch(std::string_view name) {
    auto found = loadedForms.find(name);
    return found != loadedForms.end() && found->second ? found->second : LoadUIForm(name);
}

Ref<BaseUIForm> UIManager::LoadUIForm(std::string_view name) {
    // It starts under the canvas because its layer is known only once its form component can be
    // asked; PutIntoLayer then moves it.
    auto copy = Assets::Create("UIForm/" + std::string(name), trans_Cavans);
    if (!copy) return nullptr;
    auto form = copy->Get<BaseUIForm>();
    if (!form) {
        Log::Error("form {}: its root has no form component", name);
        copy->Destroy();
        return nullptr;
    }
    PutIntoLayer(*form);
    // GetUIForm takes an active form for an open one, so a form that is only cached has to be
    // inactive.
    copy->SetActive(false);
    // Stored only after both checks, so a failed load leaves no entry and the next request tries
    // again.
    loadedForms[std::string(name)] = form;
    return form;
}

Ref<BaseUIForm> UIManager::GetUIForm(std::string_view name) const {
    auto found = loadedForms.find(name);
    if (found == loadedForms.end() || !found->second) return nullptr;
    auto& form = found->second;
    // An inactive form still counts as open while another one of the stack covers it; one that is
    // merely cached gives null.
    return form->Host().IsActive() || IsCovered(form) ? form : nullptr;
}

Ref<BaseUIForm> UIManager::InSight(std::string_view name) const {
    auto form = GetUIForm(name);
    return form && form->Host().IsActive() ? form : nullptr;
}

Ref<Node> UIManager::LayerOf(const BaseUIForm& form) const {
    switch (form.CurrentUIType().UIForms_Type) {
        case UIFormType::Normal:
            return trans_Normal;
        case UIFormType::Fixed:
            return trans_Fixed;
        case UIFormType::Label:
            return trans_Label;
        default:
            return trans_PopUp;
    }
}

void UIManager::PutIntoLayer(BaseUIForm& form) const {
    form.Host().SetParent(LayerOf(form));
}

// The flag is set only when the routine ends. A second call before that stops the first run, whose
// followUp is then dropped, and starts over; forms already made are found in the cache.
void UIManager::CacheAllUIForm(std::vector<LoginForm> forms, Callback<> followUp) {
    if (_isCacheUI) return;
    _caching.Stop();
    _caching = Run(MakeLoginForms(std::move(forms), std::move(followUp)));
}

Routine UIManager::MakeLoginForms(std::vector<LoginForm> forms, Callback<> followUp) {
    Log::Info("BeginCacheAllUIForm");
    ui_Loading->currentTaskText->SetText(GetString("UI_LoadingGameRes"));
    ui_Loading->LoadingMax = 58;
    for (auto& form : forms) {
        LoadFormsToAllUIFormsCatch(form.name);
        // The bar may go further only once the form is there: 70 lifts the limit from 58 to 70,
        // while 0 leaves it at 58.
        if (form.loadingMax) ui_Loading->LoadingMax = static_cast<float>(form.loadingMax);
        co_await NextFrame();
    }
    Log::Info("EndCacheAllUIForm");
    for (auto& [overlay, path, layer] :
         {std::tuple(&ui_guide, "BootScene/Guide", trans_Guide),
          {&cloud_CanvasGroup, "BootScene/CloudLoading", trans_Loading},
          {&cl_lr, "BootScene/CloudLoading_LeftRight", trans_Loading}}) {
        // DestroyAllUIForm doesn't touch these overlays, so a later login finds them and skips
        // both the making and the frame.
        if (*overlay) continue;
        *overlay = Assets::Create(path, layer);
        co_await NextFrame();
    }
    // Set before followUp, so that a CacheAllUIForm called from there returns at once.
    _isCacheUI = true;
    followUp();
}

void UIManager::DestroyAllUIForm() {
    // Stopped first, or the routine would go on putting forms into the map that is emptied below.
    _caching.Stop();
    _isCacheUI = false;
    for (auto& [name, form] : loadedForms)
        if (form) form->Host().Destroy();
    loadedForms.clear();
    shownForms.Clear();
    reverseChangeStack.clear();
}

}  // namespace framework
