#pragma once

#include <map>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Callback.h"
#include "engine/core/Engine.h"
#include "engine/core/Signal.h"
#include "net/TCPClientEx.h"
#include "proto/MsgId.h"
#include "proto/Packer.h"

namespace net {

// A request that was sent: whether it still waits, and how it ended.
class Request {
 public:
    bool IsWaiting() const { return _state && *_state == State::Waiting; }
    bool IsAnswered() const { return _state && *_state == State::Answered; }

 private:
    friend class MainClient;
    enum class State { Waiting, Answered, Lost };
    std::shared_ptr<State> _state;  // none: it was never sent
};

// The one door between the client and the game server.
//
// Routines ask with net/Answer.h, screens with player/Ask.h.
//
// An answer is known by its id alone, so one request for each answer id can wait at a time; a
// further one is dropped. What a handler throws ends the connection.
class MainClient final : public engine::System {
 public:
    static MainClient& instance() { return engine::Engine::Current().Use<MainClient>(); }
    MainClient();
    ~MainClient() override;

    // ---- the connection
    // Ends once connected, however many attempts that takes: after a failure the player decides.
    engine::Routine Connect(std::string ip, int port);
    bool Connected() const { return mClient && mClient->Connected(); }
    void Disconnect(bool isReloading);
    // What came can't be used: closes the connection and lets the player decide.
    void Break(std::string_view error);
    // There is one to end, whether or not it still works.
    bool HasTransport() const { return mClient != nullptr; }
    // The player has logged in on this connection. Before, only the login's own messages go out.
    bool IsLoggedIn() const { return _isLoggedIn; }
    int Ping = 0;             // milliseconds that the last heartbeat took
    engine::Signal<> talked;  // a message went either way, other than a heartbeat

    // ---- requests: the handler runs once, with the answer
    template <class Answer, class Owner, class Function>
    Request RequestMessage(const google::protobuf::Message& message, Owner* owner,
                           Function receive) {
        engine::Callback<const Answer&> handler(owner, std::move(receive));
        return DoRequest(proto::MsgId<Answer>(), message, [handler](std::string_view body) {
            handler.CallUnguarded(proto::Packer::UnpackMsg<Answer>(body));
        });
    }
    using Handler = std::function<void(std::string_view body)>;
    // lost: the connection ended before, or what came was of no use.
    Request DoRequest(Msg::MsgType answer, const google::protobuf::Message& message,
                      Handler receive, std::function<void()> lost = {});
    // No answer is awaited.
    void WriteMsg(const google::protobuf::Message& message);

    // ---- pushes: one handler for each id, which stays. Throws Error for a second one.
    template <class Push, class Owner, class Function>
    void RegisterOpFunc(Owner* owner, Function receive) {
        engine::Callback<const Push&> handler(owner, std::move(receive));
        Hear(proto::MsgId<Push>(), [handler](std::string_view body) {
            handler.CallUnguarded(proto::Packer::UnpackMsg<Push>(body));
        });
    }

 private:
    struct Waiting {
        Handler receive;
        std::function<void()> lost;
        std::shared_ptr<Request::State> state;
        bool hasLock;
    };

    void Hear(Msg::MsgType id, Handler handler);
    bool MaySend(const google::protobuf::Message& message) const;
    void Update();
    void OnMsgReceiveDo(std::string_view body);
    void OnResult(bool isConnected);
    void OnDisconnectDo();
    void LoseRequests();
    void End(const Waiting& request, Request::State state);
    void SendPing();
    void DropTransport();

    std::unique_ptr<TCPClientEx> mClient;
    std::vector<std::unique_ptr<TCPClientEx>> _oldClients;  // kept until their step has ended
    std::map<Msg::MsgType, Handler> OpFuncs;
    std::map<Msg::MsgType, Waiting> _waiting;
    bool _isLoggedIn = false;
    double _lastHeartBeatTimestamp = 0;  // real time of the last Pong; 0: none yet
};

}  // namespace net
