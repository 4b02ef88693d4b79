// The update at login, against the practice server.
#include <sys/wait.h>
#include <unistd.h>

#include <chrono>
#include <csignal>
#include <filesystem>
#include <random>

#include "config/GameConfigManager.h"
#include "engine/core/Clock.h"
#include "engine/core/Digest.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Canvas.h"
#include "engine/window/Window.h"
#include "framework/GetString.h"
#include "net/MainClient.h"
#include "resources/Asset.h"
#include "resources/BundleLoad.h"
#include "resources/HotPatch.h"
#include "resources/LZMA.h"
#include "resources/ResourceVersionMgr.h"
#include "server/PracticeServer.h"
#include "tests/Places.h"
#include "tests/engine/support/DriverLeaks.h"
#include "tests/resources/ResourcesTest.h"
#include "tools/bundles/Archive.h"

using namespace engine;
using namespace resources;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

constexpr const char* KArchive = "resourceUpdate.zip";

// The name marks a set: Hub reads it back to tell which archive is in use.
std::string NodeNamed(const std::string& name) {
    return "<template><node><node name='" + name + "'/></node></template>";
}

// The practice server with a resource archive.
struct Offering {
    // home is declared before server and so is ready when the server's folder is made from it. The
    // comma expression sets Folders::builtIn before the server is built.
    explicit Offering(std::string folder)
        : home(std::move(folder)),
          server({home + "/server", (Folders::builtIn = Places::assets, Places::practice)}) {}

    // A template, and so many files of so many bytes that can't be packed smaller.
    void Offer(const std::string& content, int files = 1, size_t size = 0) {
        auto from = home + "/from";
        Files::Remove(from);
        // The manifest lists hub alone, with nothing that it needs.
        Files::Write(from + "/AssetBundle", Bundle::Pack({{"AssetBundleManifest", "hub\n"}}));
        Files::Write(from + "/hub", Bundle::Pack({{"Hub.xml", NodeNamed(content)}}));
        std::vector<std::string> paths = {from + "/AssetBundle", from + "/hub"};
        std::string noise(size, 0);
        // Seeded by default, so the noise is the same in each run.
        std::minstd_rand random;
        for (char& byte : noise) byte = static_cast<char>(random() >> 8);
        for (int i = 0; i < files; ++i) {
            // The content is part of the file names, so two sets differ in their names as well as
            // in what hub holds.
            paths.push_back(from + "/" + content + std::to_string(i));
            Files::Write(paths.back(), Bundle::Pack({{"Noise", noise}}));
        }
        Files::Write(Archive(), "");  // with its folder
        LZMA::Compress(paths, Archive());
    }
    std::string Archive() const { return home + "/server/downloads/" + KArchive; }

    std::string home;
    server::PracticeServer server;
};

// ResourcesTest has to stay the first base: its folder is handed to Offering's constructor.
struct UpdateTest : ResourcesTest, Offering {
    UpdateTest() : Offering(folder) { Folders::builtIn = Places::assets; }

    // Client and server share this thread, so they take turns, or each would wait for the other.
    // With the usual frame, 10000 turns are 10 seconds of engine time. A condition that isn't met
    // by then fails the test, but the caller still goes on.
    void RunUntil(const std::function<bool()>& condition, double frame = 0.001) {
        for (int i = 0; i < 10000 && !condition(); ++i) {
            engine.Frame(frame);
            server.Poll(1);
        }
        ASSERT_TRUE(condition());
    }
    void Connect() {
        BundleLoad::instance();
        // A second Connect, after a lost connection, keeps the same Asset.
        if (!asset) asset = engine.Root().AddChild("Asset")->Add<Asset>();
        asset->Run(net::MainClient::instance().Connect("127.0.0.1", server.Port()));
        RunUntil([] { return net::MainClient::instance().Connected(); });
    }
    // A login's check, to its end.
    std::string Check(double frame = 0.001) {
        // End looks at the flags before the first frame, so UpdateCheckNew has to clear them as
        // soon as Run starts it. Otherwise the former check's result would be told again.
        asset->Run(asset->UpdateCheckNew());
        return End(frame);
    }
    std::string End(double frame = 0.001) {
        RunUntil([&] { return asset->UpdateDataRet || asset->UpdateDataFailed; }, frame);
        if (asset->UpdateDataFailed) return "failed";
        // Both ends without a failure set the same flag, so the text shown to the player is what
        // tells them apart.
        bool isNothing = asset->UpdateDataStr == framework::GetString("UI_UpdateDataNull");
        return isNothing ? "nothing" : "updated";
    }
    std::string Hub() {
        auto made = BundleLoad::instance().LoadBundle("Hub");
        return made ? made->Child(0)->Name() : "(none)";
    }

