/*
 * Hands a newly created body to the current physics.
 */
#include "engine/physics/Body.h"

#include "engine/physics/Physics.h"

namespace engine {

void Body::OnCreate() {
    Physics::Current().Add(this);
}

}  // namespace engine
