#pragma once

#include <string_view>

#include "engine/core/Callback.h"
#include "framework/FormPart.h"
#include "player/Records.h"

namespace ui {

// What the camps of a team's heroes give it: the sign of its strongest aura, and of a second one.
class ItemAuraIcon : public framework::FormPart {
 public:
    // isRole: with the player's own unit, which brings its sign where there is no aura.
    void SetData(const player::AuraList& records, bool isRole);
    // One camp alone; level 0 is an aura that isn't there.
    void SetData(Msg::TCampType camp, int32_t auraLV);
    engine::Callback<> OnItemClicked;  // not on the very first stage

    void OnCreate() override;

 private:
    void Show(std::string_view sign, std::string_view second, bool isActive);
};

}  // namespace ui
