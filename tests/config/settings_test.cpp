/*
 * Checks the settings of a build, the player's stored preferences and the conversion of timestamps
 * to calendar times. GameConfigManager loads a text file over its defaults, while XPlayerPrefs
 * reads and writes engine::Settings, so tests can look at the stored numbers behind it. The time
 * test uses no fixture and sets the time zone itself.
 */
#include <gmock/gmock.h>

#include <cstdlib>

#include "config/GameConfigManager.h"
#include "config/TimeHelper.h"
#include "config/XPlayerPrefs.h"
#include "engine/core/Files.h"
#include "tests/Places.h"
#include "tests/config/support/GameFixture.h"

using config::GameConfigManager;
using config::XPlayerPrefs;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

using BuildSettingsTest = GameFixture;

TEST_F(BuildSettingsTest, TheFileChangesWhatItNames) {
    std::string file = engine::Folders::builtIn + "/game.settings";
    // The second Port and the second HuntingBossMapID cannot be read. Each must leave the earlier
    // value whole, so the list stays 1, 2, 3 and does not become 4. The misspelt Prt is reported
    // and passed over.
    engine::Files::Write(file,
                         "# a build\nChannel Tarn\nIP play.example.com\nPort   7001\n"
                         "HuntingBossMapID 1 2 3\n_isCanRecharge false\nPort many\nPrt 5\n"
                         "HuntingBossMapID 4 five\n");
    auto& settings = GameConfigManager::instance();
    settings.Load(file);
    EXPECT_TRUE(settings.IsChannelTarn());
    EXPECT_EQ(settings.IP, "play.example.com");
    EXPECT_EQ(settings.Port, 7001);
    EXPECT_THAT(settings.HuntingBossMapID, ElementsAre(1, 2, 3));
    EXPECT_FALSE(settings.IsCanRecharge());
    // The file does not name this setting, so it keeps its default.
    EXPECT_EQ(settings.MinorVersion, 4);
    EXPECT_THAT(log, ElementsAre(HasSubstr("Port: "), HasSubstr("Prt: no such setting"),
                                 HasSubstr("HuntingBossMapID: ")));
    // _isCanRecharge is still false from the file, but this channel answers yes regardless.
    settings.Channel = GameConfigManager::KesTova;
    EXPECT_TRUE(settings.IsCanRecharge());
}

TEST_F(BuildSettingsTest, TheShippedFileIsWhole) {
    GameConfigManager::instance().Load(Places::source + "/content/game.settings");
    // An empty log means that each name in the file is known and each value could be read.
    EXPECT_THAT(log, ElementsAre());
    EXPECT_NE(GameConfigManager::instance().Port, 0);
}

TEST_F(BuildSettingsTest, PacksAreKnownByTheirWholeId) {
    auto& settings = GameConfigManager::instance();
    EXPECT_FALSE(settings.IsSuperStarterPack(settings.StarterPackProductID));
    // The longer id begins with the plain pack's id, so comparing only the beginning would confuse
    // the two.
    EXPECT_TRUE(settings.IsSuperStarterPack(settings.StarterPackProductID + "5"));
    EXPECT_TRUE(settings.IsPetPack(settings.PetProductID[1]));
    EXPECT_FALSE(settings.IsStarterSalePack(""));
}

using PlayerSettingsTest = GameFixture;

TEST_F(PlayerSettingsTest, ANewInstallationHasTheDefaults) {
    auto& prefs = XPlayerPrefs::instance();
    EXPECT_TRUE(prefs.IsFirstBoot);
    EXPECT_TRUE(prefs.IsFirstEnterGame);
    EXPECT_FALSE(prefs.IsStoryWatched);
    EXPECT_EQ(prefs.GlobalVolume, 1.f);
    EXPECT_EQ(prefs.PictureQuality, 1);
    EXPECT_EQ(prefs.LoginType, 0);
    EXPECT_EQ(prefs.FightAccelerationState, XPlayerPrefs::AccelerationClose);
    EXPECT_EQ(prefs.GetControlMethod(), 1);
    EXPECT_EQ(prefs.GetIdleCameraMode(), 0);
}

TEST_F(PlayerSettingsTest, FlagsKeepTheirOldNumbers) {
    auto& prefs = XPlayerPrefs::instance();
    prefs.IsFirstEnterGame = false;
    // This flag is stored the other way round, 1 for false, so that an absent number can mean
    // true. IsStoryWatched stores 1 for true, and any other number, such as the 2 below, reads as
    // false.
    EXPECT_EQ(engine::Settings::Int("IsFirstEnterGame"), 1);
    prefs.IsStoryWatched = true;
    EXPECT_EQ(engine::Settings::Int("IsStoryWatched"), 1);
    engine::Settings::SetInt("IsStoryWatched", 2);
    EXPECT_FALSE(prefs.IsStoryWatched);
    prefs.MusicVolume = 0.3f;
    Restart();
    EXPECT_EQ(prefs.MusicVolume, 0.3f);
    EXPECT_FALSE(prefs.IsFirstEnterGame);
}

TEST_F(PlayerSettingsTest, TheDevicesLanguageIsTakenOnce) {
    setenv("LANG", "ko_KR.UTF-8", 1);
    EXPECT_EQ(XPlayerPrefs::instance().RecordLanguage(), 5);
    // The first question stored the answer, so a later change of LANG has no effect.
    setenv("LANG", "ja_JP.UTF-8", 1);
    EXPECT_EQ(XPlayerPrefs::instance().RecordLanguage(), 5);
    // An unknown number is not accepted, so the device is asked again, and LANG is Japanese by
    // now.
    XPlayerPrefs::instance().SetRecordLanguage(99);
    EXPECT_EQ(XPlayerPrefs::instance().RecordLanguage(), 4) << "there is none of this number";
    unsetenv("LANG");
}

TEST(TimeHelper, LocalTimesHaveTheOffsetOfTheirOwnDay) {
    using config::TimeHelper;
    setenv("TZ", "Europe/Berlin", 1);
    tzset();  // somebody may have asked for the time before
    // Both timestamps are midnight UTC. Berlin is one hour ahead in January and two in July, so
    // the hours are 1 and 2.
    EXPECT_EQ(TimeHelper::GetLocalTime(1704067200), (config::CalendarTime{2024, 1, 1, 1}));
    EXPECT_EQ(TimeHelper::GetLocalTime(1719792000), (config::CalendarTime{2024, 7, 1, 2}));
    // One second before the epoch has to land in 1969 instead of being cut to 1970.
    EXPECT_EQ(TimeHelper::GetUtcTime(-1), (config::CalendarTime{1969, 12, 31, 23, 59, 59}));
    unsetenv("TZ");
    tzset();
}

}  // namespace
