/*
 * Attaches nodes with a neutral local transform, and hides nodes by moving them along x while they
 * stay active. No flag is kept: the position alone tells whether a node is hidden.
 */
#include "spare/Extensions.h"

namespace spare {

using namespace engine;

namespace {

// The way is longer than the limit, so any x below 20000 ends out of sight: 300 goes to -119700
// and returns to 300.
constexpr float KOutOfSight = -100000, KWayThere = 120000;

}  // namespace

void Extensions::AddChildNodeToParentNode(Node& parent, Node& child) {
    child.SetParent(&parent);
    child.SetLocalPosition(Vec3(0));
    child.SetLocalScale(1);
    child.SetLocalAngles(Vec3(0));
}

bool Extensions::GetVisible(const Node& node) {
    return node.LocalPosition().x >= KOutOfSight;
}

void Extensions::SetVisible(Node& node, bool visible) {
    // Hiding twice would otherwise move a node from 300 to -239700, and showing it once would
    // leave it at -119700, still out of sight.
    if (GetVisible(node) == visible) return;
    node.SetLocalPosition(node.LocalPosition() + Vec3(visible ? KWayThere : -KWayThere, 0, 0));
}

}  // namespace spare
