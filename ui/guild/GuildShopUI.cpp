#include "ui/guild/GuildShopUI.h"

namespace ui {

COMPONENT(GuildShopUI) {}

}  // namespace ui
