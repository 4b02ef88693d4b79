/*
 * Checks how the picture quality is chosen and followed, and how LockScreen counts its locks.
 * Creating BootScene/RenderQualityMgr and destroying it at once plays a start of the program,
 * which measures the device unless an earlier start has done so. The level ends up in
 * PictureQuality, and listeners switch particle effects by it. As the cache leads nowhere, the
 * score can't be stored, and the fixture accepts the log lines that come of it.
 */
#include "config/XPlayerPrefs.h"
#include "engine/core/Assets.h"
#include "engine/core/Files.h"
#include "engine/device/Settings.h"
#include "engine/draw/Quality.h"
#include "scenes/LockScreen.h"
#include "scenes/RenderQualityChangeListener.h"
#include "scenes/RenderQualityMgr.h"
#include "tests/framework/support/FormTest.h"

using namespace engine;
using namespace scenes;
using config::XPlayerPrefs;

struct DeviceTest : FormTest {
    DeviceTest() { Folders::cache = "/dev/null"; }  // no score can be kept
    ~DeviceTest() override {
        // Taking the lines checks them and empties the log. Any other line fails the test.
        for (auto& line : log.Take()) EXPECT_TRUE(line.starts_with("the score of the device: "));
    }
};

TEST_F(DeviceTest, TheFirstStartMeasuresAndLaterOnesKeepThePlayersChoice) {
    auto& quality = XPlayerPrefs::instance().PictureQuality;
    quality = 0;
    auto start = [&] { Assets::Create("BootScene/RenderQualityMgr", &engine.Root())->Destroy(); };
    start();  // nothing to measure here: a strong device
    EXPECT_EQ(quality, 1);
    EXPECT_TRUE(RenderQualityMgr::IsHigh());
    // Plays the player's own choice. The second start finds that the device was measured and must
    // not set it back to 1.
    quality = 0;
    start();
    EXPECT_EQ(quality, 0);
    EXPECT_FALSE(RenderQualityMgr::IsHigh());
}

TEST_F(DeviceTest, TheLevelFollowsWholeMilliseconds) {
    double score = 0;
    // The function refers to the local score, so it is taken out again at the end of the test.
    Quality::SetFiller([&](int, double) { return score; });
    // 42.4 counts as 42 and is still fast enough, while 43 is not. A negative score, as from a
    // device that can't be measured, counts as strong.
    for (auto [milliseconds, isHigh] : {std::pair(42.4, 1), {43.0, 0}, {-1.0, 1}}) {
        score = milliseconds;
        // Without this the later rounds would keep the first one's level instead of measuring
        // again.
        Settings::SetInt("AutoSetupShaderQuality", 9);  // measured by an older client
        Assets::Create("BootScene/RenderQualityMgr", &engine.Root())->Destroy();
        EXPECT_EQ(XPlayerPrefs::instance().PictureQuality, isHigh) << milliseconds;
    }
    Quality::SetFiller({});
}

TEST_F(DeviceTest, WeakDevicesLeaveEffectsOutAndStrongOnesShowThemAsTheyWere) {
    auto effect = engine.Root().AddChild("Effect");
    auto burning = effect->AddChild("Fire")->Add<Particles>();
    auto resting = effect->AddChild("Smoke")->Add<Particles>();
    resting->SetEmitting(false);
    auto off = effect->AddChild("Light")->Add<Particles>();
    off->SetEnabled(false);
    // Added last, when the three particle systems are there in their different states for it to
    // find.
    effect->Add<RenderQualityChangeListener>();

    Assets::Create("BootScene/RenderQualityMgr", &engine.Root())->Destroy();  // knows the levels
    RenderQualityMgr::EnableHighQulity(false);
    EXPECT_FALSE(burning->IsEmitting());
    EXPECT_FALSE(burning->IsEnabled());
    effect->SetActive(false);  // hears of it all the same
    // Each goes back to its own former state: only the fire burns again, and what was at rest or
    // off isn't switched on.
    RenderQualityMgr::EnableHighQulity(true);
    EXPECT_TRUE(burning->IsEmitting());
    EXPECT_TRUE(burning->IsEnabled());
    EXPECT_FALSE(resting->IsEmitting());
    EXPECT_FALSE(off->IsEnabled());
}

TEST_F(DeviceTest, TheLockHoldsUntilTheLastIsReleased) {
    auto lock = engine.Root().AddChild("Lock")->Add<LockScreen>();
    auto isLocked = [&] {
        // Looked up anew each time, since the overlay need not exist before the first lock.
        auto overlay = engine.Root().Find("LockScreenUI");
        return overlay && overlay->IsShown();
    };
    // The count must not drop below zero. From -1, two locks and one release would give 0 and free
    // the screen too early, where 2 - 1 = 1 keeps it locked.
    lock->UnLock();  // one too many counts for nothing
    lock->Lock(false);
    lock->Lock(false);
    lock->UnLock();
    EXPECT_TRUE(isLocked());
    lock->UnLock();
    EXPECT_FALSE(isLocked());
}
