#pragma once

#include "engine/core/Callback.h"
#include "framework/BaseUIForm.h"

namespace ui {

// Asks before a class forgets its lessons, and tells what comes back for them.
class GuildTechnologyResetUI : public framework::BaseUIForm {
 public:
    GuildTechnologyResetUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(int64_t gold, int64_t coins, engine::Callback<> callBack);

    void OnCreate() override;

 private:
    void ShowReturn();
    void ResetBtnOnClick();

    int64_t _gold = 0, _coins = 0;
    engine::Callback<> CallBack;
};

}  // namespace ui
