/*
 * Each call looks its target up from the top node, changes one component and returns the same
 * Fill, so calls can be chained. Nothing found is kept for the next call.
 */
#include "framework/Fill.h"

#include <algorithm>

#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"
#include "framework/UIManager.h"

namespace framework {

Fill& Fill::Text(std::string_view path, std::string_view text) {
    _top->Need<engine::Text>(path)->SetText(text);
    return *this;
}

Fill& Fill::Color(std::string_view path, const engine::Color& color) {
    _top->Need<engine::Graphic>(path)->SetColor(color);
    return *this;
}

Fill& Fill::Picture(std::string_view path, std::string_view atlas, std::string_view name) {
    UIManager::SetImageSpriteFromAtlas(_top->Need<engine::Image>(path), atlas, name);
    return *this;
}

Fill& Fill::Shown(std::string_view path, bool shown) {
    _top->Need<engine::Node>(path)->SetActive(shown);
    return *this;
}

Fill& Fill::Usable(std::string_view path, bool usable) {
    _top->Need<engine::Control>(path)->SetUsable(usable);
    return *this;
}

Fill& Fill::Bar(std::string_view path, float value) {
    _top->Need<engine::Slider>(path)->SetValue(value);
    return *this;
}

Fill& Fill::Bar(std::string_view path, double done, double whole) {
    // The test comes before the division, so 0 of 0 gives an empty bar and not NaN. 3 of 4 gives
    // 0.75, and 5 of 4 is held at 1.
    return Bar(path, whole > 0 ? static_cast<float>(std::clamp(done / whole, 0.0, 1.0)) : 0);
}

}  // namespace framework
