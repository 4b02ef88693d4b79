/*
 * Tests settings, the device id, addresses, language, notifications and folders against a real
 * folder on disk. The fixture empties that folder before a test and points Folders::writable at
 * it. Restart makes Settings drop what it holds, so whatever is read afterwards has come from the
 * file. Several tests change state of the whole process, such as the environment, limits or the
 * address opener, and put it back before they end.
 */
#include "engine/device/Device.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>
#include <signal.h>
#include <sys/resource.h>
#include <sys/wait.h>
#include <unistd.h>

#include <limits>

#include "engine/core/Files.h"
#include "engine/core/Log.h"
#include "engine/device/Notifications.h"
#include "engine/device/PlatformFolders.h"
#include "engine/device/Settings.h"

using namespace engine;
using testing::HasSubstr;
using testing::Not;

namespace {

struct DeviceTest : testing::Test {
    DeviceTest() {
        // Leftovers of an earlier run would otherwise be read as settings.
        Files::Remove(folder);
        Restart();
        Log::SetListener(
            [this](LogLevel, std::string_view line) { log += std::string(line) + "\n"; });
    }
    ~DeviceTest() override {
        Log::SetListener({});
        Folders::writable = "";
        Settings::Has("");
    }
    // Another folder in between makes the next read start from the file.
    void Restart() {
        Folders::writable = "";
        // Only the read makes Settings notice the other folder; its answer doesn't matter.
        Settings::Has("");
        Folders::writable = folder;
    }

