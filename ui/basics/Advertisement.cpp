/*
 * Offers a film as the price of a gift, with diamonds as the other way to pay. A film seen to its
 * end is noted by player and kind and counts until Forget removes it, so asking again before that
 * needs no second film. IsWatched and AskForPayment both look for such a note first and otherwise
 * run the film through Play. What the player gets or pays is left to the caller.
 */
#include "ui/basics/Advertisement.h"

#include <memory>
#include <set>

#include "config/GameConfigManager.h"
#include "engine/core/Clock.h"
#include "engine/core/Engine.h"
#include "framework/Confirmed.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "framework/UIManager.h"
#include "net/MainClient.h"
#include "player/PlayerData.h"
#include "player/parts/Purchases.h"
#include "proto/Daily.pb.h"
#include "proto/Player.pb.h"
#include "sdk/Films.h"
#include "ui/dialogs/DialogAdPromptUI.h"

namespace ui {

using framework::GetString;
using player::PlayerData;

namespace {

// Films whose gift has yet to come, by player and kind.
struct WatchedFilms : engine::System {
    std::set<std::pair<int64_t, int>> films;
};

auto& Watched() {
    return engine::Engine::Current().Use<WatchedFilms>().films;
}

std::pair<int64_t, int> KeyOf(int kind) {
    // With the player's id in the key, a film that one player has seen doesn't count for another.
    return {PlayerData::instance().PlayerInfo->id(), kind};
}

bool HasNoNeed(int kind) {
    return PlayerData::instance().purchases->IsIgnoreAd() || Watched().contains(KeyOf(kind));
}

// Whether he has seen it to its end.
engine::RoutineOf<bool> Play(int kind) {
    if (HasNoNeed(kind)) co_return true;
    auto& films = sdk::Films::Current();
    if (!films.IsReady(kind)) {
        framework::TipsMgr::ShowTips(GetString("UI_ADNotReady"));
        co_return false;
    }
    net::MainClient::instance().WriteMsg(Msg::SyncAd());
    // Shared by this routine and the callback. Once use_count is down to 1 the callback is gone,
    // and waiting longer would bring nothing.
    const auto isWatched = std::make_shared<bool>(false);
    films.Play(kind, {&framework::UIManager::instance(), [kind, isWatched] {
                          Watched().insert(KeyOf(kind));
                          *isWatched = true;
                      }});
    // Whoever plays it forgets the callback once the film is over. A network that tells nothing
    // keeps it: then the gift may still come after the wait.
    constexpr double KLongestFilm = 120;
    double waited = 0;  // while the game goes on, which most films stop
    while (!*isWatched && isWatched.use_count() > 1 && waited < KLongestFilm) {
        co_await engine::NextFrame();
        waited += engine::Clock::UnscaledDelta();
    }
    co_return *isWatched;
}

}  // namespace

engine::RoutineOf<bool> Advertisement::IsWatched(int kind) {
    if (!config::GameConfigManager::instance().IsAdOn() || HasNoNeed(kind)) co_return true;
    // The film starts only after a yes; a no ends it here with false.
    co_return co_await framework::Confirmed(GetString("UI_AdvertisementPrompt")) &&
        co_await Play(kind);
}

engine::RoutineOf<Advertisement::Payment> Advertisement::AskForPayment(int kind,
                                                                       std::string question,
                                                                       int32_t diamonds) {
    // Whoever needs no film is not asked for diamonds either.
    if (HasNoNeed(kind)) co_return Payment::Film;
    auto& forms = framework::UIManager::instance();
    const auto choice = std::make_shared<Payment>(Payment::None);
    const auto dialog = forms.Show<DialogAdPromptUI>();
    dialog->SetData(
        GetString("UI_Notice"), question, diamonds,
        {&forms, [choice](bool isFilm) { *choice = isFilm ? Payment::Film : Payment::Diamonds; }});
    while (choice.use_count() > 1 && forms.IsOpen(dialog)) co_await engine::NextFrame();
    // A film chosen but not seen to its end pays for nothing. Diamonds is just the choice; none
    // are taken here.
    if (*choice == Payment::Film && !co_await Play(kind)) co_return Payment::None;
    co_return *choice;
}

void Advertisement::Forget(int kind) {
    // Touches the current player's note for this kind alone, and does nothing if there is none.
    Watched().erase(KeyOf(kind));
}

}  // namespace ui
