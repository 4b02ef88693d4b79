/*
 * Runs a message link for the game: connecting happens on a thread, everything else in the
 * caller's Update. The thread leaves its outcome in _rlt, and TakeResult hands it to OnResult, so
 * that callback runs inside Update.
 */
#include "spare/KCPClient.h"

#include <thread>
#include <utility>

#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "net/FrameReader.h"

namespace spare {

using namespace net;

constexpr float KTimeOut = 20;  // seconds without a message

void KCPClient::BeginConnect(const std::string& host, int port) {
    if (_link) throw engine::Error("重复连接!");
    MessageLink::Settings settings;
    // Adding 1 keeps the conversation number from being 0.
    settings.conversation = 1 + static_cast<uint32_t>(engine::Random::Below(INT32_MAX - 1));
    _link = _makeLink(settings);
    _rlt = std::make_shared<std::atomic<int>>(0);
    // The thread holds its own shares of link and result and not this, so the client may go away
    // while it connects.
    std::thread([link = _link, rlt = _rlt, host, port] {
        try {
            link->Connect(host, port);
            *rlt = 1;
        } catch (const engine::Error& error) {
            engine::Log::Error(error.what());
            *rlt = -1;
        }
    }).detach();
}

void KCPClient::Update(float delta) {
    TakeResult();
    if (!Connected()) return;
    for (auto& message : _link->Update()) Recv(message);
    // A message handler may have disconnected meanwhile.
    if (!Connected()) return;
    _dur += delta;
    if (_dur >= KTimeOut) Disconnect();
}

void KCPClient::TakeResult() {
    // The outcome waits until OnResult is set; clearing that callback below makes the report
    // happen once.
    if (!_rlt || *_rlt == 0 || !OnResult) return;
    _isConnected = *_rlt > 0;
    std::exchange(OnResult, nullptr)(_isConnected);
}

// One that holds less than its frame says is dropped; what follows the frame is nothing.
void KCPClient::Recv(std::string_view message) {
    _dur = 0;
    FrameReader reader;
    reader.Add(message);
    std::string body;
    if (reader.Next(body) && OnMsgReceived) OnMsgReceived(body);
}

void KCPClient::Send(std::string_view body) {
    // Framing comes first, so a body that is too large throws even without a connection.
    const auto frame = FrameReader::Frame(body);
    if (!Connected()) return;
    try {
        _link->Send(frame);
    } catch (const engine::Error& error) {
        engine::Log::Error(error.what());
        Disconnect();
    }
}

void KCPClient::Disconnect() {
    if (_link) _link->Close();
    _isConnected = false;
    if (OnDisconnected) OnDisconnected();
}

}  // namespace spare
