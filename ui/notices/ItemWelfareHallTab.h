#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "engine/core/Component.h"

namespace ui {

// A tab of the notice board.
class ItemWelfareHallTab : public engine::Component {
 public:
    void SetDataForNoticeBoardUI(const std::string& titleKey, bool isChosen);
    engine::Callback<> OnTabChange;  // the player has chosen it

    void OnCreate() override;
};

}  // namespace ui
