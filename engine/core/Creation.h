#pragma once

#include <vector>

#include "engine/core/Component.h"

namespace engine {

// While one is open, new components wait: their creation steps run when it is finished, as all
// nodes of the copy exist with their values. Without one they run at once.
class Creation {
 public:
    Creation() : _outer(_current) { _current = this; }
    ~Creation() { Close(); }
    void Finish();

 private:
    friend class Node;
    void Close();
    static void Run(const std::vector<Ref<Component>>& components);

    static inline Creation* _current = nullptr;
    Creation* _outer;
    bool _isOpen = true;
    std::vector<Ref<Component>> _components;
};

}  // namespace engine
