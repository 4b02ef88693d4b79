#include <gmock/gmock.h>

#include "engine/core/Assets.h"
#include "engine/core/Files.h"
#include "framework/Surroundings.h"
#include "framework/XConsts.h"
#include "framework/aids/BattleTrace.h"
#include "framework/aids/DebugUtil.h"
#include "framework/tools/PictureNames.h"
#include "framework/tools/XTools.h"
#include "tests/framework/support/FormTest.h"

using namespace engine;
using namespace framework;
using testing::ElementsAre;

namespace {

struct ToolsTest : FormTest {};

struct Manager : VaroSingleton<Manager> {
    void Init() override { ++inits; }
    int inits = 0;
};

}  // namespace

TEST_F(ToolsTest, SpansOfTimeReadAsTexts) {
    EXPECT_EQ(XTools::GetTimeStr(90061), "1D 01:01:01");
    EXPECT_EQ(XTools::GetTimeHMSStr(90061), "01:01:01");
    EXPECT_EQ(XTools::GetShortTimeStr(3600), "1HOUR");
    EXPECT_EQ(XTools::GetDayAndHourTimeStr(90061), "1D 01:01");
    EXPECT_EQ(XTools::DateTimeToStamp(XTools::StampToDateTime(1720000000)), 1720000000);
}

TEST_F(ToolsTest, AnInstallationKeepsItsId) {
    const std::string id = XTools::GetUDID();
    EXPECT_EQ(id.size(), 16u);
    EXPECT_EQ(XTools::GetUDID(), id);
}

TEST_F(ToolsTest, NamesFollowTheStarsAndNothingLiesOutsideOfATable) {
    EXPECT_EQ(XConsts::GetQualityBgByStar(7), "小卡框_品质橙");
    EXPECT_EQ(XConsts::GetQualityBgFragByStar(7), "小卡框_碎片品质红");
    EXPECT_EQ(XConsts::GetArmorPropertyIconName(11, 5), "主角战靴3");
    EXPECT_EQ(XConsts::GetKeyStrSkill("ep", 2), "<ep2>");
    EXPECT_EQ(XConsts::KCampName[7], "");
    EXPECT_EQ(XConsts::KCampName[-1], "");
}

TEST_F(ToolsTest, AnUpdateBringsNamesOfPictures) {
    auto find = [] { return PictureNames::Find("Icons", "新图标"); };
    EXPECT_EQ(find(), "Icons/新图标");
    Files::Write(Folders::writable + "/new/picture-names.txt", "新图标 = Icons/lantern\n");
    Assets::AddSource(FolderSource(Folders::writable + "/new"));
    EXPECT_EQ(find(), "Icons/lantern");
}

TEST_F(ToolsTest, EveryNamedPictureIsDrawn) {
    const auto& quality = XConsts::KArmorPropertyIconName;
    for (int i = 0; i < quality.Size() * 4; ++i)
        EXPECT_TRUE(Sprites::Has(PictureNames::Find(
            XConsts::KAtlasEquip, XConsts::GetArmorPropertyIconName(i % 4 * 4, i / 4))));
    for (auto& table : {XConsts::KCampSpriteName,
                        XConsts::KHeroCampIcon,
                        XConsts::KHeroCampRestrainIcon,
                        XConsts::KCampFrameSpriteName,
                        XConsts::KCampLVSpriteName,
                        XConsts::KCampBGSpriteName,
                        XConsts::KHeroDetailCampSpriteName,
                        XConsts::KItemHeroBookBGSpriteName,
                        XConsts::KVCampBgSpriteName,
                        XConsts::KVCampCombatBgSpriteName,
                        XConsts::KVCampCombatFrontBgSpriteName,
                        XConsts::KVSPCampBgSpriteName,
                        XConsts::KVSPAdvanceCampBgSpriteName,
                        XConsts::KCampSummonBgName,
                        XConsts::KPetBgSpriteName,
                        XConsts::KCampSkillAndTalentsImgName,
                        XConsts::KClassesSpriteName,
                        XConsts::KClassesCombatSpriteName,
                        XConsts::KQualityBgSpriteName,
                        XConsts::KHeroQualityBgSpriteName,
                        XConsts::KVSPCampBgFragSpriteName,
                        XConsts::KHeroUpBgSpriteName,
                        XConsts::KHeroDownBgSpriteName,
                        XConsts::KHeroQualityBgSpriteNameForHeroBook,
                        XConsts::KHeroDetailTierSpriteName,
                        XConsts::KMythicalgSpriteName,
                        XConsts::KObjectIconSpriteName,
                        XConsts::GodSkillIcon,
                        XConsts::GodSkillSlider,
                        XConsts::GodSkillFull})
        for (auto name : table)
            EXPECT_TRUE(Sprites::Has(PictureNames::Find(XConsts::KAtlasCommon, name))) << name;
}

