/*
 * Counts the locks and keeps an overlay up while there are any. Lock also restarts the time that
 * OnUpdate watches to end a connection that keeps the player waiting.
 */
#include "scenes/LockScreen.h"

#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "framework/UIManager.h"
#include "net/MainClient.h"

namespace scenes {

using namespace engine;
using framework::UIManager;

COMPONENT(LockScreen) {}

constexpr double KPatience = 20;  // game seconds

void LockScreen::OnCreate() {
    Host().SurviveSceneChanges();
}

void LockScreen::Lock(bool isAutoDisconnect) {
    _isAutoDisconnect = isAutoDisconnect;
    // Only the first lock shows the overlay: after two Locks, one UnLock leaves it up.
    if (++mCount == 1) ShowOverlay(true);
    mLastLockTime = Clock::GameTime();
}

void LockScreen::UnLock() {
    // An UnLock too many is ignored, so the count never falls below 0.
    if (mCount > 0 && --mCount == 0) ShowOverlay(false);
}

// Losing the connection ends the requests that hold the locks. A tutorial that pointed at the
// answer can't go on.
void LockScreen::OnUpdate() {
    if (mCount == 0 || !_isAutoDisconnect || Clock::GameTime() <= mLastLockTime + KPatience) return;
    // Without the restart Disconnect would be called again in every frame while a lock is held.
    mLastLockTime = Clock::GameTime();
    net::MainClient::instance().Disconnect(false);
    AfterReal(0.5, [] {
        if (auto guide = UIManager::instance().ui_guide) guide->SetActive(false);
    });
}

void LockScreen::ShowOverlay(bool shown) {
    auto& canvas = UIManager::instance().trans_Cavans;
    if (shown && !mRotateGO) mRotateGO = Assets::Create("UIForm/LockScreenUI", canvas);
    if (!mRotateGO) return;
    mRotateGO->SetActive(shown);
    // Puts it behind all its siblings in order, so forms added since the last lock lie below it.
    if (shown) mRotateGO->SetSiblingIndex(SIZE_MAX);
}

}  // namespace scenes
