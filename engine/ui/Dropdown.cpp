/*
 * Opens a list of choices over the canvas and brings it home again. Open fills the rows, lays a
 * shield over the canvas, moves the list there and fits it to the screen. A tap on a row, on the
 * shield or on the control itself ends in Close, which undoes these steps. Whether it is open is
 * read from the list node's being active, not from a flag.
 */
#include "engine/ui/Dropdown.h"

#include <algorithm>

#include "engine/core/Assets.h"
#include "engine/core/Lists.h"
#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Layout.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/TapArea.h"
#include "engine/ui/TouchListener.h"

namespace engine {

COMPONENT(Dropdown) {
    it.Inherits<Control>();
    it.Has("row", &Dropdown::SetRow);
    it.Links("shown", &Dropdown::SetShown);
    it.Links("list", &Dropdown::SetList);
}

void Dropdown::OnCreate() {
    if (_list) _list->SetActive(false);
}

// Closes first, as the rows shown belong to the old choices. The value is clamped to the new ones
// without posting changed.
void Dropdown::SetChoices(std::vector<std::string> choices) {
    Close();
    _choices = std::move(choices);
    SetValueSilently(_value);
}

void Dropdown::SetValueSilently(int value) {
    // Without choices the upper bound would be -1; the max keeps it at 0.
    _value = std::clamp(value, 0, std::max(0, static_cast<int>(_choices.size()) - 1));
    if (_shown) _shown->SetText(ShownAt(_choices, _value));
}

void Dropdown::SetValue(int value) {
    const int before = _value;
    SetValueSilently(value);
    // Compared after clamping: with three choices and value 2, setting 9 posts nothing.
    if (_value != before) changed.Post(_value);
}

void Dropdown::OnClick(const Touch&) {
    if (!IsInteractable()) return;
    IsOpen() ? Close() : Open();
}

// Where it lies and as large as it is.
void Dropdown::MoveList(const Ref<Node>& parent) {
    // The size is read before the move and set again after it, since a list that stretches would
    // take its size from the new parent. The list itself can be gone after the move, hence the
    // second check.
    auto widget = Widget::Of(*_list);
    const Vec2 size = widget ? widget->Size() : Vec2(0);
    _list->SetParent(parent, Keep::World);
    if (_list && widget) widget->SetSize(size);
}

void Dropdown::FillList() {
    const auto layout = _list->Below<Layout>();
    const Ref<Node> rows = layout ? &layout->Host() : _list.Get();
    // Rows outlive Close, which only hides them, and go when the list is filled again. So a tapped
    // button isn't destroyed by its own click.
    rows->DestroyChildren();
    for (int i = 0; i < static_cast<int>(_choices.size()); ++i) {
        auto row = Assets::Create(_rowTemplate, rows);
        if (!row) return;
        row->SetName(_choices[i]);
        if (auto text = row->Below<Text>()) text->SetText(_choices[i]);
        if (auto button = row->Below<Button>())
            button->clicked.Add(this, [this, i] {
                // Closed before the value is set, so that listeners of changed find the list
                // closed and may open it again.
                Close();
                SetValue(i);
            });
    }
}

// While it is open the list lies above everything else of the canvas.
void Dropdown::Open() {
    if (!_list || IsOpen()) return;
    FillList();
    _listHome = _list->Parent();
    auto list = Widget::Of(*_list);
    // Taken while the list is still at home; Close puts it back.
    if (list) _listOffset = list->Offset();
    auto canvas = Host().Above<Canvas>();
    if (canvas) {
        // The shield goes in before the list, which then lies above it and gets its own taps.
        CloseAtTaps(canvas->Host());
        MoveList(&canvas->Host());
    }
    _list->SetActive(true);
    if (canvas && list) Fit(*list, canvas->Scale());
}

// Whoever taps elsewhere wants it closed, and nothing else.
void Dropdown::CloseAtTaps(Node& canvas) {
    _shield = canvas.AddChild("Choosing");
    _shield->GetOrAdd<Widget>()->SetMargins(Vec4(0));
    _shield->Add<TapArea>();
    _shield->Add<TouchListener>()->clicked.Add(this, [this](const Touch&) { Close(); });
}

// The list as long as its rows, or as there is room for on the larger side.
void Dropdown::Fit(Widget& list, float scale) const {
    Layout::Rebuild(*_list);
    const auto view = _list->Below<ScrollView>();
    // Grows the list by what the view lacks: a list of 300 with a view of 280 and content of 500
    // becomes 520 high.
    if (view && view->Content())
        list.SetHeight(list.Height() + view->Content()->Height() - view->GetWidget().Height());
    const Rect own = GetWidget().ScreenArea(), wanted = list.ScreenArea();
    if (wanted.y >= 0) return;
    // Keeps the same gap above as below. With the control from 200 to 260 on a screen 1920 high
    // and a list of 400 whose top is at 190, the gap is 10, there is room for 190 below and 1650
    // above, and the list's bottom goes to 270.
    const float gap = own.y - wanted.Top();
    const float below = own.y - gap, above = Screen::Size().y - own.Top() - gap;
    const float height = std::min(wanted.height, std::max(below, above));
    // Areas on the screen are in pixels, heights of widgets in units.
    if (view) list.SetHeight(height / scale);
    const float bottom = above > below ? own.Top() + gap : own.y - gap - height;
    // The area is asked for again, as the new height may have moved the lower edge.
    const Vec3 way(0, bottom - list.ScreenArea().y, 0);
    _list->SetPosition(_list->Position() + way);
    if (view) view->Rewind();
}

void Dropdown::Close() {
    if (!IsOpen()) return;
    _list->SetActive(false);
    if (_shield) _shield->Destroy();
    MoveList(_listHome);
    if (!_list) return;  // its home is gone, as at the program's end
    if (auto list = Widget::Of(*_list)) list->SetOffset(_listOffset);
}

// An open list hangs on the canvas, not below this node, so it wouldn't vanish along with it.
void Dropdown::OnDisable() {
    Control::OnDisable();
    Close();
}

}  // namespace engine
