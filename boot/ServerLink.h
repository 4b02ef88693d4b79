#pragma once

#include "net/ConnectionHost.h"

namespace boot {

// What the connection needs to know of the game, and who hears of its end.
class ServerLink : public net::ConnectionHost {
 public:
    bool IsInBattle() const override;
    void Lock() override;
    void UnLock() override;
    void OnConnectFailed() override;
    void OnBroken() override;
    void OnLost() override;
    void OnReloading() override;
};

}  // namespace boot
