#pragma once

#include <string_view>

#include "engine/core/Ref.h"
#include "engine/core/Routine.h"

namespace engine {

class Node;

// What a node can do or be. A class overrides the hooks that it needs; the others cost nothing.
// Register it with COMPONENT(Name) in its own file, see Registry.h.
class Component : public Tracked {
 public:
    Component();

    // Once, inside the call that makes the component, when all nodes of its copy exist with their
    // values; also below a hidden parent.
    virtual void OnCreate() {}
    // Each time it begins to run: it is enabled and its node is shown.
    virtual void OnEnable() {}
    // Once, after the creator has set its fields, before any step, update or trigger reaches it and
    // before the first frame that shows it is drawn.
    virtual void OnStart() {}
    virtual void OnFixedStep() {}
    virtual void OnUpdate() {}
    virtual void OnLateUpdate() {}
    virtual void OnDisable() {}
    virtual void OnDestroy() {}
    // The application was put aside or taken up again, gained or lost the focus, ends.
    virtual void OnPause(bool /*paused*/) {}
    virtual void OnFocus(bool /*focused*/) {}
    virtual void OnQuit() {}
    // The node has another parent, or its place in the tree was made.
    virtual void OnParentChanged() {}
    // A child of the node came, went, was shown, hidden or moved among its siblings.
    virtual void OnChildrenChanged() {}

    Node& Host() const { return *_host; }
    bool IsEnabled() const { return _enabled; }
    void SetEnabled(bool enabled);
    // Enabled, and shown with all that is above it.
    bool IsRunning() const { return _running; }
    // Takes this component alone off its node.
    void Remove();

    // A routine or timed call that lives as long as this component, also while it is hidden ...
    RoutineRef Run(Routine routine);
    RoutineRef After(double gameSeconds, std::function<void()> call);
    RoutineRef AfterReal(double realSeconds, std::function<void()> call);
    RoutineRef Every(double gameSeconds, std::function<void()> call);
    // ... and one that ends for good as soon as this component stops running. While it doesn't run
    // none begins: OnEnable is the place to start one for each showing.
    RoutineRef RunWhileShown(Routine routine);

    // The node's own Need.
    template <class T>
    Ref<T> Need(std::string_view path) const;

 private:
    friend class Node;
    friend class Engine;
    friend class Creation;
    friend class Routines;
    void RefreshRunning();
    // What a hook throws is logged with the class's name and ends that hook only.
    void Call(void (Component::*hook)(), const char* when);

    Node* _host = nullptr;
    bool _enabled = true;
    bool _running = false;
    bool _created = false;
    bool _started = false;
    bool _hasShownRoutines = false;
};

}  // namespace engine

#include "engine/core/Node.h"
