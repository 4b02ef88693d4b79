#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// What the camps of the player's team give it, and what they make of his leader's skill.
class AuraListUI : public framework::BaseUIForm {
 public:
    AuraListUI() : BaseUIForm(framework::UIType::PopUp()) {}

    // isShowRole: the leader fights along, and stands in the ring of signs.
    void SetData(const player::AuraList& activeAura, bool isShowRole);
    void OnCreate() override;

 private:
    void ShowAuras();
    void ShowTab(int tab);

    player::AuraList _activeAura;
    bool _isShowRole = false;
};

}  // namespace ui
