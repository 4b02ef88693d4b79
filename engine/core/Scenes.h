#pragma once

#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Node.h"

namespace engine {

// A scene that is being loaded in the background.
class SceneLoad {
 public:
    // Grows to 0.9 and stays there until Allow; 1 once the scene is active.
    float Progress() const { return _progress; }
    void Allow() { _isAllowed = true; }
    bool IsDone() const { return _progress >= 1; }
    // Its template could not be read, or it was dropped.
    bool HasFailed() const { return _hasFailed; }
    // A newer load took its place.
    bool IsDropped() const { return _isDropped; }

 private:
    friend class Scenes;
    std::string _name;
    float _progress = 0;
    bool _isAllowed = true, _hasFailed = false, _isDropped = false;
};

// Scenes are templates "Scene/NAME". Loading one destroys everything but the nodes marked to
// survive (Node::SurviveSceneChanges).
class Scenes {
 public:
    static bool Load(std::string_view name);
    static std::shared_ptr<SceneLoad> LoadInBackground(std::string_view name, bool allowed = true);
    static const std::string& ActiveName();
    static Ref<Node> Active();  // parent for what belongs to the scene

    // Among shown nodes of everything loaded.
    static Ref<Node> Find(std::string_view nameOrPath);
    template <class T>
    static Ref<T> Find() {
        return Everything().template Below<T>(Search::ShownOnly);
    }
    template <class T>
    static std::vector<Ref<T>> FindAll() {
        return Everything().template AllBelow<T>(Search::ShownOnly);
    }

 private:
    static Node& Everything();
    static void Cancel();
    static bool Activate(std::string_view name);
    static Routine RunLoad(std::shared_ptr<SceneLoad> load);
};

}  // namespace engine