    Ref<Asset> asset;
};

// A client in a process of its own, which ends itself once so many files are unpacked. 0 when its
// update came to its end.
int RunClient(int port, size_t killedAt) {
    // The process is a fork of the test, which has no engine of its own at that point, so the
    // client makes one here.
    Engine engine;
    BundleLoad::instance();
    auto asset = engine.Root().AddChild("Asset")->Add<Asset>();
    // Real time passes: on a busy machine the server's process takes its own.
    auto frame = [&, last = std::chrono::steady_clock::now()]() mutable {
        const auto now = std::chrono::steady_clock::now();
        engine.Frame(std::chrono::duration<double>(now - last).count());
        last = now;
    };
    asset->Run(net::MainClient::instance().Connect("127.0.0.1", port));
    while (!net::MainClient::instance().Connected()) frame();
    asset->Run(asset->UpdateCheckNew());
    while (!asset->UpdateDataRet) {
        frame();
        if (asset->UpdateDataFailed) return 1;
        std::error_code isMissing;
        // Before unpacking begins the folder is missing. The error code then makes this an end
        // iterator, and the distance is 0, instead of throwing.
        std::filesystem::directory_iterator unpacked(BundleFolder::PathOfNext(), isMissing), end;
        // SIGKILL can't be caught, so no destructor or tidying runs, as when the system stops a
        // program. With killedAt 0 the client ends once a frame shows the first file.
        if (std::distance(unpacked, end) > static_cast<ptrdiff_t>(killedAt)) ::raise(SIGKILL);
    }
    return 0;
}

// Plays the patch runtime. It makes itself the current one and joins up all it is given, so a
// patch loaded twice would show as "patchpatch".
struct Runtime : HotPatch {
    Runtime() { SetCurrent(this); }
    void Load(std::string_view patch) override { loaded += patch; }
    std::string loaded;
};

}  // namespace

TEST_F(UpdateTest, AnArchiveIsFetchedOnceAndDeletedWhenTheServerHasNone) {
    Connect();
    EXPECT_EQ(Check(), "nothing");
    Offer("first");
    EXPECT_EQ(Check(), "updated");
    EXPECT_EQ(Hub(), "first");
    // The archive hasn't changed since the last check, so there is nothing to fetch.
    EXPECT_EQ(Check(), "nothing");

    auto isOutdated = [&] {
        std::optional<bool> found;
        // The coroutine gets found as an argument because it would not keep a lambda's captures
        // alive. The reference holds while RunUntil waits in the same scope.
        auto look = [](std::optional<bool>& found) -> Routine {
            found = co_await Asset::Ins->UpdateCheckNewCheck();
        };
        asset->Run(look(found));
        RunUntil([&] { return found.has_value(); });
        // An answer that never came counts as false.
        return found == true;
    };
    EXPECT_FALSE(isOutdated());
    Files::Remove(Archive());
    EXPECT_TRUE(isOutdated());
    // Asking whether the set is outdated deletes nothing. The full check after it does.
    EXPECT_TRUE(Files::Exists(BundleFolder::Path()));
    EXPECT_EQ(Check(), "nothing");
    EXPECT_FALSE(Files::Exists(BundleFolder::Path()));
    EXPECT_EQ(Hub(), "first") << "open bundles serve until the next start";
}

