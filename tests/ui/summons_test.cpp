// The tavern's door, the colossus, and who comes through them.
#include "player/parts/Summons.h"

#include <gmock/gmock.h>

#include "config/LuaFunc.h"
#include "config/Wonders.h"
#include "engine/core/Clock.h"
#include "engine/ui/Finger.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Text.h"
#include "player/Post.h"
#include "player/ShownHero.h"
#include "player/parts/Bag.h"
#include "player/parts/Formations.h"
#include "player/parts/Guide.h"
#include "player/parts/Heroes.h"
#include "player/units/HeroData.h"
#include "server/Recruits.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/Thing.h"
#include "ui/bag/GainObjectMultipleUI.h"
#include "ui/bag/GainObjectOneUI.h"
#include "ui/summons/ActivityUI.h"
#include "ui/summons/CampRecommend.h"
#include "ui/summons/CampSummonRetUI.h"
#include "ui/summons/CampSummonUI.h"
#include "ui/summons/ClassExchange.h"
#include "ui/summons/HeroSummonRetUI.h"
#include "ui/summons/NewSummonUI.h"
#include "ui/summons/Summon.h"
#include "ui/summons/WondePondDetailUI.h"
#include "ui/summons/WonderHeroSelectUI.h"

using namespace engine;
using namespace ui;

namespace {

struct SummonsTest : GameTest {
    SummonsTest() {
        Reach(106);
        player().guide->GuideStatus.Set(Msg::EGuideStep_UserSkill, true);  // on the way there
    }
    // A later stage opens more, but at the next login other things begin there, too.
    void Reach(int32_t stage) {
        Know([=](Msg::PlayerInfo& info) { info.mutable_copy()->set_copyid(stage); });
    }
    void BecomeVip() {  // who has wonders from the start
        Know([](Msg::PlayerInfo& info) { info.set_viplevel(5); });
    }
};

player::HeroList Shown(std::initializer_list<int32_t> ids) {
    player::HeroList heroes;
    for (int32_t id : ids) heroes.push_back(player::ShownHero(id));
    return heroes;
}

}  // namespace

