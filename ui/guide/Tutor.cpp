/*
 * Teaches the current lesson from the update loop. In each frame Teach() compares the step in the
 * player's info with the lesson in hand, takes over a change, and then speaks the row's text or
 * points at its target until the row's end is reached. From there Next() moves on, GoBack()
 * returns to an earlier row, End() finishes and may start a follower, and BreakOff() gives up
 * without finishing. They share the row index, the marks of what is done and the times of tap and
 * loss, which Take() resets together. Syllabus is asked what to teach on arrival and after a
 * defeat.
 */
#include "ui/guide/Tutor.h"

#include "battle/FightManager.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/guide_text.pb.h"
#include "engine/core/Clock.h"
#include "engine/ui/Input.h"
#include "framework/UIManager.h"
#include "net/MainClient.h"
#include "player/ChannelReports.h"
#include "player/PlayerData.h"
#include "player/Reports.h"
#include "player/parts/Guide.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"
#include "scenes/LockScreen.h"
#include "ui/guide/GuideUI.h"
#include "ui/guide/LessonParts.h"
#include "ui/guide/Syllabus.h"
#include "ui/hub/MainUIForm_New.h"

namespace ui {

using namespace engine;
using framework::UIManager;
using player::PlayerData;

namespace {

constexpr double KUntilBack = 0.5;  // a target out of reach
constexpr int KMostReturns = 3;     // then he wants to do something else
constexpr double KInVain = 3;       // a tap without any effect

player::Guide& Lessons() {
    return *PlayerData::instance().guide;
}

// The player could do something on the main screen, and his squad has arrived.
bool IsPlaying() {
    // TeachRow() and the methods below it use GuideUI::Get() and Hub() without checking them,
    // relying on this test having passed in the same frame.
    const auto& forms = UIManager::instance();
    return GuideUI::Get() && !battle::FightManager::instance().journeys.isFirstTransfer &&
           lessons::Hub() && lessons::Hub()->Host().IsShown() &&
           !forms.ui_Loading->Host().IsShown() && net::MainClient::instance().Connected();
}

// The label layer is asked before the pop-ups; the result is null when both are empty.
Ref<framework::BaseUIForm> TopForm() {
    const auto& forms = UIManager::instance();
    const auto label = UIManager::TopOf(*forms.trans_Label);
    return label ? label : UIManager::TopOf(*forms.trans_PopUp);
}

}  // namespace

Tutor::Tutor() {
    Engine::Current().At(Stage::Update, this, [this] { Teach(); });
    Input::Get().tapped.Add(this, &Tutor::OnTap);
}

Tutor::~Tutor() = default;

// ---- what others ask and tell

bool Tutor::IsGuideDoing(Msg::TGuideStep step) const {
    return _lesson && _lesson->step == step;
}

bool Tutor::IsShown() const {
    const auto overlay = GuideUI::Get();
    return overlay && overlay->Host().IsShown();
}

// The first level of the lesson, before he has spoken of more.
bool Tutor::WantsOneLevel() const {
    if (!IsGuideDoing(Msg::EGuideStep_HeroLevelUp)) return false;
    // Looks at the rows behind the current one: a speech still to come means that he hasn't spoken
    // of more levels yet.
    for (size_t i = _row + 1; i < _lesson->rows.size(); ++i)
        if (_lesson->rows[i].speech) return true;
    return false;
}

bool Tutor::ShowsDrag() const {
    return IsShown() && GuideUI::Get()->ShowsDrag();
}

void Tutor::StartGuide(Msg::TGuideStep step) {
    // A lesson that is finished, put off or not defined is refused silently. One that is running
    // isn't protected: the new one replaces it.
    if (Lessons().IsGuideFinished(step) || !Lesson::Of(step) || Lessons().IsPutOff(step)) return;
    if (const auto hub = lessons::Hub()) hub->HideCoinPile();
    Lessons().Begin(step);
    Take(step);
}

void Tutor::FinishGuide(Msg::TGuideStep step) {
    Lessons().Finish(step);
    Take(Msg::EGuideStep_NULL);
}

// A lesson that goes on shows again what it needs.
void Tutor::CloseGuide() {
    _story = 0;
    if (const auto overlay = GuideUI::Get()) overlay->CloseGuide();
}

void Tutor::TryGuideWhenTransfer() {
    _story = 0;
    // With nothing remembered as lying underneath, any open form holds the story back until it is
    // closed.
    _under = nullptr;
    const auto next = Syllabus::OnArrival();
    if (!next.step) {
        _story = next.story;
        return;
    }
    StartGuide(next.step);
    // Has to follow StartGuide(), since Take() clears the flag.
    if (UIManager::instance().GetUIForm("NoticeBoardUI")) _waitsForNews = true;
}

void Tutor::TryGuideWhenBattleLose() {
    if (IsGuideDoing(Msg::EGuideStep_BossBattle1) || IsGuideDoing(Msg::EGuideStep_BossBattle2)) {
        // The step must be read before BreakOff(), which leaves _lesson null. Once put off, the
        // boss lesson is refused by StartGuide().
        Lessons().PutOff(_lesson->step);
        BreakOff();
    }
    if (const auto step = Syllabus::OnDefeat()) StartGuide(step);
}

void Tutor::RefreshGuideCampSkill() {
    if (!_lesson && Syllabus::CanTeachCampSkill() && lessons::Hub() && lessons::Hub()->IsInBattle())
        StartGuide(Msg::EGuideStep_CampSkill);
}

// ---- the lesson

// Anything may have changed it: a login brings one of the server's, or ends the one that ran.
void Tutor::Teach() {
    // Without player info the step counts as none, which ends a running lesson.
    const auto& info = PlayerData::instance().PlayerInfo;
    const auto step = info ? info->guidestep() : Msg::EGuideStep_NULL;
    if (step != (_lesson ? _lesson->step : Msg::EGuideStep_NULL)) {
        Take(step);
        _waitsForNews = true;
    }
    // The overlay goes, but the lesson and its row stay, so teaching resumes at the same place.
    if (!IsPlaying()) {
        if (IsShown()) GuideUI::Get()->CloseGuide();
    } else if (_lesson)
        TeachRow();
    else if (_story && !lessons::Hub()->Moment().IsAtPeace())
        CloseGuide();  // he has gone on to a fight, whose time runs
    else if (_story)
        Speak(_story, &Tutor::CloseGuide);
    // Comes last, because it depends on whether the overlay is still shown after the steps above.
    HoldFight();
}

// The server may name one that it doesn't list.
void Tutor::Take(Msg::TGuideStep step) {
    _lesson = Lessons().GuideStatus.Get(step, false) ? nullptr : Lesson::Of(step);
    // A step that is marked in GuideStatus or has no lesson is given up at once. Otherwise Teach()
    // would find step and lesson differing in the next frame and take it again.
    if (step && !_lesson) Lessons().BreakOff();
    _row = 0;
    _returns = 0;
    _done.assign(_lesson ? _lesson->rows.size() : 0, false);
    _reported = _done;
    _hasBegun = _waitsForNews = false;
    _tappedAt = _lostAt = std::nullopt;
    if (const auto overlay = GuideUI::Get()) overlay->CloseGuide();
}

const LessonRow* Tutor::Row() const {
    return _lesson && _row < _lesson->rows.size() ? &_lesson->rows[_row] : nullptr;
}

// Only what is seen holds time, so that nothing can leave the fight standing.
void Tutor::HoldFight() {
    auto& pace = battle::FightManager::instance().pace;
    // Set anew in each frame, so the hold lapses by itself when the row or the overlay goes. A tap
    // on the target lets time run again at once.
    pace.SetHeld(Row() && Row()->holdsTime && IsShown() && !_tappedAt);
    pace.castsByHand = Row() && Row()->castsByHand;
}

void Tutor::TeachRow() {
    const auto row = Row();
    // A lesson without a current row is past its last one.
    if (!row) return End();
    if (_waitsForNews && TopForm()) return;  // first he reads the day's news
    _waitsForNews = false;
    if (!_hasBegun) Begin(*row);
    // Asked before anything is shown, so a row that is reached already passes without appearing.
    if (IsReached(_row)) return Next();
    if (row->speech) return Speak(row->speech, &Tutor::Next);
    PointAt(*row);
}

void Tutor::Begin(const LessonRow& row) {
    _hasBegun = true;
    _under = TopForm();
    // -1 stands for "not counted yet"; PointAt() fills in the first number.
    _before = -1;
    _tappedAt = _lostAt = std::nullopt;
    // A row that needs nothing any more closes no pages, runs no action and sends no report.
    if (IsReached(_row)) return;
    if (row.clearsPages) {
        UIManager::instance().CloseAllPopUpClearReverseUIStack();
        lessons::Hub()->CloseHalfScreen();
    }
    if (row.begins) row.begins();
    // After a way back, later rows can begin a second time. Their actions then run again, their
    // reports don't.
    if (_reported[_row]) return;
    _reported[_row] = true;
    if (row.label) player::Reports::Current().SendEvent("rookie_guide", {std::string(row.label)});
    if (row.step) player::ChannelReports::Current().SendEvent(*row.step);
}

// A tap and a count matter for the current row alone; GoBack() also asks about earlier ones. Where
// a tap is required, the state of the screen doesn't count before it. A count has to differ from
// the first one: after 5, both 4 and 6 end the row, while a negative number doesn't.
bool Tutor::IsReached(size_t index) const {
    const auto& end = _lesson->rows[index].end;
    if (_done[index]) return true;
    const bool isCurrent = index == _row;
    if (end.byTap && isCurrent && _tappedAt) return true;
    if (end.needsTap && !(isCurrent && _tappedAt)) return false;
    if (end.isReached && end.isReached()) return true;
    if (!end.counts || !isCurrent || _before < 0) return false;
    const int64_t now = end.counts();
    return now >= 0 && now != _before;
}

void Tutor::Next() {
    const auto& row = *Row();
    // These ends can't be read from the screen later, so they are remembered. The others are
    // checked afresh, and a form that has been closed since can be pointed at again.
    _done[_row] = row.speech || row.end.counts || row.end.byTap;
    ++_row;
    _hasBegun = false;
    if (const auto overlay = GuideUI::Get()) overlay->CloseGuide();
}

void Tutor::End() {
    // Taken before FinishGuide() clears _lesson, as the follower is still needed. That one runs
    // last, or Take() would wipe out the lesson it starts.
    const auto& lesson = *_lesson;
    if (lesson.reportsEnd) player::ChannelReports::Current().SendEvent(*lesson.reportsEnd);
    FinishGuide(lesson.step);
    if (lesson.then) lesson.then();
}

void Tutor::BreakOff() {
    Lessons().BreakOff();
    Take(Msg::EGuideStep_NULL);
}

// Whatever opens after a speech has begun comes first: a question, the notice board.
void Tutor::Speak(int32_t text, void (Tutor::*then)()) {
    const auto overlay = GuideUI::Get();
    const auto top = TopForm();
    // A form that lay there when the row began doesn't silence him; a newer one does, until it is
    // gone.
    if (top && top != _under) return overlay->CloseGuide();
    if (overlay->Host().IsShown()) return;
    overlay->OpenGuideOnlyText(config::CfgMgr::GetRecordById<Config::guide_text>(text),
                               {this, then}, true, true);
}

void Tutor::PointAt(const LessonRow& row) {
    const double now = Clock::RealTime();
    const auto overlay = GuideUI::Get();
    if (row.end.counts && _before < 0) _before = row.end.counts();
    const auto target = row.target ? row.target() : nullptr;
    if (target && overlay->IsReachable(*target)) {
        _lostAt.reset();
        // Opened again just when hidden or when the target has changed, not in each frame.
        if (!overlay->Host().IsShown() || overlay->PointsAt() != target) {
            if (row.showsDrag)
                overlay->OpenGuideDrag(target, target->Find("Grid1"), target->Find("Grid5"));
            else
                overlay->OpenGuideOnlyArrow(target, !row.isAtOnce, row.isBlack);
        }
    } else {
        overlay->CloseGuide();
        if (!_lostAt) _lostAt = now;
        if (now - *_lostAt > KUntilBack) GoBack();
    }
    const bool isAwaited = scenes::LockScreen::instance().IsLocked();
    // Tapped at 10.0, the row is given up after 13.0. A locked screen merely postpones this: the
    // time since the tap runs on meanwhile.
    if (_tappedAt && !row.isPatient && !isAwaited && now - *_tappedAt > KInVain) BreakOff();
}

// Without such a row the player goes on by himself, until there is one or the target is back.
void Tutor::GoBack() {
    // Restarts the half second, so a search that finds nothing is repeated after another wait.
    _lostAt.reset();
    // Walks back from the row before the current one: from row 3 it tries 2, 1, 0. From row 0
    // there is nothing to try.
    for (size_t index = _row; index-- > 0;) {
        const auto& row = _lesson->rows[index];
        const auto target = row.target && !IsReached(index) ? row.target() : nullptr;
        if (!target || !GuideUI::Get()->IsReachable(*target)) continue;
        // Counted over the whole lesson: three returns are granted, the fourth breaks it off.
        if (++_returns > KMostReturns) return BreakOff();
        // _hasBegun stays true, so the row is pointed at again without closing pages or running
        // its action.
        _row = index;
        _before = -1;
        _tappedAt.reset();
        return;
    }
}

void Tutor::OnTap(Vec2 point) {
    const auto overlay = GuideUI::Get();
    // The first tap on the target is kept until the row changes or begins anew; later ones don't
    // move its time.
    if (!_lesson || _tappedAt || !IsShown() || !overlay->Target()) return;
    if (Widget::Of(*overlay->Target())->Contains(point)) _tappedAt = Clock::RealTime();
}

}  // namespace ui
