#include "ui/pvp/LadderShopUI.h"

namespace ui {

COMPONENT(LadderShopUI) {}

}  // namespace ui