TEST_F(UpdateTest, AnEmptyArchiveLeavesTheBuiltInAssets) {
    Connect();
    Offer("first");
    Check();
    // An archive without files is still an archive: it replaces the old set and counts as an
    // update, and the next check finds it already in place.
    LZMA::Compress({}, Archive());
    EXPECT_EQ(Check(), "updated");
    EXPECT_EQ(Hub(), "(none)");
    EXPECT_EQ(Check(), "nothing");
}

TEST_F(UpdateTest, AListOnTheWebLeadsToTheArchiveOfThisBuild) {
    Offer("listed");
    Connect();
    asset->verUrl = server.WebAddress() + "/list";
    auto check = [&](const std::string& list) {
        Write(folder + "/server/downloads/list", list);
        asset->Run(asset->UpdateCheck());
        return End();
    };
    // An entry of the list has the form [[build=address]], and the closing brackets are part of
    // this text.
    auto archive = server.WebAddress() + "/" + KArchive + "]]";
    // The build under test is 0_4_0, so an entry for 0_5_0 alone offers it nothing.
    EXPECT_EQ(check("[[0_5_0=" + archive), "nothing");
    EXPECT_EQ(check("[[0_5_0=x]]\n[[0_4_0=" + archive), "updated");
    EXPECT_EQ(Hub(), "listed");
    EXPECT_EQ(check("[[0_4_0=" + archive), "nothing");
    // The address differs from the one before and leads to no file, so this is a failure and not
    // "nothing".
    EXPECT_EQ(check("[[0_4_0=" + server.WebAddress() + "/none]]"), "failed");
}

TEST_F(UpdateTest, AFailureKeepsTheOldSetAndTheNextLoginTriesAgain) {
    Offer("old");
    Connect();
    Check();
    Offer("new", 20, 1000);
    for (auto trouble : {"missing", "damage", "cut"}) {
        // A trouble has to wear off after the request it spoils, since the last check below gets
        // the same archive whole.
        server.troubles.Add(std::string(trouble) + " " + KArchive);
        EXPECT_EQ(Check(), "failed") << trouble;
        EXPECT_EQ(Hub(), "old");
        // A failed download leaves no unpacked remains for the next login to trip over.
        EXPECT_FALSE(Files::Exists(BundleFolder::PathOfNext()));
    }
    server.troubles.Add("withhold ResourceUpdateZipCheckA");
    // No answer ever comes, so the wait must run out. Frames of a whole second get there in few
    // turns.
    EXPECT_EQ(Check(1), "failed");
    net::MainClient::instance().Disconnect(false);
    Connect();
    EXPECT_EQ(Check(), "updated");
    EXPECT_EQ(Hub(), "new");
}

