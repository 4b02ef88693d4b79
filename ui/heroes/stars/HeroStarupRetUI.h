#pragma once

#include <vector>

#include "framework/BaseUIForm.h"
#include "player/Records.h"
#include "proto/Records.pb.h"

namespace ui {

// The new star of a hero, or of the player's own unit, and what became better with it.
class HeroStarupRetUI : public framework::BaseUIForm {
 public:
    HeroStarupRetUI() : BaseUIForm(framework::UIType::PopUp()) {}
    // before is a copy of him as he was. What came back is shown after this.
    void SetData(const player::HeroRef& before, const player::HeroRef& after,
                 std::vector<Msg::LootObject> returned = {});
    void OnCreate() override;
    void OnCloseAsked() override;

 private:
    std::vector<Msg::LootObject> _objList;
};

}  // namespace ui
