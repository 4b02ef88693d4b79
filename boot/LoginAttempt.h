#pragma once

#include <functional>
#include <optional>
#include <string>

#include "engine/core/Component.h"
#include "engine/web/Web.h"
#include "framework/DialogPromptUI.h"
#include "net/MainClient.h"
#include "proto/Enums.pb.h"
#include "proto/Heroes.pb.h"
#include "proto/Login.pb.h"

namespace scenes {
class LockScreen;
}

namespace boot {

// One pass through the login, from the connection to the main scene. There is one at a time: a
// loss, a new login scene or a reconnect ends it with everything that it has running. Where it
// can't go on it stands still in a dialog, whose buttons decide what follows.
class LoginAttempt : public engine::Component {
 public:
    enum class Kind {
        First,        // everything, from the connection on
        OtherServer,  // the connection is open and the account known: only the player is new
        Reconnect     // the player stays in his scene, and what he has is renewed
    };
    void Begin(Kind kind);
    void OnStoryOver() { _isStoryOver = true; }
    // It has told the player why it can't go on, and waits for his answer.
    bool StandsStill() const { return _standsStill; }

    void OnDestroy() override;

 private:
    engine::Routine Go();
    engine::Routine Steps();
    bool IsReconnect() const { return _kind == Kind::Reconnect; }

    // The steps, in their order; each file has one.
    engine::Routine Connect();          // LoginConnection.cpp
    engine::Routine CheckVersion();     //
    engine::Routine WaitForArchive();   //
    engine::Routine LogIn();            // LoginAccount.cpp
    engine::Routine UpdateFiles();      // LoginFiles.cpp
    engine::Routine AskForAgreement();  // LoginPlayer.cpp
    engine::Routine LogInPlayer();      //
    engine::Routine GetFirstData();     // LoginData.cpp
    engine::Routine EnterGame();        // LoginEntry.cpp

    engine::Routine StopForVersion(const Msg::VersionCheckA& answer);
    void TellOfChannel();
    void TellOfMaintenance(const std::string& openTime);
    void TellOfNewClient(const std::string& url);
    engine::RoutineOf<bool> LogInByChannel();
    engine::Routine AskToRetry();
    engine::Routine LogInAccount();
    engine::Routine LogInDevice();
    template <class Answer>
    engine::Routine TakeAccount(const Answer& answer, Msg::TLoginType type);
    engine::Routine ReturnIfOutdated(bool hasFiles);
    engine::RoutineOf<bool> Fetch(std::string address, std::string name);
    void TakePlayer(const Msg::PlayerLoginA& answer);
    template <class Answer>
    engine::RoutineOf<Answer> Get(const google::protobuf::Message& question, int percent);
    void FinishReconnect();
    engine::Routine ShowStory();

    // A question to the server. Refusals are answers, too; a loss ends the attempt.
    template <class Answer>
    engine::RoutineOf<Answer> Ask(const google::protobuf::Message& question);
    // While something from outside is awaited: after so many real seconds a dialog lets the player
    // end the connection. It goes again when what was awaited comes after all.
    void BeginWaiting(double seconds);
    void EndWaiting();

    // ---- ways to end
    // The reconnect gives up; the login scene begins anew.
    engine::Routine ReturnToLoginScene();
    engine::Routine StopWithLoginError(Msg::TErrorCode err);
    engine::Routine StopWithFailedUpdate();
    engine::Routine StandStill();

    // ---- what the player sees meanwhile
    // In a reconnect the game's forms lie open and can't be touched, except while the player has to
    // answer. Held anew, the screen stays so without the time limit of the last question.
    void HoldScreen(bool held);
    // A question over the loading form.
    engine::Ref<framework::DialogPromptUI> Prompt(const std::string& title,
                                                  const std::string& content,
                                                  std::function<void(bool confirmed)> answered);
    void ShowTask(const std::string& text);
    void AllowLoading(int percent);

    Kind _kind = Kind::First;
    engine::Ref<scenes::LockScreen> _lock;  // held during a reconnect
    engine::RoutineRef _patience;
    bool _isPrivate = false;  // the account has agreed before
    bool _isStoryOver = false, _standsStill = false;
    engine::Ref<engine::Node> _story;
    std::optional<bool> _channelResult;
    std::optional<engine::WebRequest> _download;
};

}  // namespace boot

#include "boot/LoginQuestions.h"
