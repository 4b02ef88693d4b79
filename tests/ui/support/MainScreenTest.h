#pragma once

#include "tests/ui/support/GameTest.h"
#include "ui/hub/MainUIForm_New.h"

// A veteran on the main screen, while his squad fights its waves.
struct MainScreenTest : GameTest {
    MainScreenTest();
    engine::Ref<ui::MainUIForm_New> Hub() { return Forms().Get<ui::MainUIForm_New>(); }
    void LastLootWas(int32_t secondsAgo);
};
