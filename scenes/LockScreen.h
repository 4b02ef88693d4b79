#pragma once

#include "framework/VaroSingleton.h"

namespace scenes {

// Keeps the player from touching anything while the client waits for the server: as long as at
// least one lock is held, an overlay lies over the forms. Whoever took a lock releases it.
class LockScreen : public framework::VaroSingleton<LockScreen> {
 public:
    // With isAutoDisconnect the connection ends when the lock is held for 20 seconds of game time;
    // the latest lock decides for all.
    void Lock(bool isAutoDisconnect);
    void UnLock();
    bool IsLocked() const { return mCount > 0; }

    void OnCreate() override;
    void OnUpdate() override;

 private:
    void ShowOverlay(bool shown);

    int mCount = 0;
    double mLastLockTime = 0;
    bool _isAutoDisconnect = false;
    engine::Ref<engine::Node> mRotateGO;
};

}  // namespace scenes
