// How those who come are shown, one after another, and what becomes of them.
#include "engine/ui/Finger.h"
#include "engine/ui/Text.h"
#include "player/ShownHero.h"
#include "player/parts/Formations.h"
#include "player/parts/Heroes.h"
#include "player/units/HeroData.h"
#include "server/Recruits.h"
#include "tests/ui/support/SummonsTest.h"
#include "tests/ui/support/Thing.h"
#include "ui/gains/GainObjectMultipleUI.h"
#include "ui/gains/GainObjectOneUI.h"
#include "ui/summons/CampRecommend.h"
#include "ui/summons/CampSummonRetUI.h"
#include "ui/summons/HeroSummonRetUI.h"
#include "ui/summons/NewSummonUI.h"
#include "ui/summons/Summon.h"

using namespace engine;
using namespace ui;

namespace {

// The order of the ids is the order of the reveal, and an id given twice stands for two heroes.
player::HeroList Shown(std::initializer_list<int32_t> ids) {
    player::HeroList heroes;
    for (int32_t id : ids) heroes.push_back(player::ShownHero(id));
    return heroes;
}

}  // namespace

// One legend: the door holds out for two and a half seconds, then it bursts open.
TEST_F(SummonsTest, ALegendLetsThePlayerWait) {
    auto form = Forms().Show<HeroSummonRetUI>();
    form->SetData(Shown({5050053}));
    auto showcase = form->Need<Node>("ObjHeroInfo");
    auto isUsable = [&] { return form->Need<Button>("BtnConfirm")->IsInteractable(); };
    while (form->IsOpening()) engine.Frame(0.01);
    // The opening is over by now, so the seconds count from its end: still shut at 2.4, burst open
    // by 3.0.
    engine.RunFor(2.4);
    Look("legend-waits");
    EXPECT_FALSE(showcase->IsShown());
    engine.RunFor(0.6);
    Look("legend-comes");
    EXPECT_TRUE(showcase->IsShown());
    engine.RunFor(0.8);  // 3.8
    EXPECT_FALSE(isUsable());
    // The button wakes between 3.8 and 4.0 seconds; the checks before and after hold it from both
    // sides.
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
    // Asked at 2 seconds, the form must neither close nor remember the wish: it is still open at
    // 6.5, and only the click on its button ends it.
    form->OnCloseAsked();  // too early
    engine.RunFor(4.5);
    EXPECT_TRUE(IsOpen<CampSummonRetUI>());
    Look("wonder-won");
    Click("ObjButton");
    EXPECT_FALSE(IsOpen<CampSummonRetUI>());
}

// Nobody is revealed to an empty room: the buttons rest as soon as others come.
TEST_F(SummonsTest, TheNextHeroesFindTheDoorClosed) {
    Have(Thing(Msg::EObject_HeroicSummonScroll, 2));
    Show<NewSummonUI>();
    Click("BtnSummonOne");
    engine.RunFor(5);
    // The loop below stops at the first frame at which two messages are heard and the scrolls are
    // gone. A fixed wait could let the second reveal pass and the button wake before it is
    // checked.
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
    // Fifteen turns follow, five ends at three moments. The five at 0.2 bring one hero each and
    // the ten later ones bring ten each: 5 + 100 = 105 gems, one for each hero. Another end or
    // moment needs more.
    Have(Thing(Msg::EObject_MiracleGem, 105));
    const std::pair<const char*, std::function<void()>> ends[] = {
        {"skip", [&] { Click("BtnSkip"); }},
        {"back key", [&] { Forms().OnEscapeClicked(); }},
        {"battle", [&] { Forms().CloseAllPopUpClearReverseUIStack(); }},
        {"another form", [&] { Forms().ShowUIForms("CampRecommend"); }},
        {"none", [&] { engine.RunFor(60); }}};
    for (double at : {0.2, 2.7, 11.0})
        for (auto& [name, end] : ends) {
            const size_t before = player().HeroesList().Size();
            Summon(SummonWish::OfCamp(Msg::ECampType_Fire, at < 1));
            engine.RunFor(0.8);
            auto form = Forms().Get<HeroSummonRetUI>();
            ASSERT_TRUE(form) << name << at;
            EXPECT_FALSE(form->Need<Button>("BtnConfirm")->IsInteractable()) << name << at;
            // They are in the bag while the reveal still runs, so no way of ending it can lose
            // them.
            EXPECT_EQ(player().HeroesList().Size(), before + (at < 1 ? 1 : 10));
            engine.RunFor(at);
            // At 0.2 skip isn't tapped, and that turn simply runs on. The name is a char pointer,
            // so it becomes a string_view to compare the letters and not the addresses.
            if (at > 1 || std::string_view(name) != "skip") end();
            Forms().CloseUIForms("CampRecommend");
            engine.RunFor(3);
            // Where the end has closed the form there is nothing to confirm, and the next summons
            // follows at once. Otherwise a reveal that still runs gets a minute to finish.
            if (!IsOpen<HeroSummonRetUI>()) continue;
            if (!form->Need<Button>("BtnConfirm")->IsInteractable()) engine.RunFor(60);
            Click("HeroSummonRetUI/Counter/BtnConfirm");
            EXPECT_TRUE(IsOpen<GainObjectOneUI>()) << name << at;  // the shards
            Forms().CloseUIForms("GainObjectOneUI");
            Settle();
        }
}

// Also while the buttons pop up, after he has come.
TEST_F(SummonsTest, ALookAtTheHeroLeavesTheWayOutOpen) {
    // Steps of a tenth from 2.5 on cross both the coming of the hero and the waking of the button.
    // Here the opening isn't waited for, so the time counts from the showing.
    for (double at = 2.5; at < 4.5; at += 0.1) {
        auto form = Forms().Show<HeroSummonRetUI>();
        form->SetData(Shown({5050053}));
        engine.RunFor(at);
        Forms().ShowUIForms("CampRecommend");
        engine.RunFor(0.5);
        Forms().CloseUIForms("CampRecommend");
        engine.RunFor(0.5);
        Forms().OnEscapeClicked();
        Settle();
        ASSERT_FALSE(IsOpen<HeroSummonRetUI>()) << at;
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
    // The lock is set in the server's list first and then copied over the last helper, so that the
    // client gets him locked too.
    auto& locked = *there().heroes.mutable_herolist()->rbegin();
    locked.set_islocked(true);
    helpers.back() = locked;
    player().heroes->AddHeroesToUnBattle(helpers);
    const int32_t inUse = player().CurrentFormationIndex();
    auto team = player().formations->FormationList().Get(inUse);
    team.Set(helpers[0].id(), 9);
    player().formations->SetFormation(inUse, team);
    // Nobody is revealed here: the list is empty, and those who leave are in the bag already. Of
    // four heroes of one kind two go; the one in the team and the locked one stay.
    Forms().Show<HeroSummonRetUI>()->SetData({}, {Msg::ESummonType_Score});
    Settle();
    Click("HeroSummonRetUI/Counter/BtnConfirm");
    EXPECT_TRUE(IsOpen<GainObjectMultipleUI>() || IsOpen<GainObjectOneUI>());
    EXPECT_TRUE(player().HeroesList().Has(helpers[0].id()));  // fights
    EXPECT_FALSE(player().HeroesList().Has(helpers[1].id()));
    EXPECT_FALSE(player().HeroesList().Has(helpers[2].id()));
    EXPECT_TRUE(player().HeroesList().Has(helpers[3].id()));  // is locked
}
