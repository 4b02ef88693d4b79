/*
 * Rows outlive a fill: RowFor makes the missing ones and wakes hidden ones, HideFrom switches off
 * what a shorter list leaves over.
 */
#include "framework/FillRows.h"

#include "engine/ui/RecyclingList.h"

namespace framework {

using namespace engine;

COMPONENT(ShortList) {}

Ref<Node> ShortList::RowFor(int index, std::string_view rowTemplate) {
    // Fills up to the index, so that _rows[i] has index i: with two rows, index 3 makes two more.
    while (static_cast<int>(_rows.size()) <= index) {
        auto row = MakeRow(rowTemplate, &Host());
        if (!row) return nullptr;
        _rows.push_back({row, static_cast<int>(_rows.size())});
    }
    auto row = _rows[static_cast<size_t>(index)].node;
    row->SetActive(true);
    return row;
}

void ShortList::HideFrom(int index) {
    for (auto& row : _rows)
        if (row.index >= index) row.node->SetActive(false);
}

Rows& RowsOf(const Ref<Node>& parent) {
    if (auto list = parent->Get<RecyclingList>()) return *list;
    return *parent->GetOrAdd<ShortList>();
}

}  // namespace framework
