/*
 * Changes scenes at once or over several frames; both ways end in Activate, which replaces the
 * nodes under the root. LoadedScene holds the active name and node and the background load in
 * progress. A new load of either sort cancels that one through flags that RunLoad reads when it
 * next resumes.
 */
#include "engine/core/Scenes.h"

#include "engine/core/Assets.h"
#include "engine/core/Engine.h"

namespace engine {
namespace {

constexpr float KLoadedProgress = 0.9f;

struct LoadedScene : System {
    std::string name;
    Ref<Node> node;
    std::shared_ptr<SceneLoad> running;
};

LoadedScene& Loaded() {
    return Engine::Current().Use<LoadedScene>();
}

}  // namespace

Node& Scenes::Everything() {
    return Engine::Current().Root();
}
const std::string& Scenes::ActiveName() {
    return Loaded().name;
}
Ref<Node> Scenes::Active() {
    return Loaded().node;
}
Ref<Node> Scenes::Find(std::string_view nameOrPath) {
    return Everything().Find(nameOrPath, Search::ShownOnly);
}

bool Scenes::Load(std::string_view name) {
    Cancel();
    return Activate(name);
}

void Scenes::Cancel() {
    auto older = std::exchange(Loaded().running, nullptr);
    // Both flags are set for a dropped load; a missing template sets only _hasFailed.
    if (older) older->_hasFailed = older->_isDropped = true;
}

bool Scenes::Activate(std::string_view name) {
    std::string path = "Scene/" + std::string(name);
    // Tested before anything is destroyed, so an unknown name leaves the current scene standing.
    if (!Assets::FindTemplate(path)) return false;
    for (auto& node : Everything().Children())
        if (node && !node->_survives) node->Destroy();
    auto& loaded = Loaded();
    loaded.name = name;
    loaded.node = Assets::Create(path, &Everything());
    return bool(loaded.node);
}

std::shared_ptr<SceneLoad> Scenes::LoadInBackground(std::string_view name, bool allowed) {
    Cancel();
    auto load = std::make_shared<SceneLoad>();
    load->_name = name;
    load->_isAllowed = allowed;
    Loaded().running = load;
    // Owned by LoadedScene rather than a node, because Activate destroys nodes while this routine
    // is running.
    Routines::Start(&Loaded(), RunLoad(load));
    return load;
}

// Reading takes one frame and making the scene another, so that a loading form can draw between.
Routine Scenes::RunLoad(std::shared_ptr<SceneLoad> load) {
    co_await NextFrame();
    if (load->_hasFailed) co_return;
    if (!Assets::FindTemplate("Scene/" + load->_name)) {
        load->_hasFailed = true;
        co_return;
    }
    load->_progress = KLoadedProgress;
    // Failure also ends the wait, or a load cancelled before Allow would keep its routine waiting.
    co_await Until([load] { return load->_isAllowed || load->_hasFailed; });
    if (load->_hasFailed) co_return;
    // Cleared before Activate, so a load begun while the new nodes are created does not mark this
    // one as dropped.
    Loaded().running = nullptr;
    load->_hasFailed = !Activate(load->_name);
    if (!load->_hasFailed) load->_progress = 1;
}

}  // namespace engine
