/*
 * Checks that a damaged or odd set of bundles on the disk can't lock a player out. Each case
 * writes a set with one bad template in place of the fetched one and starts the client on it
 * twice. The first start may fail to get anywhere, but the second has to reach the game.
 */
#include "engine/core/Files.h"
#include "engine/draw/Names.h"
#include "resources/BundleFolder.h"
#include "resources/BundleLoad.h"
#include "tests/boot/support/LoginTest.h"

using namespace engine;
using resources::Bundle;
using resources::BundleFolder;

namespace {

struct BundlesTest : LoginTest {
    // A set that was fetched earlier, with one bundle.
    static void Use(const std::string& name, const std::string& bytes) {
        // Files of the case before would otherwise still be there beside the new bundle.
        Files::Remove(BundleFolder::Path());
        Files::Write(BundleFolder::Path() + "/" + name, bytes);
        // The manifest lists the bundles by line, here just the one.
        Files::Write(BundleFolder::Path() + "/AssetBundle",
                     Bundle::Pack({{"AssetBundleManifest", name + "\n"}}));
        // No real sum looks like this, so the set can't pass for the current one.
        Files::Write(BundleFolder::Path() + "/archive.md5", "old");
    }
    void StartProgram() {
        // The old client goes before the objects on the screen, and a frame of no length passes
        // before the new one starts.
        client.reset();
        engine.Root().DestroyChildren();
        engine.Frame(0);
        // The same settings as before, so it is a restart and not a first start.
        client = std::make_unique<boot::Client>(Folders::writable + "/../client.settings");
        client->Start();
    }
};

// For a depth of 2 it gives two nodes, one inside the other, within a template.
std::string Nested(int depth) {
    std::string xml = "<template>";
    for (int i = 0; i < depth; ++i) xml += "<node>";
    for (int i = 0; i < depth; ++i) xml += "</node>";
    return xml + "</template>";
}

}  // namespace

// Each of these would keep the client from the login, which alone can fetch another set.
TEST_F(BundlesTest, NoSetKeepsTheClientFromTheLogin) {
    struct Case {
        const char* name;
        std::string xml;
    };
    const std::string empty = "<template><node/></template>";
    // Four templates without the parts that are looked for, one cut off in the middle, one nested
    // 100000 deep and one that uses itself.
    for (auto& [name, xml] :
         {Case{"Bar", empty}, Case{"Button", empty}, Case{"Switch", empty}, Case{"Title", empty},
          Case{"Button", "<template><box"}, Case{"Button", Nested(100000)},
          Case{"Button", "<template><use template='Kit/Button'/></template>"}}) {
        Use("kit/" + LowerCase(name), Bundle::Pack({{std::string(name) + ".xml", xml}}));
        StartProgram();
        Run(30);  // it may stand still, once
        StartProgram();
        WaitUntil(name, [&] { return IsPlaying(); });
    }
}
