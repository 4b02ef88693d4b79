#pragma once

#include <string>

#include "engine/core/Callback.h"
#include "engine/core/Engine.h"
#include "engine/core/Routine.h"
#include "sdk/Films.h"
#include "sdk/platform/FilmService.h"

namespace sdk {

// Films that players watch for a gift. One is always being loaded or ready.
class TopOnMediator final : public engine::System, public Films, public FilmService::Listener {
 public:
    static TopOnMediator& instance() { return engine::Engine::Current().Use<TopOnMediator>(); }

    void initSDk();
    void loadVideo();
    void cleanad();

    bool IsReady(int kind) override;  // if none is, the next one may be
    void Play(int kind, engine::Callback<> watched) override;

    // Settings of each network that brings films, as JSON by its number. No service asks for them.
    static FilmService::Texts addsetting();

 private:
    bool IsReady();
    void OnInitSuccess() override;
    void OnInitFailed(const std::string& message) override;
    void OnLoaded(const std::string& placement) override;
    void OnLoadFailed(const std::string& placement, const std::string& code,
                      const std::string& message) override;
    void OnPlayStart(const std::string&) override {}
    void OnPlayEnd(const std::string&) override {}
    void OnPlayFailed(const std::string& placement, const std::string& code,
                      const std::string& message) override;
    void OnClosed(const std::string& placement, bool isRewarded) override;
    void OnClicked(const std::string&) override {}
    void OnReward(const std::string& placement) override;
    engine::Routine WaitForCallBack(engine::Callback<> reward);

    engine::Callback<> CompleteCallback;  // of the film that is shown
    bool IsListening = false, IsLoading = false, isHasReward = false;
};

}  // namespace sdk
