/*
 * Logs a player in over a socket, sends messages frame by frame and gathers what comes back. Send
 * writes its message and a Ping, then calls Listen until the Pong arrives, so heard holds what the
 * server sent in between. The server takes its turn inside Listen, on the same thread, so a
 * blocking read there would wait for ever.
 */
#include "tests/server/support/AnyClient.h"

#include <sys/socket.h>
#include <unistd.h>

#include "engine/core/Error.h"
#include "net/Connecting.h"
#include "proto/Login.pb.h"
#include "proto/MsgId.h"
#include "proto/Packer.h"
#include "server/TextMessages.h"

using google::protobuf::Message;

AnyClient::AnyClient(server::PracticeServer& server, const std::string& device)
    : _server(server), _socket(net::ConnectTo("127.0.0.1", server.Port())) {
    // The device goes first: the player's id is looked up under it in the server's own memory, and
    // Send returns only once the server has dealt with that login.
    Msg::DeviceLoginNewR account;
    account.set_deviceid(device);
    Send(account);
    Msg::PlayerLoginR login;
    login.set_playerid(server.players.Of({device}).at(0)->info.id());
    Send(login);
}

AnyClient::~AnyClient() {
    ::close(_socket);
}

std::optional<Msg::TErrorCode> AnyClient::Send(const std::string& name, const std::string& fields) {
    auto message = server::MessageNamed(name);
    server::FromTextOf(fields, *message);
    return Send(*message);
}

std::optional<Msg::TErrorCode> AnyClient::Send(const Message& message) {
    heard.clear();
    Write(message);
    Write(Msg::Ping());  // all that comes before its answer belongs to the message
    while (heard.empty() || heard.back()->GetDescriptor() != Msg::Pong::descriptor()) Listen();
    heard.pop_back();
    std::string answer = message.GetDescriptor()->name();
    // The answer bears the name of the request with its last letter changed: SellEquipR is
    // answered by SellEquipA.
    answer.back() = 'A';
    for (auto& one : heard) {
        if (one->GetDescriptor()->name() != answer) continue;
        const auto code = one->GetDescriptor()->FindFieldByName("err");
        // An answer without a TErrorCode field named err can't report a failure, so its coming
        // counts as success.
        if (!code || code->enum_type() != Msg::TErrorCode_descriptor()) return Msg::ERR_OK;
        return static_cast<Msg::TErrorCode>(one->GetReflection()->GetEnumValue(*one, code));
    }
    return {};
}

void AnyClient::Write(const Message& message) {
    // With MSG_NOSIGNAL a closed connection gives an error here, where SIGPIPE would end the whole
    // test program.
    const auto frame = net::FrameReader::Frame(proto::Packer::PackMsg(message));
    ::send(_socket, frame.data(), frame.size(), MSG_NOSIGNAL);
}

void AnyClient::Listen() {
    _server.Poll();
    char bytes[65536];
    const auto size = ::recv(_socket, bytes, sizeof bytes, MSG_DONTWAIT);
    if (size == 0) throw engine::Error("the server has hung up");
    // A negative size mostly means that nothing has come yet; Send then calls again.
    if (size > 0) _reader.Add({bytes, static_cast<size_t>(size)});
    // One read can bring several frames, so all that are whole are taken out.
    for (std::string body; _reader.Next(body);) {
        // The id's text has three characters before the message's name, and MessageNamed wants the
        // name alone.
        const auto name = proto::MsgIdText(proto::Packer::UnpackMsgType(body)).substr(3);
        heard.push_back(server::MessageNamed(name));
        proto::Packer::UnpackMsg(body, *heard.back());
    }
}
