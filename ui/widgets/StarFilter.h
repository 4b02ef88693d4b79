#pragma once

#include <vector>

#include "engine/core/Signal.h"
#include "engine/ui/Toggle.h"

namespace ui {

// Heroes of so many stars, or all: on Form/StarFilter.
class StarFilter : public engine::Component {
 public:
    int Star() const;  // 0: all
    engine::Signal<> changed;

    void ShowAll();            // tells nobody
    void OfferUpTo(int star);  // no tabs for more

    void OnCreate() override;

 private:
    std::vector<engine::Ref<engine::Toggle>> _stars;
};

}  // namespace ui
