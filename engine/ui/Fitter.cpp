/*
 * Sizes a widget, or a frame above it, by its content. Wanted finds the size, and Arrange limits
 * it and keeps the side that isn't fitted. Each setter marks the layout as changed.
 */
#include "engine/ui/Fitter.h"

#include <glm/common.hpp>

#include "engine/ui/Graphic.h"
#include "engine/ui/ScrollView.h"

namespace engine {

COMPONENT(Fitter) {
    it.Has("fits", &Fitter::SetFits,
           {{"height", Fitter::Side::Height},
            {"width", Fitter::Side::Width},
            {"both", Fitter::Side::Both}});
    it.Has("least", &Fitter::SetLeast);
    it.Has("most", &Fitter::SetMost);
    it.Links("frame", &Fitter::SetFrame);
}

void Fitter::SetFits(Side side) {
    _side = side;
    SetChanged();
}

void Fitter::SetLeast(Vec2 size) {
    _least = size;
    SetChanged();
}

void Fitter::SetMost(Vec2 size) {
    _most = size;
    SetChanged();
}

void Fitter::SetFrame(Ref<Node> frame) {
    _frame = frame;
    SetChanged();
}

// The first source that answers wins: a layout with a content size, scrolled content, the last
// graphic, and at last the widget's present size, which changes nothing but for the limits.
Vec2 Fitter::Wanted() const {
    for (auto& component : Host().Components())
        if (auto layout = dynamic_cast<Layout*>(component.get()))
            if (auto size = layout->ContentSize()) return *size;
    if (auto view = Host().Get<ScrollView>())
        if (auto content = view->Content()) return content->Size();
    auto& widget = GetWidget();
    Ref<Graphic> content;
    for (auto& component : Host().Components())  // the last one: a text lies on its picture
        if (auto graphic = dynamic_cast<Graphic*>(component.get())) content = graphic;
    if (!content) return widget.Size();
    // A text that gets a new width wraps at that.
    Vec2 size = content->ContentSize(widget.Width());
    if (_side == Side::Height) return size;
    // The height may depend on the width, so it is asked for again at the allowed one: a text that
    // wants 500 where 300 is the most gives its height at 300.
    return content->ContentSize(glm::clamp(size, _least, _most).x);
}

void Fitter::Arrange() {
    auto& widget = GetWidget();
    // Where most is below least, least wins: 100 and 50 give 100.
    Vec2 size = glm::clamp(Wanted(), _least, glm::max(_least, _most));
    if (_side == Side::Height) size.x = widget.Width();
    if (_side == Side::Width) size.y = widget.Height();
    if (_frame) {
        // Only the height is passed on, and the frame must have a widget. If this widget is 200
        // high and wants 260, a frame of 400 becomes 460, and this one is left to stretch with it.
        auto& frame = *Widget::Of(*_frame);
        return frame.SetHeight(frame.Height() + size.y - widget.Height());
    }
    widget.SetSize(size);
}

}  // namespace engine
