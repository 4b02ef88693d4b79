#pragma once

#include <deque>
#include <functional>
#include <memory>
#include <string>
#include <typeindex>
#include <unordered_map>
#include <vector>

#include "engine/core/Node.h"

namespace engine {

// A frame runs these in order. The four of the fixed step run once for each step that is due.
enum class Stage {
    Input,  // devices, then what other threads handed over
    FixedStep,
    Agents,
    Physics,
    FixedWaits,
    StillSteps,  // what goes on while game time stands still makes its steps by hand
    AfterSteps,  // what moves in steps is put where it belongs at the frame's time
    Update,
    Routines,
    Tweens,
    Particles,
    Animation,
    LateUpdate,
    Layout,
    Draw,
    EndOfFrame,
    Free,
    Count
};

// A part of the engine or game that takes its turn in each frame: made by the first Engine::Use.
class System : public Tracked {
 public:
    virtual ~System() = default;
};

// The frame loop and all that lives in it. There is one at a time; tests make their own.
//
//     Engine engine;
//     auto node = engine.Root().AddChild("Sample");
//     engine.Frame(1 / 60.0);
class Engine {
 public:
    Engine();
    ~Engine();
    static Engine& Current();  // throws Error when there is none

    // One frame that took so many seconds since the last.
    void Frame(double realSeconds);
    // Frames of equal length for so many seconds: for headless runs and tests.
    void RunFor(double seconds, double frameSeconds = 1 / 60.0);

    // Above everything: its children are scenes, and what survives them.
    Node& Root() { return *_root; }

    // Calls work in that stage of every frame, after what was added before.
    void At(Stage stage, const Tracked* owner, std::function<void()> work);

    // The one T of this engine; made now if it is new.
    template <class T>
    T& Use() {
        auto& slot = _systems[typeid(T)];
        if (!slot) {
            auto made = std::make_unique<T>();
            auto& system = *made;
            _systems[typeid(T)] = std::move(made);
            _madeSystems.push_back(typeid(T));
            return system;
        }
        return static_cast<T&>(*slot);
    }

    // Starts the components that wait for it. Each stage begins with this; whoever reaches
    // components outside of the stages does it first.
    void StartWaiting();

    // From any thread: the work runs in the main loop, at the next frame's input stage.
    static void Hand(std::function<void()> work);

    // Tells every running component. Quit also ends Running().
    void Pause(bool paused);
    void Focus(bool focused);
    void Quit();
    bool IsQuitting() const { return _quitting; }

 private:
    friend class Node;
    friend class Component;
    friend class Scenes;

    struct Work {
        Tracked::Life owner;
        std::function<void()> run;
    };
    void RunFixedSteps();
    void StopTime(double frameBegin, float scale);
    void RunStage(Stage stage);
    void CallHooks(std::vector<Ref<Component>>& components, void (Component::*hook)());
    void Free();
    void Tell(const std::function<void(Component&)>& tell);

    std::unique_ptr<Node> _root;
    std::vector<Work> _work[static_cast<int>(Stage::Count)];
    std::unordered_map<std::type_index, std::unique_ptr<System>> _systems;
    std::vector<std::type_index> _madeSystems;
    std::vector<Ref<Component>> _fixedSteps, _updates, _lateUpdates;
    std::deque<Ref<Component>> _waitingForStart;
    std::vector<Ref<Node>> _doomedNodes;  // to be destroyed at the end of the frame
    std::vector<std::unique_ptr<Node>> _deadNodes;
    std::vector<std::unique_ptr<Component>> _deadComponents;
    int64_t _fixedStepsDone = 0;
    bool _quitting = false;
};

}  // namespace engine