TEST_F(SummonsTest, AllFormsLookRight) {
    Reach(600);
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
    Look("teams-unfolded", [this] {
        Settle();  // a new language folds them
        Click("Btn");
    });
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

// One legend: the door holds out for two and a half seconds, then it bursts open.
TEST_F(SummonsTest, ALegendLetsThePlayerWait) {
    auto form = Forms().Show<HeroSummonRetUI>();
    form->SetData(Shown({5050053}));
    auto showcase = form->Need<Node>("ObjHeroInfo");
    auto isUsable = [&] { return form->Need<Button>("BtnConfirm")->IsInteractable(); };
    while (form->IsOpening()) engine.Frame(0.01);
    engine.RunFor(2.4);
    Look("legend-waits");
    EXPECT_FALSE(showcase->IsShown());
    engine.RunFor(0.6);
    Look("legend-comes");
    EXPECT_TRUE(showcase->IsShown());
    engine.RunFor(0.8);  // 3.8
    EXPECT_FALSE(isUsable());
    engine.RunFor(0.2);
    EXPECT_TRUE(isUsable());
    Look("legend");
}

TEST_F(SummonsTest, TenComeOneAfterAnotherAndTheBestStays) {
    auto form = Forms().Show<HeroSummonRetUI>();
    form->SetData(Shown({3030033, 3040044, 5050053, 3040042, 3030021, 3030024, 5050022, 3030025,
                         3030032, 3030055}),
                  SummonWish::Offered(Msg::ESummonType_Heroic, false));
    while (form->IsOpening()) engine.Frame(0.01);
    auto name = [&] { return form->Need<Text>("ObjHeroInfo/Plate/Name")->GetText(); };
    engine.RunFor(1);
    EXPECT_EQ(name(), "Willa");
    engine.RunFor(7);  // the third is a legend
    EXPECT_EQ(name(), "Count Morrow");
    Look("ten-at-the-third");
    engine.RunFor(22.3);  // 30.3
    EXPECT_FALSE(form->Need<Button>("BtnConfirm")->IsInteractable());
    engine.RunFor(0.2);
    EXPECT_TRUE(form->Need<Button>("BtnConfirm")->IsInteractable());
    EXPECT_EQ(name(), "Count Morrow");
    EXPECT_EQ(form->Need<Node>("Door/Wings/ShutLeft")->LocalScale().x, 0);
    Look("ten");
    form->SetData(player::HeroList(34, player::ShownHero(3040044)));  // from fragments
    form->SkipAnimation();
    Look("many");
}

TEST_F(SummonsTest, WondersJumpOutOfTheGem) {
    std::vector<Msg::LootObject> won(9, Thing(Msg::EObject_SoulStone, 30));
    won.push_back(Thing(Msg::EObject_Hero, 1, 5050011));
    auto form = Forms().Show<CampSummonRetUI>();
    form->SetData(Msg::ECampType_Water, won);
    engine.RunFor(2);
    Look("wonder-gem");
    form->OnCloseAsked();  // too early
    engine.RunFor(4.5);
    EXPECT_TRUE(IsOpen<CampSummonRetUI>());
    Look("wonder-won");
    Click("ObjButton");
    EXPECT_FALSE(IsOpen<CampSummonRetUI>());
}

// ---------------------------------------------------------------- summoning

TEST_F(SummonsTest, TheFirstScrollBringsWilla) {
    Have(Thing(Msg::EObject_HeroicSummonScroll, 1));
    Show<NewSummonUI>();
    Click("BtnSummonOne");
    ASSERT_TRUE(IsOpen<HeroSummonRetUI>());
    EXPECT_EQ(player().heroes->SortedHeroList().back()->GetName(), "Willa");
    EXPECT_EQ(player().PlayerInfo->heroicsummonscroll(), 0);
    engine.RunFor(3);
    Click("HeroSummonRetUI/Counter/BtnConfirm");
    EXPECT_FALSE(IsOpen<HeroSummonRetUI>());
    EXPECT_TRUE(IsOpen<NewSummonUI>());
    ExpectTheSameAfterALogin();
}

// What the buttons send, by what the player has: scrolls, diamonds, gems.
TEST_F(SummonsTest, ScrollsAndGemsPayFirst) {
    using namespace Msg;
    struct Case {
        TSummonType type;
        bool isOne;
        int32_t tokens, diamonds;
        TSummonConsumeType pays;
        int64_t price;
        bool isShort, isToppedUp;
    };
    const auto heroic = ESummonType_Heroic, wonder = ESummonType_Wonder;
    const Case cases[] = {
        {heroic, true, 1, 0, ESummonConsumeType_Scroll, 1, false, false},
        {heroic, true, 0, 250, ESummonConsumeType_Vrmb, 250, false, false},
        {heroic, true, 0, 249, ESummonConsumeType_Vrmb, 250, true, false},
        {heroic, false, 10, 0, ESummonConsumeType_Scroll, 10, false, false},
        {heroic, false, 3, 5000, ESummonConsumeType_Scroll, 10, true, true},
        {heroic, false, 0, 2200, ESummonConsumeType_Vrmb, 2200, false, false},
        {wonder, false, 9, 0, ESummonConsumeType_Wonder, 10, true, true},
        {wonder, false, 0, 0, ESummonConsumeType_Vrmb, 3200, true, false},
    };
    for (auto& one : cases) {
        auto& info = player::Change(player().PlayerInfo);
        info.set_heroicsummonscroll(one.tokens);
        info.set_wondergem(one.tokens);
        info.set_vrmb(one.diamonds);
        const auto wish = SummonWish::Offered(one.type, one.isOne);
        const auto about = testing::Message() << one.type << one.isOne << " with " << one.tokens
                                              << " and " << one.diamonds;
        EXPECT_EQ(wish.pays, one.pays) << about;
        EXPECT_EQ(wish.GetPrice().num, one.price) << about;
        EXPECT_EQ(wish.GetPrice().IsShort(), one.isShort) << about;
        EXPECT_EQ(bool(wish.GetTopUp()), one.isToppedUp) << about;
    }
}

TEST_F(SummonsTest, DiamondsTakeThePlaceOfMissingScrolls) {
    Have(Thing(Msg::EObject_HeroicSummonScroll, 3));
    Have(Thing(Msg::EObject_VRmb, 2000));
    const int diamonds = player().PlayerInfo->vrmb();
    Show<NewSummonUI>();
    Click("BtnSummonTen");
    Look("top-up");
    EXPECT_TRUE(heard.empty());
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    EXPECT_EQ(player().PlayerInfo->vrmb(), diamonds - 7 * 220);
    EXPECT_EQ(player().PlayerInfo->heroicsummonscroll(), 0);
    EXPECT_EQ(player().summons->Newcomers.size(), 10);
    ExpectTheSameAfterALogin();
}

// A new summon week begins while the tavern is open: the first heroic guest ends its half price.
TEST_F(SummonsTest, AHeroicGuestPaysInFull) {
    Have(Thing(Msg::EObject_HeroicSummonScroll, 1));
    Show<NewSummonUI>();
    there().info.set_isactivitysummon10(false);
    Click("BtnSummonOne");
    EXPECT_TRUE(player().PlayerInfo->isactivitysummon10());
}

// The tavern behind begins with heroic summons again.
TEST_F(SummonsTest, ASummonIsRepeatedWhereItsHeroesStand) {
    Have(Thing(Msg::EObject_FriendGift, 30));
    Show<NewSummonUI>()->FriendshipCardBtn();
    Click("BtnSummonOne");
    for (int gifts : {20, 10}) {
        EXPECT_EQ(player().PlayerInfo->friendgift(), gifts);
        engine.RunFor(2);
        Click("HeroSummonRetUI/Counter/BtnSummon");
    }
    EXPECT_EQ(player().PlayerInfo->friendgift(), 0);
    engine.RunFor(2);
    Click("HeroSummonRetUI/Counter/BtnSummon");  // nothing is left
    EXPECT_EQ(heard.size(), 3);
    Click("HeroSummonRetUI/Counter/BtnConfirm");
    EXPECT_TRUE(Forms().Get<NewSummonUI>()->Need<Node>("Book")->IsShown());
    ExpectTheSameAfterALogin();
}

// Nobody is revealed to an empty room: the buttons rest as soon as others come.
TEST_F(SummonsTest, TheNextHeroesFindTheDoorClosed) {
    Have(Thing(Msg::EObject_HeroicSummonScroll, 2));
    Show<NewSummonUI>();
    Click("BtnSummonOne");
    engine.RunFor(5);
    Finger().Click("HeroSummonRetUI/Counter/BtnSummon");
    while (heard.size() < 2 || player().PlayerInfo->heroicsummonscroll() > 0) engine.Frame(0.01);
    auto form = Forms().Get<HeroSummonRetUI>();
    EXPECT_FALSE(form->Need<Button>("BtnConfirm")->IsInteractable());
    form->OnCloseAsked();
    EXPECT_TRUE(IsOpen<HeroSummonRetUI>());
    engine.RunFor(5);
    Click("HeroSummonRetUI/Counter/BtnConfirm");
    EXPECT_FALSE(IsOpen<HeroSummonRetUI>());
}

// However a reveal ends, all are in the bag and the next one begins as ever.
TEST_F(SummonsTest, ABrokenRevealLosesNobody) {
    Reach(600);
    Have(Thing(Msg::EObject_MiracleGem, 105));
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"skip", [&] { Click("BtnSkip"); }},
        {"back key", [&] { Forms().OnEscapeClicked(); }},
        {"battle", [&] { Forms().CloseAllPopUpClearReverseUIStack(); }},
        {"another form", [&] { Forms().ShowUIForms("CampRecommend"); }},
        {"none", [&] { engine.RunFor(60); }}};
    for (double at : {0.2, 2.7, 11.0})
        for (auto& [name, end] : ends) {
            const size_t before = player().HeroesList.Size();
            Summon(SummonWish::OfCamp(Msg::ECampType_Fire, at < 1));
            engine.RunFor(0.8);
            auto form = Forms().Get<HeroSummonRetUI>();
            ASSERT_TRUE(form) << name << at;
            EXPECT_FALSE(form->Need<Button>("BtnConfirm")->IsInteractable()) << name << at;
            EXPECT_EQ(player().HeroesList.Size(), before + (at < 1 ? 1 : 10));
            engine.RunFor(at);
            if (at > 1 || std::string_view(name) != "skip") end();
            Forms().CloseUIForms("CampRecommend");
            engine.RunFor(3);
            if (!IsOpen<HeroSummonRetUI>()) continue;
            if (!form->Need<Button>("BtnConfirm")->IsInteractable()) engine.RunFor(60);
            Click("HeroSummonRetUI/Counter/BtnConfirm");
            EXPECT_TRUE(IsOpen<GainObjectOneUI>()) << name << at;  // the shards
            Forms().CloseUIForms("GainObjectOneUI");
            Settle();
        }
}

