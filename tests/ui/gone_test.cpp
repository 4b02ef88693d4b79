// Heroes leave the player by an answer that comes late, while a screen shows them.
#include "framework/DialogPromptUI.h"
#include "player/Post.h"
#include "player/parts/Formations.h"
#include "player/parts/Heroes.h"
#include "player/parts/HuntingBoss.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/Thing.h"
#include "ui/formation/ChangeFormationUI_Dragon.h"
#include "ui/formation/HeroAssistInBattleForDragon.h"
#include "ui/formation/TeamUI.h"
#include "ui/heroes/HeroDetailNewUI_New.h"
#include "ui/heroes/altar/HeroDecomposeUI.h"
#include "ui/heroes/crystals/CrystalUI.h"
#include "ui/widgets/HeroPicker.h"

using namespace ui;
using player::HeroRef;

namespace {

struct GoneTest : GameTest {
    GoneTest() : GameTest("collector") { fight->Assume(player::FightState::CampaignFightingMobs); }

    // One of three stars who doesn't fight.
    HeroRef Usual() {
        // Takes the first who fits. The callers use the result without checking for null, so the
        // collector must own such heroes, one for each time a test lets one go.
        for (auto& hero : player().heroes->SortedHeroList())
            if (hero->Star() == 3 && !player().formations->CurrentFormation()->Has(hero->DyncID()))
                return hero;
        return nullptr;
    }
    // Posts the tap straight to the picker, so the hero's card needn't be scrolled into view
    // first.
    void Choose(const char* form, const char* picker, const HeroRef& hero) {
        Forms().GetUIForm(form)->Need<HeroPicker>(picker)->tapped.Post(hero);
        Settle();
    }
    // Removes him on the client only, as an answer would; the server still has him. So tests that
    // use this can't compare the player after a login.
    void Leave(const HeroRef& hero) {
        player().heroes->DeleteHeroes({hero->DyncID()});
        player::TellForms();
        Settle();
    }
};

struct Choice {
    const char *form, *tab, *picker, *button;
};

}  // namespace

TEST_F(GoneTest, AHelperAgainstTheDragonLeavesHisPlace) {
    player().huntingBoss->RequestHuntingInfo();
    Settle();
    const auto hero = Usual();
    Show<HeroDecomposeUI>();
    Click("TglHeroDecompose");
    Choose("HeroDecomposeUI", "PanelHeroDecompose/List", hero);
    // The answer is held back from before the request is sent. The server may have let the hero
    // go, but the client still lists him and can offer him as a helper.
    Delay("HeroDecomposeA");
    Click("BtnDecompose");
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    Forms().OnEscapeClicked();
    Settle();

    Show<ChangeFormationUI_Dragon>();
    Click("Helper1");
    Settle();
    Choose("HeroAssistInBattleForDragon", "ObjectBg", hero);
    Click("HeroAssistInBattleForDragon/ObjectBg/BtnConfirm");
    Settle();
    EXPECT_TRUE(Sees("Helper1/Hero"));
    // Only now does the client learn that he is gone, while he stands in the helper's place.
    Arrive("HeroDecomposeA");
    Settle();
    Forms().OnEscapeClicked();  // what he has left
    Settle();
    ASSERT_TRUE(IsOpen<ChangeFormationUI_Dragon>());
    // The formation form has to stay open and merely empty the place he had.
    EXPECT_FALSE(Sees("Helper1/Hero"));
}

TEST_F(GoneTest, AHelperWhoLeftJustNowIsNoCard) {
    const auto hero = Usual();
    Leave(hero);
    // Passes the number of a hero who is no longer in the list. The form must leave the place
    // empty rather than look for him in vain.
    Show<HeroAssistInBattleForDragon>()->SetData({}, {{hero->DyncID(), 1}});
    Settle();
    EXPECT_FALSE(Sees("Helper1/Hero"));
}

TEST_F(GoneTest, HisPageClosesAndWhatLiesOverIt) {
    const auto hero = Usual();
    Show<TeamUI>();
    Forms().Show<HeroDetailNewUI_New>()->SetData(hero);
    Settle();
    Forms().Show<CrystalUI>()->SetData(ECrystalUIType_Upgrade, hero);
    Settle();
    // His page lies over the team, and the crystals lie over his page. When he goes, his page must
    // close from beneath the top one, while the team below stays.
    Leave(hero);
    Settle();
    EXPECT_TRUE(IsOpen<TeamUI>());
    EXPECT_FALSE(IsOpen<HeroDetailNewUI_New>());
}

TEST_F(GoneTest, NobodyStaysChosen) {
    // Plenty of shards, so that a lack of them can't be the reason why a button does nothing.
    Have(Thing(Msg::EObject_MiracleShard, 5000));
    for (auto& [form, tab, picker, button] :
         {Choice{"HeroDecomposeUI", "TglHeroDecompose", "PanelHeroDecompose/List", "BtnDecompose"},
          Choice{"HeroDecomposeUI", "TglHeroReset", "PanelHeroReset/List", "ResetBtn"},
          Choice{"CampSummonUI", "TabConvert", "Picker", "BtnConvert"}}) {
        // Asked anew in each round, because the hero of the last round has left.
        const auto hero = Usual();
        Forms().ShowUIForms(form);
        Settle();
        Click(tab);
        Settle();
        Choose(form, picker, hero);
        Leave(hero);
        // Cleared after he has gone, so that only what the button asks for counts.
        heard.clear();
        Click(button);
        EXPECT_TRUE(heard.empty()) << form << " asks for him by " << button;
        // A button may open a dialog before it asks the server, as decomposing does. An empty list
        // of requests wouldn't be enough to show that nobody is chosen.
        EXPECT_FALSE(IsOpen<framework::DialogPromptUI>()) << form;
        Forms().CloseUIForms(form);
        Settle();
    }
}
