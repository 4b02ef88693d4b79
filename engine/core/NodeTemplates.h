/*
 * Adds and finds components by type. Look-ups use dynamic_cast, which is why T may be an
 * interface, and go through a node's components in the order they were added. Below and AllBelow
 * share Walk, which visits a node before its children, while Need joins Find with Get and throws
 * where those would answer an empty Ref.
 */
#pragma once

// The templates of Node and Component. Included by Node.h.

#include "engine/core/Hooks.h"

namespace engine {

template <class T>
Ref<T> Node::Add() {
    // The cast holds because the component is made as a T right here.
    return static_cast<T*>(Adopt(std::make_unique<T>(), HooksOf<T>()).Get());
}

template <class T>
Ref<T> Node::Get() const {
    for (auto& component : _components)
        if (auto found = dynamic_cast<T*>(component.get())) return found;
    return nullptr;
}

template <class T>
Ref<T> Node::GetOrAdd() {
    auto found = Get<T>();
    return found ? found : Add<T>();
}

template <class T>
T* Node::Above() const {
    // Hidden nodes count too.
    for (const Node* node = this; node; node = node->_parent)
        for (auto& component : node->_components)
            if (auto found = dynamic_cast<T*>(component.get())) return found;
    return nullptr;
}

// Calls visit for each node until it answers true.
template <class Visit>
bool Node::Walk(Search search, const Visit& visit) const {
    // A hidden node has nothing shown below it, so its whole branch can be skipped. Search::All
    // enters every node, even those that SetFindable keeps from Find.
    if (search == Search::ShownOnly && !_shown) return false;
    if (visit(*this)) return true;
    for (auto& child : _children)
        if (child->Walk(search, visit)) return true;
    return false;
}

template <class T>
Ref<T> Node::Below(Search search) const {
    Ref<T> found;
    // The assignment is also the test: the first node with a T ends the walk.
    Walk(search, [&](const Node& node) { return bool(found = node.Get<T>()); });
    return found;
}

template <class T>
std::vector<Ref<T>> Node::AllBelow(Search search) const {
    std::vector<Ref<T>> found;
    Walk(search, [&](const Node& node) {
        for (auto& component : node._components)
            if (auto one = dynamic_cast<T*>(component.get())) found.push_back(one);
        // Never true, so that the walk goes on to the end.
        return false;
    });
    return found;
}

[[noreturn]] void ThrowMissing(const Node& from, std::string_view path, const std::type_info& type);

template <class T>
Ref<T> Node::Need(std::string_view path) const {
    auto node = Find(path);
    if constexpr (std::is_same_v<T, Node>) {
        if (node) return node;
    } else if (node) {
        if (auto found = node->template Get<T>()) return found;
    }
    // Reached when there is no such node and also when the node has no T.
    ThrowMissing(*this, path, typeid(T));
}

template <class T>
Ref<T> Component::Need(std::string_view path) const {
    return Host().Need<T>(path);
}

}  // namespace engine
