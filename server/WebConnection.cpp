/*
 * Serves one web request for each connection. OnBytes gathers the bytes until head and body are
 * complete, then hands a POST to TakeOrder, and anything else first to the store and then to the
 * downloads. The troubles that testers ordered are applied while a file is being sent.
 */
#include "server/WebConnection.h"

#include <sstream>

#include "config/LuaFunc.h"
#include "engine/core/Error.h"
#include "engine/core/Log.h"
#include "server/Orders.h"
#include "server/PracticeServer.h"
#include "server/TextMessages.h"

namespace server {
namespace {

constexpr std::string_view KPush = "push/";

// The body's length that a request states.
size_t LengthIn(const std::string& head) {
    // Both spellings have 16 characters with colon and space, hence the offset below. Without
    // either the length is 0, and the request is taken as soon as its head is complete.
    for (auto name : {"Content-Length: ", "content-length: "}) {
        auto found = head.find(name);
        if (found != head.npos) return std::strtoul(head.c_str() + found + 16, nullptr, 10);
    }
    return 0;
}

bool IsCode(const std::string& name) {
    return name == config::LuaFunc::KLuaCFileName || name.ends_with(".patch.bytes");
}

}  // namespace

void WebConnection::OnBytes(std::string_view bytes) {
    // A request may arrive in pieces, so each call adds to what came before and returns while
    // something is still lacking.
    _request += bytes;
    auto headEnd = _request.find("\r\n\r\n");
    if (headEnd == _request.npos) return;
    auto head = _request.substr(0, headEnd);
    auto body = _request.substr(headEnd + 4);
    if (body.size() < LengthIn(head)) return;

    std::string method, path;
    std::istringstream(head) >> method >> path;
    if (!path.starts_with('/')) throw engine::Error("a web request without a path");
    // Drops the leading slash and the query: in "/a.txt?v=1" the question mark is at 6, so 5
    // characters remain, "a.txt". Without a query the count is huge and substr stops at the end.
    path = path.substr(1, path.find('?') - 1);
    if (method == "POST") {
        TakeOrder(path, body);
    } else if (!TakeFromStore(path)) {
        SendFile(path, method == "GET");
    }
    CloseWhenSent();
}

// Somebody has signed in there, or paid an order. Neither is a line in the server's output.
bool WebConnection::TakeFromStore(const std::string& path) {
    constexpr std::string_view KAccounts = "accounts/", KPayments = "payments/";
    if (path.starts_with(KAccounts)) {
        Answer("200 OK", "", _server.accounts.SignIn(path.substr(KAccounts.size())));
        return true;
    }
    if (!path.starts_with(KPayments)) return false;
    // The outcome of Guard decides the status, so a payment that fails is answered with 404.
    const bool isKnown =
        engine::Guard("a payment", [&] { TakePayment(_server, path.substr(KPayments.size())); });
    Answer(isKnown ? "200 OK" : "404 Not Found", "", "");
    return true;
}

void WebConnection::SendFile(const std::string& name, bool withBody) {
    _server.Heard(name);
    auto file = _server.downloads.Read(name);
    // A file that doesn't exist is tested first, so it doesn't use up a "missing" trouble.
    if (!file || _server.troubles.Take("missing", name))
        return Answer("404 Not Found", "", "there is no " + name + "\n");
    std::string headers;
    // Signed before any damage is done, so that a damaged file no longer fits its signature.
    if (IsCode(name))
        headers = "X-Signature: " + _server.downloads.SignatureOf(name, *file) + "\r\n";
    // Keeps the first half: 1001 bytes become 500. The stated length is that of the shortened
    // file, so the transfer itself looks complete.
    if (_server.troubles.Take("damage", name)) file->erase(file->size() / 2);
    if (_server.troubles.Take("cut", name)) return Close();
    // Written by hand because Answer would state the length of the empty body instead of the
    // file's.
    if (!withBody)
        return Write("HTTP/1.1 200 OK\r\nContent-Length: " + std::to_string(file->size()) +
                     "\r\n\r\n");
    Answer("200 OK", headers, *file);
}

void WebConnection::TakeOrder(const std::string& path, const std::string& order) {
    // Whatever is wrong with an order goes back to the tester as a 400 with the reason, and
    // doesn't leave OnBytes as an exception.
    try {
        if (path == "trouble") {
            _server.troubles.Add(order);
        } else if (path.starts_with(KPush)) {
            auto message = MessageNamed(path.substr(KPush.size()));
            FromTextOf(order, *message);
            _server.Push(*message);
        } else {
            throw engine::Error("no such order: {}", path);
        }
        Answer("200 OK", "", "");
    } catch (const std::exception& error) {
        Answer("400 Bad Request", "", std::string(error.what()) + "\n");
    }
}

// The headers are either empty or whole lines, each with its own line end, as the next header
// follows directly.
void WebConnection::Answer(std::string_view status, std::string_view headers,
                           std::string_view body) {
    std::ostringstream answer;
    answer << "HTTP/1.1 " << status << "\r\n"
           << headers << "Content-Length: " << body.size() << "\r\nConnection: close\r\n\r\n"
           << body;
    Write(answer.str());
}

}  // namespace server
