/*
 * Gives the game its handles to web requests. Get and Download fill a WebOrder, and Send wraps it
 * in a Transfer that the WebRequest and the Courier share. WebRequest uses isDone, the answer and
 * the waiting callbacks without a lock, so it belongs on the main thread, where Finish runs.
 */
#include "engine/web/Web.h"

#include <cstdlib>

#include "engine/core/Engine.h"
#include "engine/web/Courier.h"

namespace engine {
namespace {

std::shared_ptr<Transfer> Send(WebOrder order) {
    auto transfer = std::make_shared<Transfer>(std::move(order));
    Engine::Current().Use<Courier>().Send(transfer);
    return transfer;
}

}  // namespace

bool WebRequest::IsDone() const {
    return _transfer->isDone;
}

const WebAnswer& WebRequest::Answer() const {
    static const WebAnswer none;
    return IsDone() ? _transfer->answer : none;
}

int64_t WebRequest::Received() const {
    return _transfer->received;
}

float WebRequest::Progress() const {
    if (IsDone()) return 1;
    auto expected = static_cast<float>(_transfer->expected);
    // 50 of 200 bytes give 0.25.
    return expected <= 0 ? 0 : static_cast<float>(_transfer->received) / expected;
}

void WebRequest::Cancel() {
    // Set before the wake-up, so that the round it starts sees it.
    _transfer->isCancelled = true;
    Engine::Current().Use<Courier>().Wake();
}

void WebRequest::Then(Callback<const WebAnswer&> callback) {
    if (IsDone()) return callback(Answer());
    _transfer->waiting.push_back(std::move(callback));
}

WebRequest Web::Get(std::string_view address, int64_t maxBytes) {
    return WebRequest(Send({.address = std::string(address), .maxBytes = maxBytes}));
}

WebRequest Web::Download(std::string_view address, std::string_view file, int64_t maxBytes) {
    return WebRequest(
        Send({.address = std::string(address), .file = std::string(file), .maxBytes = maxBytes}));
}

}  // namespace engine
