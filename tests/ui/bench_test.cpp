/*
 * Tests the bench that stages a fight between units chosen by hand, first the text in which its
 * rows are kept and then the scene itself. The fixture opens the scene, Choose fills a row of the
 * panel, BtnConfirm starts the fight, and the tests read the outcome from the fight's two sides.
 * Values of LuaFunc outlive the scene, so the fixture reloads them when a test ends.
 */
#include "config/LuaFunc.h"
#include "config/XPlayerPrefs.h"
#include "engine/core/Assets.h"
#include "engine/ui/Dropdown.h"
#include "engine/ui/InputField.h"
#include "player/PlayerData.h"
#include "proto/Player.pb.h"
#include "tests/framework/support/FormTest.h"
#include "tests/ui/support/TestFight.h"
#include "ui/testbench/BenchRow.h"
#include "ui/testbench/TestHeroMgr.h"
#include "ui/testbench/TestUI.h"

using namespace engine;
using ui::BenchRow;

TEST(BenchRows, KeepNamesThatHoldTheirMark) {
    const std::vector<BenchRow> rows{
        {5, "战士", "5_old-brine-5", 2, 40}, {}, {3, "法师", "", 0, 7}};
    // Fields are parted by * and each row ends with -, a mark that the first name holds itself, so
    // a reader can't simply cut the text at every -. The empty row is written too, which keeps the
    // third at its index.
    EXPECT_EQ(TextOf(rows, true), "5*战士*5_old-brine-5*2*40-0***0*0-3*法师**0*7-");
    for (bool withTier : {true, false}) {
        const auto read = ui::ReadRows(TextOf(rows, withTier), withTier);
        ASSERT_EQ(read.size(), 3u);
        EXPECT_EQ(read[0].name, "5_old-brine-5");
        EXPECT_EQ(read[0].level, 40);
        EXPECT_EQ(read[0].tier, withTier ? 2 : 0);
        EXPECT_EQ(read[2].kind, "法师");
    }
    // One bad row makes the whole result empty: a missing field, a word in place of a number, or a
    // letter after the last number.
    for (auto damaged : {"", "5", "x*a*b*0*1-", "5*a*b*0*", "5*a*b*0*1x-"})
        EXPECT_TRUE(ui::ReadRows(damaged, true).empty()) << damaged;
}

struct BenchTest : FormTest {
    BenchTest() {
        Assets::Create("Scene/TestBench", &engine.Root());
        Settle();
    }
    ~BenchTest() override { config::LuaFunc::instance().Reload(); }

    // The first unit of these stars in a row: "Heroes/Row1".
    void Choose(const std::string& row, int stars, const std::string& level) {
        auto& panel = Forms().Get<ui::TestUI>()->Host();
        panel.Need<Dropdown>(row + "/Star")->SetValue(stars);
        panel.Need<Dropdown>(row + "/Class")->SetValue(1);
        panel.Need<Dropdown>(row + "/Name")->SetValue(1);
        panel.Need<InputField>(row + "/Level")->SetText(level);
    }

    TestFight fight;
};

TEST_F(BenchTest, StagesTheChosenUnitsUntilTheFoesHaveFallen) {
    // Level 60 against level 1, so that the fight is surely over within the 60 seconds below.
    Choose("Heroes/Row2", 5, "60");
    Choose("Foes/Row1", 2, "1");
    Choose("Foes/Row3", 2, "1");
    Look("bench");
    Click("BtnConfirm");
    Settle();
    ASSERT_EQ(fight->left.Units().size(), 1u);
    EXPECT_EQ(fight->left.Units()[0]->baseData->Level(), 60);
    EXPECT_EQ(fight->left.refHero()->CurLocation, 2);
    ASSERT_EQ(fight->right.Units().size(), 2u);
    // Places 5 and 3: the row left empty between the two foes keeps its place.
    EXPECT_EQ(fight->right.Units()[0]->CurLocation, 5);
    EXPECT_EQ(fight->right.Units()[1]->CurLocation, 3);
    engine.RunFor(60);
    EXPECT_TRUE(fight->IsBattleEnd());

    const auto kept = config::XPlayerPrefs::instance().GetHeroData();
    // Rows count from 0 here, so index 1 is Heroes/Row2.
    EXPECT_EQ(ui::ReadRows(kept, true)[1].level, 60);
}

TEST_F(BenchTest, ANewFightGoesOnAfterAPauseWithTheLeaderInHisArmour) {
    auto bench = engine.Root().Below<ui::TestHeroMgr>();
    bench->SetHeroFormation("9 8 7 6 5 4");
    auto& panel = Forms().Get<ui::TestUI>()->Host();
    panel.Need<Dropdown>("Heroes/Row1/Star")->SetValue(5);
    // In the first row the name chooses the leader's armour: choice 2 comes back below as ArmorID
    // 2.
    panel.Need<Dropdown>("Heroes/Row1/Name")->SetValue(2);
    Choose("Foes/Row1", 2, "60");
    Click("BtnConfirm");
    engine.RunFor(3);
    // Measured before the pet is set, as the base for the comparison at the end.
    const float alone = fight->left.Units()[0]->figures.MaxHp();
    bench->PetID = 1;
    bench->PetSkillLevel = 40;
    Click("BtnPause");
    Click("BtnRestart");
    Settle();
    Choose("Heroes/Row2", 5, "60");
    Click("BtnConfirm");
    engine.RunFor(3);
    const auto& units = fight->left.Units();
    ASSERT_EQ(units.size(), 2u);
    EXPECT_TRUE(units[0]->IsRole());
    EXPECT_EQ(units[0]->baseData->ArmorID(), 2);
    EXPECT_EQ(units[0]->CurLocation, 9);
    EXPECT_TRUE(fight->IsFighting());
    EXPECT_GT(units[0]->figures.MaxHp(), alone) << "the pet's skill gives him nothing";
}

TEST_F(BenchTest, ItsValuesEndWithItsScene) {
    auto bench = engine.Root().Below<ui::TestHeroMgr>();
    bench->useAutoSkill = false;
    Choose("Heroes/Row2", 5, "60");
    Click("BtnConfirm");
    EXPECT_FALSE(player::PlayerData::instance().PlayerInfo->isautoskill());
    auto& values = config::LuaFunc::instance();
    // Puts in 9 and keeps the former value, which must be back once the scene is gone.
    const float space = std::exchange(values.KHeroFormationSpaceX, 9);
    values.KSkillPowerbar = 1;
    fight->crit_for_test = 1;
    // The checks below run before the fixture's own reload, so only the end of the scene can have
    // restored the values.
    bench->Host().Destroy();
    Settle();
    EXPECT_GT(values.KSkillPowerbar, 1);
    EXPECT_EQ(values.KHeroFormationSpaceX, space);
    EXPECT_EQ(fight->crit_for_test, 0);
}

TEST_F(BenchTest, FindsAModelForEveryUnitAndEachBuffOfTheirSkills) {
    ui::TestHeroMgr::ScanHeroModel();  // what is missing is a line in the log
    ui::TestHeroMgr::ScanBuff();
}
