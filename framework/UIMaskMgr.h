#pragma once

#include "engine/core/Node.h"
#include "engine/ui/Image.h"
#include "framework/UIType.h"

namespace framework {

// Keeps one dark mask directly behind the pop-up that was shown last. Mask and pop-ups are children
// of one layer, and a later sibling lies over an earlier one.
class UIMaskMgr : public engine::Component {
 public:
    static UIMaskMgr& GetInstance();

    void SetMaskWindow(engine::Node& form, UIFormLucenyType lucency);
    // Puts the mask behind the next open pop-up with the darkness that it has, or takes it down.
    void CancelMaskWindow();
    // Behind the lowest open form but the one that closes.
    void RefreshMaskWindow(const engine::Node& closing);

    void OnCreate() override;
    void OnStart() override;

 private:
    void CheckMaskWindow();
    void PutBehind(engine::Node& form);

    engine::Ref<engine::Node> _GoTopPanel, _GoMaskPanel, _GoCurrentUI;
    engine::Ref<engine::Image> _GoMaskImage;
};

}  // namespace framework
