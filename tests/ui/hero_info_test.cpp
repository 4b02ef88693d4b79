// What tells about a hero: his skills, his figures, his story.
#include <gmock/gmock.h>

#include "engine/animation/Actor.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Text.h"
#include "player/ShownHero.h"
#include "player/parts/Chat.h"
#include "player/parts/HeroBook.h"
#include "player/units/HeroData.h"
#include "proto/Chat.pb.h"
#include "proto/Player.pb.h"
#include "server/Recruits.h"
#include "tests/ui/support/HeroTest.h"
#include "ui/awards/LevelUpAwardUI.h"
#include "ui/heroes/HeroBriefUI_New.h"
#include "ui/heroes/HeroDetailNewUI_New.h"
#include "ui/heroes/HeroShareUI.h"
#include "ui/heroes/HeroSkillInfoUI.h"

using namespace engine;
using namespace ui;
using testing::ElementsAre;

TEST_F(HeroTest, SkillsAndFiguresAreTold) {
    Open(1);
    for (int sign : {0, 2, 3}) {
        auto signs = Forms().Get<HeroDetailNewUI_New>()->Need<Node>("SkillsNode");
        Finger().Click(signs->Child(sign)->Need<Widget>("")->ScreenArea().Center());
        Settle();
        ASSERT_TRUE(IsOpen<HeroSkillInfoUI>());
        Look("skill-" + std::to_string(sign));
        // The form must go before the next sign is tapped, or the check for an open one would be
        // met by the skill before it.
        Forms().CloseUIForms("HeroSkillInfoUI");
        Settle();
    }
    Click("BtnInfo");
    Look("figures");
}

TEST_F(HeroTest, AnybodyCanBeLookedAt) {
    auto card = Show<HeroBriefUI_New>();
    // The arrows follow this list, and the page begins in its middle. Next goes from 5050011 to
    // 5050022, and the second Next goes round to 3030021, who is Rusk; two taps on Prev take the
    // same way back.
    card->SetDataByHeroBookUI(5050011, true, {3030021, 5050011, 5050022});
    Settle();
    Look("brief");
    Settle();
    auto name = [&] { return card->Need<Text>("Title/Text")->GetText(); };
    EXPECT_EQ(name(), "Old Brine");
    Click("BtnNext");
    Click("BtnNext");
    EXPECT_EQ(name(), "Rusk") << "after the last comes the first";
    Click("BtnPrev");
    Click("BtnPrev");
    EXPECT_EQ(name(), "Old Brine");
    card->SetData(player::ShownHero(5050011, 0, 77), false);
    Settle();
    EXPECT_EQ(card->Need<Text>("TextLevel")->GetText(), "Level 77") << "beyond his tier's limit";
    card->SetData(player().RoleHero, false);
    Settle();
    Look("brief-own-unit");
}

// A letter of a newer server may bring him.
TEST_F(HeroTest, AHeroWhomTheTablesLackHasNoPage) {
    constexpr int32_t KKnown = 5050011, KNewer = 9990011;
    // The unknown hero comes first, because a page left open by the known one would spoil his
    // check. The known one then shows that the same tap does open a page.
    for (int32_t id : {KNewer, KKnown}) {
        Forms().OnItemClicked(Thing(Msg::EObject_Hero, 1, id));
        Settle();
        EXPECT_EQ(IsOpen<HeroBriefUI_New>(), id == KKnown);
    }
}

TEST_F(HeroTest, AStoryIsPaidForOnce) {
    player().heroBook->AddHeroBook(5060011);
    server::Recruit(there(), 5060011);
    Open(1);
    Click("BtnHeroStory");
    Look("story");
    // Read before the tap, since the gain of 30 is measured from here. Afterwards the award must
    // be gone, which leaves nothing to tap a second time.
    const int before = player().PlayerInfo->vrmb();
    Click("AwardPos");
    EXPECT_EQ(player().PlayerInfo->vrmb(), before + 30);
    EXPECT_FALSE(Sees("HeroStoryAward"));
}

TEST_F(HeroTest, AHeroIsSharedOnlyWhereSomebodySeesIt) {
    Open(1);
    Click("BtnShare");
    Look("share");
    Click("BtnWorld");
    EXPECT_FALSE(IsOpen<HeroShareUI>());
    // ElementsAre wants exactly this one message, so a share that is sent twice fails, too.
    EXPECT_THAT(heard, ElementsAre("SyncChat"));
    EXPECT_EQ(player().chat->ChatMap.Get(Msg::EChatChannelType_World).back()->content(),
              "<a href=5060011-3-42>[DATA_Hero5011]</a>");
}

TEST_F(HeroTest, ANewLevelOfTheOwnUnitIsCelebrated) {
    // Works on a copy of the info, so the player keeps his own level while the form gets a unit
    // from before and one from after. Here the two differ by level alone, 27 and 28.
    auto at = [&](int level, int star) {
        Msg::PlayerInfo info = *player().PlayerInfo;
        info.set_level(level);
        info.set_star(star);
        return std::make_shared<player::HeroData>(info);
    };
    auto award = Show<LevelUpAwardUI>();
    award->SetData(at(27, 1), at(28, 1), 10);
    engine.RunFor(3);
    EXPECT_TRUE(award->Need<Actor>("HeroModel/Model")->IsIn("Victory"));
    Look("level-up");
    Click("ObjBtnClose");
    EXPECT_FALSE(IsOpen<LevelUpAwardUI>());
}
