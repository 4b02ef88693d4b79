/*
 * Lists the bag's pieces for one place and reports the id of the one that is tapped. SetType fills
 * _equips, and both the cells and the taps find their piece there by row index.
 */
#include "spare/SelectEquipUI.h"

#include "config/tables/equip.pb.h"
#include "engine/ui/RecyclingList.h"
#include "player/PlayerData.h"
#include "player/parts/Bag.h"
#include "ui/widgets/ItemEquip.h"

namespace spare {

using namespace ui;
using namespace engine;

COMPONENT(SelectEquipUI) {}

void SelectEquipUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("GridContainer")->filled.Add(this, [this](Ref<Node> cell, int index) {
        cell->Need<ItemEquip>("")->SetData(_equips[index]->id(), 0);
    });
    OnRowClick("GridContainer", "", [this](int index) {
        OnItemEquipClicked(_equips[index]->id());
        CloseUIForm();
    });
}

void SelectEquipUI::SetType(Msg::TEquipLocationType type) {
    // Replaced before the count is set, because the list's rows are read from here by index.
    _equips = player::PlayerData::instance().bag->EquipsFor(type);
    Need<RecyclingList>("GridContainer")->Rewind();
    Need<RecyclingList>("GridContainer")->SetCount(_equips.size());
}

}  // namespace spare