TEST_F(SummonsTest, WorthlessHeroesLeaveByThemselves) {
    auto& info = player::Change(player().PlayerInfo);
    info.set_isautodecompose(true);
    there().info.set_isautodecompose(true);
    std::vector<Msg::HeroInfo> helpers;
    for (int i = 0; i < 4; ++i)
        helpers.push_back(
            server::Recruit(there(), server::HeroesWith(2).at(0), 1, server::Counts::None));
    auto& locked = *there().heroes.mutable_herolist()->rbegin();
    locked.set_islocked(true);
    helpers.back() = locked;
    player().heroes->AddHeroesToUnBattle(helpers);
    player().formations->FormationList[player().CurrentFormationIndex()].Set(helpers[0].id(), 9);
    Forms().Show<HeroSummonRetUI>()->SetData({}, {Msg::ESummonType_Score});
    Settle();
    Click("HeroSummonRetUI/Counter/BtnConfirm");
    EXPECT_TRUE(IsOpen<GainObjectMultipleUI>() || IsOpen<GainObjectOneUI>());
    EXPECT_TRUE(player().HeroesList.Has(helpers[0].id()));  // fights
    EXPECT_FALSE(player().HeroesList.Has(helpers[1].id()));
    EXPECT_FALSE(player().HeroesList.Has(helpers[2].id()));
    EXPECT_TRUE(player().HeroesList.Has(helpers[3].id()));  // is locked
}

