/*
 * Pauses the fight and shows a question with two answers, resume or quit. Pause halts the battle's
 * pace and unrolls the question; Resume does both in reverse, and Quit goes through Resume before
 * it leaves the fight. OnDisable resumes the pace as well, so closing the screen ends a pause too.
 */
#include "ui/hub/fight/FightPause.h"

#include "battle/director/CopyManager.h"
#include "framework/Fill.h"

namespace ui {

using namespace engine;
using battle::CopyManager;
using battle::FightManager;
using framework::Fill;

COMPONENT(FightPause) {}

void FightPause::OnCreate() {
    OnClick("BtnPause", &FightPause::Pause);
    OnClick("Question/BtnResume", &FightPause::Resume);
    OnClick("Question/BtnQuit", &FightPause::Quit);
}

void FightPause::OnEnable() {
    _fight = &FightManager::instance();
    // Sets the plain look anew, as the part may have been disabled with the question open or half
    // unrolled.
    Fill(this).Shown("BtnPause", true).Shown("Question", false).Shown("Mask", false);
}

// Whoever takes it away in a pause, like a lost connection, must not leave time standing.
void FightPause::OnDisable() {
    _unrolling.Stop();
    if (_fight) _fight->pace.FightResume();
}

void FightPause::OnUpdate() {
    const auto fight = CopyManager::instance().fight();
    Fill(this).Usable("BtnPause", fight && fight->HasBegun() && !fight->HasEnded());
}

void FightPause::Pause() {
    _fight->pace.FightPause();
    Unroll(true);
}

void FightPause::Resume() {
    if (_unrolling.IsRunning()) return;
    _fight->pace.FightResume();
    Unroll(false);
}

void FightPause::Quit() {
    // Checked here although Resume does so too: Resume would just return, and the fight would be
    // left with its pace still halted.
    if (_unrolling.IsRunning()) return;
    Resume();
    CopyManager::instance().QuitFight();
}

void FightPause::Unroll(bool isPaused) {
    constexpr double KSeconds = 0.2;
    // While the question moves, the pause button is hidden; the mask goes as soon as the fight
    // resumes.
    Fill(this).Shown("BtnPause", false).Shown("Question", true).Shown("Mask", isPaused);
    _unrolling = Tween::ScaleX(Need<Node>("Question"), isPaused ? 1 : 0, KSeconds)
                     .From(isPaused ? 0 : 1)
                     .RealTime()
                     .OnEnd(this, [this, isPaused] {
                         Fill(this).Shown("BtnPause", !isPaused).Shown("Question", isPaused);
                     });
}

}  // namespace ui
