#include "ui/pvp/ShowPlayer.h"

namespace ui {

void ShowPlayer(framework::BaseUIForm& /*asking*/, int64_t /*playerID*/, int32_t /*formation*/) {
    framework::BaseUIForm::OpenUIForm("OtherPlayerInfoUI");
}

}  // namespace ui
