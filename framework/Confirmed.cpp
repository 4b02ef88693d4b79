/*
 * Shows a question in the shared dialog and checks once a frame until it is answered or closed;
 * without a dialog the answer is no.
 */
#include "framework/Confirmed.h"

#include <memory>

#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"

namespace framework {

engine::RoutineOf<bool> Confirmed(std::string question, std::string title) {
    const auto prompt =
        TipsMgr::ShowDialogPrompt(title.empty() ? GetString("UI_Notice") : title, question);
    if (!prompt) co_return false;
    const auto isConfirmed = std::make_shared<bool>(false);
    // The callback holds the second reference to the answer. Once the dialog drops it, the count
    // falls to 1 and the wait ends.
    prompt->CallBack = {&*prompt, [isConfirmed](bool yes) { *isConfirmed = yes; }};
    // Until the dialog has forgotten the question.
    while (isConfirmed.use_count() > 1 && UIManager::instance().IsOpen(prompt))
        co_await engine::NextFrame();
    co_return *isConfirmed;
}

}  // namespace framework
