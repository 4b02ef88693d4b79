#pragma once

#include "engine/tween/Sequence.h"
#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace Msg {
enum TEquipLocationType : int;
}

namespace ui {

// Another piece of equipment for one place of a hero: what he wears there beside what he could
// wear.
class ChangeEquipUI : public framework::BaseUIForm {
 public:
    ChangeEquipUI() : BaseUIForm(framework::UIType::PopUp()) {}
    // equipID: what he wears there, or 0.
    void SetData(int32_t equipID, Msg::TEquipLocationType loc, const player::HeroRef& owner);

    void OnCreate() override;

 private:
    void ShowWorn(int32_t equipID);
    void Choose(int index);
    void ShowChoice();
    engine::Routine PutOn();
    engine::Routine TakeOff();

    player::HeroRef _owner;
    Msg::TEquipLocationType _location{};
    player::RecordList<Config::equip_Record> _bag;  // for this place, the best first
    config::RecordRef<Config::equip_Record> _choice;
    engine::Sequence _flight;  // of the choice, to its panel
};

}  // namespace ui
