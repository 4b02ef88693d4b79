/*
 * Holds the flasks in a form of their own and closes it once used is posted.
 */
#include "ui/copies/trial/TrailRecoverUI.h"

#include "ui/copies/trial/TrailFlasks.h"

namespace ui {

COMPONENT(TrailRecoverUI) {}

void TrailRecoverUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<TrailFlasks>("Flasks")->used.Add(this, &TrailRecoverUI::CloseUIForm);
}

}  // namespace ui
