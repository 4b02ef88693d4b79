/*
 * Keeps the click handlers of a list's rows and joins them to the buttons of each row, whether the
 * row exists already or is made later by MakeRow.
 */
#include "engine/ui/Rows.h"

#include <algorithm>

#include "engine/core/Assets.h"
#include "engine/ui/Button.h"

namespace engine {

void Rows::OnRowClick(std::string_view button, Callback<int> click) {
    _clicks.push_back({std::string(button), std::move(click)});
    for (auto& row : _rows)
        if (row.node) Bind(row.node, _clicks.back());
}

Ref<Node> Rows::RowOf(int index) const {
    // Free rows have index -1, so a negative index is refused rather than matched with one of
    // them.
    for (auto& row : _rows)
        if (index >= 0 && row.index == index) return row.node;
    return nullptr;
}

Ref<Node> Rows::MakeRow(std::string_view templatePath, const Ref<Node>& parent) {
    auto row = Assets::Create(templatePath, parent);
    if (!row) return nullptr;
    row->SetFindable(false);
    for (auto& click : _clicks) Bind(row, click);
    return row;
}

void Rows::Bind(const Ref<Node>& row, const Click& click) {
    Guard("row", [&] {
        row->Need<Button>(click.button)->clicked.Add(row.Get(), [this, row, call = click.call] {
            // The index is looked up at the click, not at binding, since the same node shows
            // different indices over time; a free row calls nothing.
            auto clicked = std::find_if(_rows.begin(), _rows.end(),
                                        [&](const Row& one) { return one.node == row; });
            if (clicked != _rows.end() && clicked->index >= 0) call(clicked->index);
        });
    });
}

}  // namespace engine
