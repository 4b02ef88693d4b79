#pragma once

#include "ui/bag/ChoiceUI.h"

namespace ui {

// Which hero a thing shall give.
class UsableItemSelectHeroUI : public ChoiceUI {
 public:
    void OnCreate() override;

 protected:
    void FillRow(const engine::Ref<engine::Node>& row, int index) override;
    std::string_view RowTemplate() const override { return "UIForm/ItemUsableSelectHero"; }
};

}  // namespace ui
