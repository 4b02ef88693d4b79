/*
 * Runs one dialog for many questions. KeepForLater puts an unanswered one aside with its texts,
 * callback and layer, OnOpen resets what the last one changed, and SetTexts fills in the new one.
 * Answer closes the form, tells the asker and then brings back the latest question that waits.
 */
#include "framework/DialogPromptUI.h"

#include "framework/Surroundings.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"

namespace framework {

using namespace engine;

COMPONENT(DialogPromptUI) {}

void DialogPromptUI::OnCreate() {
    BaseUIForm::OnCreate();
    Title = Need<Text>("ObjectBg/Title/Text");
    Content = Need<Text>("Content");
    BtnConfirm = Need<Node>("BtnConfirm");
    BtnCancel = Need<Node>("BtnCancel");
    TextBtnConfirm = Need<Text>("BtnConfirm/Label");
    TextBtnCancel = Need<Text>("BtnCancel/Label");
    HeroDecomposePrompt = Need<Node>("HeroDecomposePrompt");
    PromptTog = Need<Toggle>("PromptTog");
    // The places in the template are kept because SetOnlyConfirm moves the confirm button and
    // OnOpen has to put it back.
    oriPosConfirm = BtnConfirm->LocalPosition();
    oriPosCancel = BtnCancel->LocalPosition();
    OnClick("BtnConfirm", [this] { Answer(true); });
    OnClick("BtnCancel", [this] { Answer(false); });
}

void DialogPromptUI::OnOpen() {
    BaseUIForm::OnOpen();
    // What lay over the older question would cover this one, too.
    if (!_waiting.empty()) Host().SetParent(_waiting.back().layer);
    // From here on all traces of the last question go, so callback, labels and options must be set
    // after opening, not before.
    CallBack = {};
    _hasToChoose = false;
    Need<Node>("BtnClose")->SetActive(true);
    HeroDecomposePrompt->SetActive(false);
    TextBtnConfirm->SetKey("UI_Confirm");
    TextBtnCancel->SetKey("UI_Cancel");
    BtnConfirm->SetLocalPosition(oriPosConfirm);
    BtnCancel->SetLocalPosition(oriPosCancel);
    BtnConfirm->SetActive(true);
    BtnCancel->SetActive(true);
}

void DialogPromptUI::SetTexts(const std::string& title, const std::string& content) {
    // One that is asked again isn't asked twice.
    std::erase_if(_waiting, [&](const Question& older) {
        return older.title == title && older.content == content;
    });
    Title->SetText(title);
    Content->SetText(content);
}

void DialogPromptUI::SetOnlyConfirm() {
    BtnCancel->SetActive(false);
    BtnConfirm->SetLocalPosition({0, oriPosConfirm.y, 0});
}

void DialogPromptUI::SetHasToChoose() {
    _hasToChoose = true;
    Need<Node>("BtnClose")->SetActive(false);
}

// One that only tells something isn't missed.
void DialogPromptUI::KeepForLater() {
    if (!UIManager::instance().IsOpen(this)) return _waiting.clear();
    if (!CallBack) return;
    // Taking the callback out leaves CallBack empty, so a second call in a row stops above and
    // doesn't keep the question twice.
    _waiting.push_back({Title->GetText(), Content->GetText(), TextBtnConfirm->GetText(),
                        TextBtnCancel->GetText(), !BtnCancel->IsActive(), _hasToChoose,
                        std::exchange(CallBack, {}), Host().Parent()});
}

void DialogPromptUI::AskAgain(const Question& question) {
    // Opening comes first, as OnOpen resets the labels, the close button and the need to choose,
    // which are restored below.
    TipsMgr::ShowDialogPrompt(question.title, question.content, question.onlyConfirm,
                              question.callBack);
    TextBtnConfirm->SetText(question.confirm);
    TextBtnCancel->SetText(question.cancel);
    if (question.hasToChoose) SetHasToChoose();
    Host().SetParent(question.layer);
}

void DialogPromptUI::IsShowDecomposePrompt() {
    HeroDecomposePrompt->SetActive(true);
    PromptTog->SetOn(Surroundings::Current().IsHeroDecomposePrompt());
}

void DialogPromptUI::Answer(bool confirmed) {
    // Both are read before the asker is told: if he asks again at once, OnOpen hides the row.
    bool keepsChoice = confirmed && HeroDecomposePrompt->IsActive();
    bool choice = PromptTog->IsOn();
    auto answered = std::exchange(CallBack, {});  // he may ask again at once, and is told once
    auto waiting = std::exchange(_waiting, {});
    CloseUIForm();
    answered(confirmed);
    if (keepsChoice) Surroundings::Current().SetHeroDecomposePrompt(choice);
    if (waiting.empty()) return;
    // With A and B waiting, an answer to C brings back B and leaves A in the list. If the asker
    // has opened D meanwhile, D stays and both go on waiting.
    const bool asksMore = UIManager::instance().IsOpen(this);
    if (!asksMore) {
        AskAgain(waiting.back());
        waiting.pop_back();
    }
    // The older ones go in front of what was added since, which keeps the oldest first.
    _waiting.insert(_waiting.begin(), waiting.begin(), waiting.end());
}

}  // namespace framework
