#pragma once

#include "engine/core/Callback.h"
#include "framework/FormPart.h"
#include "player/Records.h"

namespace ui {

// What the camps of a team's heroes give it: the sign of the strongest aura, and around it a gem
// for each hero who brings one.
class ItemAuraIcon : public framework::FormPart {
 public:
    // isRole: the player's own unit has a gem, too, and an icon without auras is lit all the same.
    void SetData(const player::AuraList& records, bool isRole);
    // One camp alone; level 0 is an aura that isn't there.
    void SetData(Msg::TCampType camp, int32_t auraLV);
    engine::Callback<> OnItemClicked;  // not on the very first stage

    void OnCreate() override;

 private:
    void Show(int32_t camp, bool isActive);
};

}  // namespace ui
