#pragma once

#include <cstdint>
#include <string>

#include "boot/LoginAttempt.h"
#include "framework/UI_Loading.h"
#include "framework/VaroSingleton.h"

namespace boot {

// Takes the client into the game and from scene to scene, and back when the connection is lost.
class LoadingManager : public framework::VaroSingleton<LoadingManager> {
 public:
    // ---- changes of scene (SceneChanges.cpp)
    using Change = framework::UI_Loading::Change;
    void ChangeScene(Change change);       // with a tip to read
    void ChangeSceneLogin(Change change);  // behind the picture of the login
    // Clouds cover the screen and stay: the battle of the new scene takes them away.
    void ChangeSceneBehindClouds(engine::Callback<> do_before_change,
                                 const std::string& scene_name);

    // ---- the login; each beginning ends the attempt before it
    void BeginLogin();       // the login scene asks for it
    void ReconnectInGame();  // the player stays where he is
    void ChangeServer(int32_t serverID);
    void EnterGame();  // the opening story is over

    // ---- ends of the connection (Losses.cpp)
    void OnDisconnectedDo();  // it was lost or closed
    void OnBroken();          // what came couldn't be read or applied; a dialog decides
    void OnConnectFailed();
    // The player gives the connection up, if there still is one, for a new login.
    void BeginAnew();

    // The address of a newer client, opened by the dialog of an old one.
    std::string UpdateUrl;

    // A stored battle between players; not successful: no bytes.
    using OnBattleRecord = engine::Callback<bool, int64_t, std::string_view>;
    void GetBattleRecordByHttps(int64_t battleID, OnBattleRecord received);

    void OnCreate() override;
    void OnPause(bool paused) override;
    void OnQuit() override;

 private:
    void Begin(LoginAttempt::Kind kind);
    void EndAttempt();
    void ReturnToLoginScene();
    void AskToReconnect();
    void OnServerChanged(int64_t playerID);

    engine::Ref<LoginAttempt> _attempt;
    double _appPauseTimestamp = 0;
};

}  // namespace boot
