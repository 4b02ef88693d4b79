/*
 * Lays the members of its host out in cells of one size. The setters store a value and report a
 * change. Arrange takes the number of cells in a row from Columns and the height in use from
 * ContentSize, then shares out what is left over by the alignment.
 */
#include "engine/ui/Grid.h"

#include <algorithm>

#include "engine/ui/Members.h"

namespace engine {

COMPONENT(Grid) {
    it.Has("cell", &Grid::SetCell);
    it.Has("gap", &Grid::SetGap);
    it.Has("padding", &Grid::SetPadding);
    it.Has("columns", &Grid::SetColumns);
    it.Has("align", &Grid::SetAlign);
}

void Grid::SetCell(Vec2 cell) {
    _cell = cell;
    SetChanged();
}

void Grid::SetGap(Vec2 gap) {
    _gap = gap;
    SetChanged();
}

void Grid::SetPadding(const Vec4& padding) {
    _padding = padding;
    SetChanged();
}

void Grid::SetColumns(int columns) {
    _columns = columns;
    SetChanged();
}

void Grid::SetAlign(const Anchors& align) {
    _align = align.low;
    SetChanged();
}

int Grid::Columns() const {
    if (_columns > 0) return _columns;
    constexpr float KRounding = 0.01f;
    // n cells have only n - 1 gaps between them, so one gap is added before dividing: width 500,
    // cells of 160 and gaps of 10 give 510 / 170 = 3. KRounding keeps such an exact fit from
    // dropping to 2.
    float room = GetWidget().Width() - _padding.x - _padding.z + _gap.x + KRounding;
    return std::max(1, static_cast<int>(room / (_cell.x + _gap.x)));
}

std::optional<Vec2> Grid::ContentSize() {
    int count = static_cast<int>(MembersOf(Host()).size());
    // Rows are rounded up: 7 members in 3 columns make (7 + 2) / 3 = 3. Without members both
    // counts are 0, and only the padding remains.
    int columns = std::min(Columns(), count), rows = (count + Columns() - 1) / Columns();
    Vec2 cells = Vec2(columns, rows) * (_cell + _gap) - (count > 0 ? _gap : Vec2(0));
    return cells + Vec2(_padding.x + _padding.z, _padding.y + _padding.w);
}

void Grid::Arrange() {
    auto members = MembersOf(Host());
    const Rect area = GetWidget().Area();
    const int columns = Columns(), count = static_cast<int>(members.size());
    const float spareHeight = area.height - ContentSize()->y;
    const float top = area.Top() - _padding.w - spareHeight * (1 - _align.y);
    const float room = area.width - _padding.x - _padding.z;
    for (int i = 0; i < count; ++i) {
        int row = i / columns, column = i % columns;
        int inRow = std::min(columns, count - row * columns);
        // A last row with one cell of 160 and a gap of 10 leaves 500 - 170 + 10 = 340 of a room of
        // 500; centered, it begins 170 further right.
        float spare = room - static_cast<float>(inRow) * (_cell.x + _gap.x) + _gap.x;
        members[i]->SetSize(_cell);
        PutCornerAt(*members[i], {area.x + _padding.x + spare * _align.x +
                                      static_cast<float>(column) * (_cell.x + _gap.x),
                                  top - _cell.y - static_cast<float>(row) * (_cell.y + _gap.y)});
    }
}

}  // namespace engine
