/*
 * Runs both ports of the server in a single loop. Poll waits for sockets, accepts who is new, lets
 * the connections receive and send, and then does the chores and saves changed players. The
 * connections get a reference to the server and share its state without locks, so Poll and Push
 * belong on one thread. The content files are read in the constructor, and a missing one ends it
 * with an Error.
 */
#include "server/PracticeServer.h"

#include <poll.h>

#include <cmath>

#include "engine/core/Clock.h"
#include "engine/core/Error.h"
#include "engine/core/Files.h"
#include "server/Chores.h"
#include "server/PracticeRows.h"
#include "server/TextMessages.h"

namespace server {
namespace {

std::string Read(const std::string& path) {
    auto text = engine::Files::Read(path);
    if (!text) throw engine::Error("{}: can't be read", path);
    return *text;
}

// One text a line: key | en | cn | tw | ja | kr
std::map<std::string, Msg::DyncLanguageA> ReadTexts(const std::string& file) {
    std::map<std::string, Msg::DyncLanguageA> texts;
    for (auto& cells : PracticeRows(file)) {
        // Missing languages become empty texts, and cells after the sixth are dropped. Of two
        // lines with the same key the later one stays.
        cells.resize(6);
        auto& text = texts[cells[0]];
        text.set_id(cells[0]), text.set_en(cells[1]), text.set_cn(cells[2]);
        text.set_tw(cells[3]), text.set_ja(cells[4]), text.set_kr(cells[5]);
    }
    return texts;
}

template <class Client>
void Accept(const Listener& port, std::list<std::unique_ptr<Client>>& clients,
            PracticeServer& server) {
    // Takes everybody who waits; a negative socket ends the loop.
    for (int socket = port.Accept(); socket >= 0; socket = port.Accept())
        clients.push_back(std::make_unique<Client>(socket, server));
}

template <class Client>
void Serve(std::list<std::unique_ptr<Client>>& clients) {
    for (auto& client : clients) {
        if (client->IsOpen()) client->Receive();
        client->SendPiece();
    }
    // Closed ones go only after the loop, since removing them inside would break its iterator.
    clients.remove_if([](auto& client) { return !client->IsOpen(); });
}

}  // namespace

PracticeServer::PracticeServer(const Options& options)
    : home(options.home),
      odds(Read(options.content + "/summons.txt")),
      wheelPrizes(Read(options.content + "/wheels.txt")),
      players(options.home + "/players", options.content + "/players/" + options.newcomer + ".txt"),
      downloads(options.home + "/downloads", options.home + "/download.keys"),
      _gamePort(options.port),
      _webPort(options.webPort) {
    FromTextOf(Read(options.content + "/game_config.txt"), settings);
    // Set after the file is read, so these addresses replace any in it. The port comes from the
    // listener because the option may be 0.
    settings.set_battlerecorddataurl(WebAddress());
    settings.set_vexpayurl(WebAddress() + "/payments");
    texts = ReadTexts(Read(options.content + "/texts.txt"));
    // merge keeps what is there: a key in both files has its text from texts.txt.
    texts.merge(ReadTexts(Read(options.content + "/talk.txt")));
}

std::string PracticeServer::WebAddress() const {
    return "http://127.0.0.1:" + std::to_string(_webPort.Port());
}

std::string PracticeServer::ClientSettings() const {
    return "IP 127.0.0.1\nPort " + std::to_string(Port()) + "\nDownloadKey " + downloads.OpenKey() +
           "\n";
}

void PracticeServer::Poll(int milliseconds) {
    std::vector<pollfd> sockets = {{_gamePort.Socket(), POLLIN}, {_webPort.Socket(), POLLIN}};
    auto add = [&](const Peer& peer) {
        // Asking for POLLOUT with nothing to send would end the wait at once, as a socket can
        // nearly always be written to.
        short events = peer.HasToSend() ? POLLIN | POLLOUT : POLLIN;
        sockets.push_back({peer.Socket(), events});
    };
    for (auto& client : _clients) add(*client);
    for (auto& request : _requests) add(*request);
    ::poll(sockets.data(), sockets.size(), milliseconds);

    Accept(_gamePort, _clients, *this);
    Accept(_webPort, _requests, *this);
    Serve(_clients);
    Serve(_requests);
    DoChores();
    players.SaveSoon();
}

void PracticeServer::DoChores() {
    const double now = engine::Clock::UtcNow();
    // The difference is taken without its sign, so chores go on when the clock is set back instead
    // of waiting until it catches up.
    if (std::abs(now - _choresAt) < 1) return;
    _choresAt = now;
    for (auto& client : _clients)
        if (client->player && client->player->hears && Chore::DoAll(*client->player))
            players.SetChanged(*client->player);
}

void PracticeServer::Push(const google::protobuf::Message& message) {
    for (auto& client : _clients)
        if (client->player) client->Send(message);
}

}  // namespace server
