#pragma once

#include <optional>

#include "engine/ui/WidgetPart.h"

namespace engine {

// The root of an interface over the whole screen. Below it one unit is a pixel of a screen of 1080
// by 1920; other screens scale it by their width or by their height. World positions are pixels.
class Canvas : public WidgetPart {
 public:
    static constexpr Vec2 KReferenceSize{1080, 1920};

    // 0 scales by the width, 1 by the height. Until it is set, tall screens go by their width and
    // wide ones by their height.
    float Match() const;
    void SetMatch(float match);
    float Scale() const;

    // Canvases with a higher order lie above others.
    int Order() const { return _order; }
    void SetOrder(int order) { _order = order; }

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

 private:
    void Fit();

    std::optional<float> _match;
    int _order = 0;
};

}  // namespace engine
