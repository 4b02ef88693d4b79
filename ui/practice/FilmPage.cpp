/*
 * Runs a page for KLength real seconds and tells the caller whether it was watched to the end.
 */
#include "ui/practice/FilmPage.h"

#include <cmath>

#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/core/Engine.h"
#include "engine/ui/Widget.h"
#include "framework/Fill.h"

namespace ui {

using namespace engine;

COMPONENT(FilmPage) {}

void FilmPage::OnCreate() {
    PhonePage::OnCreate();
    OnClick("BtnClose", &FilmPage::OnBack);
    _began = Clock::RealTime();
}

void FilmPage::OnUpdate() {
    const double time = Clock::RealTime() - _began, left = KLength - time;
    // Rounded up, so 5.2 seconds left read as 6 s, and held at 0 once the time is over.
    framework::Fill(this).Text("Left", std::to_string(std::max(0, int(std::ceil(left)))) + " s");
    const auto height = static_cast<float>(std::abs(std::sin(time * 3)) * 300);
    Need<Widget>("Ball")->SetOffset({0, height});
    // Asks whether it is empty, not whether it is false: leaving early has set false, and that
    // must stay.
    if (left <= 0 && !_isSeen) _isSeen = true;
}

RoutineOf<bool> FilmPage::Show() {
    const auto node = Assets::Create("Practice/Film", &Engine::Current().Root());
    const Ref<FilmPage> film = node->Get<FilmPage>();
    while (!film->_isSeen) co_await NextFrame();
    // Copied before the node is destroyed, as the page goes with it.
    const bool isSeen = *film->_isSeen;
    node->Destroy();
    co_return isSeen;
}

}  // namespace ui
