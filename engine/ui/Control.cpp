/*
 * Keeps the looks of a control in step with its state. Presses and greying each change a flag, and
 * ShowSprite then picks the picture from both flags. Children that sink are remembered until the
 * release, so that the same ones rise again.
 */
#include "engine/ui/Control.h"

#include "engine/audio/Audio.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Image.h"

namespace engine {

COMPONENT(Control) {
    it.Has("interactable", &Control::SetInteractable);
    it.Has("grey", &Control::SetGrey);
    it.Has("down", &Control::SetDownSprite);
    it.Has("off", &Control::SetOffSprite);
    it.Has("sinks", &Control::SetSinks);
    it.Has("sound", &Control::SetSound);
}

void Control::SetGrey(bool grey) {
    if (_isGrey == grey) return;
    _isGrey = grey;
    // The off sprite already shows the state, so the control's own image keeps its colours if
    // there is one; all other graphics below turn grey.
    auto image = Host().Get<Image>();
    for (auto& graphic : Host().AllBelow<Graphic>())
        graphic->SetGrey(grey && !(_offSprite && graphic == image));
    ShowSprite();
}

void Control::SetUsable(bool usable) {
    SetInteractable(usable);
    SetGrey(!usable);
}

void Control::PlaySound() const {
    if (!_sound.empty()) Audio::Play(_sound);
}

void Control::OnPress(const Touch&) {
    if (_isInteractable) SetPressed(true);
}

void Control::OnRelease(const Touch&) {
    SetPressed(false);
}

// A control that is hidden while pressed may not hear the release, and would come back sunk.
void Control::OnDisable() {
    SetPressed(false);
}

void Control::SetPressed(bool pressed) {
    // Without this a second press would lower the children once more.
    if (_isPressed == pressed) return;
    _isPressed = pressed;
    // Children added during the press stay where they are, and destroyed ones are skipped. With
    // sinks of 6 a child at y 10 goes to 4 and back to 10.
    if (pressed && _sinks != 0) _sunk = Host().Children();
    for (auto& node : _sunk)
        if (node)
            node->SetLocalPosition(node->LocalPosition() + Vec3(0, pressed ? -_sinks : _sinks, 0));
    if (!pressed) _sunk.clear();
    ShowSprite();
}

// The image may get another sprite at any time; that one is then its usual one.
void Control::ShowSprite() {
    auto image = Host().Get<Image>();
    if (!image || (!_downSprite && !_offSprite)) return;
    auto shown = image->GetSprite();
    if (shown != _downSprite && shown != _offSprite) _usualSprite = shown;
    // Off wins over down when a grey control is pressed.
    auto wanted = _isGrey && _offSprite       ? _offSprite
                  : _isPressed && _downSprite ? _downSprite
                                              : _usualSprite;
    image->SetSprite(wanted);
}

}  // namespace engine
