#pragma once

#include "engine/core/FromAbove.h"

namespace net {

// What the connection asks of the game and tells it. The start-up fills it; until then nothing
// happens.
class ConnectionHost : public engine::FromAbove<ConnectionHost> {
 public:
    // Requests made in battle block the screen until their answer.
    virtual bool IsInBattle() const { return false; }
    virtual void Lock() {}
    virtual void UnLock() {}

    virtual void OnConnectFailed() {}  // connecting failed; there is no connection
    virtual void OnBroken() {}         // reading or a handler failed; a dialog decides what follows
    virtual void OnLost() {}           // the connection ended otherwise
    virtual void OnReloading() {}      // a new login is wanted; what connection there is ends next
};

}  // namespace net
