#pragma once

#include <vector>

#include "engine/ui/Toggle.h"
#include "framework/BaseUIForm.h"

namespace ui {

// Chooses the language of all texts.
class LanguageUI : public framework::BaseUIForm {
 public:
    LanguageUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    int32_t GetCurTab() const;  // the chosen language; 0: none
    void ShowStoredLanguage();
    engine::Routine Save();

    std::vector<engine::Ref<engine::Toggle>> SelectTog;  // by language, from English
    int32_t CurLanguageIndex = 0;                        // asked about
};

}  // namespace ui
