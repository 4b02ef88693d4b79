#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace Msg {
enum TEquipLocationType : int;
}

namespace ui {

// Another piece of equipment for one place of a hero.
class ChangeEquipUI : public framework::BaseUIForm {
 public:
    ChangeEquipUI() : BaseUIForm(framework::UIType::PopUp()) {}
    // equipID: what he wears there, or 0.
    void SetData(int32_t equipID, Msg::TEquipLocationType loc, const player::HeroRef& owner);
};

}  // namespace ui
