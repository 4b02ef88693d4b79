#pragma once

#include <string_view>

#include "engine/core/Math.h"
#include "engine/core/Ref.h"

namespace engine {

class Node;

// Touches shown widgets by their names, as a player would: for tests and programs without a
// display.
//     Finger().Click("MailUI/BtnClose");
// What lies above a widget takes the touch. A name that isn't shown throws Error.
class Finger {
 public:
    explicit Finger(int id = 1) : _id(id) {}

    void Click(std::string_view name);
    void Drag(std::string_view from, std::string_view to);

    void Press(Vec2 screenPoint);
    void Move(Vec2 screenPoint);  // in steps, as devices tell it
    void Release();
    void Click(Vec2 screenPoint);

    // The middle of a widget on the screen.
    static Vec2 MiddleOf(std::string_view name);

 private:
    int _id;
    Vec2 _position{0};
};

}  // namespace engine
