#pragma once

#include <vector>

#include "engine/tween/Tween.h"
#include "ui/hub/HubMoment.h"

namespace ui {

// A part of the main screen that comes and goes as a whole. Its node covers the screen, so that it
// can slide away.
struct HubPart {
    const char* node;  // below the main screen
    engine::Vec2 away;
    bool (*isThere)(const HubMoment&);

    static const std::vector<HubPart>& All();
};

// Shows and hides the parts of one main screen.
class HubParts {
 public:
    explicit HubParts(const engine::Node& hub);
    void Show(const HubMoment& moment, bool atOnce);

 private:
    struct Shown {
        const HubPart* part;
        engine::Ref<engine::Node> node;
        bool isThere = true;
        engine::Tween way;
    };
    static void Slide(Shown& shown, bool atOnce);

    std::vector<Shown> _parts;
};

}  // namespace ui
