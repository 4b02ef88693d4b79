#pragma once

#include "framework/BaseUIForm.h"

namespace ui {

// The heroes whom a class's lessons concern; those whom the player hasn't are darker.
class GuildTechnologyHeroInfoUI : public framework::BaseUIForm {
 public:
    GuildTechnologyHeroInfoUI() : BaseUIForm(framework::UIType::Label()) {}
    void SetData(int32_t classes, const engine::Ref<engine::Node>& button);

    void OnCreate() override;

 private:
    void ShowHeroes();

    int32_t _classes = 0;
    engine::Ref<engine::Node> _button;
};

}  // namespace ui
