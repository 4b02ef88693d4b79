#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "framework/BaseUIForm.h"

namespace framework {

// Asks before something that costs. Whoever opens it fills its texts and prices:
//     auto ask = UIManager::instance().Show<ReconfirmUI>();
//     ask->Content->SetText(...);
//     ask->CallBack = {this, &CollegeUI::OnUnlockAnswer};
class ReconfirmUI : public BaseUIForm {
 public:
    ReconfirmUI() : BaseUIForm(UIType::PopUp()) {}

    engine::Ref<engine::Text> Title, Content;
    engine::Ref<engine::Image> MaterialImg;  // of the first price
    engine::Ref<engine::Text> MaterialNumTex;
    engine::Ref<engine::Node> ObjMaterial1;  // the second price, shown or not
    engine::Ref<engine::Text> MaterialNumTex1;

    // Told whether the player agrees, and whether he saw the second price.
    engine::Callback<bool, bool> CallBack;

    void OnCreate() override;
    void OnCloseAsked() override { Answer(false); }
    bool IsReusedWhileOpen() const override { return true; }

 private:
    void Answer(bool confirmed);
};

}  // namespace framework
