#pragma once

#include "engine/draw/Painting.h"
#include "engine/ui/Graphic.h"

namespace engine {

// Shows what is made for scenes in a form: the figures, pictures and particles below this node are
// drawn, clipped and scaled with their neighbours. One unit of theirs is one of the form, so a
// figure takes a scale of about 150.
class Showcase : public Graphic {
 public:
    void OnLateUpdate() override { SetChanged(); }

 protected:
    void Fill(Shape& shape, float pixels) override;

 private:
    Painting _painting;
};

}  // namespace engine
