/*
 * Tests the ways resources reach the game: loose bundles, encrypted resource files, pooled nodes,
 * and the parser for key words in texts. Files are first written to the test's folders and then
 * requested through the loaders. Loaders and pool keep what they have loaded, so the order of
 * loading, removing and unloading is part of what is tested.
 */
#include "resources/CEncrypt.h"
#include "spare/CustomKeyParser.h"
#include "spare/GameObjPool.h"
#include "spare/LooseBundles.h"
#include "spare/ResourceManager.h"
#include "tests/resources/ResourcesTest.h"

using namespace engine;
using namespace resources;
using namespace spare;
using testing::ElementsAre;
using testing::HasSubstr;

namespace {

std::string NodeNamed(const std::string& name) {
    return "<template><node><node name='" + name + "'/></node></template>";
}

struct SpareResourcesTest : ResourcesTest {};

}  // namespace

TEST_F(SpareResourcesTest, LooseBundlesHoldTemplatesPicturesAndAtlases) {
    // Four by two pixels with four bytes each make the 32 bytes.
    SavePng(folder + "/a.png", 4, 2, std::vector<uint8_t>(32, 255));
    auto png = Read(folder + "/a.png"), loose = Folders::writable + "/asset/bundles/";
    Write(loose + "cube", Bundle::Pack({{"Lamp.xml", NodeNamed("lamp")}}));
    Write(loose + "holidayspr", Bundle::Pack({{"egg.png", png}}));
    Write(loose + "atlas",
          Bundle::Pack({{"Moon.txt", "full\t0\t0\t2\t2\t0\t0\t0\t0\t1\n"}, {"Moon.png", png}}));
    EXPECT_TRUE(LooseBundles::Load("cube", "Lamp"));
    // This path leads to the same existing bundle, but a name that climbs out of the folder is
    // refused.
    EXPECT_FALSE(LooseBundles::Load("../bundles/cube", "Lamp"));
    EXPECT_EQ(LooseBundles::GetHolidaySprB("egg")->size, Vec2(4, 2));
    EXPECT_FALSE(LooseBundles::GetHolidaySprB("hare"));
    // The sprite's size comes from its line in the text, 2 by 2, and not from the picture, which
    // is 4 by 2.
    EXPECT_EQ(LooseBundles::GetAtlasB("Moon", "full")->size, Vec2(2));
    EXPECT_FALSE(LooseBundles::GetAtlasB("Moon", "half"));
    // With the file gone the bundle still loads from memory. Only after Unload is the file looked
    // for again, and then it is missing.
    Files::Remove(loose + "cube");
    EXPECT_TRUE(LooseBundles::Load("cube", "Lamp"));
    LooseBundles::Unload("cube");
    EXPECT_FALSE(LooseBundles::Load("cube", "Lamp"));
}

TEST_F(SpareResourcesTest, KeyWordsGiveWayToTheirTexts) {
    CustomKeyParser parser([](auto& word) { return word == "none" ? "" : word; });
    // Key words are replaced wherever they stand, and a closing brace before the opening one
    // leaves the key as it is. Words with an empty text vanish, but the key word after them stays
    // unreplaced.
    for (auto [key, text] : {std::pair("a#{b}c", "abc"),
                             {"x}", "x}"},
                             {"}#{a}", "}#{a}"},
                             {"#{a}-#{a}-#{b}", "a-a-b"},
                             {"#{none}#{none}#{a}", "#{a}"}})
        EXPECT_EQ(parser.FindKeyWordInKey(key), text);
    // A text that contains its own key word could be replaced for ever; the parser has to stop and
    // return it.
    CustomKeyParser endless([](auto& word) { return "#{" + word + "}"; });
    EXPECT_EQ(endless.FindKeyWordInKey("#{a}"), "#{a}");
    EXPECT_EQ(parser.DoParse("#{CustomKey}", {}), "HelloWorld");
}

TEST_F(SpareResourcesTest, ResourceFilesAreLoadedOnceForAllWhoHoldThem) {
    auto bundle = Bundle::Pack({{"Lamp.xml", "<template><node name='x'/></template>"}});
    Write(Folders::builtIn + "/Lamp.res", CEncrypt::EncryptBytes(bundle));
    Write(Folders::builtIn + "/text.res", CEncrypt::EncryptBytes("built-in"));
    // The same name in both folders: the copy in the cache wins, as the request at the end shows.
    Write(Folders::cache + "/text.res", CEncrypt::EncryptBytes("newer"));
    (*files)["Plain.txt"] = "asset";
    auto& manager = ResourceManager::instance();

    auto lamp = manager.RequestResouce("Lamp", ResourceType::Web_Prefab);
    EXPECT_EQ(lamp->prefab->Create(&engine.Root(), "Lamp")->Name(), "Lamp");
    // Compares the references, so the second request must return the very object that is still
    // held here.
    EXPECT_EQ(manager.RequestResouce("Lamp", ResourceType::Web_Prefab), lamp);
    EXPECT_EQ(manager.RequestResouce("Plain", ResourceType::Web_Text_Str)->bytes, "asset");
    EXPECT_FALSE(manager.RequestResouce("../cache/text", ResourceType::Web_Text_Str));
    // The file exists, but its bytes are no bundle, so the request gives nothing and logs why.
    EXPECT_FALSE(manager.RequestResouce("text", ResourceType::Web_AssetBundle));
    EXPECT_THAT(log,
                ElementsAre("Not Found File:../cache/text", HasSubstr("text: no whole bundle")));

    std::string text;
    manager.AsyncRequestResouce(
        "text", ResourceType::Web_Text_Str,
        {&engine.Root(), [&](const ResourceRef& loaded) { text = loaded->bytes; }});
    // The callback must not run inside the request; it comes while the engine runs.
    EXPECT_EQ(text, "");
    engine.RunFor(0.1);
    EXPECT_EQ(text, "newer");
}

TEST_F(SpareResourcesTest, ThePoolGivesBackWhatWasPushedUnlessItDied) {
    (*files)["UIForm/Lock.xml"] = "<template><node position='1 2 3'/></template>";
    auto& pool = GameObjPool::instance();
    auto canvas = engine.Root().AddChild("Canvas"), other = engine.Root().AddChild("Other");
    auto first = pool.Pool("UIForm/Lock", canvas), second = pool.Pool("UIForm/Lock", canvas);
    EXPECT_EQ(first->Name(), "UIForm/Lock");
    // A place unlike the template's 1 2 3, so a reused node can be told from a new one.
    first->SetLocalPosition({4, 5, 6});
    // The order matters: what was pushed first comes back first. Pushing null must do no harm.
    pool.Push(first);
    pool.Push(second);
    pool.Push(nullptr);
    EXPECT_FALSE(first->IsShown());
    auto again = pool.Pool("UIForm/Lock", other);
    EXPECT_EQ(again, first);
    EXPECT_TRUE(again->IsShown());
    EXPECT_EQ(again->LocalPosition(), Vec3(4, 5, 6));
    // This destroys the second node, which waits in the pool under the canvas. The first has moved
    // to the other parent and lives on, so the pool has to skip the dead one and make a new node.
    canvas->Destroy();
    auto third = pool.Pool("UIForm/Lock", other);
    ASSERT_TRUE(third);
    EXPECT_EQ(third->LocalPosition(), Vec3(1, 2, 3));
    EXPECT_FALSE(pool.Pool("UIForm/None", other));
}
