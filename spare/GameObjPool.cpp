/*
 * Hands out nodes by path, taking a waiting copy before it loads a new one, and takes them back
 * hidden. The node's name is the key of its queue, so a copy that is renamed while in use would
 * return to a different queue.
 */
#include "spare/GameObjPool.h"

#include "framework/AnimationState.h"
#include "resources/BundleMgr.h"

namespace spare {

using namespace resources;
using namespace engine;

COMPONENT(GameObjPool) {}

void GameObjPool::Init() {
    Host().SurviveSceneChanges();
}

GameObjPool::Object GameObjPool::Pool(const std::string& path, const Object& parent) {
    auto& waiting = mQue[path];
    // A copy may have been destroyed while it waited. Such entries are dropped until a living one
    // turns up or the queue is empty.
    while (!waiting.empty()) {
        auto object = waiting.front();
        waiting.pop_front();
        if (!object) continue;
        object->SetActive(true);
        // Keep::World holds the world position, which changes the local one. Reading it before and
        // setting it after lets a copy that lay 10 to the right of its old parent lie 10 to the
        // right of the new one.
        Vec3 place = object->LocalPosition();
        object->SetParent(parent, Keep::World);
        object->SetLocalPosition(place);
        return object;
    }
    auto object = BundleMgr::instance().LoadBundleAsset(path, parent);
    // Push files the copy under this name. A failed load leaves null, which goes to the caller.
    if (object) object->SetName(path);
    return object;
}

GameObjPool::Object GameObjPool::Pool(const std::string& path, const Vec3& worldPosition,
                                      const Object& parent) {
    auto object = Pool(path, parent);
    if (object) object->SetPosition(worldPosition);
    return object;
}

GameObjPool::Object GameObjPool::Pool(const std::string& path, framework::AnimType animation,
                                      const Vec3& localPosition, const Object& parent) {
    auto object = Pool(path, parent);
    if (!object) return nullptr;
    object->SetLocalPosition(localPosition);
    // The callback does the Push, so the caller must not: a copy queued twice could be handed to
    // two users at once.
    framework::AnimationState::PlayAnim(*object, animation,
                                        [](Node& done) { instance().Push(&done); });
    return object;
}

void GameObjPool::Push(const Object& object) {
    if (!object) return;
    object->SetActive(false);
    mQue[object->Name()].push_back(object);
}

}  // namespace spare
