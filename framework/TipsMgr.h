#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Callback.h"
#include "framework/DialogPromptUI.h"

namespace Msg {
class LootObject;
enum TErrorCode : int;
}  // namespace Msg

namespace framework {

// Tells the player something: in passing, or with a dialog.
//     TipsMgr::ShowTips(GetString("UI_NoGuild"));
//     TipsMgr::ShowDialogPrompt(title, question, false, {this, &MailUI::OnDeletePrompt});
class TipsMgr {
 public:
    // ---- in passing: they rise, fade and are gone after three seconds
    static void ShowTips(std::string_view tipDes);
    static void ShowObjectTips(const Msg::LootObject& obj) { ShowPile({&obj}); }
    template <class Objects>
    static void ShowObjectTips(const Objects& objList) {
        std::vector<const Msg::LootObject*> pile;
        for (auto& obj : objList) pile.push_back(&obj);
        ShowPile(pile);
    }

    // ---- dialogs
    // Tells callBack true when the player confirms, false when he cancels or closes. A question
    // that is still open comes back after this one.
    static engine::Ref<DialogPromptUI> ShowDialogPrompt(const std::string& title,
                                                        const std::string& content,
                                                        bool onlyConfirm = false,
                                                        engine::Callback<bool> callBack = {});

    // ---- result codes of the server
    // Nothing for the codes that have a dialog of their own.
    static engine::Ref<DialogPromptUI> ShowErrDialog(Msg::TErrorCode err);
    static void ShowErrTips(Msg::TErrorCode err);

 private:
    static void ShowPile(const std::vector<const Msg::LootObject*>& things);  // the lowest first
};

}  // namespace framework