TEST_F(SummonsTest, AnAnswerThatIsLostLeavesNobodyBehind) {
    Have(Thing(Msg::EObject_HeroicSummonScroll, 1));
    const size_t before = player().HeroesList.Size();
    Show<NewSummonUI>();
    server->troubles.Add("cut SummonHeroA");
    Click("BtnSummonOne");
    EXPECT_FALSE(IsOpen<HeroSummonRetUI>());
    EXPECT_EQ(player().HeroesList.Size(), before);
    EXPECT_EQ(there().heroes.herolist_size(), static_cast<int>(before) + 1);
}

TEST_F(SummonsTest, TheHelpTellsTheOdds) {
    const auto help = framework::GetString("UI_SummonDesc");
    for (auto summon : {"heroic", "friendly"})
        for (auto& [stars, percent] : server->odds.Of(summon))
            EXPECT_THAT(help, testing::HasSubstr(std::to_string(percent) + " %")) << stars;
    EXPECT_THAT(framework::GetString("UI_HeroColossusExplain"),
                testing::HasSubstr(std::to_string(server->odds.Of("camp").at(4))));
}

TEST_F(SummonsTest, AnOverfullGuestBookMissesNobody) {
    player::Change(player().PlayerInfo).set_summonscore(45);
    player::Change(player().PlayerInfo).set_wondertimes(400);
    auto tavern = Show<NewSummonUI>();
    EXPECT_EQ(tavern->Need<Text>("residueDegree")->GetText(),
              "*" + framework::GetString("UI_NewSummonResidue", 0));
    Click("BtnScoreSummon");  // the server has another number
    EXPECT_FALSE(IsOpen<HeroSummonRetUI>());
}

// ---------------------------------------------------------------- the colossus, wonders, cards

