#pragma once

#include <string>

#include "engine/draw/Camera.h"

namespace ui {

// The key P saves what the camera on the same node sees as a square picture. This camera draws
// nothing else: it stands where the one stands that is seen.
class CameraPhoto final : public engine::Component {
 public:
    void OnCreate() override;

    const engine::TextureRef& rt();
    engine::Ref<engine::Camera> photoCamera();

    engine::Routine PhotoCamera();
    // Without the file's ending. False, and one line in the log, when there is no such file then.
    static bool SaveRenderTextureToPNG(const engine::TextureRef& texture, const std::string& folder,
                                       const std::string& name);

 private:
    engine::TextureRef _rt;
    engine::Ref<engine::Camera> _photoCamera;
};

}  // namespace ui
