#pragma once

#include "engine/core/Node.h"

namespace spare {

// Small things that nodes can't do by themselves. To find one below another, or a component that is
// made when it is missing: Node::Find and Node::GetOrAdd.
class Extensions {
 public:
    // Below the parent, at its very place.
    static void AddChildNodeToParentNode(engine::Node& parent, engine::Node& child);

    // Out of sight without being switched off: far to the left.
    static bool GetVisible(const engine::Node& node);
    static void SetVisible(engine::Node& node, bool visible);

    // Removes one component of a kind, if there is one.
    template <class T>
    static void MakeSureUnExistComponent(engine::Node& node) {
        if (auto component = node.Get<T>()) component->Remove();
    }
    // A new component of a kind on a node below, in place of those that it has.
    template <class T>
    static engine::Ref<T> AddChildNodeCompnent(engine::Node& parent, std::string_view childName) {
        auto child = parent.Find(childName);
        if (!child) return nullptr;
        while (auto old = child->Get<T>()) old->Remove();
        return child->Add<T>();
    }
};

}  // namespace spare
