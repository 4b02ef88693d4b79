/*
 * Lists the rates that TitleProperty gives for the player's titles, read anew at each drawing and
 * set out by ShowRates.
 */
#include "ui/role/TitleTotalPropertyUI.h"

#include "player/PlayerData.h"
#include "player/parts/Titles.h"
#include "ui/role/Rates.h"

namespace ui {

COMPONENT(TitleTotalPropertyUI) {}

void TitleTotalPropertyUI::OnCreate() {
    BaseUIForm::OnCreate();
    Draw([this] {
        ShowRates(Need<engine::Node>("Rows"),
                  player::PlayerData::instance().titles->TitleProperty());
    });
}

}  // namespace ui
