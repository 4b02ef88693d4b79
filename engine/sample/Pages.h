#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/ui/Pointer.h"
#include "engine/ui/WidgetPart.h"

namespace engine {

// Shows the sample scene's pages, one at a time; a tap beside all widgets turns to the next. The
// pages are the templates in content/assets/Sample, this adds what templates can't say.
class Pages : public WidgetPart, public TouchHandler {
 public:
    static const std::vector<std::string>& Names();
    void Show(std::string_view name);

    unsigned Hears() const override { return Clicks; }
    void OnClick(const Touch&) override;

 private:
    Ref<Node> _page, _scene;
    size_t _current = 0;
};

}  // namespace engine
