#pragma once

#include "engine/ui/Rows.h"

namespace framework {

// The rows that FillRows keeps below a node.
class ShortList : public engine::Component, public engine::Rows {
 public:
    // The row for an index, made when it is new; none without its template.
    engine::Ref<engine::Node> RowFor(int index, std::string_view rowTemplate);
    void HideFrom(int index);
};

// What shows the rows at or below a node: its list, else a ShortList.
engine::Rows& RowsOf(const engine::Ref<engine::Node>& parent);

// A short list, all of which exists at once: as many copies of a template as the list has entries,
// filled one by one. For long lists there is RecyclingList. Calls on their buttons are bound once,
// by FormPart::OnRowClick.
//
//     FillRows(Need<Node>("Gifts"), "UIForm/ItemGift", gifts, [](Ref<Node> row, const Gift& gift) {
//         Fill(row).Text("Label", gift.name()).Usable("BtnTake", gift.isready());
//     });
template <class List, class FillRow>
void FillRows(const engine::Ref<engine::Node>& parent, std::string_view rowTemplate,
              const List& list, const FillRow& fill) {
    auto rows = parent->GetOrAdd<ShortList>();
    int count = 0;
    for (auto& entry : list) {
        auto row = rows->RowFor(count, rowTemplate);
        if (!row) return;
        ++count;
        engine::Guard("row", [&] { fill(row, entry); });
    }
    rows->HideFrom(count);
}

}  // namespace framework
