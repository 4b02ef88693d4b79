/*
 * Finds what a point of the screen hits by walking canvases and nodes in the reverse order of
 * drawing, children before their parent, and stopping at the first graphic that accepts the point.
 */
#include "engine/ui/HitTest.h"

#include "engine/ui/Canvas.h"
#include "engine/ui/ClipArea.h"
#include "engine/ui/Fade.h"
#include "engine/ui/Graphic.h"
#include "engine/ui/Painter.h"

namespace engine {

Ref<Node> HitTest::At(Vec2 screenPoint) {
    auto& canvases = Engine::Current().Use<Painter>().Canvases();
    for (size_t i = canvases.size(); i-- > 0;)
        if (Node* hit = Visit(canvases[i]->Host(), screenPoint)) return hit;
    return nullptr;
}

// What is drawn last lies on top.
Node* HitTest::Visit(const Node& node, Vec2 point) {
    if (!node.IsShown()) return nullptr;
    auto widget = Widget::Of(node);
    // A fade that takes no hits shuts out the whole branch, children included.
    if (widget && widget->_fade && !widget->_fade->TakesHits()) return nullptr;
    // Outside a clip only the children are skipped; the widget's own graphics are still tried
    // below.
    if (!widget || !widget->_clip || widget->Contains(point))
        for (size_t i = node.ChildCount(); i-- > 0;)
            if (Node* hit = Visit(*node.Child(i), point)) return hit;
    if (!widget) return nullptr;
    for (auto graphic : widget->_graphics)
        if (graphic->TakesHits() && widget->Contains(point) &&
            graphic->IsHit(*widget->ToLocal(point)))
            return &widget->Host();
    return nullptr;
}

}  // namespace engine
