#pragma once

#include <map>
#include <vector>

#include "engine/core/Engine.h"
#include "engine/core/Signal.h"
#include "engine/ui/Pointer.h"

namespace engine {

enum class Key { Back, Enter, Backspace, Delete, Left, Right, Home, End };

// Takes in what devices tell (the window's loop calls it at the input stage, tests at any time) and
// passes it to the widgets at once.
class Input final : public System {
 public:
    static Input& Get() { return Engine::Current().Use<Input>(); }

    void Handle(const Pointer& pointer);
    void HandleWheel(Vec2 position, Vec2 steps);
    void HandleKey(Key key, bool isDown);
    void HandleText(std::string_view text);  // what the keyboard wrote
    void HandleLetter(char letter);          // 'a' to 'z', once for each press

    // Told once for each press of the back key, however long it is held.
    Signal<> back;
    // A press has ended without becoming a drag, at this point of the screen, wherever that is.
    // Told before the click.
    Signal<Vec2> tapped;
    Signal<Key> keyPressed;  // again and again while it is held, if the device does so
    Signal<std::string_view> textTyped;
    Signal<char> letterPressed;  // its key, whether or not anybody writes

    // Fingers, and the mouse while its button is down.
    int TouchCount() const { return static_cast<int>(_touches.size()); }
    std::vector<Touch> Touches() const;  // the first finger first

    // The widget that would hear of a click there, or none.
    static Ref<Node> WhoIsClicked(Vec2 screenPoint);

    // The screen keyboard is wanted for a widget that lies there, or no longer. The window listens.
    Signal<bool, Rect> keyboardWanted;

 private:
    struct State {
        Touch touch;
        Ref<Node> press, click, drag;  // who hears of each
        bool isDragging = false;
    };
    void Press(const Pointer& pointer);
    void Move(State& state);
    void Release(int id);
    void BeginDrag(State& state);
    void Hover(int id, const Touch& touch, const Ref<Node>& over);

    std::map<int, State> _touches;
    std::map<int, std::vector<Ref<Node>>>
        _hovered;  // by pointer: the widget under it and all above
    bool _isBackDown = false;
};

}  // namespace engine
