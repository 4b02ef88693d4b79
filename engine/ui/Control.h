#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/draw/Sprite.h"
#include "engine/ui/Pointer.h"
#include "engine/ui/WidgetPart.h"

namespace engine {

// What buttons and their like have in common: they can be switched off, look grey, and sink while
// they are pressed. The image on the same node is their face.
class Control : public WidgetPart, public TouchHandler {
 public:
    // One that is not interactable takes its taps and does nothing. It looks as before.
    bool IsInteractable() const { return _isInteractable; }
    void SetInteractable(bool interactable) { _isInteractable = interactable; }
    // Looks switched off, with all that is below; it works as before.
    bool IsGrey() const { return _isGrey; }
    void SetGrey(bool grey);
    // For most screens: both at once.
    void SetUsable(bool usable);
    bool IsPressed() const { return _isPressed; }

    // Other pictures for its image while it is pressed, and while it is grey.
    void SetDownSprite(std::string_view name) { _downSprite = Sprites::Get(name); }
    void SetOffSprite(std::string_view name) { _offSprite = Sprites::Get(name); }
    // So far the nodes below go down while it is pressed.
    void SetSinks(float sinks) { _sinks = sinks; }
    // What a tap on it sounds like, by the ids of Audio.
    void SetSound(std::string_view id) { _sound = id; }

    unsigned Hears() const override { return Presses | Clicks; }
    void OnPress(const Touch& touch) override;
    void OnRelease(const Touch& touch) override;
    void OnDisable() override;

 protected:
    void PlaySound() const;

 private:
    void SetPressed(bool pressed);
    void ShowSprite();

    bool _isInteractable = true, _isGrey = false, _isPressed = false;
    SpriteRef _usualSprite, _downSprite, _offSprite;
    float _sinks = 0;
    std::string _sound;
    std::vector<Ref<Node>> _sunk;
};

}  // namespace engine