TEST_F(ToolsTest, APictureThatIsNotThereLeavesTheImageAsItIs) {
    auto image = Forms().trans_Normal->AddChild("Icon")->Add<Image>();
    auto show = [&](std::string_view atlas, std::string_view name) {
        UIManager::SetImageSpriteFromAtlas(image, atlas, name);
        return image->GetSprite() ? image->GetSprite()->name : "";
    };
    const auto drawn = show(XConsts::KAtlasCommon, "水属性");
    EXPECT_TRUE(Sprites::Has(drawn)) << drawn;
    EXPECT_EQ(show(XConsts::KAtlasCommon, "nowhere"), drawn);
    EXPECT_EQ(show("Kit", "nowhere"), drawn);
    EXPECT_EQ(log.size(), 2u) << "each is told";
}

TEST_F(ToolsTest, TokensOfALoginReachNeitherLogNorScreen) {
    std::string lines;
    Log::SetListener([&](LogLevel, std::string_view line) { lines += line; });
    DebugUtil::ShowMsg(R"({"uid":"7","token":"secret","data":{"accessToken":"secret"}})");
    EXPECT_NE(lines.find(R"("uid":"7")"), lines.npos);
    DebugUtil::ShowMsg(R"({"token":"secret")");
    EXPECT_EQ(lines.find("secret"), lines.npos);
}

TEST_F(ToolsTest, ChosenHeroesAreTracedInArenaBattles) {
    struct Arena : Surroundings {
        bool IsInArenaBattle() const override { return isFighting; }
        bool isFighting = true;
    } arena;
    Surroundings::SetCurrent(&arena);
    std::vector<std::string> lines;
    Log::SetListener([&](LogLevel, std::string_view line) { lines.emplace_back(line); });
    auto cast = [](BattleTrace::Unit hero) {
        BattleTrace::printStart(hero, "Cast");
        BattleTrace::print("hits");
        BattleTrace::printEnd("done");
        BattleTrace::print("later");
    };
    const int traced = BattleTrace::destId[0];
    cast({traced, "Left", false});
    EXPECT_THAT(lines,
                ElementsAre("----------- Cast ------ id: 5083301  Left  -------", "hits", "done"));
    lines.clear();
    cast({traced, "Left", true});
    cast({traced + 1, "Left", false});
    arena.isFighting = false;
    cast({traced, "Left", false});
    EXPECT_THAT(lines, ElementsAre());
}

TEST_F(ToolsTest, AManagerIsFoundOrMadeAndNeverTwo) {
    auto& made = Manager::instance();
    EXPECT_EQ(made.inits, 1);
    EXPECT_EQ(made.Host().Name(), "Manager");
    EXPECT_EQ(&Manager::instance(), &made);

    made.Host().Destroy();
    auto placed = engine.Root().AddChild("placed")->Add<Manager>();
    EXPECT_TRUE(placed == &Manager::instance());
    EXPECT_EQ(placed->inits, 0);

    Manager::SetInstance(nullptr);
    engine.Root().AddChild("second")->Add<Manager>();
    EXPECT_EQ(Manager::instance().inits, 1);
    engine.Frame(0.02);
    EXPECT_FALSE(placed);
}
