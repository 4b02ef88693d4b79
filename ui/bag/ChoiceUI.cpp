/*
 * Lists the offers of a usable item as rows with toggles and uses one such item with the index of
 * the chosen row. SetData must come before a tap on "BtnConfirm", as the record is read there.
 */
#include "ui/bag/ChoiceUI.h"

#include <numeric>

#include "engine/ui/Toggle.h"
#include "framework/FillRows.h"
#include "ui/bag/UseItem.h"

namespace ui {

using namespace engine;

void ChoiceUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnConfirm", &ChoiceUI::Confirm);
}

// Nothing is chosen yet, whatever it was before.
void ChoiceUI::SetData(config::RecordRef<Config::item_usable_Record> record) {
    _record = std::move(record);
    std::vector<int> offers(static_cast<size_t>(_record->obj_type_size()));
    // Each row gets its own index as data: 3 offers give 0, 1, 2.
    std::iota(offers.begin(), offers.end(), 0);
    framework::FillRows(Need<Node>("Gird"), RowTemplate(), offers,
                        [this](const Ref<Node>& row, int index) {
                            row->Need<Toggle>("")->SetOnSilently(false);
                            FillRow(row, index);
                        });
}

int ChoiceUI::Chosen() const {
    auto& rows = framework::RowsOf(Need<Node>("Gird"));
    // Should several toggles be on, the first row counts.
    for (int i = 0; i < _record->obj_type_size(); ++i)
        if (rows.RowOf(i)->Need<Toggle>("")->IsOn()) return i;
    return -1;
}

Routine ChoiceUI::Confirm() {
    const int chosen = Chosen();
    // Without a choice the tap does nothing and the form stays open.
    if (chosen >= 0) co_await UseItem(this, _record->id(), 1, chosen);
}

}  // namespace ui
