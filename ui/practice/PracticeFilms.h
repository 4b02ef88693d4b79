/*
 * Declares the practice video ads: Load and Show start the routines Fetch and Play, which report
 * to the listener. SetVideoListener has to come before them, since the listener given to Init
 * isn't kept here.
 */
#pragma once

#include "engine/core/Routine.h"
#include "engine/core/Tracked.h"
#include "sdk/platform/LoggedServices.h"

namespace ui {

class PracticeFilms final : public sdk::LoggedFilms, public engine::Tracked {
 public:
    explicit PracticeFilms(sdk::ServiceLog& log) : LoggedFilms(log) {}
    void Init(const std::string& appId, const std::string& appKey, Listener* listener) override;
    void SetVideoListener(Listener* listener) override { _listener = listener; }
    void Load(const std::string& placement, const Texts& extra) override;
    bool IsReady(const std::string&) const override { return _isReady; }
    void Show(const std::string& placement, const Texts& extra) override;

 private:
    engine::Routine Fetch(std::string placement);
    engine::Routine Play(std::string placement);

    Listener* _listener = nullptr;
    // One flag for all placements: loading any of them makes every one ready.
    bool _isReady = false;
};

}  // namespace ui
