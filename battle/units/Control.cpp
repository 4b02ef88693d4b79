#include "battle/units/Control.h"

namespace battle {

void Control::StartKnockUp() {}
void Control::StartControl(Msg::TBuffStatus) {}
void Control::EndControl() {}
void Control::SetSilencedAnimation() {}

}  // namespace battle
