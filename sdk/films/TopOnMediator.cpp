/*
 * Sets up the film service, keeps a film coming, and turns the events of a showing into one late
 * call to whoever started it. Play keeps the callback, OnReward notes that the gift is earned, and
 * OnClosed takes both and asks for the next film. CompleteCallback and isHasReward belong to a
 * single showing, while IsLoading keeps IsReady from asking twice for the same film. initSDk comes
 * first, since the service learns its app and this listener there.
 */
#include "sdk/films/TopOnMediator.h"

#include "config/GameConfigManager.h"
#include "engine/core/Clock.h"
#include "engine/core/Log.h"
#include "player/ChannelReports.h"

namespace sdk {

using engine::Callback;
using engine::Log;

static const config::GameConfigManager& Settings() {
    return config::GameConfigManager::instance();
}

void TopOnMediator::initSDk() {
    auto& service = FilmService::Current();
    service.SetChannel(Settings().AdChannel, Settings().AdSubChannel);
    service.SetCustomData({{"channel", Settings().AdChannel}});
    service.SetDebugLog(true);
    service.Init(Settings().AdAppId, Settings().AdAppKey, this);
    if (service.IsInEuTraffic() && service.ConsentLevel() == FilmService::KConsentUnknown)
        service.ShowConsentDialog();
}

void TopOnMediator::OnInitSuccess() {
    // Called for its side effect: no load is running yet, so this starts the first one. The answer
    // itself isn't needed.
    IsReady();
}

void TopOnMediator::OnInitFailed(const std::string& message) {
    Log::Info("films: {}", message);
}

// ---------------------------------------------------------------- loading

void TopOnMediator::loadVideo() {
    auto& service = FilmService::Current();
    // The flag is set by the same step that reads it, so the video listener is registered with the
    // first load only.
    if (!std::exchange(IsListening, true)) service.SetVideoListener(this);
    // Set after Load, it would overwrite an answer given inside that call, and IsReady would then
    // take the load for a running one and start no other.
    IsLoading = true;  // the answer may come at once
    service.Load(Settings().AdPlacementId, {});
}

void TopOnMediator::OnLoaded(const std::string&) {
    IsLoading = false;
}

void TopOnMediator::OnLoadFailed(const std::string& placement, const std::string& code,
                                 const std::string& message) {
    // Nothing is retried here. With the flag down, the next question to IsReady loads again.
    IsLoading = false;
    Log::Info("film {} can't be loaded: {} {}", placement, code, message);
}

bool TopOnMediator::IsReady() {
    const bool isReady = FilmService::Current().IsReady(Settings().AdPlacementId);
    // The answer was read before this load, so it tells how things stood when the caller asked.
    if (!IsLoading) loadVideo();
    return isReady;
}

void TopOnMediator::cleanad() {
    FilmService::Current().Clean(Settings().AdPlacementId);
}

// ---------------------------------------------------------------- a showing

// Where in the game films of this kind are shown, as their service counts them.
static const std::string& ScenarioOf(int kind) {
    // Kind 2 has no case of its own and goes with the progressive films, as does any number not
    // listed.
    switch (kind) {
        case 0:
            return Settings().AdPlacementRandom;
        case 1:
            return Settings().AdPlacementDiamond;
        case 3:
            return Settings().AdPlacementTreasureHuntCooldown;
        case 4:
            return Settings().AdPlacementCoin;
        default:
            return Settings().AdPlacementProgressive;
    }
}

// All kinds share one placement, so the kind makes no difference until Play picks its scenario.
bool TopOnMediator::IsReady(int) {
    return IsReady();
}

void TopOnMediator::Play(int kind, Callback<> watched) {
    player::ChannelReports::Current().SendEvent(player::KTypeClickAds);
    // The callback and the cleared flag must be in place before Show, so that events of the new
    // film find its own state.
    CompleteCallback = std::move(watched);
    isHasReward = false;  // what an earlier film told too late
    FilmService::Current().Show(Settings().AdPlacementId, {{"Scenario", ScenarioOf(kind)}});
}

void TopOnMediator::OnReward(const std::string&) {
    isHasReward = true;
}

// Not every network closes a film that it couldn't play: nobody goes on waiting for its end.
void TopOnMediator::OnPlayFailed(const std::string& placement, const std::string& code,
                                 const std::string& message) {
    Log::Info("film {} can't be played: {} {}", placement, code, message);
    // With the reward already earned, the callback stays for OnClosed to use.
    if (!isHasReward) CompleteCallback = {};
}

void TopOnMediator::OnClosed(const std::string&, bool isRewarded) {
    // Either sign of a reward is enough: OnReward followed by a close with false still pays. The
    // exchange stands first because a true isRewarded would otherwise skip it and leave the flag
    // set.
    const bool hasReward = std::exchange(isHasReward, false) || isRewarded;
    // Taken out before the next load, so a second close would find no callback and couldn't pay
    // twice.
    auto watched = std::exchange(CompleteCallback, {});
    engine::Routines::Start(this, WaitForCallBack(hasReward ? watched : Callback<>()));
    loadVideo();
}

// The callback is taken by value, because the routine outlives the call that started it and needs
// its own copy after the wait.
engine::Routine TopOnMediator::WaitForCallBack(Callback<> reward) {
    co_await engine::RealSeconds(0.3);
    reward();
}

FilmService::Texts TopOnMediator::addsetting() {
    FilmService::Texts settings;
    // These networks get an empty JSON object; 8 gets no entry at all. Keys are text, so the map
    // sorts "10" before "2".
    for (int network : {2, 3, 4, 5, 6, 7, 9, 10, 11, 12}) settings[std::to_string(network)] = "{}";
    settings["13"] =
        R"({"orientation":1,"isSoundEnable":true,"isBackButtonImmediatelyEnable":false})";
    settings["14"] = R"({"enableConfirmationDialog":false,"enableResultsDialog":false})";
    settings["15"] = R"({"requirePermission":true,"orientation":1,"supportDeepLink":true,)"
                     R"("rewardName":"金币","rewardCount":1})";
    return settings;
}

}  // namespace sdk
