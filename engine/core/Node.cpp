/*
 * Keeps the tree of nodes: who owns whom, what is shown, what is dying, and which components hear
 * of it. A parent owns its children; adding and reparenting end in Attach, leaving goes through
 * Detach, and both tell the parent's components. Changes of visibility are written to the whole
 * subtree first and told to components afterwards, since their hooks may alter the tree. Destroy
 * works the same way, then expires the references and hands the subtree to the engine's _deadNodes
 * instead of freeing it on the spot.
 */
#include "engine/core/Node.h"

#include <algorithm>

#include "engine/core/Creation.h"
#include "engine/core/Engine.h"

namespace engine {

Node::Node(std::string_view name) : _name(name) {}
Node::~Node() = default;

std::string Node::Path() const {
    // The root's name is left out except in its own path: b below a below the root reads "a/b".
    return _parent && !_parent->_isRoot ? _parent->Path() + "/" + _name : _name;
}

std::string Node::Source() const {
    for (const Node* node = this; node; node = node->_parent)
        if (!node->_source.empty()) return node->_source;
    return "(made in code)";
}

// ---------------------------------------------------------------- the tree

Ref<Node> Node::AddChild(std::string_view name) {
    if (_dying) return nullptr;
    auto child = std::make_unique<Node>(name);
    Ref<Node> ref = child.get();
    // A new child starts in its parent's layer; SetParent later leaves the layer alone.
    child->_layer = _layer;
    Attach(std::move(child));
    return ref;
}

void Node::Attach(std::unique_ptr<Node> child) {
    child->_parent = this;
    // A moved child may hold a matrix made under its old parent; this drops it, for those below
    // too.
    child->MarkMoved();
    // The reference is to the node and not to its slot, so it holds even if a hook makes _children
    // grow.
    auto& added = *_children.emplace_back(std::move(child));
    added.RefreshShown();
    TellChildrenChanged();
}

// Needs a parent. The caller must keep the result, or the node is freed with all below it. _shown
// keeps its value until Attach compares it with the new parent's, so a move between two shown
// parents switches nothing off and on.
std::unique_ptr<Node> Node::Detach() {
    auto& siblings = _parent->_children;
    auto place = std::find_if(siblings.begin(), siblings.end(),
                              [this](const auto& sibling) { return sibling.get() == this; });
    auto self = std::move(*place);
    siblings.erase(place);
    // _parent is cleared before the hooks run, so they see the node already out of the tree.
    std::exchange(_parent, nullptr)->TellChildrenChanged();
    return self;
}

void Node::TellChildrenChanged() {
    if (_dying) return;
    // By index, as a hook may add components and so move the vector's storage.
    for (size_t i = 0; i < _components.size(); ++i) _components[i]->OnChildrenChanged();
}

void Node::SetParent(const Ref<Node>& wanted, Keep keep) {
    if (_dying || _isRoot) return;
    Node& parent = wanted ? *wanted : Engine::Current().Root();
    if (&parent == _parent) return;
    // IsBelow also answers true for the node itself, so this refuses both a node as its own parent
    // and a loop in the tree.
    if (parent.IsBelow(*this)) throw Error("{} can't be put below itself", Path());
    if (parent._dying) {
        Destroy();
        return;
    }

    // Read before Detach, as all three depend on the old parent.
    Vec3 position = Position(), scale = WorldScale();
    Quat rotation = Rotation();
    auto self = Detach();
    parent.Attach(std::move(self));
    for (size_t i = 0; i < _components.size(); ++i) _components[i]->OnParentChanged();
    if (keep == Keep::World) {
        Vec3 above = parent.WorldScale();
        // A world scale of 6 under a parent scaled by 2 becomes a local 3. Where the parent's
        // scale is 0 no local value can restore it, and the old one stays.
        for (int i = 0; i < 3; ++i)
            if (above[i] != 0) _scale[i] = scale[i] / above[i];
        SetRotation(rotation);
        SetPosition(position);
    }
}

Ref<Node> Node::Child(size_t index) const {
    return index < _children.size() ? _children[index].get() : nullptr;
}

std::vector<Ref<Node>> Node::Children() const {
    std::vector<Ref<Node>> children;
    children.reserve(_children.size());
    for (auto& child : _children) children.emplace_back(child.get());
    return children;
}

size_t Node::SiblingIndex() const {
    if (!_parent) return 0;
    auto& siblings = _parent->_children;
    size_t index = 0;
    while (siblings[index].get() != this) ++index;
    return index;
}

void Node::SetSiblingIndex(size_t index) {
    if (!_parent) return;
    auto& siblings = _parent->_children;
    auto from = siblings.begin() + static_cast<std::ptrdiff_t>(SiblingIndex());
    auto to = siblings.begin() + static_cast<std::ptrdiff_t>(std::min(index, siblings.size() - 1));
    if (from == to) return;
    // Only the stretch between the two places turns, so the others keep their order: A moved to 2
    // in A B C D gives B C A D.
    if (from < to) {
        std::rotate(from, from + 1, to + 1);
    } else {
        std::rotate(to, from, from + 1);
    }
    _parent->TellChildrenChanged();
}

bool Node::IsBelow(const Node& other) const {
    for (const Node* node = this; node; node = node->_parent)
        if (node == &other) return true;
    return false;
}

Ref<Node> Node::Find(std::string_view nameOrPath, Search search) const {
    if (nameOrPath.empty()) return const_cast<Node*>(this);
    // At each level the direct children are tried before anything deeper, so a near match wins
    // over one further down an earlier branch.
    if (auto found = FindPath(nameOrPath, search)) return found;
    for (auto& child : _children) {
        if (!child->IsSoughtBy(search)) continue;
        if (auto found = child->Find(nameOrPath, search)) return found;
    }
    return nullptr;
}

Ref<Node> Node::FindPath(std::string_view path, Search search) const {
    size_t slash = path.find('/');
    for (auto& child : _children) {
        if (child->_name != path.substr(0, slash) || !child->IsSoughtBy(search)) continue;
        if (slash == path.npos) return child.get();
        // Siblings may share a name: if the rest of the path isn't below this one, the loop tries
        // the next.
        if (auto found = child->FindPath(path.substr(slash + 1), search)) return found;
    }
    return nullptr;
}

// ---------------------------------------------------------------- shown and hidden

void Node::SetActive(bool active) {
    if (_active == active || _dying) return;
    _active = active;
    RefreshShown();
    if (_parent) _parent->TellChildrenChanged();
}

void Node::RefreshShown() {
    bool shown = _active && (_isRoot || (_parent && _parent->_shown));
    if (shown == _shown) return;
    // Refs and not pointers, as one component's hook may destroy others in the list.
    std::vector<Ref<Component>> changed;
    SetShownBelow(shown, changed);
    for (auto& component : changed)
        if (component) component->RefreshRunning();
}

void Node::SetShownBelow(bool shown, std::vector<Ref<Component>>& changed) {
    _shown = shown;
    for (auto& component : _components) changed.emplace_back(component.get());
    // A child that is itself switched off was hidden before and stays so, with all below it.
    for (auto& child : _children)
        if (child->_active) child->SetShownBelow(shown, changed);
}

void Node::SetLayer(int layer) {
    _layer = layer;
    for (auto& child : _children) child->SetLayer(layer);
}

// ---------------------------------------------------------------- destroying

void Node::Destroy() {
    if (_dying || _isRoot) return;
    // self keeps the subtree alive while the hooks below run.
    auto self = Detach();
    std::vector<Ref<Component>> components;
    // The whole subtree is marked before the first hook runs, so no hook can add children or
    // components to it or destroy part of it a second time.
    MarkDying(components);
    for (auto& component : components)
        if (component) component->RefreshRunning();
    for (auto& component : components)
        if (component && component->_created) component->Call(&Component::OnDestroy, " destroyed");
    // Comes after the hooks, so that references into the subtree still work in them.
    ExpireAll();
    Engine::Current()._deadNodes.push_back(std::move(self));
}

void Node::MarkDying(std::vector<Ref<Component>>& components) {
    _dying = true;
    _shown = false;
    for (auto& component : _components) components.emplace_back(component.get());
    for (auto& child : _children) child->MarkDying(components);
}

void Node::ExpireAll() {
    Expire();
    for (auto& component : _components) component->Expire();
    for (auto& child : _children) child->ExpireAll();
}

void Node::Destroy(double gameSeconds) {
    if (gameSeconds <= 0) {
        Engine::Current()._doomedNodes.push_back(this);
    } else {
        Routines::After(this, gameSeconds, [this] { Destroy(); });
    }
}

void Node::DestroyChildren() {
    // Walks a copy of Refs, so a child that an earlier child's hook destroyed reads as empty here.
    for (auto& child : Children())
        if (child) child->Destroy();
}

void Node::SurviveSceneChanges() {
    // The empty Ref puts the node directly under the engine's root, at the same place in the
    // world.
    SetParent(nullptr, Keep::World);
    _survives = true;
}

// ---------------------------------------------------------------- components

Ref<Component> Node::Adopt(std::unique_ptr<Component> component, unsigned hooks) {
    if (_dying) return nullptr;
    auto& engine = Engine::Current();
    // Taken before the move below, which leaves component null.
    Ref<Component> ref = component.get();
    component->_host = this;
    _components.push_back(std::move(component));
    if (hooks & FixedStepHook) engine._fixedSteps.push_back(ref);
    if (hooks & UpdateHook) engine._updates.push_back(ref);
    if (hooks & LateUpdateHook) engine._lateUpdates.push_back(ref);
    ref->OnParentChanged();
    // During a Creation the component joins its list; otherwise one runs at once for this
    // component alone.
    if (Creation::_current) {
        Creation::_current->_components.push_back(ref);
    } else {
        Creation::Run({ref});
    }
    return ref;
}

Ref<Component> Node::Add(std::string_view className) {
    auto info = Registry::Find(className);
    // A class that is known but has no make can't be added by name either.
    if (!info || !info->make) throw Error("no component class {}", className);
    return Adopt(info->make(), info->hooks);
}

}  // namespace engine
