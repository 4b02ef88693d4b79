/*
 * Registers both components, each with what Graphic registers as its base.
 */
#include "engine/ui/TapArea.h"

namespace engine {

COMPONENT(TapArea) {
    it.Inherits<Graphic>();
}
COMPONENT(Shield) {
    it.Inherits<Graphic>();
}

}  // namespace engine
