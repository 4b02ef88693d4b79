#pragma once

#include <deque>
#include <string>
#include <string_view>

namespace server {

// One client's socket: hands on what comes, and sends as fast as the client reads. Who sends what
// can't be used is left.
class Peer {
 public:
    explicit Peer(int socket) : _socket(socket) {}
    Peer(const Peer&) = delete;
    Peer& operator=(const Peer&) = delete;
    virtual ~Peer() { Close(); }

    int Socket() const { return _socket; }
    bool IsOpen() const { return _socket >= 0; }
    bool HasToSend() const { return !_pieces.empty(); }

    void Receive();
    void SendPiece();  // one, so that a client really gets them one by one
    void Close();

 protected:
    virtual void OnBytes(std::string_view bytes) = 0;
    void Write(std::string piece) { _pieces.push_back(std::move(piece)); }
    void CloseWhenSent() { _endsWhenSent = true; }

 private:
    int _socket;
    std::deque<std::string> _pieces;
    bool _endsWhenSent = false;
};

}  // namespace server
