/*
 * Opens the map of regions, by itself or as the hub shows it when a new region begins, and checks
 * progress, locks, the leader and the callback. Reach sets the player's stages, and PassInto then
 * tells the hub that a region begins. The hub must call back once however the map ends, and ledOn
 * counts those calls.
 */
#include "engine/ui/Button.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Text.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/NotchedPhone.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/hub/MapUI.h"

using namespace engine;
using namespace ui;

namespace {

struct MapTest : GameTest {
    ~MapTest() override { Forms().DestroyAllUIForm(); }  // while what waits for the map is there
    // The first number is the furthest stage, the second the one where the campaign idles; they
    // differ when the player has gone back.
    void Reach(int32_t copy, int32_t idle) {
        auto& progress = *player::Change(player().PlayerInfo).mutable_copy();
        progress.set_copyid(copy);
        progress.set_idlecopyid(idle);
    }
    std::string Progress(int region) {
        return Map()->Need<Text>("Region" + std::to_string(region) + "/Progress/Text")->GetText();
    }
    bool IsOpenedUp(int region) {
        return Map()->Need<Button>("Region" + std::to_string(region) + "/Slab")->IsInteractable();
    }
    bool SeesLeader() { return Map()->Need<Node>("Leader")->IsActive(); }
    Ref<MapUI> Map() { return Forms().LoadFormsToAllUIFormsCatch("MapUI")->Host().Get<MapUI>(); }
    void Choose(const char* grade) {
        Click("Counter/" + std::string(grade));
        Settle();
    }
    // The boss of a region's last stage has fallen.
    void PassInto(int32_t copy) {
        // The new stage has to be in the player's data before the hub hears of the region.
        Reach(copy, copy);
        fight->hub->RegionBegins(copy, [this] { ++ledOn; });
        Settle();
    }
    int ledOn = 0;
};

}  // namespace

TEST_F(MapTest, ShowsHowFarThePlayerIsInEachGrade) {
    // 10305 is stage 5 of region 3 in the second grade. So region 10 of the first grade is full,
    // in the second region 3 is open and 4 locked, and the third is shut. The leader stands at
    // 207, in the first grade.
    Reach(10305, 207);
    Show<MapUI>();
    EXPECT_EQ(Progress(10), "20/20");
    EXPECT_TRUE(SeesLeader());
    Choose("Normal");
    EXPECT_TRUE(IsOpenedUp(3));
    EXPECT_FALSE(IsOpenedUp(4));
    EXPECT_EQ(Progress(4), "Locked");
    EXPECT_FALSE(SeesLeader());
    Choose("Hard");
    EXPECT_FALSE(IsOpenedUp(1));
}

TEST_F(MapTest, FitsInAllLanguages) {
    Reach(103, 103);
    Show<MapUI>();
    Look("map-newcomer");
    Forms().CloseUIForms("MapUI");
    Reach(612, 612);
    Show<MapUI>();
    Look("map-middle");
    Forms().CloseUIForms("MapUI");
    Reach(31004, 31004);
    Show<MapUI>();
    Look("map-end");
}

TEST_F(MapTest, TheWayIntoARegionFitsInAllLanguages) {
    Show<MainUIForm_New>();
    Look("map-passed", [&] {
        PassInto(601);
        engine.RunFor(2.1);
    });
}

TEST_F(MapTest, ANotchTakesNothingButWood) {
    NotchedPhone phone;
    Reach(31004, 31004);
    Show<MapUI>();
    Look("map-notched");
    // 48 more than the notch's 88, because the middle of the button is measured and not its edge:
    // 2264 at most.
    EXPECT_LE(Finger::MiddleOf("BtnHelp").y, 2400 - 88 - 48);
    EXPECT_GE(Finger::MiddleOf("Easy").y, 60 + 48);
}

TEST_F(MapTest, ANewRegionAlwaysLeadsOnOnce) {
    Show<MainUIForm_New>();
    struct Case {
        const char* name;
        std::function<void()> end;
    };
    const Case cases[] = {
        {"seen to its end", [&] { engine.RunFor(5); }},
        {"closed by the back key", [&] { Forms().OnEscapeClicked(); }},
        {"covered by a dialog", [&] { Forms().ShowUIForms("LanguageUI"); }},
        {"cleared away by a fight", [&] { Forms().CloseAllPopUpClearReverseUIStack(); }},
        {"another region begins", [&] { fight->hub->RegionBegins(401, [] {}); }},
        {"lost with the connection", [&] { Forms().DestroyAllUIForm(); }},
    };
    for (auto& [name, end] : cases) {
        SCOPED_TRACE(name);
        ledOn = 0;
        PassInto(301);
        EXPECT_EQ(ledOn, 0);
        end();
        EXPECT_EQ(ledOn, 1);
        // Longer than the map needs to end by itself, so a timer left running would show up as a
        // second call.
        engine.RunFor(6);
        EXPECT_EQ(ledOn, 1);
        EXPECT_FALSE(IsOpen<MapUI>());
        // Only one case opens this dialog, but each clears it away so that the next starts from
        // the hub.
        Forms().CloseUIForms("LanguageUI");
        Settle();
    }
}

TEST_F(MapTest, TheLeaderComesOutOfTheClouds) {
    Show<MainUIForm_New>();
    for (int32_t copy : {201, 901, 10101}) {
        PassInto(copy);
        // Drops the grade and the stage: 10101 gives 101, then region 1; 901 gives region 9.
        const int region = copy % 10000 / 100;
        EXPECT_EQ(Progress(region), "Locked");
        // By 2.9 seconds the region has turned from locked to open with nothing passed, and within
        // one more second the map has closed.
        engine.RunFor(2.9);
        EXPECT_TRUE(Progress(region).starts_with("0/")) << Progress(region);
        engine.RunFor(1);
        EXPECT_FALSE(IsOpen<MapUI>());
    }
    EXPECT_EQ(ledOn, 3);
}
