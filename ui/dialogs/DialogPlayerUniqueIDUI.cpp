/*
 * Shows the player's unique id, read from PlayerInfo on each opening after the base form has
 * opened; the confirm button only closes the form.
 */
#include "ui/dialogs/DialogPlayerUniqueIDUI.h"

#include "engine/ui/Text.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"

namespace ui {

COMPONENT(DialogPlayerUniqueIDUI) {}

void DialogPlayerUniqueIDUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnConfirm", &DialogPlayerUniqueIDUI::CloseUIForm);
}

void DialogPlayerUniqueIDUI::OnOpen() {
    BaseUIForm::OnOpen();
    Need<engine::Text>("UniqueID")->SetText(player::PlayerData::instance().PlayerInfo->uniqueid());
}

}  // namespace ui
