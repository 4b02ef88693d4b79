#pragma once

#include <cstdint>
#include <memory>
#include <string>
#include <string_view>
#include <unordered_map>

#include "engine/core/Callback.h"
#include "engine/core/Routine.h"

namespace engine {

struct WebAnswer {
    int status = 0;     // of the server; 0 when there was no answer
    std::string error;  // why it failed, in one line; empty after a success
    std::string body;
    std::unordered_map<std::string, std::string> headers;  // names in lower case

    bool IsOk() const { return error.empty(); }
};

// A request on its way. Copies are the same request. It is answered on the main thread, at the
// beginning of a frame:
//     auto& answer = co_await Web::Get(address);
// A request that nobody holds or awaits any more goes on; its callbacks have owners.
class WebRequest {
 public:
    bool IsDone() const;
    const WebAnswer& Answer() const;  // an empty one before it is done
    int64_t Received() const;
    float Progress() const;  // 0 while the size is unknown, 1 at the end
    void Cancel();           // it ends with the error "cancelled"
    // Told once, at the end; at once when it is over already.
    void Then(Callback<const WebAnswer&> callback);

    bool await_ready() const { return IsDone(); }
    void await_suspend(RoutineHandle routine) const {
        Until([request = *this] { return request.IsDone(); }).await_suspend(routine);
    }
    const WebAnswer& await_resume() const { return Answer(); }

 private:
    friend class Web;
    explicit WebRequest(std::shared_ptr<class Transfer> transfer)
        : _transfer(std::move(transfer)) {}

    std::shared_ptr<Transfer> _transfer;
};

// Requests to servers. Addresses are https, and the certificate is checked; plain http is for
// servers on this machine only.
class Web {
 public:
    static constexpr int64_t KMaxBytes = 256 << 20;  // a longer answer is an error

    static WebRequest Get(std::string_view address, int64_t maxBytes = KMaxBytes);
    // The body goes to the file, which appears, or changes, once all of it is there.
    static WebRequest Download(std::string_view address, std::string_view file,
                               int64_t maxBytes = KMaxBytes);
};

}  // namespace engine