    std::string folder = testing::TempDir() + "device_test", log;
};

TEST_F(DeviceTest, SettingsKeepTheirKindAndValueOverARestart) {
    Settings::SetInt("quality", std::numeric_limits<int32_t>::min());
    Settings::SetFloat("volume", 0.3f);
    // The file keeps one setting per line with tabs between the parts, so line breaks and tabs
    // have to be escaped, and a written backslash with an n must not come back as a line break.
    Settings::SetText("名字", "two\nlines,\ta tab and \\n");
    Settings::SetText("gone", "x");
    Settings::Remove("gone");
    for (int i = 0; i < 1000; ++i) Settings::SetInt("slider", i);
    Restart();
    EXPECT_EQ(Settings::Int("quality"), std::numeric_limits<int32_t>::min());
    EXPECT_EQ(Settings::Float("volume"), 0.3f);
    EXPECT_EQ(Settings::Text("名字"), "two\nlines,\ta tab and \\n");
    EXPECT_EQ(Settings::Int("slider"), 999);
    EXPECT_FALSE(Settings::Has("gone"));
    EXPECT_EQ(Settings::Text("gone", "fallback"), "fallback");
    // volume is a float, so asking for an int gives the fallback.
    EXPECT_EQ(Settings::Int("volume", 7), 7);                    // another kind
    // A thousand lines like "slider, int, 999" would take about 14,900 bytes.
    EXPECT_LT(Files::Read(folder + "/settings")->size(), 200u);  // old writes are swept away
}

TEST_F(DeviceTest, ASettingWrittenJustBeforeAKillIsThere) {
    if (pid_t child = fork(); child == 0) {
        Settings::SetInt("last words", 42);
        // SIGKILL leaves no time for exit handlers or flushing, so SetInt must have handed the
        // line to the system before it returned. The parent has its own memory and can learn the
        // value only from the file.
        kill(getpid(), SIGKILL);
    } else {
        waitpid(child, nullptr, 0);
    }
    Restart();
    EXPECT_EQ(Settings::Int("last words"), 42);
}

TEST_F(DeviceTest, BrokenSettingsAreOneLineInTheLog) {
    Files::Write(
        folder + "/settings",
        "good\tint\t1\nvolume\tfloat\tloud\n\x01\x02\n\nbig\tint\t99999999999\nhalf\tint\t1");
    EXPECT_EQ(Settings::Int("good"), 1);
    EXPECT_FALSE(Settings::Has("half"));  // may have been 10
    // The five are the float "loud", the control characters, the empty line, the int beyond 32
    // bits and the last line, which has no line break.
    EXPECT_EQ(log, folder + "/settings: left out 5 broken lines\n");
    // Appended as it is, this would be glued to the unfinished line and both would be lost.
    Settings::SetInt("half", 2);
    Restart();
    EXPECT_EQ(Settings::Int("half"), 2);
}

TEST_F(DeviceTest, AFullDiskLeavesNoHalfLineThatTheNextSettingIsGluedTo) {
    Settings::SetText("long", "a line that is longer than those to come");
    rlimit before{};
    getrlimit(RLIMIT_FSIZE, &before);
    // Room for 5 more bytes, while the line for "lost" needs 15, so its write stops part way. The
    // hard limit stays, which lets the soft one be raised again.
    rlimit full{Files::Read(folder + "/settings")->size() + 5, before.rlim_max};
    // By default this signal ends the process; ignored, it lets the write fail with an error
    // instead.
    auto handler = signal(SIGXFSZ, SIG_IGN);
    setrlimit(RLIMIT_FSIZE, &full);
    Settings::SetInt("lost", 12345);
    setrlimit(RLIMIT_FSIZE, &before);
    signal(SIGXFSZ, handler);
    Settings::SetInt("next", 7);
    Restart();
    EXPECT_EQ(Settings::Int("next"), 7);
    EXPECT_THAT(log, Not(HasSubstr("broken")));
}

TEST_F(DeviceTest, TheDeviceIdStaysAndIsNeverLogged) {
    std::string id = Device::UniqueId();
    EXPECT_EQ(id.size(), 32u);
    Restart();
    EXPECT_EQ(Device::UniqueId(), id);
    // The bad escape at the end spoils the line, so a new id is made. The complaint about it must
    // not quote the old one.
    Files::Write(folder + "/settings", "unique_id\ttext\t" + id + "\\x\n");
    Restart();
    EXPECT_NE(Device::UniqueId(), id);
    EXPECT_THAT(log, Not(HasSubstr(id)));
}

TEST_F(DeviceTest, OnlyWebAndStoreAddressesAreOpened) {
    std::vector<std::string> opened;
    Device::SetAddressOpener([&](const std::string& address) {
        opened.push_back(address);
        return true;
    });
    Device::SetStoreSchemes({"market"});
    std::vector<std::string> good = {"https://example.com/?a=1&b=$(x)", "http://example.com",
                                     "market://details?id=x"};
    for (auto& address : good) EXPECT_TRUE(Device::OpenAddress(address)) << address;
    // marketing shares its beginning with market, so the scheme has to match as a whole.
    for (auto address : {"", "example.com", "file:///etc/passwd", "javascript:alert(1)",
                         "-https:", "https://a b", "https://a\nb", "marketing://x"})
        EXPECT_FALSE(Device::OpenAddress(address)) << address;
    // Refused addresses never reach the opener, and the others arrive unchanged and in order.
    EXPECT_EQ(opened, good);
    // The opener refers to the local list, so it must not outlive the test.
    Device::SetAddressOpener({});
    Device::SetStoreSchemes({});
}

TEST_F(DeviceTest, TheLanguageHasTheNameThatTheGameKnows) {
    for (auto& [locale, language] :
         std::vector<std::pair<const char*, std::string>>{{"en_US.UTF-8", "English"},
                                                          {"zh_CN.UTF-8", "ChineseSimplified"},
                                                          {"zh_TW.UTF-8", "ChineseTraditional"},
                                                          {"ja_JP.UTF-8", "Japanese"},
                                                          {"ko_KR.UTF-8", "Korean"},
                                                          {"de_DE.UTF-8", "de"}}) {
        setenv("LANG", locale, 1);
        EXPECT_EQ(Device::Language(), language);
    }
}

TEST_F(DeviceTest, ANotificationReplacesTheOneWithItsId) {
    Notifications::SetCurrent({});
    auto& notifications = Notifications::Current();
    notifications.Schedule("idle", {1, "Full", "Come back", 100});
    notifications.Schedule("idle", {1, "Full", "Come back", 200});
    notifications.Schedule("idle", {2, "Other", "", 300});
    ASSERT_EQ(notifications.Scheduled().size(), 2u);
    // Id 1 was scheduled twice: 200 took the place of 100, and the other notification on the same
    // channel stayed.
    EXPECT_EQ(notifications.Scheduled()[0].dueAt, 200);
    notifications.Cancel(1);
    EXPECT_EQ(notifications.Scheduled()[0].id, 2);
}

TEST_F(DeviceTest, FoldersFollowThePlatform) {
    std::string cache = Folders::cache, home = getenv("HOME");
    setenv("XDG_DATA_HOME", folder.c_str(), 1);
    // The XDG rules say that a relative path is to be ignored, so the cache falls back to .cache
    // in HOME.
    setenv("XDG_CACHE_HOME", "relative", 1);
    setenv("HOME", folder.c_str(), 1);
    UsePlatformFolders("tavern");
    EXPECT_EQ(Folders::writable, folder + "/tavern");
    EXPECT_EQ(Folders::cache, folder + "/.cache/tavern");
    EXPECT_TRUE(Files::Exists(Folders::cache));
    Folders::cache = cache;
    setenv("HOME", home.c_str(), 1);
    unsetenv("XDG_DATA_HOME");
    unsetenv("XDG_CACHE_HOME");
}

}  // namespace
