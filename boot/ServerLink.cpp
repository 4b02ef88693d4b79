/*
 * Hands the connection's events on to the loading manager and the lock screen, which do the work;
 * it holds no state of its own.
 */
#include "boot/ServerLink.h"

#include "battle/FightManager.h"
#include "boot/LoadingManager.h"
#include "scenes/LockScreen.h"

namespace boot {

using battle::FightManager;
using player::FightState;
using scenes::LockScreen;

// Read from the fight state at each call; whatever isn't None counts as a battle.
bool ServerLink::IsInBattle() const {
    return FightManager::instance().fs != FightState::None;
}

void ServerLink::Lock() {
    LockScreen::instance().Lock(true);
}

void ServerLink::UnLock() {
    LockScreen::instance().UnLock();
}

void ServerLink::OnConnectFailed() {
    LoadingManager::instance().OnConnectFailed();
}

void ServerLink::OnBroken() {
    LoadingManager::instance().OnBroken();
}

void ServerLink::OnLost() {
    LoadingManager::instance().OnDisconnectedDo();
}

void ServerLink::OnReloading() {
    LoadingManager::instance().OnReloading();
}

}  // namespace boot
