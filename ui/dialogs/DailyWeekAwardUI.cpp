#include "ui/dialogs/DailyWeekAwardUI.h"

#include "engine/ui/Layout.h"
#include "ui/widgets/PlaceAbove.h"

namespace ui {

using namespace engine;

COMPONENT(DailyWeekAwardUI) {}

void DailyWeekAwardUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnRowClick("objGrid", "", [this](int) { CloseUIForm(); });  // for the card that tells more
}

void DailyWeekAwardUI::PlaceAt(const Node& chest) {
    Layout::Rebuild(Host());  // its width follows the awards
    PlaceAbove(chest, Need<Node>("Pos"), Need<Node>("MoveObj"));
}

}  // namespace ui