TEST_F(SummonsTest, AHeroIsExchangedForAnother) {
    Reach(600);
    Have(Thing(Msg::EObject_MiracleShard, 80));
    const auto first = server::Recruit(there(), 3040021),
               second = server::Recruit(there(), 3040033);
    player().heroes->AddHeroesToUnBattle({first, second});
    Show<CampSummonUI>();
    Click("TabConvert");
    Click("BtnConvert");  // nobody is chosen
    EXPECT_TRUE(heard.empty());
    auto exchange = Forms().Get<CampSummonUI>()->Need<ClassExchange>("Exchange");
    exchange->Choose(player().HeroesList.Get(first.id()));
    Settle();
    Look("exchange-chosen");
    Finger().Click("BtnConvert");
    exchange->Choose(player().HeroesList.Get(second.id()));  // before the answer
    engine.RunFor(1);
    Look("exchange-proposal");
    EXPECT_EQ(player().PlayerInfo->miracleshard(), 40);

    Click("TabSummon");  // asks first
    Click("DialogPromptUI/ObjectBg/BtnCancel");
    EXPECT_TRUE(exchange->HasProposal());
    EXPECT_TRUE(exchange->Host().IsShown());
    Click("Exchange/BtnConfirm");
    auto hero = player().HeroesList.Get(first.id());
    EXPECT_NE(hero->StaticID(), 3040021);
    EXPECT_EQ(hero->Camp(), Msg::ECampType_Fire);
    EXPECT_EQ(player().HeroesList.Get(second.id())->StaticID(), 3040033);
    EXPECT_FALSE(exchange->HasProposal());
    EXPECT_TRUE(IsOpen<HeroSummonRetUI>());
}

TEST_F(SummonsTest, ThePlayerChoosesForWhomHeWaits) {
    BecomeVip();
    Have(Thing(Msg::EObject_WonderGem, 11));
    auto& summons = *player().summons;
    EXPECT_EQ(summons.WonderHero()->id(), config::WonderHeroes().back()->id());
    Show<NewSummonUI>();
    Click("TabWonders");
    Click("WonderHeroPos");
    Click("WonderHeroSelectUI/ObjectBg/BtnConfirm");  // nobody was tapped
    EXPECT_TRUE(heard.empty());
    auto cards = Forms().Get<WonderHeroSelectUI>()->Need<RecyclingList>("Cards");
    cards->RowOf(0)->Need<Button>("")->OnClick({});
    Settle();
    Click("WonderHeroSelectUI/ObjectBg/BtnConfirm");
    EXPECT_FALSE(IsOpen<WonderHeroSelectUI>());
    EXPECT_EQ(summons.WonderHero()->id(), config::WonderHeroes().front()->id());
    Click("BtnWonderTenTimes");
    EXPECT_TRUE(IsOpen<CampSummonRetUI>());
    EXPECT_LT(player().PlayerInfo->wondergem(), 11);
    ExpectTheSameAfterALogin();
}

TEST_F(SummonsTest, OneOfThreeTensIsTakenTheNextDay) {
    auto& unlock = config::LuaFunc::instance().KStarterSummonTenUnlockCopy;
    const int32_t usual = std::exchange(unlock, 105);
    const auto now = static_cast<int32_t>(Clock::UtcSeconds());
    Know([=](Msg::PlayerInfo& info) { info.set_createtime(now); });
    Show<ActivityUI>();
    Click("SummonBtn");
    EXPECT_TRUE(IsOpen<HeroSummonRetUI>());
    const size_t before = player().HeroesList.Size();
    Forms().Get<HeroSummonRetUI>()->SkipAnimation();
    Click("HeroSummonRetUI/Counter/BtnConfirm");
    Look("starter-drawn");
    auto isReady = [&] {
        return engine.Root()
            .Find("AwardBtn", Search::ShownOnly)
            ->Need<Button>("")
            ->IsInteractable();
    };
    EXPECT_FALSE(isReady());

    Know([=](Msg::PlayerInfo& info) { info.set_createtime(now - 86400); });
    player::Post(framework::NotificationMsg::StarterSummonChange);
    Settle();
    Look("starter-tomorrow");
    EXPECT_TRUE(isReady());
    Click("AwardBtn");
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    EXPECT_EQ(player().HeroesList.Size(), before + 10);
    EXPECT_FALSE(IsOpen<ActivityUI>());
    EXPECT_TRUE(IsOpen<GainObjectMultipleUI>());
    ExpectTheSameAfterALogin();
    unlock = usual;
}
