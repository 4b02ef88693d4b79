/*
 * Checks which source serves an asset that BundleLoad is asked for: a bundle in BundleFolder or
 * the built-in file. The fixture packs bundles beside a manifest, and Inside loads a path and
 * tells the node name found in it, so the sources can be told apart by their text. A set on disk
 * counts once its manifest is read, so the order of writing, loading and TryReloadBundle matters.
 * The last test leaves loading aside and checks how TidyUp settles folders left half replaced.
 */
#include "resources/BundleLoad.h"
#include "resources/BundleMgr.h"
#include "tests/resources/ResourcesTest.h"

using namespace engine;
using namespace resources;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

std::string NodeNamed(const std::string& name) {
    return "<template><node><node name='" + name + "'/></node></template>";
}

struct BundleTest : ResourcesTest {
    // A set of bundles: the bytes of each asset's template, by bundle name.
    void WriteSet(const std::map<std::string, std::string>& templates, std::string manifest) {
        // "uiform/itemhero" becomes a file of that name below the folder, with the one entry
        // "itemhero.xml".
        for (auto& [name, xml] : templates)
            Write(BundleFolder::Path() + "/" + name,
                  Bundle::Pack({{std::string(LastPart(name)) + ".xml", xml}}));
        Write(BundleFolder::Path() + "/AssetBundle",
              Bundle::Pack({{"AssetBundleManifest", manifest}}));
    }
    // What the template holds now.
    std::string Inside(std::string_view path) {
        auto made = BundleLoad::instance().LoadBundle(path);
        return made ? made->Child(0)->Name() : "(none)";
    }
};

}  // namespace

TEST_F(BundleTest, ABundleIsReadBeforeTheBuiltInAssetInAnyCase) {
    (*files)["UIForm/ItemHero.xml"] = (*files)["UIForm/Old.xml"] = NodeNamed("built-in");
    EXPECT_EQ(Inside("UIForm/ItemHero"), "built-in");
    // Written after the first load, so the old answers hold until the manifest is reloaded.
    WriteSet({{"uiform/itemhero", NodeNamed("bundle")}, {"uiform/new", NodeNamed("bundle")}}, "");
    EXPECT_EQ(Inside("UIForm/New"), "(none)") << "without a manifest there are no bundles";

    BundleLoad::instance().TryReloadBundle({"ver", "Other/AssetBundle/x"});
    EXPECT_EQ(Inside("UIForm/ItemHero"), "built-in");
    // A backslash counts as a slash, so this names the manifest and starts the reload, which
    // "Other/AssetBundle/x" did not.
    BundleLoad::instance().TryReloadBundle({"ver", "AssetBundle\\AssetBundleManifest"});
    EXPECT_EQ(Inside("UIForm/ItemHero"), "bundle");
    EXPECT_EQ(Inside("UIForm/New"), "bundle");
    EXPECT_EQ(Inside("UIForm/Old"), "built-in");
    auto hero = BundleMgr::instance().LoadBundleAsset("uiform/itemhero", &engine.Root());
    EXPECT_EQ(hero->Name(), "itemhero");
}

TEST_F(BundleTest, OpenBundlesAndWhatTheyNeedOutliveTheirFolder) {
    // The tabs part a from what it needs: b and "gone". Loading a opens b too, and "gone", which
    // has no file, doesn't stop it.
    WriteSet({{"a", NodeNamed("a")}, {"b", NodeNamed("b")}, {"c", NodeNamed("c")}}, "a\tb\tgone\n");
    EXPECT_EQ(Inside("A"), "a");
    // From here on b can come only from what was opened along with a. Nothing had opened c, so it
    // is lost.
    BundleFolder::Remove();
    EXPECT_EQ(Inside("B"), "b");
    EXPECT_EQ(Inside("C"), "(none)");
}

