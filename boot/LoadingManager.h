#pragma once

#include <cstdint>
#include <string>

#include "boot/LoginAttempt.h"
#include "framework/VaroSingleton.h"

namespace boot {

// Takes the client into the game, and back when the connection is lost.
class LoadingManager : public framework::VaroSingleton<LoadingManager> {
 public:
    // ---- the login; each beginning ends the attempt before it
    void BeginLogin();       // the login scene asks for it
    void ReconnectInGame();  // the player stays where he is
    void ChangeServer(int32_t serverID);
    void EnterGame();  // the opening story is over

    // ---- ends of the connection (Losses.cpp)
    void OnDisconnectedDo();  // it was lost or closed
    void OnBroken();          // what came couldn't be read or applied; a dialog decides
    void OnConnectFailed();
    void OnReloading();  // it is about to be closed for a new login, or was lost before
    // The player gives the connection up, if there still is one, for a new login.
    void BeginAnew();

    // The address of a newer client, opened by the dialog of an old one.
    std::string UpdateUrl;

    void OnCreate() override;
    void OnPause(bool paused) override;
    void OnQuit() override;

 private:
    void Begin(LoginAttempt::Kind kind);
    void EndAttempt();
    void ReturnToLoginScene();
    void AskToReconnect();
    using Question = void (LoadingManager::*)();
    engine::Routine KeepAsking(Question ask);
    bool IsToldOrWished() const;
    void OnServerChanged();

    engine::Ref<LoginAttempt> _attempt;
    engine::RoutineRef _keepsAsking;
    int _silentLosses = 0;  // in a row, that led back to the login without a word
    double _lostAt = 0;
    double _appPauseTimestamp = 0;
};

}  // namespace boot
