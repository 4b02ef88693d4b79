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
    virtual bool IsShown() const { return false; }  // something of his covers the screen
    // He teaches what one level is: a press gives no more than that.
    virtual bool WantsOneLevel() const { return false; }
    // His hand shows how to move a hero: nobody can be taken off the board.
    virtual bool ShowsDrag() const { return false; }
    virtual void StartGuide(Msg::TGuideStep) {}
    virtual void FinishGuide(Msg::TGuideStep) {}
    virtual void CloseGuide() {}

    // ---- he may have something to say
    virtual void TryGuideWhenTransfer() {}  // the squad has arrived
    virtual void TryGuideWhenBattleLose() {}
    virtual void RefreshGuideCampSkill() {}
    virtual void OnSkillUsed() {}  // the player's own
};

}  // namespace player
