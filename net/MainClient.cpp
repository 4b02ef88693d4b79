/*
 * Runs the client's one connection to the server: it opens and drops the transport, sends
 * messages, and hands each incoming one to its lasting handler and to the request that waits for
 * it. Update drives the transport once a frame, and a routine sends pings whose answers keep the
 * connection from timing out. Requests wait in a table by the type of their answer, and leave it
 * when answered or lost. Until a login is accepted, only the messages that may precede it are
 * sent.
 */
#include "net/MainClient.h"

#include <algorithm>
#include <limits>

#include "config/LuaFunc.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "net/ConnectionHost.h"
#include "proto/Login.pb.h"
#include "proto/Notices.pb.h"

namespace net {

using engine::Clock;
using engine::Log;

namespace {

constexpr double KPingSeconds = 2;

// Since 2017 began on this device's calendar.
int64_t Milliseconds() {
    constexpr int64_t KYear2017 = 1483228800;
    const double now = Clock::UtcNow();
    // Subtracting the offset moves the start of 2017 from UTC to local midnight: at UTC+8 it lies
    // 28800 seconds earlier.
    const auto offset = Clock::LocalOffset(static_cast<int64_t>(now));
    return static_cast<int64_t>((now - static_cast<double>(KYear2017 - offset)) * 1000);
}

}  // namespace

MainClient::MainClient() {
    auto& engine = engine::Engine::Current();
    engine.At(engine::Stage::Input, this, [this] { Update(); });
    RegisterOpFunc<Msg::Pong>(this, [this](const Msg::Pong& pong) {
        const int64_t now = Milliseconds(), oldest = now - std::numeric_limits<int>::max();
        // The clamp keeps the result between 0 and the largest int: sent at 1000 and now 1080
        // gives 80, while a send time ahead of the clock gives 0.
        Ping = static_cast<int>(now - std::clamp<int64_t>(pong.sendtime(), oldest, now));
        _lastHeartBeatTimestamp = Clock::RealTime();
    });
    engine::Routines::Start(this, [](MainClient& client) -> engine::Routine {
        while (true) {
            co_await engine::RealSeconds(KPingSeconds);
            client.SendPing();
        }
    }(*this));
}

MainClient::~MainClient() {
    // The transport's end must not call back into a client that is being destroyed.
    if (mClient) mClient->OnDisconnected = nullptr;
}

// ---------------------------------------------------------------- the connection

engine::Routine MainClient::Connect(std::string ip, int port) {
    if (mClient) Log::Error("MainClient has had mClient");
    DropTransport();
    mClient = std::make_unique<TCPClientEx>();
    mClient->OnResult = [this](bool isConnected) { OnResult(isConnected); };
    mClient->OnDisconnected = [this] { OnDisconnectDo(); };
    mClient->OnMsgReceived = [this](std::string_view body) { OnMsgReceiveDo(body); };
    mClient->OnError = [this] {
        LoseRequests();
        ConnectionHost::Current().OnBroken();
    };
    mClient->BeginConnect(ip, port);
    // Only success ends this wait; OnResult tells a failure to the ConnectionHost.
    co_await engine::Until([this] { return Connected(); });
}

void MainClient::OnResult(bool isConnected) {
    if (isConnected) return;
    Log::Info("Connect Failed!");
    DropTransport();
    ConnectionHost::Current().OnConnectFailed();
}

void MainClient::Disconnect(bool isReloading) {
    if (isReloading) ConnectionHost::Current().OnReloading();
    if (mClient) mClient->Disconnect();
}

void MainClient::Break(std::string_view error) {
    if (mClient) mClient->Break(error);
}

void MainClient::OnDisconnectDo() {
    DropTransport();
    Log::Info("与服务器断开连接");
    LoseRequests();
    ConnectionHost::Current().OnLost();
}

void MainClient::DropTransport() {
    _lastHeartBeatTimestamp = 0;
    _isLoggedIn = false;
    if (!mClient) return;
    // A dropped transport must not report its end as that of its successor.
    mClient->OnDisconnected = nullptr;
    // One of this transport's own callbacks may have led here, so it isn't destroyed until the
    // next Update begins.
    _oldClients.push_back(std::move(mClient));
}

void MainClient::Update() {
    _oldClients.clear();
    if (mClient) mClient->Update(Clock::Delta());
    int patience = config::LuaFunc::instance().KHeartbeatTimeoutSeconds;
    // The timestamp is 0 until the first Pong, so the timeout doesn't count before that. A
    // patience of 0 turns it off.
    if (patience > 0 && _lastHeartBeatTimestamp > 0 &&
        Clock::RealTime() - _lastHeartBeatTimestamp > patience)
        Disconnect(false);
}

void MainClient::SendPing() {
    if (!Connected()) return;
    Msg::Ping ping;
    ping.set_sendtime(Milliseconds());
    WriteMsg(ping);
}

// ---------------------------------------------------------------- messages

Request MainClient::DoRequest(Msg::MsgType answer, const google::protobuf::Message& message,
                              Handler receive, std::function<void()> lost) {
    Request request;
    // Answers are matched by type alone, so only one request may wait for each. The request
    // returned here has no state, and neither handler will be called.
    if (!MaySend(message) || _waiting.contains(answer)) return request;
    request._state = std::make_shared<Request::State>(Request::State::Waiting);
    bool needsLock = ConnectionHost::Current().IsInBattle();
    if (needsLock) ConnectionHost::Current().Lock();
    // The request is entered before sending, so that it is in the table whatever the sending sets
    // off.
    _waiting[answer] = {std::move(receive), std::move(lost), request._state, needsLock};
    try {
        WriteMsg(message);
    } catch (const engine::Error&) {  // too large: nothing was sent
        // Ending it gives the screen lock back. Its lost handler isn't called, as the exception
        // tells the asker.
        if (auto waiting = _waiting.extract(answer)) End(waiting.mapped(), Request::State::Lost);
        throw;
    }
    return request;
}

void MainClient::WriteMsg(const google::protobuf::Message& message) {
    if (!MaySend(message)) return;
    mClient->Send(proto::Packer::PackMsg(message));
    // Pings don't count as talk, nor do Pongs on the way in.
    if (typeid(message) != typeid(Msg::Ping)) talked.Post();
}

// The server would refuse it, or end the connection.
bool MainClient::MaySend(const google::protobuf::Message& message) const {
    if (!Connected()) return false;
    auto id = proto::MsgIdOf(engine::TypeName(typeid(message)));
    if (_isLoggedIn || proto::MayPrecedeLogin(id)) return true;
    Log::Warning("{} before the login: not sent", proto::MsgIdText(id));
    return false;
}

void MainClient::Hear(Msg::MsgType id, Handler handler) {
    if (!OpFuncs.try_emplace(id, std::move(handler)).second)
        throw engine::Error("{} is heard already", proto::MsgIdText(id));
}

// Whoever hears this message each time is first: he keeps what it says, and the request's handler
// finds it done. The request leaves the table before it is told, so that its handler can ask again.
void MainClient::OnMsgReceiveDo(std::string_view body) {
    auto id = proto::Packer::UnpackMsgType(body);
    // This comes before the handlers, so that they can already send what needs a login.
    if (id == Msg::ThePlayerLoginA)
        _isLoggedIn = !proto::Packer::UnpackMsg<Msg::PlayerLoginA>(body).err();
    auto push = OpFuncs.find(id);
    if (push == OpFuncs.end() && !_waiting.contains(id)) {
        Log::Info("无法处理操作码  {}", proto::MsgIdText(id));
        return;
    }
    if (id != Msg::ThePong) talked.Post();
    if (push != OpFuncs.end()) push->second(body);
    auto waiting = _waiting.extract(id);
    if (!waiting) return;
    // The lock is released before the handler runs, so it can't stay behind when the handler
    // throws.
    End(waiting.mapped(), Request::State::Answered);
    try {
        waiting.mapped().receive(body);
    } catch (...) {
        // An answer that can't be unpacked ends as lost, so a routine awaiting it still goes on.
        // The error then travels further.
        if (waiting.mapped().lost) waiting.mapped().lost();
        throw;
    }
}

void MainClient::LoseRequests() {
    // The table is emptied and every lock released before the first lost handler runs, so that a
    // handler can make new requests without disturbing this loop.
    auto lost = std::exchange(_waiting, {});
    for (auto& [id, request] : lost) End(request, Request::State::Lost);
    for (auto& [id, request] : lost)
        if (request.lost) request.lost();
}

void MainClient::End(const Waiting& request, Request::State state) {
    *request.state = state;
    // The lock is remembered with the request, because the battle may have ended since it was
    // made.
    if (request.hasLock) ConnectionHost::Current().UnLock();
}

}  // namespace net
