#pragma once

#include "engine/core/Callback.h"
#include "framework/BaseUIForm.h"

namespace ui {

// One of the fifty badges for a guild.
class GuildPortraitUI : public framework::BaseUIForm {
 public:
    GuildPortraitUI() : BaseUIForm(framework::UIType::PopUp()) {}
    // Tells chosen, if the player confirms.
    void Choose(int32_t badge, engine::Callback<int32_t> chosen);

    void OnCreate() override;

 private:
    void ShowBadges();

    int32_t _badge = 1;
    engine::Callback<int32_t> _chosen;
};

}  // namespace ui
