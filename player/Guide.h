#pragma once

#include "engine/core/FromAbove.h"

namespace Msg {
enum TGuideStep : int;
}

namespace player {

// What is asked of the guide, who teaches a new player lesson by lesson. Whoever builds him fills
// it; until then no lesson runs. Which ones are over stands in parts/Guide.h.
class GuideManager : public engine::FromAbove<GuideManager> {
 public:
    virtual bool IsGuideDoing(Msg::TGuideStep) const { return false; }
    virtual int32_t GuideSubStep() const { return 0; }  // of the lesson that runs
    virtual bool IsShown() const { return false; }      // something of his covers the screen
    virtual void StartGuide(Msg::TGuideStep) {}
    virtual void FinishGuide(Msg::TGuideStep) {}
    virtual void CloseGuide() {}

    // ---- he may have something to say
    virtual void TryGuideWhenTransfer() {}  // the squad has arrived
    virtual void TryGuideWhenBattleLose() {}
    virtual void RefreshGuideCampSkill() {}
};

}  // namespace player
