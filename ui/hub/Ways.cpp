#include "ui/hub/Ways.h"

#include "framework/UIManager.h"
#include "ui/hub/MainUIForm_New.h"

namespace ui {
namespace {

std::function<void()> To(const char* form) {
    return [form] { framework::BaseUIForm::OpenUIForm(form); };
}

}  // namespace

// A screen or fight to which nothing else leads yet gets a row here. It goes once a button or a
// building of the town leads there.
const std::vector<Way>& Way::All() {
    static const std::vector<Way> all = {
        {"UI_OptionsTittle", To("OptionsUI")},
        {"UI_PlayerInfo", To("ChangeNameUI")},
        {"UI_Exchange", To("GiftCodeExchangeUI")},
        {"UI_SelectServer", To("SelectServerUI")},
        {"UI_Boss", [] { framework::UIManager::instance().Get<MainUIForm_New>()->OnButtonBossDown(); }},
    };
    return all;
}

}  // namespace ui
