/*
 * Sets the widget's bottom and top margins from the device settings at each enabling, on flagged
 * phones only.
 */
#include "framework/widgets/ClearOfNotch.h"

#include "config/XPlayerPrefs.h"

namespace framework {

COMPONENT(ClearOfNotch) {}

void ClearOfNotch::OnEnable() {
    auto& device = config::XPlayerPrefs::instance();
    if (device.bool_isIphoneX())
        GetWidget().SetMargins({0, device.float_BottomOffset(), 0, device.float_TopOffset()});
}

}  // namespace framework
