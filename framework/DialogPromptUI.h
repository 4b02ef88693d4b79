#pragma once

#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "framework/BaseUIForm.h"

namespace framework {

// The one dialog that asks the player something. Asked for while it is open, it takes the new
// question and forgets the old one.
class DialogPromptUI : public BaseUIForm {
 public:
    DialogPromptUI() : BaseUIForm(UIType::PopUp()) {}

    void SetTexts(const std::string& title, const std::string& content);
    // Told true when the player confirms, false when he cancels or closes, once the form is closed.
    engine::Callback<bool> CallBack;
    // One button in the middle.
    void SetOnlyConfirm();
    // Only its buttons answer: for a "no" that leaves the game.
    void SetHasToChoose();
    // Adds the row that offers not to ask again today.
    void IsShowDecomposePrompt();

    engine::Ref<engine::Text> Title, Content, TextBtnConfirm, TextBtnCancel;

    void OnCreate() override;
    void OnOpen() override;
    void OnCloseAsked() override {
        if (!_hasToChoose) Answer(false);
    }
    bool IsReusedWhileOpen() const override { return true; }

 private:
    void Answer(bool confirmed);

    engine::Ref<engine::Node> BtnConfirm, BtnCancel, HeroDecomposePrompt;
    engine::Ref<engine::Toggle> PromptTog;
    engine::Vec3 oriPosConfirm{0}, oriPosCancel{0};
    bool _hasToChoose = false;
};

}  // namespace framework
