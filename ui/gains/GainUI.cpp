/*
 * Closes a dialog of gains in a fixed order: the copies take off first, measured from cells that
 * still stand, then the form closes and OnClosed runs.
 */
#include "ui/gains/GainUI.h"

#include "engine/core/Assets.h"
#include "engine/ui/Widget.h"
#include "framework/UIManager.h"
#include "ui/widgets/Motions.h"

namespace ui {

using namespace engine;
using namespace framework;

void GainUI::OnCreate() {
    BaseUIForm::OnCreate();
    OnClick("BtnConfirm", &GainUI::OnCloseAsked);
}

void GainUI::OnCloseAsked() {
    // A second tap while it closes would send the things off twice.
    if (IsClosing()) return;
    FlyOut();
    CloseUIForm();
    OnClosed();
}

void GainUI::FlyOut(const ItemGainObject& item, double delay, bool isShowNum) {
    auto cell = item.Need<Node>("Item");
    // Under the canvas, not under the form that is about to close.
    auto flying = Assets::Create("UIForm/ItemCommonObject", UIManager::instance().trans_Cavans);
    Widget::Of(*flying)->SetSize(Widget::Of(*cell)->Size());
    flying->SetPosition(cell->Position());
    flying->Need<ItemCommonObject>("")->SetData(item.GetObject(), isShowNum);
    FlyToHub(flying, item.GetObject().objtype() == Msg::EObject_Hero ? "btnRoles" : "btnPackage",
             delay);
}

}  // namespace ui
