/*
 * Compares each tap with the panel's area and passes those outside it to the form as a close
 * request.
 */
#include "framework/widgets/TapOutside.h"

#include "framework/BaseUIForm.h"

namespace framework {

using namespace engine;

COMPONENT(TapOutside) {
    it.Links("panel", &TapOutside::SetPanel);
}

void TapOutside::OnClick(const Touch& touch) {
    if (!Widget::Of(*_panel)->Contains(touch.position)) Host().Get<BaseUIForm>()->OnCloseAsked();
}

}  // namespace framework
