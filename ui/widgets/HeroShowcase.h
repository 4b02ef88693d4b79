#pragma once

#include "player/Records.h"
#include "ui/widgets/UIModelManager.h"

namespace ui {

// A hero, large and alive, with name, camp, class and stars.
class HeroShowcase : public engine::Component {
 public:
    void SetData(const player::HeroRef& hero);
    engine::Ref<ShownFigure> Figure() const { return _figure; }

 private:
    engine::Ref<ShownFigure> _figure;
};

}  // namespace ui
