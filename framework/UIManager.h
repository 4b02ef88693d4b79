#pragma once

#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "engine/core/TypeName.h"
#include "engine/ui/Control.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/BaseUIForm.h"
#include "framework/UI_Loading.h"
#include "framework/VaroSingleton.h"

namespace Msg {
class LootObject;
}

namespace framework {

// A form that is made at login, so that it opens at once later.
struct LoginForm {
    std::string name;
    int loadingMax = 0;  // where the loading bar may go once it is made; 0: no further
};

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
    // Shown, or covered by others until they close; no longer while it closes itself.
    bool IsOpen(const engine::Ref<BaseUIForm>& form) const;
    void CloseUIForms(std::string_view name);
    // For screens that leave for a battle or return to the main screen.
    void CloseAllPopUpClearReverseUIStack();
    bool ClearStackArray();

    // ---- the cache: a closed form stays, hidden, until the next login or IdleForms ends it
    engine::Ref<BaseUIForm> LoadFormsToAllUIFormsCatch(std::string_view name);
    engine::Ref<BaseUIForm> LoadUIForm(std::string_view name);
    // The form while it is open, also while another one covers it.
    engine::Ref<BaseUIForm> GetUIForm(std::string_view name) const;
    template <class Form>
    engine::Ref<Form> Get() const {
        return As<Form>(GetUIForm(engine::TypeName(typeid(Form))));
    }
    // The form only while the player sees it.
    engine::Ref<BaseUIForm> InSight(std::string_view name) const;
    template <class Form>
    engine::Ref<Form> InSight() const {
        return As<Form>(InSight(engine::TypeName(typeid(Form))));
    }
    // At login: makes these forms, one in each frame, then goes on with what follows. Does nothing
    // when that was done since the last DestroyAllUIForm, which also ends it.
    void CacheAllUIForm(std::vector<LoginForm> forms, engine::Callback<> followUp = {});
    void DestroyAllUIForm();

    size_t ShowALLUIFormCount() const { return loadedForms.size(); }
    size_t ShowCurrentUIFormsCount() const { return shownForms.Size(); }
    size_t ShowCurrentStackUIFormsCount() const { return reverseChangeStack.size(); }

    // Which form of a layer lies above the others and stays.
    static engine::Ref<BaseUIForm> TopOf(const engine::Node& layer);

    // ---- the back key and the exit dialog
    void OnEscapeClicked();
    void ShowDialogPromptExit();

    // ---- what many screens need
    // Shows a picture by the names of XConsts, or by atlas and name. One that isn't there is a line
    // in the log and leaves the image as it is.
    static void SetImageSpriteFromAtlas(const engine::Ref<engine::Image>& image,
                                        std::string_view atlas, std::string_view name);
    // Opens the form that tells more about a thing, when its icon is tapped.
    void OnItemClicked(const Msg::LootObject& object);
    // Shows everything in the language of LanguageManager.
    void RefreshLanguage();
    // 0: the screen is matched by its width, 1: by its height.
    float MatchWidthOrHight() const;

    void OnCreate() override;

    engine::Ref<UI_Loading> ui_Loading;
    // The main hub, once it was shown.
    engine::Ref<BaseUIForm> ui_MainUIForm_New;

    engine::Ref<engine::Node> trans_Cavans;
    // The layers, from back to front; the loading form lies before trans_Loading.
    engine::Ref<engine::Node> trans_Hp, trans_Normal, trans_Fixed, trans_Fly, trans_PopUp,
        trans_Label, trans_Guide, trans_Loading;

    // Made at login: the tutorial, the covers of clouds. The login adds the city and the guild
    // hall.
    engine::Ref<engine::Node> ui_guide, cloud_CanvasGroup, cl_lr, city3D, guild3D;

 private:
    using Form = engine::Ref<BaseUIForm>;

    template <class T>
    static engine::Ref<T> As(const Form& form) {
        return form ? form->Host().template Get<T>() : nullptr;
    }
    engine::Ref<engine::Node> LayerOf(const BaseUIForm& form) const;
    void PutIntoLayer(BaseUIForm& form) const;
    void FillAnew(BaseUIForm& form);
    bool IsCovered(const Form& form) const;  // by another one of the stack
    engine::Routine MakeLoginForms(std::vector<LoginForm> forms, engine::Callback<> followUp);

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
    engine::RoutineRef _caching;
    bool _isCacheUI = false;  // the login's forms are made
};

}  // namespace framework
