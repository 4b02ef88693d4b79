#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/Layers.h"
#include "engine/core/Math.h"

namespace engine {

// What stays when a node changes its parent: its own values, or its place in the world.
enum class Keep { Local, World };

// Whether a search looks at hidden nodes.
enum class Search { All, ShownOnly };

// A thing in a scene: a named place in a tree with components. Look-ups answer a Ref, which is
// empty when there is nothing.
class Node final : public Tracked {
 public:
    explicit Node(std::string_view name);
    ~Node() override;

    const std::string& Name() const { return _name; }
    void SetName(std::string_view name) { _name = name; }
    // Names from the root down to here, for messages.
    std::string Path() const;

    // ---- the tree
    Ref<Node> AddChild(std::string_view name);
    Ref<Node> Parent() const { return _parent; }
    void SetParent(const Ref<Node>& parent, Keep keep = Keep::Local);
    size_t ChildCount() const { return _children.size(); }
    Ref<Node> Child(size_t index) const;
    std::vector<Ref<Node>> Children() const;  // a copy: safe to change the tree while walking it
    size_t SiblingIndex() const;
    void SetSiblingIndex(size_t index);     // beyond the last: last
    bool IsBelow(const Node& other) const;  // or the same

    // ---- switched on itself; and shown, with all that is above it
    bool IsActive() const { return _active; }
    void SetActive(bool active);
    bool IsShown() const { return _shown; }

    int Layer() const { return _layer; }
    void SetLayer(int layer);  // with all below

    // ---- destroying: gone from tree and searches at once, and every reference reads as none
    void Destroy();
    void Destroy(double gameSeconds);  // 0: at the end of the frame
    void DestroyChildren();

    // ---- place: local to the parent, and in the world
    const Vec3& LocalPosition() const { return _position; }
    const Quat& LocalRotation() const { return _rotation; }
    const Vec3& LocalScale() const { return _scale; }
    void SetLocalPosition(const Vec3& position);
    void SetLocalRotation(const Quat& rotation);
    void SetLocalScale(const Vec3& scale);
    void SetLocalScale(float scale) { SetLocalScale(Vec3(scale)); }
    Vec3 LocalAngles() const { return ToAngles(_rotation); }
    void SetLocalAngles(const Vec3& degrees) { SetLocalRotation(FromAngles(degrees)); }

    Vec3 Position() const;
    Quat Rotation() const;
    Vec3 WorldScale() const;
    void SetPosition(const Vec3& position);
    void SetRotation(const Quat& rotation);
    Vec3 Forward() const { return Rotation() * Vec3(0, 0, 1); }
    const Mat4& ToWorld() const;
    Vec3 PointToWorld(const Vec3& local) const;
    Vec3 PointToLocal(const Vec3& world) const;
    // Grows with each change of the place, here or above: for what caches something made of it.
    uint32_t PlaceVersion() const;

    // ---- components; T may also be an interface that a component implements
    template <class T>
    Ref<T> Add();
    Ref<Component> Add(std::string_view className);  // throws Error for an unknown name
    template <class T>
    Ref<T> Get() const;
    template <class T>
    Ref<T> GetOrAdd();
    template <class T>
    T* Above() const;  // the nearest here or above; null when there is none. For interfaces.
    template <class T>
    Ref<T> Below(Search search = Search::All) const;  // the first, here or below, depth first
    template <class T>
    std::vector<Ref<T>> AllBelow(Search search = Search::All) const;
    const std::vector<std::unique_ptr<Component>>& Components() const { return _components; }

    // A node below by name, depth first, or by path "a/b" from here. "" is this node.
    Ref<Node> Find(std::string_view nameOrPath, Search search = Search::All) const;
    // A list's rows aren't found from above, or a form that looks for its "Label" would get that of
    // the first row. Searches for what is shown do find them.
    void SetFindable(bool findable) { _isFindable = findable; }

    // A component below by name or path; "" is this node. Throws Error naming the template and the
    // path when there is none: for what a template must hold.
    template <class T>
    Ref<T> Need(std::string_view nameOrPath) const;

    // The asset that this node is the copy of, else what the nearest node above is a copy of.
    std::string Source() const;
    void SetSource(std::string_view source) { _source = source; }
    void SurviveSceneChanges();

 private:
    friend class Component;
    friend class Engine;
    friend class Scenes;
    friend class Creation;

    Ref<Component> Adopt(std::unique_ptr<Component> component, unsigned hooks);
    void RefreshShown();
    void MarkMoved();
    void SetShownBelow(bool shown, std::vector<Ref<Component>>& changed);
    void MarkDying(std::vector<Ref<Component>>& components);
    void ExpireAll();
    std::unique_ptr<Node> Detach();
    void Attach(std::unique_ptr<Node> child);
    void TellChildrenChanged();
    bool IsSoughtBy(Search search) const {
        return search == Search::ShownOnly ? _shown : _isFindable;
    }
    Ref<Node> FindPath(std::string_view path, Search search) const;
    template <class Visit>
    bool Walk(Search search, const Visit& visit) const;

    std::string _name, _source;
    Node* _parent = nullptr;
    std::vector<std::unique_ptr<Node>> _children;
    std::vector<std::unique_ptr<Component>> _components;
    bool _active = true, _shown = false, _dying = false;
    bool _isRoot = false, _survives = false, _isFindable = true;
    int _layer = 0;

    Vec3 _position{0}, _scale{1};
    Quat _rotation{1, 0, 0, 0};
    mutable Mat4 _toWorld{1};
    mutable bool _placeIsKnown = false;
    uint32_t _placeVersion = 0;
};

}  // namespace engine

#include "engine/core/NodeTemplates.h"
#include "engine/core/Registry.h"
