/*
 * Queues the keys of texts that the server writes and sends a wish for one of them at each tick of
 * a timer. Ask fills the queue, AskNext empties it from the front, and the answers go straight to
 * LanguageManager.
 */
#include "player/parts/ServerTexts.h"

#include <algorithm>

#include "config/LanguageManager.h"
#include "engine/core/Routine.h"
#include "net/MainClient.h"
#include "player/Pushes.h"
#include "proto/Notices.pb.h"

using config::LanguageManager;
using net::MainClient;

namespace player {

constexpr double KSecondsBetweenTexts = 0.1;

ServerTexts::ServerTexts() {
    engine::Routines::Every(this, KSecondsBetweenTexts, [this] { AskNext(); });
}

void ServerTexts::Ask(const std::string& id, bool renew) {
    const config::Text unknown = "--update--";
    // A key that still waits isn't queued twice, even for a renewal. The default text doubles as
    // the mark of an unknown key.
    if (id.starts_with("DYNC_") && !std::ranges::count(_waiting, id) &&
        (renew || LanguageManager::instance().GetString(id, unknown) == unknown))
        _waiting.push_back(id);
}

// Before the login a wish would be lost, and its text with it.
void ServerTexts::AskNext() {
    if (_waiting.empty() || !MainClient::instance().IsLoggedIn()) return;
    Msg::DyncLanguageR wish;
    wish.set_id(_waiting.front());
    _waiting.pop_front();
    MainClient::instance().WriteMsg(wish);
}

ACCEPTED(DyncLanguageA) {
    LanguageManager::instance().AddDyncLanguageData(
        msg.id(), {.en = msg.en(), .cn = msg.cn(), .tw = msg.tw(), .ja = msg.ja(), .kr = msg.kr()});
}

}  // namespace player
