#pragma once

#include <map>
#include <string>

#include "engine/core/FromAbove.h"

namespace sdk {

// Brings films for whose watching the game gives something, one placement at a time.
class FilmService : public engine::FromAbove<FilmService> {
 public:
    using Texts = std::map<std::string, std::string>;

    // Called on the game's main thread.
    class Listener {
     public:
        virtual ~Listener() = default;
        virtual void OnInitSuccess() = 0;
        virtual void OnInitFailed(const std::string& message) = 0;
        virtual void OnLoaded(const std::string& placement) = 0;
        virtual void OnLoadFailed(const std::string& placement, const std::string& code,
                                  const std::string& message) = 0;
        virtual void OnPlayStart(const std::string& placement) = 0;
        virtual void OnPlayEnd(const std::string& placement) = 0;
        virtual void OnPlayFailed(const std::string& placement, const std::string& code,
                                  const std::string& message) = 0;
        virtual void OnClosed(const std::string& placement, bool isRewarded) = 0;
        virtual void OnClicked(const std::string& placement) = 0;
        virtual void OnReward(const std::string& placement) = 0;
    };

    // ---- before it begins
    virtual void SetChannel(const std::string& /*channel*/, const std::string& /*subChannel*/) {}
    virtual void SetCustomData(const Texts&) {}
    virtual void SetDebugLog(bool) {}
    virtual void Init(const std::string& /*appId*/, const std::string& /*appKey*/, Listener*) {}

    virtual bool IsInEuTraffic() const { return false; }
    static constexpr int KConsentUnknown = 2;  // the player hasn't chosen yet
    virtual int ConsentLevel() const { return 0; }
    virtual void ShowConsentDialog() {}

    // ---- films
    virtual void SetVideoListener(Listener*) {}
    virtual void Load(const std::string& /*placement*/, const Texts& /*extra*/) {}
    virtual bool IsReady(const std::string& /*placement*/) const { return false; }
    virtual void Show(const std::string& /*placement*/, const Texts& /*extra*/) {}
    virtual void Clean(const std::string& /*placement*/) {}
};

}  // namespace sdk
