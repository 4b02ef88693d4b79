// Files that were damaged on the disk, one after the other: each start ends in the game, or in a
// sentence that tells why it can't.
#include <gmock/gmock.h>
#include <sys/wait.h>
#include <unistd.h>

#include <filesystem>

#include "config/tables/Xxtea.h"
#include "engine/core/Files.h"
#include "engine/ui/Text.h"
#include "framework/UIManager.h"
#include "resources/Bundle.h"
#include "tests/boot/support/LoginTest.h"

using namespace engine;
using testing::HasSubstr;

namespace {

constexpr const char* KInTheGame = "in the game";

struct Damage {
    const char* name;
    const char* file;     // below the folder that client and server share; see LoginTest
    std::string content;  // in place of what was there
    std::string firstEnd = KInTheGame, nextEnd = firstEnd;
};

std::string KitBundle(const std::string& name, const std::string& inside) {
    return resources::Bundle::Pack({{name + ".xml", "<template>" + inside + "</template>"}});
}

std::string Nested(int depth) {
    std::string xml;
    for (int i = 0; i < depth; ++i) xml += "<node>";
    for (int i = 0; i < depth; ++i) xml += "</node>";
    return xml;
}

const Damage KDamages[] = {
    {"EmptyTable", "data/staticdata0_9/heroes", ""},
    {"CutTable", "data/staticdata0_9/copy", "cut"},
    {"ForeignTable", "data/staticdata0_9/map", XxteaEncipher("whatever", "another key")},
    {"EndlessScript", "cache/xshare.luac", "while true do end"},
    {"GreedyScript", "cache/xshare.luac", "t = 'x' while true do t = t .. t end"},
    {"CutScript", "cache/xshare.luac", "KMaxFriendNum = "},
    {"Settings", "data/settings", "PictureQuality 1\nSoundVol"},
    {"Patch", "data/tavern.patch.bytes", "cut"},
    // What the way to the login is made of; it may stand still for a set of bundles once.
    {"UnfitBar", "data/AssetBundle/kit/bar", KitBundle("Bar", "<node/>"), "", KInTheGame},
    {"UnfitButton", "data/AssetBundle/kit/button", KitBundle("Button", "<node/>"), "", KInTheGame},
    {"UnfitSwitch", "data/AssetBundle/kit/switch", KitBundle("Switch", "<node/>"), "", KInTheGame},
    {"UnfitTitle", "data/AssetBundle/kit/title", KitBundle("Title", "<node/>"), "", KInTheGame},
    {"CutBundle", "data/AssetBundle/kit/bar", KitBundle("Bar", "<node/>").substr(0, 20)},
    {"DamagedTemplate", "data/AssetBundle/kit/bar", KitBundle("Bar", "<node")},
    {"DeepTemplate", "data/AssetBundle/kit/bar", KitBundle("Bar", Nested(100000))},
    {"EndlessTemplate", "data/AssetBundle/kit/bar", KitBundle("Bar", "<use template='Kit/Bar'/>"),
     "", KInTheGame},
    // Offered by the server to everybody, until somebody mends it.
    {"EmptyDownload", "server/downloads/heroes.bytes", "", "The update"},
    // The server's own: it doesn't start without him.
    {"Player", "server/players/100001.txt", "device 1\n\n[info]\nid 100001\n",
     "100001.txt, PlayerInfo, line 4"},
};

struct Start : LoginTest {
    explicit Start(const std::string& folder) : LoginTest(folder) {}
    void TestBody() override {}
    // What the player sees in the end.
    std::string End() {
        auto end = Play();
        server.reset();  // writes its players
        return end;
    }
    std::string Play() {
        client->Start();
        for (int frame = 0; frame < 6000; ++frame) {
            if (IsPlaying()) return KInTheGame;
            if (auto dialog = OpenDialog())
                return framework::UIManager::instance()
                    .InSight(dialog)
                    ->Need<Text>("ObjectBg/Content")
                    ->GetText();
            Step();
        }
        return "it stands still; heard " + Heard();
    }
};

// Client and server start in a process of their own, as nothing may live on from the start before.
std::string EndOfStart(const std::string& folder) {
    const auto end = folder + "/end";
    if (const pid_t child = ::fork()) {
        int status = 0;
        ::waitpid(child, &status, 0);
        EXPECT_EQ(status, 0);
        return Files::Read(end).value_or("it didn't end");
    }
    try {
        Files::Write(end, (new Start(folder))->End());  // its own end would clear the folder
    } catch (const std::exception& error) {
        Files::Write(end, error.what());
    }
    ::_exit(0);
}

// Each damages a copy of what one healthy start has left on the disk.
struct DamageTest : testing::TestWithParam<Damage> {
    static void SetUpTestSuite() {
        ASSERT_EQ(EndOfStart(Healthy()), KInTheGame);
        Files::Write(Healthy() + "/data/AssetBundle/AssetBundle",
                     resources::Bundle::Pack({{"AssetBundleManifest", ""}}));
    }
    static std::string Healthy() { return testing::TempDir() + "healthy"; }
};

}  // namespace

TEST_P(DamageTest, EndsInTheGameOrInASentence) {
    auto& damage = GetParam();
    const auto folder = testing::TempDir() + "damaged";
    std::filesystem::copy(Healthy(), folder, std::filesystem::copy_options::recursive);
    Files::Write(folder + "/" + damage.file, damage.content);
    EXPECT_THAT(EndOfStart(folder), HasSubstr(damage.firstEnd));
    EXPECT_THAT(EndOfStart(folder), HasSubstr(damage.nextEnd));
    Files::Remove(folder);
}

INSTANTIATE_TEST_SUITE_P(Files, DamageTest, testing::ValuesIn(KDamages),
                         [](auto& info) { return std::string(info.param.name); });
