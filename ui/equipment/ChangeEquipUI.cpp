#include "ui/equipment/ChangeEquipUI.h"

#include "framework/Fill.h"
#include "framework/XConsts.h"
#include "player/units/HeroData.h"

namespace ui {

COMPONENT(ChangeEquipUI) {}

void ChangeEquipUI::SetData(int32_t /*equipID*/, Msg::TEquipLocationType loc,
                            const player::HeroRef& owner) {
    framework::Fill(this).Text(
        "Whom",
        owner->GetName() + ": " + framework::GetString(framework::XConsts::KEquipLocation[loc]));
}

}  // namespace ui
