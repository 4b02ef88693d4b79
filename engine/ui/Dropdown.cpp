#include "engine/ui/Dropdown.h"

#include <algorithm>

#include "engine/core/Assets.h"
#include "engine/core/Lists.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Input.h"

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

void Dropdown::SetChoices(std::vector<std::string> choices) {
    Close();
    _choices = std::move(choices);
    SetValueSilently(_value);
}

void Dropdown::SetValueSilently(int value) {
    _value = std::clamp(value, 0, std::max(0, static_cast<int>(_choices.size()) - 1));
    if (_shown) _shown->SetText(ShownAt(_choices, _value));
}

void Dropdown::SetValue(int value) {
    const int before = _value;
    SetValueSilently(value);
    if (_value != before) changed.Post(_value);
}

void Dropdown::OnClick(const Touch&) {
    if (!IsInteractable()) return;
    IsOpen() ? Close() : Open();
}

// Where it lies and as large as it is.
void Dropdown::MoveList(const Ref<Node>& parent) {
    auto widget = Widget::Of(*_list);
    const Vec2 size = widget ? widget->Size() : Vec2(0);
    _list->SetParent(parent, Keep::World);
    if (_list && widget) widget->SetSize(size);
}

// While it is open the list lies above everything else of the canvas.
void Dropdown::Open() {
    if (!_list || IsOpen()) return;
    _list->DestroyChildren();
    for (int i = 0; i < static_cast<int>(_choices.size()); ++i) {
        auto row = Assets::Create(_rowTemplate, _list);
        if (!row) return;
        if (auto text = row->Below<Text>()) text->SetText(_choices[i]);
        if (auto button = row->Below<Button>())
            button->clicked.Add(this, [this, i] {
                Close();
                SetValue(i);
            });
    }
    _listHome = _list->Parent();
    if (auto canvas = Host().Above<Canvas>()) MoveList(&canvas->Host());
    _list->SetActive(true);
    Input::Get().tapped.Add(this, &Dropdown::HearTap);
}

void Dropdown::Close() {
    if (!IsOpen()) return;
    _list->SetActive(false);
    MoveList(_listHome);
    Input::Get().tapped.Remove(this);
}

void Dropdown::OnDisable() {
    Control::OnDisable();
    Close();
}

void Dropdown::HearTap(Vec2 screenPoint) {
    auto list = Widget::Of(*_list);
    if (!GetWidget().Contains(screenPoint) && (!list || !list->Contains(screenPoint))) Close();
}

}  // namespace engine
