/*
 * Closes the form as soon as its flasks report a use.
 */
#include "spare/TrailRecoverUI.h"

#include "ui/copies/trial/TrailFlasks.h"

namespace spare {

using namespace ui;

COMPONENT(TrailRecoverUI) {}

void TrailRecoverUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<TrailFlasks>("Flasks")->used.Add(this, &TrailRecoverUI::CloseUIForm);
}

}  // namespace spare
