#pragma once

#include <optional>
#include <vector>

#include "engine/core/Tracked.h"
#include "framework/BaseUIForm.h"
#include "player/Guide.h"
#include "ui/guide/Lesson.h"

namespace ui {

// The guide, who teaches one lesson at a time, row by row. He looks anew in each frame, so that
// whatever the player or the server does meanwhile can't leave the screen covered:
// - what is reached already is skipped;
// - the dark is there only while a tap would reach its target; else the lesson waits, or returns to
//   the last row whose target can be reached;
// - a tap that brings nothing ends the lesson for now, and so does who turns away again and again:
//   it comes back with its trigger.
class Tutor : public player::GuideManager, public engine::Tracked {
 public:
    Tutor();
    ~Tutor() override;

    static int64_t SkillsUsed() { return _skillsUsed; }
    // For tests and reports: the row that is taught.
    const LessonRow* Row() const;

    bool IsGuideDoing(Msg::TGuideStep step) const override;
    bool IsShown() const override;
    bool WantsOneLevel() const override;
    bool ShowsDrag() const override;
    void StartGuide(Msg::TGuideStep step) override;
    void FinishGuide(Msg::TGuideStep step) override;
    void CloseGuide() override;
    void TryGuideWhenTransfer() override;
    void TryGuideWhenBattleLose() override;
    void RefreshGuideCampSkill() override;
    void OnSkillUsed() override { ++_skillsUsed; }

 private:
    void Teach();  // once a frame
    void Take(Msg::TGuideStep step);
    void HoldFight();

    // ---- rows
    void TeachRow();
    void Begin(const LessonRow& row);
    bool IsReached(size_t index) const;
    void Next();
    void End();
    void BreakOff();
    void Speak(int32_t text, void (Tutor::*then)());
    void PointAt(const LessonRow& row);
    void GoBack();
    void OnTap(engine::Vec2 point);

    const Lesson* _lesson = nullptr;
    size_t _row = 0;
    std::vector<bool> _done;      // what needn't be said or done again after a way back
    std::vector<bool> _reported;  // rows, each once
    bool _hasBegun = false;       // the row
    bool _waitsForNews = false;   // and hasn't begun
    int64_t _before = 0;          // what the row counts, as it began
    engine::Ref<framework::BaseUIForm> _under;  // what lay on top as the speech began
    std::optional<double> _tappedAt, _lostAt;   // real time
    int _returns = 0;

    int32_t _story = 0;  // waits until no lesson runs
    static inline int64_t _skillsUsed = 0;
};

}  // namespace ui
