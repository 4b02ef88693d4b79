#pragma once

#include "engine/ui/Widget.h"

namespace engine {

class HitTest {
 public:
    // The topmost node that takes a tap at this point of the screen; none where there is nothing.
    static Ref<Node> At(Vec2 screenPoint);

 private:
    static Node* Visit(const Node& node, Vec2 point);
};

}  // namespace engine
