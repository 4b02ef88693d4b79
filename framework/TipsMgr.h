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
//     TipsMgr::ShowTips(GetString("UI_Saved"));
//     TipsMgr::ShowDialogPrompt(title, question, false, {this, &MailUI::OnDeletePrompt});
class TipsMgr {
 public:
    // ---- in passing: they rise, fade and are gone after three seconds
    static void ShowTips(std::string_view tipDes);
    // A got thing; count is its place in a pile of such tips, 0 for the lowest.
    static void ShowObjectTips(const Msg::LootObject& obj, int count = 0);
    template <class Objects>
    static void ShowObjectTips(const Objects& objList) {
        int count = 0;
        for (auto& obj : objList) ShowObjectTips(obj, count++);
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
};

}  // namespace framework
