/*
 * Lists the obstacle with Navigation while it is enabled; Crowd::Gather reads its fields and its
 * node anew in each step.
 */
#include "engine/navigation/Obstacle.h"

#include "engine/navigation/Navigation.h"

namespace engine {

void Obstacle::OnEnable() {
    Navigation::Current().Add(this);
}

void Obstacle::OnDisable() {
    Navigation::Current().Remove(this);
}

COMPONENT(Obstacle) {
    it.Has("radius", &Obstacle::radius);
    it.Has("height", &Obstacle::height);
    it.Has("center", &Obstacle::center);
}

}  // namespace engine
