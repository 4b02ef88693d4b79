#include "ui/widgets/AwardBand.h"

namespace ui {

COMPONENT(AwardBand) {}

}  // namespace ui
