/*
 * Turns SDL events into calls on the Engine and on Input. Quitting, pausing and focus go to the
 * Engine; mouse, fingers, wheel, keys and text go to Input, with their points turned into screen
 * pixels whose Y runs up. _fingers remembers which finger has which number from its press to its
 * release. In the other direction, Input's keyboardWanted calls ShowKeyboard, which starts or
 * stops SDL's text input.
 */
#include "engine/window/DeviceEvents.h"

#include <SDL2/SDL.h>

#include <algorithm>
#include <optional>

#include "engine/draw/Screen.h"
#include "engine/ui/Input.h"

namespace engine {
namespace {

std::optional<Key> KeyOf(SDL_Keycode code) {
    switch (code) {
        case SDLK_AC_BACK:
        case SDLK_ESCAPE:
            return Key::Back;
        case SDLK_RETURN:
        case SDLK_KP_ENTER:
            return Key::Enter;
        case SDLK_BACKSPACE:
            return Key::Backspace;
        case SDLK_DELETE:
            return Key::Delete;
        case SDLK_LEFT:
            return Key::Left;
        case SDLK_RIGHT:
            return Key::Right;
        case SDLK_HOME:
            return Key::Home;
        case SDLK_END:
            return Key::End;
        default:
            return {};
    }
}

bool IsPressOfLetter(const SDL_KeyboardEvent& event) {
    const auto code = event.keysym.sym;
    // SDL's codes for a to z are the lower case ASCII letters, so Handle can cast them to char.
    return event.type == SDL_KEYDOWN && !event.repeat && code >= SDLK_a && code <= SDLK_z;
}

// From parts of the window, counted from its upper left, to pixels of the screen.
Vec2 ToScreen(Vec2 part) {
    // On a screen of 800 by 600, (0.25, 0.25) becomes (200, 450).
    return Vec2(part.x, 1 - part.y) * Screen::Size();
}

// The phone moves the picture up until it sees the field above its keyboard.
void ShowKeyboard(bool isWanted, const Rect& field) {
    if (!isWanted) return SDL_StopTextInput();
    int width = 0, height = 0;  // sharp screens have more pixels than their window has points
    SDL_GetWindowSize(SDL_GL_GetCurrentWindow(), &width, &height);
    const Vec2 scale = Vec2(width, height) / Screen::Size();
    // SDL wants window points counted from the top: with a screen 1200 pixels high, a scale of 0.5
    // and the field's top at 300, y is (1200 - 300) * 0.5 = 450.
    SDL_Rect place{static_cast<int>(field.x * scale.x),
                   static_cast<int>((Screen::Size().y - field.Top()) * scale.y),
                   static_cast<int>(field.width * scale.x),
                   static_cast<int>(field.height * scale.y)};
    SDL_SetTextInputRect(&place);
    SDL_StartTextInput();
}

}  // namespace

DeviceEvents::DeviceEvents() {
    SDL_SetHint(SDL_HINT_TOUCH_MOUSE_EVENTS, "0");  // fingers come as fingers only
    // SDL may start with text input on; it stays off until a field wants the keyboard.
    SDL_StopTextInput();
    Input::Get().keyboardWanted.Add(this, &ShowKeyboard);
}

void DeviceEvents::Handle(const SDL_Event& event, Vec2 windowSize) {
    using Change = Pointer::Change;
    auto& engine = Engine::Current();
    auto& input = Input::Get();
    auto mouse = [&](Change change, int x, int y) {
        // The mouse comes in window units and is divided by the window's size; fingers already
        // come as parts from 0 to 1.
        input.Handle({Pointer::KMouse, change, ToScreen(Vec2(x, y) / windowSize)});
    };
    auto finger = [&](Change change) {
        int number = NumberOf(event.tfinger.fingerId, change == Change::Pressed);
        // Moves and releases of a finger that has no number are dropped.
        if (!number) return;
        // The slot is free for the next finger from here on, but this event still carries the
        // number.
        if (change == Change::Released) _fingers[static_cast<size_t>(number - 1)] = KFree;
        input.Handle({number, change, ToScreen({event.tfinger.x, event.tfinger.y})});
    };

    switch (event.type) {
        case SDL_QUIT:
            return engine.Quit();
        case SDL_APP_WILLENTERBACKGROUND:
            return engine.Pause(true);
        case SDL_APP_DIDENTERFOREGROUND:
            return engine.Pause(false);
        case SDL_WINDOWEVENT:
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_GAINED) engine.Focus(true);
            if (event.window.event == SDL_WINDOWEVENT_FOCUS_LOST) engine.Focus(false);
            return;

        case SDL_MOUSEBUTTONDOWN:
            if (event.button.button == SDL_BUTTON_LEFT)
                mouse(Change::Pressed, event.button.x, event.button.y);
            return;
        case SDL_MOUSEBUTTONUP:
            if (event.button.button == SDL_BUTTON_LEFT)
                mouse(Change::Released, event.button.x, event.button.y);
            return;
        case SDL_MOUSEMOTION:
            return mouse(Change::Moved, event.motion.x, event.motion.y);
        case SDL_MOUSEWHEEL:
            return input.HandleWheel(
                ToScreen(Vec2(event.wheel.mouseX, event.wheel.mouseY) / windowSize),
                {event.wheel.preciseX, event.wheel.preciseY});

        case SDL_FINGERDOWN:
            return finger(Change::Pressed);
        case SDL_FINGERMOTION:
            return finger(Change::Moved);
        case SDL_FINGERUP:
            return finger(Change::Released);

        case SDL_KEYDOWN:
        case SDL_KEYUP:
            // The release and the repeats of a letter fail this test and find no entry in KeyOf
            // either, so they do nothing.
            if (IsPressOfLetter(event.key))
                return input.HandleLetter(static_cast<char>(event.key.keysym.sym));
            // Repeats of these keys do pass, as further presses.
            if (auto key = KeyOf(event.key.keysym.sym))
                input.HandleKey(*key, event.type == SDL_KEYDOWN);
            return;
        case SDL_TEXTINPUT:
            return input.HandleText(event.text.text);
    }
}

// Fingers count from 1, each taking the lowest number that is free; 0 for an unknown one.
int DeviceEvents::NumberOf(int64_t finger, bool isNew) {
    auto found = std::find(_fingers.begin(), _fingers.end(), finger);
    if (found == _fingers.end()) {
        if (!isNew) return 0;
        found = std::find(_fingers.begin(), _fingers.end(), KFree);
        // With no free slot the list grows at its end, so the numbers in use stay as they are.
        // With fingers 1 and 2 down, lifting the first gives 1 to the next finger, while the other
        // keeps 2.
        if (found == _fingers.end()) found = _fingers.insert(found, finger);
        *found = finger;
    }
    return static_cast<int>(found - _fingers.begin()) + 1;
}

}  // namespace engine
