/*
 * Checks what depends on the device: the picture quality and the effects that follow it, the lock
 * over the screen, reminders, and stored battles that are downloaded. Apart from the last test,
 * which logs in with the whole client, the tests work with single objects under the engine's root
 * or with static calls. Preferences outlive the objects that read them, so a test sets them first
 * and then creates the object.
 */
#include <gmock/gmock.h>

#include "boot/LoadingManager.h"
#include "boot/LockScreen.h"
#include "boot/NotifyMgr.h"
#include "boot/RenderQualityChangeListener.h"
#include "boot/RenderQualityMgr.h"
#include "config/XPlayerPrefs.h"
#include "engine/core/Assets.h"
#include "engine/core/Files.h"
#include "engine/device/Notifications.h"
#include "engine/device/Settings.h"
#include "engine/draw/Quality.h"
#include "engine/ui/Finger.h"
#include "tests/boot/support/LoginTest.h"
#include "tests/framework/support/FormTest.h"

using namespace engine;
using namespace boot;
using config::XPlayerPrefs;

struct DeviceTest : FormTest {};

TEST_F(DeviceTest, TheFirstStartMeasuresAndLaterOnesKeepThePlayersChoice) {
    auto& quality = XPlayerPrefs::instance().PictureQuality;
    quality = 0;
    // Writing a file below the log's path turns that path into a folder, where no log file can be
    // opened.
    Files::Write(Folders::cache + "/GPUProfTest.log/folder", "");  // the score can't be written
    auto start = [&] { Assets::Create("BootScene/RenderQualityMgr", &engine.Root())->Destroy(); };
    start();  // nothing to measure here: a strong device
    EXPECT_EQ(quality, 1);
    EXPECT_TRUE(RenderQualityMgr::IsHigh());
    // The player's choice after the first start. A second measurement would set it back to 1.
    quality = 0;
    start();
    EXPECT_EQ(quality, 0);
    EXPECT_FALSE(RenderQualityMgr::IsHigh());
}

TEST_F(DeviceTest, TheLevelFollowsWholeMilliseconds) {
    double score = 0;
    Quality::SetFiller([&](int) { return score; });
    // The limit lies between 42 and 43: 42.4 counts as 42 and is still high, 43.0 is not. A
    // negative score is high as well.
    for (auto [milliseconds, isHigh] : {std::pair(42.4, 1), {43.0, 0}, {-1.0, 1}}) {
        score = milliseconds;
        // Without this the second and third pass would find the result of the first and not
        // measure again.
        Settings::SetInt("AutoSetupShaderQuality", 9);  // measured by an older client
        Assets::Create("BootScene/RenderQualityMgr", &engine.Root())->Destroy();
        EXPECT_EQ(XPlayerPrefs::instance().PictureQuality, isHigh) << milliseconds;
    }
    // The filler refers to the local score, so it has to go before that does.
    Quality::SetFiller({});
}

TEST_F(DeviceTest, WeakDevicesLeaveEffectsOutAndStrongOnesShowThemAsTheyWere) {
    // One effect burns, one is enabled but rests, one is switched off. The first alone may change
    // with the quality; the others have to come back as they were.
    auto effect = engine.Root().AddChild("Effect");
    auto burning = effect->AddChild("Fire")->Add<Particles>();
    auto resting = effect->AddChild("Smoke")->Add<Particles>();
    resting->SetEmitting(false);
    auto off = effect->AddChild("Light")->Add<Particles>();
    off->SetEnabled(false);
    effect->Add<RenderQualityChangeListener>();

    RenderQualityMgr::EnableHighQulity(false);
    EXPECT_FALSE(burning->IsEmitting());
    EXPECT_FALSE(burning->IsEnabled());
    effect->SetActive(false);  // hears of it all the same
    RenderQualityMgr::EnableHighQulity(true);
    EXPECT_TRUE(burning->IsEmitting());
    EXPECT_TRUE(burning->IsEnabled());
    EXPECT_FALSE(resting->IsEmitting());
    EXPECT_FALSE(off->IsEnabled());
}

TEST_F(DeviceTest, TheLockHoldsUntilTheLastIsReleased) {
    auto lock = engine.Root().AddChild("Lock")->Add<LockScreen>();
    auto isLocked = [&] {
        // The overlay may not exist before the first lock, so a missing one counts as unlocked.
        auto overlay = engine.Root().Find("LockScreenUI");
        return overlay && overlay->IsShown();
    };
    // Were this one counted, the sum after two locks and one release would be 0 instead of 1, and
    // the overlay would be gone too early.
    lock->UnLock();  // one too many counts for nothing
    lock->Lock(false);
    lock->Lock(false);
    lock->UnLock();
    EXPECT_TRUE(isLocked());
    lock->UnLock();
    EXPECT_FALSE(isLocked());
}

TEST_F(DeviceTest, AReminderTakesThePlaceOfTheOldOne) {
    Notifications::SetCurrent(nullptr);
    NotifyMgr::Notify(1, "Tavern", "Full", 60);
    NotifyMgr::Notify(1, "Tavern", "Full again", 90);
    NotifyMgr::Notify(2, "Tavern", "Guests", 60);
    auto waiting = Notifications::Current().Scheduled();
    // Three calls leave two reminders, since the second has the number of the first.
    ASSERT_EQ(waiting.size(), 2u);
    EXPECT_EQ(waiting[0].text, "Full again");
    NotifyMgr::ClearAllNotify();
    EXPECT_TRUE(Notifications::Current().Scheduled().empty());
}

TEST_F(LoginTest, StoredBattlesComeAsTheyAreOrNotAtAll) {
    LogIn();
    // Battle 7 lies in the server's folder and 8 doesn't, which gives one success and one failure.
    Files::Write(Folders::writable + "/../server/downloads/battle_records/7.br", "fight");
    std::string records;
    for (int64_t id : {7, 8})
        LoadingManager::instance().GetBattleRecordByHttps(
            id, {&engine.Root(), [&](bool success, int64_t battle, std::string_view bytes) {
                     records += std::to_string(battle) + (success ? " yes " : " no ") +
                                std::string(bytes) + ";";
                 }});
    // The download needs real time, which frames alone don't give it: up to 2000 naps of half a
    // millisecond make about a second. The loop ends early once both answers have come, in
    // whichever order.
    for (int i = 0; i < 2000 && std::ranges::count(records, ';') < 2; ++i) {
        Step();
        ::usleep(500);
    }
    EXPECT_THAT(records,
                testing::AllOf(testing::HasSubstr("7 yes fight;"), testing::HasSubstr("8 no ;")));
}
