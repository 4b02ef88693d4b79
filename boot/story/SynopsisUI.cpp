/*
 * Leads through the pages of the opening story and then into the game. ShowPage keeps one page
 * active and, on the last, starts a timer. The button Next, Skip and that timer all finish in End,
 * which lets only the first of them through.
 */
#include "boot/story/SynopsisUI.h"

#include "boot/LoadingManager.h"
#include "boot/LoginReports.h"
#include "boot/story/StoryBubble.h"
#include "engine/audio/Audio.h"
#include "engine/ui/TouchListener.h"
#include "framework/Fill.h"

namespace boot {

using namespace engine;
using framework::Fill;

COMPONENT(SynopsisUI) {}

void SynopsisUI::OnCreate() {
    OnClick("BtnNext", &SynopsisUI::Next);
    OnClick("BtnPrevious", &SynopsisUI::Previous);
    OnClick("BtnSkip", &SynopsisUI::Skip);
    // A touch completes the text being written; it doesn't turn the page.
    Need<TouchListener>("")->pressed.Add(this, [this](const Touch&) { WriteOut(); });
}

void SynopsisUI::OnStart() {
    Audio::Play("剧情背景音乐");
    LoginReports::Reached(player::KTypeAnimationStart);
    ShowPage(0);
}

// ---- pages

void SynopsisUI::ShowPage(size_t page) {
    _page = page;
    Audio::StopCategory("UI");
    const auto pages = Need<Node>("Pages");
    const bool isLast = page + 1 == pages->ChildCount();
    for (size_t i = 0; i < pages->ChildCount(); ++i) pages->Child(i)->SetActive(i == page);
    // Both buttons are hidden on the first page and on the last, where the timer is already
    // running.
    Fill(this).Shown("BtnPrevious", page > 0 && !isLast).Shown("BtnSkip", page > 0 && !isLast);
    if (isLast) Run(EndByItself());
}

void SynopsisUI::Next() {
    if (_page + 1 == Need<Node>("Pages")->ChildCount()) return End("end");
    ShowPage(_page + 1);
}

void SynopsisUI::Previous() {
    if (_page > 0) ShowPage(_page - 1);
}

void SynopsisUI::WriteOut() {
    for (auto& bubble : Need<Node>("Pages")->Child(_page)->AllBelow<StoryBubble>())
        bubble->WriteOut();
}

// ---- the end

Routine SynopsisUI::EndByItself() {
    co_await RealSeconds(2.6);
    End("end");
}

void SynopsisUI::Skip() {
    End("jump");
}

void SynopsisUI::End(const char* how) {
    // On the last page Next may come before the timer's 2.6 seconds are up; without this flag the
    // game would be entered twice.
    if (std::exchange(_isOver, true)) return;
    Audio::StopAll();
    Host().SetActive(false);
    LoginReports::StoryEnds(how);
    LoadingManager::instance().EnterGame();
}

}  // namespace boot
