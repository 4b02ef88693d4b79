#pragma once

#include "engine/ui/Widget.h"

namespace engine {

// A component that works on the rectangle of its node, which it adds when there is none.
class WidgetPart : public Component {
 public:
    Widget& GetWidget() const {
        if (!_widget) _widget = Host().GetOrAdd<Widget>();
        return *_widget;
    }

 private:
    mutable Ref<Widget> _widget;
};

}  // namespace engine
