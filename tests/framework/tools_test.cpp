/*
 * Checks the tools that forms lean on: tables of names, picture names that a later asset source
 * can change, setting an image from an atlas, and the singleton base of the managers. Each test
 * uses the canvas and folders that FormTest has set up.
 */
#include <gmock/gmock.h>

#include "engine/core/Assets.h"
#include "engine/core/Files.h"
#include "framework/XConsts.h"
#include "framework/tools/PictureNames.h"
#include "tests/framework/support/FormTest.h"

using namespace engine;
using namespace framework;

namespace {

struct ToolsTest : FormTest {};

// Counts the calls of Init, which tells a manager that instance() made from one that was placed in
// the tree.
struct Manager : VaroSingleton<Manager> {
    void Init() override { ++inits; }
    int inits = 0;
};

}  // namespace

TEST_F(ToolsTest, NamesFollowTheStarsAndNothingLiesOutsideOfATable) {
    EXPECT_EQ(XConsts::GetQualityBgByStar(7), "小卡框_品质橙");
    EXPECT_EQ(XConsts::KCampName[7], "");
    EXPECT_EQ(XConsts::KCampName[-1], "");
}

TEST_F(ToolsTest, AnUpdateBringsNamesOfPictures) {
    // Looks the name up anew at each call. Without an entry it becomes the atlas and the name
    // joined by a slash; once the new source is added, the same call gives its entry.
    auto find = [] { return PictureNames::Find("Icons", "新图标"); };
    EXPECT_EQ(find(), "Icons/新图标");
    Files::Write(Folders::writable + "/new/picture-names.txt", "新图标 = Icons/lantern\n");
    Assets::AddSource(FolderSource(Folders::writable + "/new"));
    EXPECT_EQ(find(), "Icons/lantern");
}

TEST_F(ToolsTest, APictureThatIsNotThereLeavesTheImageAsItIs) {
    auto image = Forms().trans_Normal->AddChild("Icon")->Add<Image>();
    auto show = [&](std::string_view atlas, std::string_view name) {
        // The image is shared by all calls, so a picture that isn't found must leave the sprite of
        // the first call in place.
        UIManager::SetImageSpriteFromAtlas(image, atlas, name);
        return image->GetSprite() ? image->GetSprite()->name : "";
    };
    const auto drawn = show(XConsts::KAtlasCommon, "水属性");
    EXPECT_TRUE(Sprites::Has(drawn)) << drawn;
    EXPECT_EQ(show(XConsts::KAtlasCommon, "nowhere"), drawn);
    EXPECT_EQ(show("Kit", "nowhere"), drawn);
    EXPECT_THAT(log.Take(), testing::ElementsAre("sprite Atlas_Common_1/nowhere is missing",
                                                 "sprite Kit/nowhere is missing"));
}

TEST_F(ToolsTest, AManagerIsFoundOrMadeAndNeverTwo) {
    auto& made = Manager::instance();
    EXPECT_EQ(made.inits, 1);
    EXPECT_EQ(made.Host().Name(), "Manager");
    EXPECT_EQ(&Manager::instance(), &made);

    made.Host().Destroy();
    // With the first manager destroyed, the placed one becomes the instance and no other is made,
    // so its Init hasn't been called.
    auto placed = engine.Root().AddChild("placed")->Add<Manager>();
    EXPECT_TRUE(placed == &Manager::instance());
    EXPECT_EQ(placed->inits, 0);

    // Makes the singleton forget `placed` while that node still exists, so that a second one can
    // take its place. The frame that follows removes `placed` and logs one line.
    Manager::SetInstance(nullptr);
    engine.Root().AddChild("second")->Add<Manager>();
    EXPECT_EQ(Manager::instance().inits, 1);
    engine.Frame(0.02);
    EXPECT_FALSE(placed);
    EXPECT_THAT(log.Take(), testing::ElementsAre(testing::HasSubstr("more than one Manager")));
}
