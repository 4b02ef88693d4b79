// The tavern's door, the colossus, and who comes through them.
#include "player/parts/Summons.h"

#include <gmock/gmock.h>

#include "config/Wonders.h"
#include "player/ShownHero.h"
#include "player/parts/Bag.h"
#include "player/parts/Heroes.h"
#include "player/units/HeroData.h"
#include "server/Purse.h"
#include "server/Recruits.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/Thing.h"
#include "ui/summons/ActivityUI.h"
#include "ui/summons/CampRecommend.h"
#include "ui/summons/CampSummonRetUI.h"
#include "ui/summons/CampSummonUI.h"
#include "ui/summons/HeroSummonRetUI.h"
#include "ui/summons/NewSummonUI.h"
#include "ui/summons/WondePondDetailUI.h"
#include "ui/summons/WonderHeroSelectUI.h"

using namespace engine;
using namespace ui;

namespace {

struct SummonsTest : GameTest {
    SummonsTest() {
        for (auto info : {&there().info, &player::Change(player().PlayerInfo)})
            info->mutable_copy()->set_copyid(600);  // all is open
    }
    // For the server, too.
    void Have(const Msg::LootObject& thing) {
        server::Purse::Told told;
        server::Purse(there()).Give({thing}, &told);
        player().bag->GainObject(thing, Msg::EObjectSourceType_NULL, true);
    }
};

player::HeroList Shown(std::initializer_list<int32_t> ids) {
    player::HeroList heroes;
    for (int32_t id : ids) heroes.push_back(player::ShownHero(id));
    return heroes;
}

}  // namespace

TEST_F(SummonsTest, AllFormsLookRight) {
    Show<NewSummonUI>();
    Look("tavern-poor");
    Have(Thing(Msg::EObject_HeroicSummonScroll, 12));
    Have(Thing(Msg::EObject_VRmb, 23500));
    Have(Thing(Msg::EObject_FriendGift, 120));
    Have(Thing(Msg::EObject_WonderGem, 3));
    Have(Thing(Msg::EObject_MiracleGem, 13));
    Settle();
    Look("tavern-rich");
    Click("FriendshipBtn");
    Look("tavern-friends");
    Click("TabWonders");
    Settle();
    Look("tavern-wonders");
    Show<WonderHeroSelectUI>();
    Look("wonder-choice");
    Forms().CloseUIForms("WonderHeroSelectUI");
    Show<WondePondDetailUI>();
    Look("wonder-pond");
    Forms().CloseUIForms("WondePondDetailUI");
    Show<CampRecommend>();
    Look("teams");
    Click("Btn");
    Look("teams-unfolded");
    Forms().CloseUIForms("CampRecommend");
    Forms().CloseUIForms("NewSummonUI");
    Settle();
    Show<CampSummonUI>();
    Look("colossus");
    Click("TabConvert");
    Look("exchange-empty");
    Forms().CloseUIForms("CampSummonUI");
    Settle();
    Show<ActivityUI>();
    Look("starter");
}

TEST_F(SummonsTest, TheRevealLooksRight) {
    Forms().Show<HeroSummonRetUI>()->SetData(Shown({3030033}));
    for (auto at : {"0.2", "0.6", "0.9", "1.5", "3"}) {
        static double before = 0;
        engine.RunFor(std::stod(at) - before + (before == 0 ? 0.3 : 0));
        before = std::stod(at);
        Look(std::string("one-") + at);
    }
    Click("BtnConfirm");
    Forms().Show<HeroSummonRetUI>()->SetData(Shown({3030033, 5050053, 3040042, 3030021, 3030024,
                                                    5050022, 3030025, 3030032, 3040044, 3030055}),
                                             SummonWish::Offered(Msg::ESummonType_Heroic, false));
    engine.RunFor(4);
    Look("ten-gather");
    engine.RunFor(1.6);
    Look("ten-legend");
    Forms().Get<HeroSummonRetUI>()->SkipAnimation();
    Settle();
    Look("ten-end");
    Forms().Show<CampSummonRetUI>()->SetData(
        1, {Thing(Msg::EObject_HeroicSummonScroll, 2), Thing(Msg::EObject_SoulStone, 30),
            Thing(Msg::EObject_Hero, 1, 5050011), Thing(Msg::EObject_SoulStone, 30),
            Thing(Msg::EObject_SoulStone, 30), Thing(Msg::EObject_SoulStone, 30)});
    engine.RunFor(2);
    Look("wonder-gem");
    engine.RunFor(5);
    Look("wonder-won");
}
