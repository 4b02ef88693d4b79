#pragma once

#include "engine/ui/WidgetPart.h"

namespace engine {

// The root of an interface over the whole screen. Below it one unit is a pixel of a screen of 1080
// by 1920; other screens scale it by their width or by their height. World positions are pixels.
class Canvas : public WidgetPart {
 public:
    static constexpr Vec2 KReferenceSize{1080, 1920};

    // 0: scaled by the width, as tall screens are; 1: by the height.
    float Match() const;
    float Scale() const;

    // Canvases with a higher order lie above others.
    int Order() const { return _order; }
    void SetOrder(int order) { _order = order; }

    void OnCreate() override;
    void OnEnable() override;
    void OnDisable() override;

 private:
    void Fit();

    int _order = 0;
};

}  // namespace engine
