#include "ui/basics/Advertisement.h"

#include <memory>
#include <set>

#include "config/GameConfigManager.h"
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
    return {PlayerData::instance().PlayerInfo->id(), kind};
}

bool HasNoNeed(int kind) {
    return PlayerData::instance().purchases->IsIgnoreAd() || Watched().contains(KeyOf(kind));
}

}  // namespace

engine::RoutineOf<bool> Advertisement::IsWatched(int kind) {
    if (!config::GameConfigManager::instance().IsAdOn() || HasNoNeed(kind)) co_return true;
    if (!co_await framework::Confirmed(std::string(GetString("UI_AdvertisementPrompt")),
                                       std::string(GetString("UI_Notice"))))
        co_return false;
    const auto isWatched = std::make_shared<bool>(false);
    auto callback = std::make_shared<int>();  // gone once the film is over
    const auto isRunning = std::weak_ptr(callback);
    Show(kind, {&framework::UIManager::instance(),
                [isWatched, callback = std::move(callback)] { *isWatched = true; }});
    while (!*isWatched && !isRunning.expired()) co_await engine::NextFrame();
    co_return *isWatched;
}

void Advertisement::Show(int kind, engine::Callback<> watched) {
    if (!config::GameConfigManager::instance().IsAdOn()) return;
    if (HasNoNeed(kind)) return watched();
    auto& films = sdk::Films::Current();
    if (!films.IsReady(kind)) return framework::TipsMgr::ShowTips(GetString("UI_ADNotReady"));
    net::MainClient::instance().WriteMsg(Msg::SyncAd());
    films.Play(kind, {&framework::UIManager::instance(), [kind, watched] {
                          Watched().insert(KeyOf(kind));
                          watched();
                      }});
}

void Advertisement::Forget(int kind) {
    Watched().erase(KeyOf(kind));
}

}  // namespace ui
