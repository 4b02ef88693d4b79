/*
 * Answers HTTP requests on loopback from a fixed table, on a thread of its own. Serve takes one
 * client after another and hands each to Talk, which reads a request, looks up its path and sends
 * the prepared text; with TLS it goes no further than the handshake. The destructor raises
 * _isEnding, which both waiting loops check, and joins the thread before it frees what that uses.
 */
#include "tests/engine/support/WebServer.h"

#include <netinet/in.h>
#include <openssl/ssl.h>
#include <poll.h>
#include <sys/socket.h>
#include <unistd.h>

#include <chrono>

namespace {

// Subject and issuer are one name, and the key signs its own certificate. The context holds its
// own references, so both objects can be released here.
SSL_CTX* SelfSigned() {
    EVP_PKEY* key = EVP_RSA_gen(2048);
    X509* certificate = X509_new();
    ASN1_INTEGER_set(X509_get_serialNumber(certificate), 1);
    X509_gmtime_adj(X509_getm_notBefore(certificate), -60);
    X509_gmtime_adj(X509_getm_notAfter(certificate), 3600);
    X509_set_pubkey(certificate, key);
    X509_NAME* name = X509_get_subject_name(certificate);
    X509_NAME_add_entry_by_txt(name, "CN", MBSTRING_ASC,
                               reinterpret_cast<const unsigned char*>("localhost"), -1, -1, 0);
    X509_set_issuer_name(certificate, name);
    X509_sign(certificate, key, EVP_sha256());

    SSL_CTX* context = SSL_CTX_new(TLS_server_method());
    SSL_CTX_use_certificate(context, certificate);
    SSL_CTX_use_PrivateKey(context, key);
    X509_free(certificate);
    EVP_PKEY_free(key);
    return context;
}

}  // namespace

WebServer::WebServer(std::map<std::string, std::string> answers, bool tls)
    : _answers(std::move(answers)), _tls(tls ? SelfSigned() : nullptr) {
    _listener = socket(AF_INET, SOCK_STREAM, 0);
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    bind(_listener, reinterpret_cast<sockaddr*>(&address), size);
    listen(_listener, 8);
    // The port was left at 0, so the system picked a free one and has to be asked which.
    getsockname(_listener, reinterpret_cast<sockaddr*>(&address), &size);
    _port = ntohs(address.sin_port);
    _thread = std::thread([this] { Serve(); });
}

WebServer::~WebServer() {
    _isEnding = true;
    _thread.join();
    close(_listener);
    SSL_CTX_free(_tls);
}

std::string WebServer::Address(const std::string& path) const {
    return (_tls ? "https://localhost:" : "http://127.0.0.1:") + std::to_string(_port) + path;
}

// Each line in headers must bring its own line end, for the blank line follows directly.
std::string WebServer::Answer(const std::string& status, const std::string& body,
                              const std::string& headers) {
    return "HTTP/1.1 " + status +
           "\r\nConnection: close\r\nContent-Length: " + std::to_string(body.size()) + "\r\n" +
           headers + "\r\n" + body;
}

void WebServer::Serve() {
    while (!_isEnding) {
        pollfd waiting{_listener, POLLIN, 0};
        if (poll(&waiting, 1, 20) <= 0) continue;
        int client = accept(_listener, nullptr, nullptr);
        Talk(client);
        close(client);
    }
}

void WebServer::Talk(int client) {
    if (_tls) {
        SSL* session = SSL_new(_tls);
        SSL_set_fd(session, client);
        SSL_accept(session);  // a careful client ends it here
        SSL_free(session);
        return;
    }
    char buffer[4096];
    ssize_t count = recv(client, buffer, sizeof buffer, 0);
    if (count <= 0) return;
    std::string request(buffer, static_cast<size_t>(count)), answer = AnswerTo(request);
    // If the mark ended a body given to Answer, Content-Length still counts its 7 characters, so
    // the client waits for bytes that never come.
    bool isStalling = answer.ends_with(KStall);
    if (isStalling) answer.resize(answer.size() - KStall.size());
    if (request.starts_with("HEAD")) answer.resize(answer.find("\r\n\r\n") + 4);
    // Without MSG_NOSIGNAL a client that has hung up could end the whole process by SIGPIPE.
    send(client, answer.data(), answer.size(), MSG_NOSIGNAL);
    // recv gives 0 once the client hangs up but -1 while he is silent, so silence keeps the
    // connection open.
    while (isStalling && !_isEnding && recv(client, buffer, 1, MSG_DONTWAIT) != 0)
        std::this_thread::sleep_for(std::chrono::milliseconds(5));
}

std::string WebServer::AnswerTo(const std::string& request) const {
    // In "GET /a HTTP/1.1" the spaces are at 3 and 6, so the 2 characters from 4 on make "/a".
    size_t start = request.find(' ') + 1;
    auto known = _answers.find(request.substr(start, request.find(' ', start) - start));
    return known == _answers.end() ? Answer("404 Not Found", "no such page") : known->second;
}