// No fixture here, as each client is a process with its own engine, and the folders must outlast
// the clients that are killed.
TEST(UpdateKilled, AnywhereLeavesTheOldSetWholeAndTheNextStartBringsTheNewOne) {
    Offering offering(testing::TempDir() + "killed_update");
    Folders::writable = offering.home + "/writable";
    Folders::builtIn = Places::assets;
    auto run = [&](size_t killedAt) {
        pid_t client = ::fork();
        // _exit skips the destructors and exit handlers of what the fork copied, so the child
        // doesn't take down the parent's server or report on its tests.
        if (client == 0) ::_exit(RunClient(offering.server.Port(), killedAt));
        // Waiting must not block, as the client needs the server, which is polled in this process
        // between looks.
        int result = 0;
        while (::waitpid(client, &result, WNOHANG) == 0) offering.server.Poll(1);
        // The raw wait status: 0 for a client that returned 0, the signal's number for one that
        // was killed, and 256 for one that returned 1.
        return result;
    };
    // More than any archive here holds; the largest has 62 files: the manifest, hub and 60 of
    // noise.
    const size_t never = 1000;
    offering.Offer("old");
    ASSERT_EQ(run(never), 0);
    auto hub = BundleFolder::Path() + "/hub", old = *Files::Read(hub),
         digest = BundleFolder::ArchiveMd5();

    // 60 files of 50000 bytes, 3 MB in all, give the client enough to unpack to be killed on the
    // way.
    offering.Offer("new", 60, 50000);
    // Ten starts, killed at 0, 6 and so on up to 54. Each finds what the one before left behind,
    // and none may touch the set in use.
    for (size_t files = 0; files < 60; files += 6) {
        EXPECT_EQ(run(files), SIGKILL) << files;
        EXPECT_EQ(Files::Read(hub), old) << files;
        EXPECT_EQ(BundleFolder::ArchiveMd5(), digest) << files;
    }
    // This start has to succeed in spite of the remains of ten killed ones.
    EXPECT_EQ(run(never), 0);
    EXPECT_THAT(*Files::Read(hub), HasSubstr("new"));
    EXPECT_EQ(BundleFolder::ArchiveMd5(), Md5(*Files::Read(offering.Archive())));
    Files::Remove(offering.home);
}

TEST_F(UpdateTest, WhatOnlyTheArchiveHasIsSeen) {
    auto from = folder + "/assets/";
    SavePng(from + "atlas/Festival.png", 2, 2,
            std::vector<uint8_t>{255, 0, 0, 255, 255, 0, 0, 255,  //
                                 255, 0, 0, 255, 255, 0, 0, 255});
    Write(from + "atlas/Festival.txt", "flag\t0\t0\t2\t2\t0\t0\t0\t0\t1\n");
    // A green square 18 wide in front of the camera, which stands 5 away. The facet names its
    // points by number, counted from 1.
    Write(from + "Festival/Boat.mesh",
          "color hull #00FF00\npoint -9 -9 0\npoint -9 9 0\npoint 9 9 0\npoint 9 -9 0\n"
          "facet hull 1 2 3 4\n");
    Write(from + "Festival/River.xml",
          "<template><node><node position='0 0 -5'><Camera/></node>"
          "<Model mesh='Festival/Boat'/></node></template>");
    // The form fills the lower half of the screen with the red sprite and leaves the upper half to
    // the scene.
    Write(from + "UIForm/Festival.xml",
          "<template><box anchor='0 0 1 0.5'><Image sprite='Festival/flag'/></box></template>");
    Write(from + "UIForm/Other.xml", "<template><node/></template>");
    Files::Write(Archive(), "");
    // Just two templates are named. The atlas and the mesh have to come along because the
    // templates use them, while UIForm/Other stays out.
    WriteArchive(from, Archive(), {"UIForm/Festival", "Festival/River"});

    // Made before the window and so destroyed after it, when the window has let go of its own.
    DriverLeaks leaks;
    Window window({"test", 100, 200, true});
    Connect();
    auto canvas = engine.Root().AddChild("Canvas");
    canvas->Add<Canvas>();
    auto& bundles = BundleLoad::instance();
    // Asked for once before the update, to show that a miss is not remembered after the archive
    // has come.
    EXPECT_FALSE(bundles.LoadBundle("UIForm/Festival", canvas));
    EXPECT_FALSE(Sprites::Has("Festival/flag"));
    EXPECT_EQ(Check(), "updated");
    EXPECT_TRUE(bundles.LoadBundle("UIForm/Festival", canvas));
    EXPECT_TRUE(bundles.LoadBundle("Festival/River"));
    EXPECT_FALSE(bundles.LoadBundle("UIForm/Other")) << "nobody named it";
    engine.Frame(0.01);
    auto pixels = window.GetRenderer().ReadScreen();
    auto at = [&](size_t row) {
        // A row is 100 pixels of 4 bytes, so row * 400 + 200 is the middle pixel, and the three
        // bytes taken leave out its alpha. Row 50 starts at 20000 and is read from 20200.
        return std::vector(&pixels[row * 400 + 200], &pixels[row * 400 + 203]);
    };
    EXPECT_THAT(at(50), ElementsAre(0, 255, 0));   // the boat above,
    EXPECT_THAT(at(150), ElementsAre(255, 0, 0));  // the form below
}

