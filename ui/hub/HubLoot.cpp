#include "ui/hub/HubLoot.h"

namespace ui {

COMPONENT(HubLoot) {}

}  // namespace ui
