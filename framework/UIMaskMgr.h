#pragma once

#include "engine/core/Node.h"
#include "engine/ui/Image.h"
#include "framework/UIType.h"

namespace framework {

// Keeps one dark mask directly behind the pop-up that is on top and stays, as dark as that one
// wants it. It looks by itself before each picture.
class UIMaskMgr : public engine::Component {
 public:
    void OnCreate() override;
    void OnLateUpdate() override;

 private:
    engine::Ref<engine::Node> _GoMaskPanel;
    engine::Ref<engine::Image> _GoMaskImage;
};

}  // namespace framework
