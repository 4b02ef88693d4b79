#pragma once

#include <vector>

#include "engine/draw/Particles.h"

namespace scenes {

// Put on effects that a weak device leaves out: at low quality nothing on its node and below shows,
// at high quality everything is again as it was when it was made.
class RenderQualityChangeListener : public engine::Component {
 public:
    void OnCreate() override;
    void OnEnable() override;

 private:
    void OnChangeQualityLevel(bool isHigh);

    struct Source {
        engine::Ref<engine::Particles> particles;
        bool wasEmitting;
    };
    struct Renderer {
        engine::Ref<engine::Visual> visual;
        bool wasEnabled;
    };
    std::vector<Source> _sources;
    std::vector<Renderer> _renderers;
};

}  // namespace scenes
