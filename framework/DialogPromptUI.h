#pragma once

#include "engine/ui/Text.h"
#include "engine/ui/Toggle.h"
#include "framework/BaseUIForm.h"

namespace framework {

// The one dialog that asks the player something. Asked for while it is open, it shows the new
// question, and the old one again once that is answered.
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
    // Before another question takes the place of one that hasn't been answered.
    void KeepForLater();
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
    struct Question {
        std::string title, content, confirm, cancel;
        bool onlyConfirm, hasToChoose;
        engine::Callback<bool> callBack;
        engine::Ref<engine::Node> layer;
    };
    void Answer(bool confirmed);
    void AskAgain(const Question& question);

    engine::Ref<engine::Node> BtnConfirm, BtnCancel, HeroDecomposePrompt;
    engine::Ref<engine::Toggle> PromptTog;
    engine::Vec3 oriPosConfirm{0}, oriPosCancel{0};
    bool _hasToChoose = false;
    std::vector<Question> _waiting;  // the oldest first
};

}  // namespace framework
