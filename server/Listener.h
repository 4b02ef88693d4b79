#pragma once

namespace server {

// A port of this machine that only programs on this machine reach.
class Listener {
 public:
    explicit Listener(int port);  // 0: any free one. Throws Error when it is taken.
    ~Listener();
    Listener(const Listener&) = delete;
    Listener& operator=(const Listener&) = delete;

    int Socket() const { return _socket; }
    int Port() const { return _port; }
    int Accept() const;  // the next client's socket; -1 when none waits

 private:
    int _socket, _port;
};

}  // namespace server
