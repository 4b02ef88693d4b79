#pragma once

#include "engine/ui/WidgetPart.h"

namespace ui {

// On a box of the main screen: for left-handed players it stands on the other side.
class Mirrored : public engine::WidgetPart {
 public:
    // Where it stands for the right-handed, from its anchor.
    void SetHome(const engine::Vec2& offset);

    void OnCreate() override;

 private:
    void Place(bool isRightHanded);

    engine::Anchors _anchors;
    engine::Vec2 _home{0};
    bool _isRightHanded = true;
};

}  // namespace ui