TEST_F(BundleTest, AReloadLeavesWhatWasMade) {
    WriteSet({{"hub", NodeNamed("first")}}, "");
    auto old = BundleLoad::instance().LoadBundle("Hub");
    WriteSet({{"hub", NodeNamed("second")}}, "");
    // The changed file goes unseen until the reload, since the bundle opened for the first load
    // still serves.
    EXPECT_EQ(Inside("Hub"), "first");
    BundleLoad::instance().TryReloadBundle({"AssetBundle/AssetBundleManifest"});
    EXPECT_EQ(Inside("Hub"), "second");
    EXPECT_TRUE(old->Find("first"));
}

TEST_F(BundleTest, ADamagedBundleGivesWayToTheBuiltInAsset) {
    auto whole = Bundle::Pack({{"A.xml", NodeNamed("bundle")}, {"A.png", ""}});
    EXPECT_EQ(Bundle::FromBytes(whole, "a")->Find("a.XML")->bytes, NodeNamed("bundle"));
    // The fifth text has sizes that overflow: 18446744073709551615 + 9 wraps round to 8, just the
    // 8 bytes that follow, so a plain sum would let it pass.
    for (auto& damaged :
         {std::string(), whole.substr(0, 20), whole.substr(0, whole.size() - 1), whole + "more",
          std::string("bundle\n18446744073709551615 A.xml\n9 B\n\n12345678"),
          std::string("bundle\n-1 A.xml\n\n"), std::string("bundle\n5\n\nabcde")})
        EXPECT_THROW(Bundle::FromBytes(damaged, "a"), Error) << damaged;

    (*files)["A.xml"] = NodeNamed("built-in");
    WriteSet({}, "");
    Write(BundleFolder::Path() + "/a", whole.substr(0, 20));
    EXPECT_EQ(Inside("A"), "built-in");
    EXPECT_THAT(log, ElementsAre(HasSubstr("/AssetBundle/a: no whole bundle")));
}

TEST_F(BundleTest, AMaterialIsAnAssetToo) {
    (*files)["Materials/Frost.material"] = "Grey\n_Bright 1.5\n_GreyTone #0000FF\n";
    (*files)["Materials/Bad.material"] = "Grey\n_Bright much\n";
    auto& bundles = BundleLoad::instance();
    auto frost = bundles.LoadMaterial("Materials/Frost");
    EXPECT_EQ(frost->Number("_Bright"), 1.5f);
    EXPECT_EQ(frost->ColorOf("_GreyTone"), (Color{0, 0, 1, 1}));
    // Another spelling must give the very material made before, not a second copy.
    EXPECT_EQ(bundles.LoadMaterial("materials/FROST"), frost);
    EXPECT_FALSE(bundles.LoadMaterial("Materials/None"));
    EXPECT_FALSE(bundles.LoadMaterial("Materials/Bad"));
    EXPECT_THAT(log, ElementsAre(HasSubstr("Materials/Bad.material: _Bright: 'much'")));
}

TEST_F(BundleTest, AnEndAnywhereLeavesOneWholeSet) {
    struct Case {
        const char* when;
        std::map<std::string, const char*> folders;  // what each holds when the program starts
        const char* used;
    };
    // A ".part" folder is unfinished and dropped, a ".whole" one is complete and wins over the
    // folder in use, and an ".old" one is not brought back.
    for (auto& [when, folders, used] : {
             Case{"unpacking", {{"", "old"}, {".part", "half"}}, "old"},
             Case{"whole", {{"", "old"}, {".whole", "new"}}, "new"},
             Case{"the old one is aside", {{".old", "old"}, {".whole", "new"}}, "new"},
             Case{"deleting the old one", {{".old", "half"}, {"", "new"}}, "new"},
             Case{"the first unpacking", {{".part", "half"}}, ""},
             Case{"deleting the only one", {{".old", "half"}}, ""},
         }) {
        // The fourth case ends with "new" in use, which the fifth would find if it were left
        // there.
        Files::Remove(Folders::writable);
        for (auto& [ending, set] : folders)
            Write(BundleFolder::Path() + ending + "/archive.md5", set);
        BundleFolder::TidyUp();
        EXPECT_EQ(BundleFolder::ArchiveMd5(), used) << when;
        for (auto ending : {".part", ".whole", ".old"})
            EXPECT_FALSE(Files::Exists(BundleFolder::Path() + ending)) << when;
    }
}
