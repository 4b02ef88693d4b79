#pragma once

#include <cstdint>
#include <string>
#include <string_view>
#include <vector>

namespace spare {

// A connection over datagrams that brings whole messages in their order, each once: the KCP
// protocol. KCPClient carries frames over it. This build has no implementation.
class MessageLink {
 public:
    struct Settings {
        uint32_t conversation = 0;
        bool noDelay = true;
        int interval = 10;       // milliseconds between its own updates
        int fastResend = 2;      // acknowledgements of later segments after which one is sent again
        bool slowsDown = false;  // when the way is congested
        int window = 128;        // segments on their way, in each direction
    };

    virtual ~MessageLink() = default;
    virtual void Connect(const std::string& host, int port) = 0;  // blocks; throws Error
    virtual bool Connected() const = 0;
    virtual void Send(std::string_view message) = 0;  // with the next update; throws Error
    // Sends what is due, and answers the messages that are complete now.
    virtual std::vector<std::string> Update() = 0;
    virtual void Close() = 0;
};

}  // namespace spare
