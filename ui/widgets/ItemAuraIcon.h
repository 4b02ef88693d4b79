#pragma once

#include <string_view>

#include "engine/core/Callback.h"
#include "framework/FormPart.h"
#include "player/Records.h"

namespace ui {

// What the camps of a team's heroes give it: a ring with a sign for each hero who counts. Or one
// camp alone.
class ItemAuraIcon : public framework::FormPart {
 public:
    // isRole: with the player's own unit, which has its place in the ring even without an aura.
    void SetData(const player::AuraList& records, bool isRole);
    // Level 0 is an aura that isn't there.
    void SetData(Msg::TCampType campType, int32_t auraLV);
    engine::Callback<> OnItemClicked;  // not on the very first stage

    void OnCreate() override;

 private:
    void ShowFrame(bool isActive);
};

}  // namespace ui
