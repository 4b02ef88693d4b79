#pragma once

#include "ui/bag/ChoiceUI.h"

namespace ui {

// Of which camp the hero shall be that a thing gives.
class UsableItemSelectCampUI : public ChoiceUI {
 protected:
    void FillRow(const engine::Ref<engine::Node>& row, int index) override;
    std::string_view RowTemplate() const override { return "UIForm/ItemSelectCamp"; }
};

}  // namespace ui
