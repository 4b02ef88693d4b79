/*
 * Places the members of a row or column one after another inside the padding. ContentSize and
 * Arrange share Measure: the first adds the padding to say how much room the content wants, the
 * second aligns the measured stack in the room there is. Axis() picks the running direction, and
 * the rest is written once in terms of along and across. Each setter stores its value and calls
 * SetChanged; members move when Arrange runs.
 */
#include "engine/ui/Stack.h"

#include <algorithm>

#include "engine/ui/Members.h"

namespace engine {

COMPONENT(Stack) {
    it.Has("gap", &Stack::SetGap);
    it.Has("padding", &Stack::SetPadding);
    it.Has("align", &Stack::SetAlign);
    it.Has("fills", &Stack::SetFills);
    it.Has("spreads", &Stack::SetSpreads);
}
COMPONENT(Row) {
    it.Inherits<Stack>();
}
COMPONENT(Column) {
    it.Inherits<Stack>();
}

void Stack::SetGap(float gap) {
    _gap = gap;
    SetChanged();
}

void Stack::SetPadding(const Vec4& padding) {
    _padding = padding;
    SetChanged();
}

void Stack::SetAlign(const Anchors& align) {
    _align = align.low;
    SetChanged();
}

void Stack::SetFills(bool fills) {
    _fills = fills;
    SetChanged();
}

void Stack::SetSpreads(bool spreads) {
    _spreads = spreads;
    SetChanged();
}

Vec2 Stack::Measure(const std::vector<Widget*>& members) const {
    const int along = Axis(), across = 1 - along;
    Vec2 size(0);
    for (auto member : members) {
        size[along] += member->Size()[along] + _gap;
        size[across] = std::max(size[across], member->Size()[across]);
    }
    // The loop adds a gap after every member, so the last one is taken back; without members there
    // is none.
    if (!members.empty()) size[along] -= _gap;
    return size;
}

std::optional<Vec2> Stack::ContentSize() {
    return Measure(MembersOf(Host())) + Vec2(_padding.x + _padding.z, _padding.y + _padding.w);
}

void Stack::Arrange() {
    auto members = MembersOf(Host());
    const Rect area = GetWidget().Area();
    const Vec2 low(area.x + _padding.x, area.y + _padding.y);
    const Vec2 room = Vec2(area.Right() - _padding.z, area.Top() - _padding.w) - low;
    const int along = Axis(), across = 1 - along;
    if (_fills)
        for (auto member : members) {
            Vec2 size = member->Size();
            size[across] = room[across];
            member->SetSize(size);
        }

    Vec2 stack = Measure(members);
    float gap = _gap;
    // With room 100 and three members measuring 70, more is 30 / 3 = 10: both gaps grow by 10 and
    // the stack by 20, to 90. Centred, the remaining 10 leave 5 at each end.
    if (_spreads && !members.empty()) {
        const auto count = static_cast<float>(members.size());
        const float more = std::max(0.f, room[along] - stack[along]) / count;
        gap += more;
        stack[along] += more * (count - 1);
    }
    const Vec2 corner = low + (room - stack) * _align;
    // A row goes right from its left edge; a column goes down from its top edge, because Y points
    // up.
    float next = along == 0 ? corner.x : corner.y + stack.y;
    for (auto member : members) {
        Vec2 size = member->Size(), place;
        place[across] = low[across] + (room[across] - size[across]) * _align[across];
        place[along] = along == 0 ? next : next - size.y;
        next += along == 0 ? size.x + gap : -size.y - gap;
        PutCornerAt(*member, place);
    }
}

}  // namespace engine
