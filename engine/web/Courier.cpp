/*
 * Drives all transfers with one curl multi handle on one thread. Send queues a transfer under the
 * lock and wakes the thread; each round of Work begins what is new, drops what was cancelled, lets
 * curl move data and delivers what has ended. Deliver gives the transfer to Engine::Hand, so that
 * Finish can tell those who wait. _running needs no lock, since the destructor touches it only
 * after joining the thread.
 */
#include "engine/web/Courier.h"

#include <algorithm>
#include <csignal>
#include <utility>

namespace engine {
namespace {

constexpr int KLongestWait = 1000;  // milliseconds, unless something happens or wakes it

}  // namespace

Courier::Courier() {
    curl_global_init(CURL_GLOBAL_DEFAULT);
    // A server that hangs up on an encrypted line would end the game.
    std::signal(SIGPIPE, SIG_IGN);
    _multi = curl_multi_init();
    // Started last, as Work uses _multi at once.
    _thread = std::thread([this] { Work(); });
}

Courier::~Courier() {
    {
        std::lock_guard lock(_lock);
        _isEnding = true;
    }
    Wake();
    _thread.join();
    // The handles must leave _multi before clearing _running can destroy their transfers, which
    // clean them up.
    for (auto& [handle, transfer] : _running) curl_multi_remove_handle(_multi, handle);
    _running.clear();
    curl_multi_cleanup(_multi);
}

void Courier::Send(std::shared_ptr<Transfer> transfer) {
    {
        std::lock_guard lock(_lock);
        _new.push_back(std::move(transfer));
    }
    Wake();
}

void Courier::Wake() {
    // curl allows this call from another thread. Made while no poll is waiting, it ends the next
    // one at once.
    curl_multi_wakeup(_multi);
}

void Courier::Work() {
    while (true) {
        {
            std::lock_guard lock(_lock);
            if (_isEnding) return;
        }
        TakeNew();
        DropCancelled();
        int running = 0;
        curl_multi_perform(_multi, &running);
        TakeFinished();
        curl_multi_poll(_multi, nullptr, 0, KLongestWait, nullptr);
    }
}

void Courier::TakeNew() {
    std::vector<std::shared_ptr<Transfer>> fresh;
    {
        std::lock_guard lock(_lock);
        // Only the swap needs the lock; Begin opens files and would hold up Send.
        fresh.swap(_new);
    }
    for (auto& transfer : fresh) {
        CURL* handle = transfer->Begin();
        if (!handle) {
            Deliver(std::move(transfer));
            continue;
        }
        curl_multi_add_handle(_multi, handle);
        _running.push_back({handle, std::move(transfer)});
    }
}

void Courier::DropCancelled() {
    std::erase_if(_running, [this](Running& one) {
        if (!one.transfer->isCancelled) return false;
        curl_multi_remove_handle(_multi, one.handle);
        one.transfer->Fail("cancelled");
        Deliver(std::move(one.transfer));
        return true;
    });
}

void Courier::TakeFinished() {
    int left = 0;
    while (CURLMsg* message = curl_multi_info_read(_multi, &left)) {
        if (message->msg != CURLMSG_DONE) continue;
        // Copied now, since the message does not outlive curl_multi_remove_handle.
        CURLcode result = message->data.result;
        auto place = std::ranges::find(_running, message->easy_handle, &Running::handle);
        curl_multi_remove_handle(_multi, place->handle);
        place->transfer->End(result);
        Deliver(std::move(place->transfer));
        _running.erase(place);
    }
}

void Courier::Deliver(std::shared_ptr<Transfer> transfer) {
    Engine::Hand([transfer = std::move(transfer)] { transfer->Finish(); });
}

}  // namespace engine
