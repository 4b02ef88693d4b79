#pragma once

#include <atomic>
#include <map>
#include <string>
#include <thread>

using SSL_CTX = struct ssl_ctx_st;

// A web server on loopback with fixed answers, one connection at a time. With TLS it shows a
// certificate that nobody has signed.
class WebServer {
 public:
    // Whole answers by path. One that ends in KStall keeps the connection open after what it sent.
    explicit WebServer(std::map<std::string, std::string> answers, bool tls = false);
    ~WebServer();

    std::string Address(const std::string& path) const;

    static constexpr std::string_view KStall = "(stall)";
    static std::string Answer(const std::string& status, const std::string& body,
                              const std::string& headers = "");

 private:
    void Serve();
    void Talk(int client);
    std::string AnswerTo(const std::string& request) const;

    std::map<std::string, std::string> _answers;
    SSL_CTX* _tls = nullptr;
    int _listener, _port = 0;
    std::atomic<bool> _isEnding = false;
    std::thread _thread;
};
