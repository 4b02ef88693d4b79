#pragma once

#include <memory>

#include "engine/core/Node.h"

namespace engine {

// A node's position or rotation under one or more shakes. Their offsets lie on top of wherever the
// rest of the game puts the node meanwhile; once the last shake lets go, it stands exactly there.
class ShakenPlace {
 public:
    enum class Kind { Position, Rotation };

    ShakenPlace(const Ref<Node>& node, Kind kind) : _node(node), _kind(kind) {}
    ~ShakenPlace();

    // One shake's offset: local units, or degrees.
    void Change(const Vec3& was, const Vec3& is);

 private:
    void FindRest();

    Ref<Node> _node;
    Kind _kind;
    Vec3 _offset{0};
    Vec3 _restPosition{0}, _shownPosition{0};
    Quat _restRotation{1, 0, 0, 0}, _shownRotation{1, 0, 0, 0};
    bool _isShown = false;
};

}  // namespace engine
