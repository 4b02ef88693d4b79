#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "engine/core/TypeName.h"
#include "framework/BaseUIForm.h"
#include "framework/UIMaskMgr.h"
#include "framework/VaroSingleton.h"

namespace framework {

// Owns all forms and shows them by name. It sits on the root canvas "UIForm/MainCanvas" and
// survives scene changes with it.
//     UIManager::instance().Show<MailUI>();
class UIManager : public VaroSingleton<UIManager> {
 public:
    // ---- showing and closing
    engine::Ref<BaseUIForm> ShowUIForms(std::string_view name);
    // The form as its own class, to fill it: Show<EquipInfoUI>()->SetData(...)
    template <class Form>
    engine::Ref<Form> Show() {
        return As<Form>(ShowUIForms(engine::TypeName(typeid(Form))));
    }
    void CloseUIForms(std::string_view name);
    // For screens that leave for a battle or return to the main screen.
    void CloseAllPopUpClearReverseUIStack();
    bool ClearStackArray();

    // ---- the cache: each form is loaded once and stays, hidden, until the next login
    engine::Ref<BaseUIForm> LoadFormsToAllUIFormsCatch(std::string_view name);
    engine::Ref<BaseUIForm> LoadUIForm(std::string_view name);
    // Only while it is open.
    engine::Ref<BaseUIForm> GetUIForm(std::string_view name) const;
    template <class Form>
    engine::Ref<Form> Get() const {
        return As<Form>(GetUIForm(engine::TypeName(typeid(Form))));
    }
    void DestroyAllUIForm();

    // ---- the back key and the exit dialog
    void OnEscapeClicked();
    void ShowDialogPromptExit();

    // 0: the screen is matched by its width, 1: by its height.
    float MatchWidthOrHight() const;

    void OnCreate() override;

    engine::Ref<UIMaskMgr> ui_mask;
    engine::Ref<engine::Node> trans_Cavans;
    // The layers, from back to front.
    engine::Ref<engine::Node> trans_Hp, trans_Normal, trans_Fixed, trans_Fly, trans_PopUp,
        trans_Label, trans_Guide, trans_Loading;

 private:
    using Form = engine::Ref<BaseUIForm>;

    template <class T>
    static engine::Ref<T> As(const Form& form) {
        return form ? form->Host().template Get<T>() : nullptr;
    }
    engine::Ref<engine::Node> LayerOf(const BaseUIForm& form) const;
    void PutIntoLayer(BaseUIForm& form) const;
    void FillAnew(BaseUIForm& form);

    // One step for each show mode.
    void LoadUIToCurrentCache(const Form& form);
    void PushUIFormToStack(const Form& form);
    void EnterUIFormsAndHideOther(const Form& form);
    void ExitUIForms(const Form& form);
    void PopUIFroms();
    void ExitUIFormsAndDisplayOther(const Form& form);

    std::map<std::string, Form, std::less<>> loadedForms;
    engine::OrderedMap<std::string, Form> shownForms;  // of the modes Normal and HideOther
    std::vector<Form> reverseChangeStack;              // the latest last
};

}  // namespace framework
