/*
 * Plays the server over a real loopback socket while the test itself runs the client's frames.
 * Whatever waits here has to run frames meanwhile, so that the client can read and answer. The
 * constructor returns after waiting for the client to connect and log in; from then on Send writes
 * to the socket, and TakeReceived settles the traffic before it hands over the client's messages
 * as text.
 */
#include "tests/player/support/TestServer.h"

#include <arpa/inet.h>
#include <fcntl.h>
#include <gtest/gtest.h>
#include <netinet/tcp.h>
#include <sys/socket.h>
#include <unistd.h>

#include "net/MainClient.h"
#include "player/Pushes.h"
#include "proto/Login.pb.h"
#include "proto/Player.pb.h"

TestServer::TestServer(engine::Engine& engine) : _engine(engine) {
    engine.Use<player::Pushes>();
    int listening = ::socket(AF_INET, SOCK_STREAM, 0);
    // The port stays 0, so the system picks a free one, which getsockname then reads back.
    sockaddr_in address{};
    address.sin_family = AF_INET;
    address.sin_addr.s_addr = htonl(INADDR_LOOPBACK);
    socklen_t size = sizeof address;
    ::bind(listening, reinterpret_cast<sockaddr*>(&address), size);
    ::listen(listening, 1);
    ::getsockname(listening, reinterpret_cast<sockaddr*>(&address), &size);
    auto& client = net::MainClient::instance();
    // No frame runs while accept blocks, so the connecting is started before it.
    engine::Routines::Start(&client, client.Connect("127.0.0.1", ntohs(address.sin_port)));
    _socket = ::accept(listening, nullptr, nullptr);
    ::fcntl(_socket, F_SETFL, O_NONBLOCK);
    int isOn = 1;
    ::setsockopt(_socket, IPPROTO_TCP, TCP_NODELAY, &isOn, sizeof isOn);
    ::close(listening);
    WaitFor([&] { return client.Connected(); });
    Send(Msg::PlayerLoginA());
    WaitFor([&] { return client.IsLoggedIn(); });
}

TestServer::~TestServer() {
    ::close(_socket);
}

void TestServer::Send(const google::protobuf::Message& message) {
    SendBytes(net::FrameReader::Frame(proto::Packer::PackMsg(message)));
}

void TestServer::SendBytes(std::string_view bytes) {
    while (!bytes.empty()) {
        // The socket does not block: a full buffer gives -1, and after a partial send the rest
        // goes in the next round.
        ssize_t sent = ::send(_socket, bytes.data(), bytes.size(), MSG_NOSIGNAL);
        if (sent > 0)
            bytes.remove_prefix(static_cast<size_t>(sent));
        else
            _engine.Frame(0.001);  // the client has to read first
    }
}

void TestServer::WaitFor(const std::function<bool()>& condition) {
    // 5000 rounds with 200 microseconds of sleep wait at least one real second before giving up.
    for (int i = 0; i < 5000 && !condition(); ++i) {
        _engine.Frame(0.001);
        ::usleep(200);
    }
    EXPECT_TRUE(condition());
}

void TestServer::Settle() {
    bool isThrough = false;
    net::MainClient::instance().RequestMessage<Msg::ChangePlayerNameA>(
        Msg::ChangePlayerNameR(), &_engine.Root(), [&isThrough] { isThrough = true; });
    // This answer is sent last, so once it is through, the client has read what came before it.
    Send(Msg::ChangePlayerNameA());
    WaitFor([&] { return isThrough; });
    Receive();
}

void TestServer::Receive() {
    char bytes[4096];
    for (ssize_t count; (count = ::recv(_socket, bytes, sizeof bytes, 0)) > 0;)
        _reader.Add({bytes, static_cast<size_t>(count)});
    for (std::string body; _reader.Next(body);) {
        auto id = proto::Packer::UnpackMsgType(body);
        // The question Settle asks and the pings are left out of what tests see.
        if (id == Msg::TheChangePlayerNameR || id == Msg::ThePing) continue;
        // "TheGuildAllR" loses its "The" and is looked up as "Msg.GuildAllR".
        std::string name = proto::MsgIdText(id).substr(3);
        auto type = google::protobuf::DescriptorPool::generated_pool()->FindMessageTypeByName(
            "Msg." + name);
        std::unique_ptr<google::protobuf::Message> message(
            google::protobuf::MessageFactory::generated_factory()->GetPrototype(type)->New());
        proto::Packer::UnpackMsg(body, *message);
        _received.push_back(name + " { " + message->ShortDebugString() + " }");
    }
}

std::vector<std::string> TestServer::TakeReceived() {
    Settle();
    return std::exchange(_received, {});
}
