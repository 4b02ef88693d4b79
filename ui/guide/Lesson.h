#pragma once

#include <functional>
#include <vector>

#include "engine/core/Node.h"
#include "player/FunnelSteps.h"

namespace Msg {
enum TGuideStep : int;
}

namespace ui {

// What ends a row of a lesson.
struct LessonEnd {
    // It is so already, or needn't be: the row is skipped.
    std::function<bool()> isReached;
    // Or this number has changed since the row began: a hero has risen, an award was taken. Below 0
    // nobody can tell just now.
    std::function<int64_t()> counts = {};
    // Or the player has tapped on the target, which leads on by itself.
    bool byTap = false;
    // What is reached counts only after a tap: a page that is closed may not have been saved.
    bool needsTap = false;
};

// One thing that a lesson says, or that it points at until the player has done it.
struct LessonRow {
    int32_t speech = 0;  // of guide_text; without it something is pointed at
    std::function<engine::Ref<engine::Node>()> target = {};  // none while it isn't there
    LessonEnd end = {};

    std::function<void()> begins = {};
    bool clearsPages = false;  // it points at the main screen, which may be covered
    bool isPatient = false;    // it takes more than one tap
    bool isBlack = true;       // else the screen stays as bright as it is
    bool isAtOnce = false;     // it points without a pause
    bool showsDrag = false;
    bool holdsTime = false;                    // the fight waits while it shows
    bool castsByHand = false;                  // nobody casts his skill by himself
    const char* label = nullptr;               // for the maker's reports ...
    const player::FunnelStep* step = nullptr;  // ... and the publisher's

    LessonRow Reports(const char* itsLabel, const player::FunnelStep* itsStep = nullptr) const;
    LessonRow Reports(const player::FunnelStep& itsStep) const {
        return Reports(nullptr, &itsStep);
    }
    LessonRow With(bool LessonRow::*flag, bool value = true) const;
    LessonRow Begins(std::function<void()> call) const;
};

struct Lesson {
    Msg::TGuideStep step;
    std::vector<LessonRow> rows;
    const player::FunnelStep* reportsEnd = nullptr;
    std::function<void()> then = {};  // once it is over

    // None for steps that aren't taught.
    static const Lesson* Of(Msg::TGuideStep step);
    static const std::vector<Lesson>& All();
};

// The lessons by what they teach; All() holds them together.
std::vector<Lesson> CampaignLessons();
std::vector<Lesson> TeamLessons();
std::vector<Lesson> GrowthLessons();
std::vector<Lesson> TownLessons();

}  // namespace ui
