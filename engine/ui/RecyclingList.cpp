/*
 * Shows a long list through a few nodes that are moved and refilled. SetCount prepares the
 * content, sizes it for all lines and calls Place, which works out from the scrolled distance
 * which indices are in sight, frees the rows outside that range and gives them to indices that
 * lack one. Later scrolling comes in through OnScrolled and runs Place again, which then posts
 * filled just for rows that got another index. Distances along the list count from its beginning,
 * left or top.
 */
#include "engine/ui/RecyclingList.h"

#include <algorithm>
#include <cmath>

namespace engine {

COMPONENT(RecyclingList) {
    it.Inherits<ScrollView>();
    it.Has("row", &RecyclingList::SetRow);
    it.Has("cell", &RecyclingList::SetCell);
    it.Has("gap", &RecyclingList::SetGap);
    it.Has("padding", &RecyclingList::SetPadding);
    it.Has("across", &RecyclingList::SetAcross);
}

void RecyclingList::OnCreate() {
    ScrollView::OnCreate();
    PrepareContent();
}

// A form may fill its list before the list's own creation step.
void RecyclingList::PrepareContent() {
    // Both OnCreate and SetCount come here, and whichever is first does the work; the flag keeps
    // the second from setting a scrolled content back to offset zero.
    if (std::exchange(_isPrepared, true)) return;
    if (!Content()) Host().AddChild("Content")->Add<Widget>();
    auto content = Content();
    const Vec2 corner(0, 1);
    content->SetAnchors(IsHorizontal() ? Anchors{{0, 0}, corner} : Anchors{corner, {1, 1}});
    content->SetPivot(corner);
    content->SetExtraSize(Vec2(0));
    content->SetOffset(Vec2(0));
}

// ---------------------------------------------------------------- places

float RecyclingList::ScrolledBy() const {
    const Rect view = GetWidget().Area(), content = ContentArea();
    return IsHorizontal() ? view.x - content.x : content.Top() - view.Top();
}

void RecyclingList::SetScrolledBy(float way) {
    const float longest = ContentArea().Size()[Axis()] - GetWidget().Size()[Axis()];
    // The wanted distance is held between 0 and what the content is longer than the view, so a
    // list shorter than its view stays at its beginning.
    const float change = std::clamp(way, 0.f, std::max(0.f, longest)) - ScrolledBy();
    MoveContent(IsHorizontal() ? Vec2(-change, 0) : Vec2(0, change));
}

void RecyclingList::SizeContent() {
    // Rounds up, so that a line that is only partly filled counts: 7 cells with 3 across give (7 +
    // 2) / 3 = 3 lines. The last line has no gap after it, hence the one taken off below.
    const int lines = (_count + _across - 1) / _across;
    float length = static_cast<float>(lines) * Pitch() - (lines > 0 ? _gap[Axis()] : 0);
    length += IsHorizontal() ? _padding.x + _padding.z : _padding.y + _padding.w;
    Vec2 size = Content()->Size();
    size[Axis()] = length;
    Content()->SetSize(size);
}

void RecyclingList::PutRow(const Row& row) const {
    const int line = row.index / _across, place = row.index % _across, side = 1 - Axis();
    const float sides = IsHorizontal() ? _padding.y + _padding.w : _padding.x + _padding.z;
    const float taken = static_cast<float>(_across) * (_cell + _gap)[side] - _gap[side];
    // The lines stand in the middle of the room beside them.
    Vec2 corner;
    corner[side] = (IsHorizontal() ? _padding.w : _padding.x) +
                   (GetWidget().Size()[side] - sides - taken) / 2 +
                   static_cast<float>(place) * (_cell + _gap)[side];
    corner[Axis()] = LengthBefore() + static_cast<float>(line) * Pitch();
    auto widget = Widget::Of(*row.node);
    widget->SetPlace({corner, _cell});
}

// ---------------------------------------------------------------- rows

bool RecyclingList::AddRow() {
    auto node = MakeRow(_rowTemplate, &Content()->Host());
    auto widget = node ? Widget::Of(*node) : nullptr;
    if (!widget) return false;
    if (_cell == Vec2(0)) _cell = widget->Size();
    // New rows go in at the front as free ones, which is where Place picks them up right after the
    // call. The insertion invalidates iterators into _rows.
    _rows.insert(_rows.begin(), {node, -1});
    return _cell.x > 0 && _cell.y > 0;
}

void RecyclingList::Place(bool fillsAll) {
    // Moving or making rows can lead back here through OnScrolled; the flag ends such a nested
    // call before it changes _rows under the running loop.
    if (_isPlacing) return;
    std::erase_if(_rows, [](const Row& row) { return !row.node; });
    if (_count > 0 && _rows.empty() && !AddRow()) return;
    if (_rows.empty()) return;

    constexpr float KRounding = 0.01f;
    const float from = ScrolledBy() - LengthBefore(), to = from + GetWidget().Size()[Axis()];
    const float firstLine = std::floor((from + _gap[Axis()] + KRounding) / Pitch());
    const float endLine = std::ceil((to - KRounding) / Pitch());
    const int first = std::clamp(static_cast<int>(firstLine) * _across, 0, _count);
    const int end = std::clamp(static_cast<int>(endLine) * _across, first, _count);
    // Rows out of sight are freed before the loop, so that it can reuse them and makes a new one
    // only when none is free.
    for (auto& row : _rows)
        if (row.index < first || row.index >= end) row.index = -1;

    _isPlacing = true;
    std::vector<Row> changed;
    for (int index = first; index < end; ++index) {
        auto shows = [](int wanted) {
            return [wanted](const Row& row) { return row.index == wanted; };
        };
        auto row = std::find_if(_rows.begin(), _rows.end(), shows(index));
        if (row != _rows.end()) {
            if (!fillsAll) continue;
            PutRow(*row);  // the list may have another width
            changed.push_back(*row);
            continue;
        }
        row = std::find_if(_rows.begin(), _rows.end(), shows(-1));
        if (row == _rows.end()) {
            if (!AddRow()) break;
            row = _rows.begin();
        }
        row->index = index;
        PutRow(*row);
        changed.push_back(*row);
    }
    // Free rows have -1 and so come first, then the others by index; the children of the content
    // are brought into the same order.
    std::stable_sort(_rows.begin(), _rows.end(),
                     [](const Row& one, const Row& other) { return one.index < other.index; });
    for (size_t i = 0; i < _rows.size(); ++i) {
        _rows[i].node->SetActive(_rows[i].index >= 0);
        if (Content()->Host().Child(i) != _rows[i].node) _rows[i].node->SetSiblingIndex(i);
    }
    _isPlacing = false;
    // Told last, from a copy, because a handler may scroll or call SetCount and so change _rows. A
    // row whose node has gone by then is skipped.
    for (auto& row : changed)
        if (row.node) filled.Post(row.node, row.index);
}

// ---------------------------------------------------------------- calls

void RecyclingList::SetCount(size_t count) {
    PrepareContent();
    _count = static_cast<int>(count);
    // The cell size is needed before the content can be sized, so a first row is made to take it
    // from the template. If that fails, _beginsWith is kept for the next call.
    if (_cell == Vec2(0) && _count > 0 && !AddRow()) return;
    SizeContent();
    auto first = std::exchange(_beginsWith, std::nullopt);
    if (first) Stop();
    // Keeps OnScrolled from placing rows during the move, as Place(true) follows and fills them
    // all once. Without a row to begin with, the present distance is set again, which pulls a
    // shortened list back to its new end.
    _isPlacing = true;
    SetScrolledBy(first ? static_cast<float>(*first / _across) * Pitch() : ScrolledBy());
    _isPlacing = false;
    Place(true);
}

void RecyclingList::ShowIndex(int index) {
    const float begin = LengthBefore() + static_cast<float>(index / _across) * Pitch();
    const float end = begin + _cell[Axis()] - GetWidget().Size()[Axis()];
    Stop();
    // The line is wholly in sight between these two distances. With a view of 500, cells of 100, a
    // pitch of 110 and no padding, index 9 has begin 990 and end 590: from 0 the list goes to 590,
    // from 700 it stays. The max keeps the bounds in order when a cell is longer than the view.
    SetScrolledBy(std::clamp(ScrolledBy(), end, std::max(begin, end)));
}

void RecyclingList::OnScrolled() {
    Place();
    ScrollView::OnScrolled();
}

}  // namespace engine
