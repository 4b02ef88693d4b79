/*
 * Plays video ads without an ad network: each call is logged by the base class first, then
 * answered through the listener. Load makes a film ready after a pause, and Show uses it up and
 * runs the page.
 */
#include "ui/practice/PracticeFilms.h"

#include "engine/core/Clock.h"
#include "ui/practice/FilmPage.h"

namespace ui {

using engine::Routine;
using engine::Routines;

void PracticeFilms::Init(const std::string& appId, const std::string& appKey, Listener* listener) {
    LoggedFilms::Init(appId, appKey, listener);
    listener->OnInitSuccess();
}

void PracticeFilms::Load(const std::string& placement, const Texts& extra) {
    LoggedFilms::Load(placement, extra);
    Routines::Start(this, Fetch(placement));
}

// IsReady turns true before OnLoaded, so a listener may call Show from within that callback.
Routine PracticeFilms::Fetch(std::string placement) {
    constexpr double KLoading = 2;
    co_await engine::RealSeconds(KLoading);
    _isReady = true;
    _listener->OnLoaded(placement);
}

void PracticeFilms::Show(const std::string& placement, const Texts& extra) {
    LoggedFilms::Show(placement, extra);
    // Cleared before the page opens: the next film needs another Load.
    _isReady = false;
    Routines::Start(this, Play(placement));
}

Routine PracticeFilms::Play(std::string placement) {
    _listener->OnPlayStart(placement);
    const bool isSeen = co_await FilmPage::Show();
    // The reward comes between start and end, and only for a film that was seen; OnClosed carries
    // the same verdict.
    if (isSeen) _listener->OnReward(placement);
    _listener->OnPlayEnd(placement);
    _listener->OnClosed(placement, isSeen);
}

}  // namespace ui
