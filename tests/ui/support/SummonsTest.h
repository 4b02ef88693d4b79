#pragma once

#include "player/parts/Guide.h"
#include "tests/ui/support/GameTest.h"

// A player whom the tavern and all its doors are open to.
struct SummonsTest : GameTest {
    SummonsTest() {
        Reach(106);
        player().guide->GuideStatus.Set(Msg::EGuideStep_UserSkill, true);  // on the way there
    }
    // A later stage opens more, but at the next login other things begin there, too.
    void Reach(int32_t stage) {
        Know([=](Msg::PlayerInfo& info) { info.mutable_copy()->set_copyid(stage); });
    }
};
