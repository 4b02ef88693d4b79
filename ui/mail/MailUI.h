/*
 * Declares the mail form, which keeps a sorted copy of one tab's letters and the one that is open,
 * and redraws both from the player's data.
 */
#pragma once

#include <memory>
#include <vector>

#include "engine/core/Routine.h"
#include "engine/ui/RecyclingList.h"
#include "framework/BaseUIForm.h"

namespace Msg {
// Declaring these is enough here, even for Take's by-value parameter; the source file includes the
// full types.
class MailInfo;
class RecieveMailAttachR;
}  // namespace Msg

namespace ui {

// The player's letters: those with gifts first, then the newest.
class MailUI : public framework::BaseUIForm {
 public:
    MailUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void OnCreate() override;
    void OnOpen() override;

 private:
    using Mail = std::shared_ptr<const Msg::MailInfo>;

    void ShowMails();
    void FillRow(engine::Ref<engine::Node> row, int index);
    void ShowLetter();
    std::vector<Mail> MailsOfTab();

    void ChooseTab();
    void ChooseMail(int index);
    void ShowGift(int index);
    void Claim();
    void ClaimAll();
    engine::Routine Take(Msg::RecieveMailAttachR wish);
    void Delete();
    void DeleteAll();

    // Shared pointers keep a letter alive here after MailList has dropped it.
    std::vector<Mail> _mails;
    Mail _chosen;  // none: the first one
    engine::Ref<engine::RecyclingList> _list;
};

}  // namespace ui
