#pragma once

#include "engine/core/Callback.h"
#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace Msg {
enum TEquipLocationType : int;
}

namespace spare {

// One of the bag's pieces for a place. No screen opens it yet.
class SelectEquipUI : public framework::BaseUIForm {
 public:
    SelectEquipUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetType(Msg::TEquipLocationType type);
    engine::Callback<int32_t> OnItemEquipClicked;  // told of the piece, then it closes

    void OnCreate() override;

 private:
    player::RecordList<Config::equip_Record> _equips;
};

}  // namespace spare
