/*
 * Lets the player rearrange heroes by dragging cards between cells. The list _heroes holds the
 * order, by cell, and ShowCards lays the cards out from it. A drag only moves a card and marks a
 * cell; the order changes when the drag ends, by a swap of the held and the marked cell.
 */
#include "spare/ChangeFormationUI_New_Drag.h"

#include <limits>

#include "engine/ui/Widget.h"
#include "framework/Fill.h"

namespace spare {

using namespace engine;

COMPONENT(ChangeFormationUI_New_Drag) {}

namespace {

// Areas that merely touch at an edge don't overlap.
bool Overlap(const Rect& one, const Rect& other) {
    return one.x < other.Right() && other.x < one.Right() && one.y < other.Top() &&
           other.y < one.Top();
}

Rect AreaOf(const Ref<Node>& node) {
    return Widget::Of(*node)->ScreenArea();
}

}  // namespace

void ChangeFormationUI_New_Drag::SetData(std::vector<int64_t> heroes) {
    _heroes = std::move(heroes);
    // One entry for each cell: missing heroes become KNobody, and those beyond the last cell are
    // dropped.
    _heroes.resize(Need<Node>("Cells")->ChildCount(), KNobody);
    ShowCards();
}

void ChangeFormationUI_New_Drag::ShowCards() {
    const auto cells = Need<Node>("Cells")->Children(), cards = Need<Node>("Cards")->Children();
    for (size_t i = 0; i < cells.size(); ++i) {
        cards[i]->SetPosition(cells[i]->Position());
        cards[i]->SetActive(_heroes[i] != KNobody);
        if (_heroes[i] != KNobody) filled.Post(cards[i], _heroes[i]);
    }
}

void ChangeFormationUI_New_Drag::Choose(int cell) {
    _nearest = cell;
    const auto cells = Need<Node>("Cells")->Children();
    for (size_t i = 0; i < cells.size(); ++i)
        framework::Fill(cells[i]).Shown("Chosen", static_cast<int>(i) == cell);
}

void ChangeFormationUI_New_Drag::OnBeginDrag(const engine::Touch& touch) {
    const auto cards = Need<Node>("Cards")->Children();
    // Cards of empty cells are inactive and can't be picked up. Where cards overlap, the last one
    // wins.
    for (size_t i = 0; i < cards.size(); ++i)
        if (cards[i]->IsActive() && AreaOf(cards[i]).Contains(touch.start))
            _held = static_cast<int>(i);
}

void ChangeFormationUI_New_Drag::OnDrag(const engine::Touch& touch) {
    if (_held < 0) return;
    const auto card = Need<Node>("Cards")->Child(static_cast<size_t>(_held));
    card->SetPosition(Vec3(touch.position, 0));
    const auto cells = Need<Node>("Cells")->Children();
    // Starting from its own cell means that a card let go away from all cells is swapped with
    // itself and returns.
    int nearest = _held;
    float least = std::numeric_limits<float>::max();
    for (size_t i = 0; i < cells.size(); ++i) {
        const float away = glm::distance(AreaOf(cells[i]).Center(), touch.position);
        // The card must overlap the cell, but the distance is measured from the finger: of two
        // overlapped cells with centres 30 and 50 away, the first is chosen.
        if (!Overlap(AreaOf(card), AreaOf(cells[i])) || away >= least) continue;
        least = away;
        nearest = static_cast<int>(i);
    }
    Choose(nearest);
}

void ChangeFormationUI_New_Drag::OnEndDrag(const engine::Touch&) {
    if (_held < 0) return;
    // An empty cell takes part like any other, so dropping a card there moves the hero and leaves
    // KNobody behind.
    std::swap(_heroes[static_cast<size_t>(_held)], _heroes[static_cast<size_t>(_nearest)]);
    _held = -1;
    // No cell has the index -1, so this takes the mark off all of them.
    Choose(-1);
    ShowCards();
}

}  // namespace spare
