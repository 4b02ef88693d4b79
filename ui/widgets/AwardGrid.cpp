/*
 * Fills a node's cells with loot objects, through a RecyclingList when the node has one and
 * through FillRows otherwise. Both ways end in FillCell, which reads _objects by index, so Show
 * stores the new vector before it sets a count or fills a row. Taps come back as an index into
 * that same vector.
 */
#include "ui/widgets/AwardGrid.h"

#include "engine/ui/RecyclingList.h"
#include "framework/FillRows.h"
#include "framework/UIManager.h"

namespace ui {

using namespace engine;

COMPONENT(AwardGrid) {}

constexpr std::string_view KCell = "UIForm/ItemCommonObject";

void AwardGrid::OnCreate() {
    if (auto list = Host().Get<RecyclingList>()) {
        list->SetRow(KCell);
        list->filled.Add(this, &AwardGrid::FillCell);
    }
    framework::RowsOf(&Host()).OnRowClick(
        "", {this, [this](int index) {
                 if (chosen) return chosen(_objects[index]);
                 framework::UIManager::instance().OnItemClicked(_objects[index]);
             }});
}

void AwardGrid::Show(std::vector<Msg::LootObject> objects, bool isShowNum) {
    _objects = std::move(objects);
    _isShowNum = isShowNum;
    if (auto list = Host().Get<RecyclingList>()) return list->SetCount(_objects.size());
    // The row callback gets a cell and its object but no position, so index counts along for
    // FillCell.
    int index = 0;
    framework::FillRows(&Host(), KCell, _objects,
                        [&](const Ref<Node>& cell, const auto&) { FillCell(cell, index++); });
}

void AwardGrid::FillCell(Ref<Node> cell, int index) {
    cell->Need<ItemCommonObject>("")->SetData(_objects[index], _isShowNum);
}

Ref<ItemCommonObject> AwardGrid::Cell(int index) const {
    auto cell = framework::RowsOf(&Host()).RowOf(index);
    return cell ? cell->Get<ItemCommonObject>() : nullptr;
}

}  // namespace ui
