/*
 * Switches toggles on and off, alone or within a group, and tells listeners. SetOn, SetOnSilently
 * and a tap all lead to Switch, which changes every state first; SetOn then posts the changes, so
 * listeners find the group settled.
 */
#include "engine/ui/Toggle.h"

#include "engine/ui/ToggleGroup.h"

namespace engine {

COMPONENT(ToggleGroup) {
    it.Has("allowsNone", &ToggleGroup::SetAllowsNone);
}

COMPONENT(Toggle) {
    it.Inherits<Control>();
    it.Has("on", &Toggle::SetOnSilently);
    it.Links("shows", &Toggle::SetShows);
    it.Links("hides", &Toggle::SetHides);
}

std::vector<Ref<Toggle>> Toggle::Switch(bool on) {
    std::vector<Ref<Toggle>> wentOff;
    auto group = on ? Host().Above<ToggleGroup>() : nullptr;
    if (group)
        for (auto& other : group->Host().AllBelow<Toggle>()) {
            // A toggle whose nearest group is another one, nested below this group, is left alone.
            if (other == this || !other->_isOn || other->Host().Above<ToggleGroup>() != group)
                continue;
            other->_isOn = false;
            other->ShowState();
            wentOff.push_back(other);
        }
    _isOn = on;
    ShowState();
    return wentOff;
}

void Toggle::SetOn(bool on) {
    if (_isOn == on) return;
    // A listener may destroy toggles, this one included, so each is checked before its post.
    Ref<Toggle> self = this;
    for (auto& other : Switch(on))
        if (other) other->changed.Post(false);
    if (self) changed.Post(on);
}

void Toggle::SetOnSilently(bool on) {
    if (_isOn != on) Switch(on);
}

void Toggle::OnClick(const Touch&) {
    if (!IsInteractable()) return;
    auto group = Host().Above<ToggleGroup>();
    // This binds taps alone: SetOn(false) from code can still leave the group with none on.
    if (_isOn && group && !group->AllowsNone()) return;
    PlaySound();
    SetOn(!_isOn);
}

void Toggle::ShowState() {
    if (_shows) _shows->SetActive(_isOn);
    if (_hides) _hides->SetActive(!_isOn);
}

}  // namespace engine
