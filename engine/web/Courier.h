#pragma once

#include <memory>
#include <mutex>
#include <thread>
#include <vector>

#include "engine/core/Engine.h"
#include "engine/web/Transfer.h"

namespace engine {

// Runs all transfers on one thread of its own and hands each back to the main loop.
class Courier : public System {
 public:
    Courier();
    ~Courier() override;

    void Send(std::shared_ptr<Transfer> transfer);
    void Wake();  // to look at what was cancelled

 private:
    void Work();
    void TakeNew();
    void DropCancelled();
    void TakeFinished();
    void Deliver(std::shared_ptr<Transfer> transfer);

    CURLM* _multi;
    std::mutex _lock;
    std::vector<std::shared_ptr<Transfer>> _new;  // under the lock
    bool _isEnding = false;                       // under the lock

    struct Running {
        CURL* handle;
        std::shared_ptr<Transfer> transfer;
    };
    std::vector<Running> _running;  // the thread's own
    std::thread _thread;
};

}  // namespace engine
