#include "framework/Confirmed.h"

#include <memory>

#include "framework/TipsMgr.h"
#include "framework/UIManager.h"

namespace framework {

engine::RoutineOf<bool> Confirmed(std::string question, std::string title) {
    const auto prompt = TipsMgr::ShowDialogPrompt(title, question);
    if (!prompt) co_return false;
    const auto isConfirmed = std::make_shared<bool>(false);
    auto callBack = std::make_shared<int>();  // gone once the dialog has forgotten the question
    const auto isAsked = std::weak_ptr(callBack);
    prompt->CallBack = {
        &*prompt, [isConfirmed, callBack = std::move(callBack)](bool yes) { *isConfirmed = yes; }};
    while (!isAsked.expired() && UIManager::instance().IsOpenOrCovered(prompt))
        co_await engine::NextFrame();
    co_return *isConfirmed;
}

}  // namespace framework
