/*
 * Holds back OnCreate for new components, then brings them to life together.
 */
#include "engine/core/Creation.h"

namespace engine {

void Creation::Close() {
    if (!_isOpen) return;
    _isOpen = false;
    _current = _outer;
}

void Creation::Finish() {
    Close();
    Run(_components);
}

void Creation::Run(const std::vector<Ref<Component>>& components) {
    for (auto& component : components) {
        if (!component) continue;
        component->_created = true;
        component->Call(&Component::OnCreate, " created");
    }
    // A second pass, so that the whole batch is created before this enables it; an OnCreate may
    // have ended some.
    for (auto& component : components)
        if (component) component->RefreshRunning();
}

}  // namespace engine
