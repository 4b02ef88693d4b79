/*
 * Gathers the lessons into one table and makes variants of rows. Each variant is a copy, so calls
 * can be chained and a row shared between lessons.
 */
#include "ui/guide/Lesson.h"

#include <algorithm>

#include "proto/Enums.pb.h"

namespace ui {

LessonRow LessonRow::Reports(const char* itsLabel, const player::FunnelStep* itsStep) const {
    auto row = *this;
    // Both are replaced, so naming only a label clears an earlier step.
    row.label = itsLabel;
    row.step = itsStep;
    return row;
}

LessonRow LessonRow::With(bool LessonRow::*flag, bool value) const {
    auto row = *this;
    row.*flag = value;
    return row;
}

LessonRow LessonRow::Begins(std::function<void()> call) const {
    auto row = *this;
    row.begins = std::move(call);
    return row;
}

const std::vector<Lesson>& Lesson::All() {
    // Built at the first call and never changed, so the pointers that Of gives stay valid.
    static const std::vector<Lesson> all = [] {
        std::vector<Lesson> lessons;
        for (auto& some : {CampaignLessons(), TeamLessons(), GrowthLessons(), TownLessons()})
            lessons.insert(lessons.end(), some.begin(), some.end());
        return lessons;
    }();
    return all;
}

const Lesson* Lesson::Of(Msg::TGuideStep step) {
    const auto found = std::ranges::find(All(), step, &Lesson::step);
    return found == All().end() ? nullptr : &*found;
}

}  // namespace ui
