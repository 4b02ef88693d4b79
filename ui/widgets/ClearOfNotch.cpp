/*
 * On enabling, takes the device's bottom and top offsets as margins, if bool_isIphoneX() holds.
 */
#include "ui/widgets/ClearOfNotch.h"

#include "config/XPlayerPrefs.h"

namespace ui {

COMPONENT(ClearOfNotch) {}

void ClearOfNotch::OnEnable() {
    auto& device = config::XPlayerPrefs::instance();
    if (device.bool_isIphoneX())
        GetWidget().SetMargins({0, device.float_BottomOffset(), 0, device.float_TopOffset()});
}

}  // namespace ui
