/*
 * Keeps the sum of all shake offsets apart from the node's own rest value, and writes rest plus
 * sum to the node on each change. The destructor writes the bare rest.
 */
#include "engine/tween/ShakenPlace.h"

namespace engine {

ShakenPlace::~ShakenPlace() {
    if (!_node || !_isShown) return;
    FindRest();
    if (_kind == Kind::Position)
        _node->SetLocalPosition(_restPosition);
    else
        _node->SetLocalRotation(_restRotation);
}

// Whoever moved the node since the last shake step has said where it stands now.
void ShakenPlace::FindRest() {
    // A value other than the one last shown was set from outside, so it becomes the new rest.
    if (!_isShown || _node->LocalPosition() != _shownPosition)
        _restPosition = _node->LocalPosition();
    if (!_isShown || _node->LocalRotation() != _shownRotation)
        _restRotation = _node->LocalRotation();
}

void ShakenPlace::Change(const Vec3& was, const Vec3& is) {
    if (!_node) return;
    FindRest();
    // Only the difference is added, so the shares of other shakes stay in the sum.
    _offset += is - was;
    if (_kind == Kind::Position)
        _node->SetLocalPosition(_restPosition + _offset);
    else
        _node->SetLocalRotation(_restRotation * FromAngles(_offset));
    // Read back from the node, so that FindRest compares like with like even if the setter alters
    // the value a little.
    _shownPosition = _node->LocalPosition();
    _shownRotation = _node->LocalRotation();
    _isShown = true;
}

}  // namespace engine
