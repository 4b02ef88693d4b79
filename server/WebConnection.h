#pragma once

#include <string>

#include "server/Peer.h"

namespace server {

class PracticeServer;

// One request to the web port: a download (GET, HEAD), what the practice store tells the server
// (GET accounts/NAME, payments/ORDER), or an order from whoever tests (POST):
//     curl -d 'cut PlayerLoginR' 127.0.0.1:7002/trouble
//     curl -d 'noticeMap { key: "DYNC_News" value: "DYNC_NewsText" }'
//     127.0.0.1:7002/push/NotifyNewNotice
class WebConnection final : public Peer {
 public:
    WebConnection(int socket, PracticeServer& server) : Peer(socket), _server(server) {}

 private:
    void OnBytes(std::string_view bytes) override;
    void SendFile(const std::string& name, bool withBody);
    bool TakeFromStore(const std::string& path);
    void TakeOrder(const std::string& path, const std::string& order);
    void Answer(std::string_view status, std::string_view headers, std::string_view body);

    PracticeServer& _server;
    std::string _request;
};

}  // namespace server
