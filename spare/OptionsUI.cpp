#include "spare/OptionsUI.h"

#include "config/GameConfigManager.h"
#include "framework/TipsMgr.h"
#include "proto/Enums.pb.h"

namespace spare {

COMPONENT(OptionsUI) {}

void OptionsUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("Language/Button", &OptionsUI::OnBtnLanguage);
}

// The maker's build starts in Chinese, whatever was chosen.
void OptionsUI::OnBtnLanguage() {
    if (config::GameConfigManager::instance().IsChannelTarn())
        return framework::TipsMgr::ShowErrTips(Msg::ERR_FunctionNotOpen);
    OpenUIForm("LanguageUI");
}

}  // namespace spare
