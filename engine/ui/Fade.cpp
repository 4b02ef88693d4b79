/*
 * Lets a fade's transparency and its taking of taps be set by name.
 */
#include "engine/ui/Fade.h"

namespace engine {

COMPONENT(Fade) {
    it.Has("alpha", &Fade::SetAlpha);
    it.Has("hits", &Fade::SetTakesHits);
}

}  // namespace engine