TEST_F(UpdateTest, SingleFilesAreFetchedWhenTheirVersionChanges) {
    auto from = folder + "/server/downloads/";
    // The third line would climb out of the folder, and the last two are not a name with one
    // version. None of them may stop the others.
    Write(from + "ver.txt", "static_data,1\nmap/no #1,1\n../up,1\nno version\na,b,c\n");
    Write(from + "static_data", "data 1");
    Write(from + "map/no%20%231", "one 1");  // as its address has it
    auto& versions = ResourceVersionMgr::instance();
    std::vector<std::string> told;
    auto update = [&](bool withMaps) {
        versions.SetServer(server.WebAddress());
        told.clear();
        bool isDone = false;
        ResourceVersionMgr::HandleResDownload handler(&engine.Root(), [&](auto& progress) {
            // An error ends the update too; without it RunUntil would wait in vain.
            isDone = progress.isDone || !progress.error.empty();
            if (isDone) told.push_back(progress.file + progress.error);
        });
        versions.UpdateStaticData(handler);
        RunUntil([&] { return isDone; });
        if (!withMaps) return;
        isDone = false;
        // "map/two" is not in ver.txt. It is passed over, and the update still comes to its end.
        versions.UpdateResFile({"map/no #1", "map/two"}, false, "", handler);
        RunUntil([&] { return isDone; });
    };
    update(true);
    EXPECT_THAT(told, ElementsAre("static_data", "map/no #1"));
    auto local = Folders::cache + "/0_4_0/";
    EXPECT_EQ(Read(local + "static_data") + Read(local + "map/no #1"), "data 1one 1");
    // The local list is sorted by name, not by the order of fetching, and holds just what was
    // fetched.
    EXPECT_EQ(Read(local + "ver.txt"), "map/no #1,1\nstatic_data,1\n");

    Write(from + "ver.txt", "static_data,1\nmap/no #1,2\n");
    update(false);
    // static_data has kept its version, so the list itself is the last thing reported.
    EXPECT_THAT(told, ElementsAre("ver.txt"));
    // The version went from 1 to 2, but this update left the maps out, so the file is still to be
    // fetched.
    EXPECT_TRUE(versions.IsNeedUpdate("map/no #1"));
    server.troubles.Add("missing ver.txt");
    update(false);
    EXPECT_THAT(told, ElementsAre(HasSubstr("404")));
}

TEST_F(UpdateTest, APatchIsLoadedOnlyWithItsSignature) {
    Runtime runtime;
    // The client checks with the open half of the key that the server signs with.
    config::GameConfigManager::instance().DownloadKey = server.downloads.OpenKey();
    Connect();
    auto signature = server.downloads.SignatureOf(Asset::KIFixFileName, "patch");
    // The signature belongs to "patch", so other bytes are refused before anything is kept.
    EXPECT_THROW(asset->SaveIFix("other", signature), Error);
    EXPECT_EQ(asset->KIFixMD5, "");
    asset->SaveIFix("patch", signature);
    asset->LoadIFix();
    EXPECT_EQ(runtime.loaded, "patch");

    // The file is changed behind the client's back, so LoadIFix has to check the signature again
    // on each load and not just when saving.
    Write(Folders::writable + "/" + Asset::KIFixFileName, "changed");
    asset->LoadIFix();
    EXPECT_EQ(runtime.loaded, "patch");
    EXPECT_EQ(asset->KIFixMD5, "") << "so that the server sends it anew";
}
