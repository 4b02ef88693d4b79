/*
 * Opens the form named in the layout when the button or toggle on its node is tapped.
 */
#include "ui/widgets/OpensForm.h"

#include "engine/ui/Button.h"
#include "engine/ui/Toggle.h"
#include "framework/BaseUIForm.h"

namespace ui {

using namespace engine;

COMPONENT(OpensForm) {
    it.Has("form", &OpensForm::SetForm);
}

void OpensForm::OnCreate() {
    if (auto button = Host().Get<Button>()) button->clicked.Add(this, &OpensForm::Open);
    if (auto toggle = Host().Get<Toggle>())
        toggle->changed.Add(this, [this, toggle](bool on) {
            if (!on) return;
            // Off again at once, so the next tap is again a change to on. The check above ignores
            // changes to off.
            toggle->SetOn(false);
            Open();
        });
}

void OpensForm::Open() {
    framework::BaseUIForm::OpenUIForm(_form);
}

}  // namespace ui
