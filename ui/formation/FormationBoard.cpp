/*
 * Shows a line-up on nine slabs and turns touches into signals. SetFormation keeps a copy and
 * posts filled for each taken place, so the owner decides how a figure looks. A drag hides the
 * figure on its slab and fills the Lifted picture through the same signal; its end posts moved and
 * changes nothing in the copy. The owner answers with a new SetFormation if it accepts the move.
 */
#include "ui/formation/FormationBoard.h"

#include "engine/ui/Widget.h"
#include "framework/Fill.h"

namespace ui {

using namespace engine;
using framework::Fill;

COMPONENT(FormationBoard) {
    it.Has("fixed", &FormationBoard::SetFixed);
}

// Who stands in front hides nobody's marks.
void FormationBoard::OnCreate() {
    for (int place = 1; place <= KPlaces; ++place) {
        _slabs.push_back(Need<ItemFormationGrid>("Grid" + std::to_string(place)));
        _slabs.back()->Marks()->SetParent(Need<Node>("AllMarks"), Keep::World);
    }
}

void FormationBoard::SetFormation(const player::Formation& formation) {
    if (_held && formation == _formation) return;  // he stays in the player's hand
    // Ends a running drag first, while _held still tells which slab has to be shown again.
    PutBack();
    _formation = formation;
    for (int place = 1; place <= KPlaces; ++place) {
        const int64_t id = WhoIsOn(place);
        id == KNobody ? Slab(place)->SetEmpty() : filled.Post(Slab(place), id);
    }
}

// Each slab reaches up to the one behind it, so that a figure is where it is seen.
int FormationBoard::PlaceAt(Vec2 screenPoint) const {
    constexpr Rect KReach(-160, -52, 320, 185);
    // Where the reaches of two slabs overlap, the lower place wins.
    for (int place = 1; place <= KPlaces; ++place) {
        const auto point = Widget::Of(Slab(place)->Host())->ToLocal(screenPoint);
        if (point && KReach.Contains(*point)) return place;
    }
    return 0;
}

void FormationBoard::OnClick(const Touch& touch) {
    const int64_t id = WhoIsOn(PlaceAt(touch.position));
    if (id != KNobody) tapped.Post(id);
}

// ---------------------------------------------------------------- dragging

void FormationBoard::OnBeginDrag(const Touch& touch) {
    // Asks where the finger came down, not where it is now: by the time a drag is recognised it
    // may be over another slab.
    const int place = PlaceAt(touch.start);
    const int64_t id = WhoIsOn(place);
    if (id == KNobody || _held) return;
    _held = place;
    auto lifted = Need<Node>("Lifted");
    lifted->SetActive(true);
    filled.Post(lifted->Below<ItemFormationGrid>(), id);
    ShowOnSlab(place, false);
}

// The picture stops at the edges.
void FormationBoard::OnDrag(const Touch& touch) {
    if (!_held) return;
    const Rect area = Widget::Of(Host())->ScreenArea();
    const Vec2 point =
        glm::clamp(touch.position, Vec2(area.x, area.y), Vec2(area.Right(), area.Top()));
    Need<Node>("Lifted")->SetPosition(Vec3(point, 0));
    // Uses the finger's own position, not the clamped one, so the lit slab is the one OnEndDrag
    // would choose.
    LightUp(PlaceAt(touch.position));
}

void FormationBoard::OnEndDrag(const Touch& touch) {
    // Read before PutBack, which sets _held to 0. The signal goes out last, so a listener that
    // calls SetFormation finds nobody held. From 2 to 5 posts moved(2, 5); a drop on 2 or beside
    // the slabs only brings the figure back.
    const int from = _held, to = PlaceAt(touch.position);
    PutBack();
    if (from && to && from != to) moved.Post(from, to);
}

void FormationBoard::LightUp(int lit) {
    for (int place = 1; place <= KPlaces; ++place)
        Fill(Slab(place).Get()).Shown("Landing", place == lit);
}

void FormationBoard::PutBack() {
    if (!_held) return;
    ShowOnSlab(std::exchange(_held, 0), true);
    // No slab has place 0, so this puts out all the lights.
    LightUp(0);
    Fill(this).Shown("Lifted", false);
}

void FormationBoard::ShowOnSlab(int place, bool isShown) {
    Fill(Slab(place).Get()).Shown("Figure", isShown);
    // The marks hang under AllMarks since OnCreate, so hiding the figure does not hide them.
    Slab(place)->Marks()->SetActive(isShown);
}

}  // namespace ui
