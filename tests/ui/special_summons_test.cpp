// Beside the tavern's book: the colossus, wonders and the first days' tens.
#include "config/LuaFunc.h"
#include "config/Wonders.h"
#include "engine/core/Clock.h"
#include "engine/puppet/Puppet.h"
#include "engine/ui/Finger.h"
#include "engine/ui/RecyclingList.h"
#include "player/Post.h"
#include "player/parts/Heroes.h"
#include "player/parts/Summons.h"
#include "player/units/HeroData.h"
#include "server/Recruits.h"
#include "tests/ui/support/SummonsTest.h"
#include "tests/ui/support/Thing.h"
#include "ui/activities/ActivityUI.h"
#include "ui/gains/GainObjectMultipleUI.h"
#include "ui/summons/CampSummonRetUI.h"
#include "ui/summons/CampSummonUI.h"
#include "ui/summons/ClassExchange.h"
#include "ui/summons/HeroSummonRetUI.h"
#include "ui/summons/NewSummonUI.h"
#include "ui/summons/WonderHeroSelectUI.h"

using namespace engine;
using namespace ui;

TEST_F(SummonsTest, AHeroIsExchangedForAnother) {
    Reach(600);
    // Enough for two exchanges at 40 each, so a second payment would be noticed below.
    Have(Thing(Msg::EObject_MiracleShard, 80));
    const auto first = server::Recruit(there(), 3040021),
               second = server::Recruit(there(), 3040033);
    player().heroes->AddHeroesToUnBattle({first, second});
    Show<CampSummonUI>();
    Click("TabConvert");
    Click("BtnConvert");  // nobody is chosen
    EXPECT_TRUE(heard.empty());
    auto exchange = Forms().Get<CampSummonUI>()->Need<ClassExchange>("Exchange");
    exchange->Choose(player().HeroesList().Get(first.id()));
    Settle();
    Look("exchange-chosen");
    // Pressed without waiting, so that the next choice falls between the request and its answer.
    Finger().Click("BtnConvert");
    exchange->Choose(player().HeroesList().Get(second.id()));  // before the answer
    engine.RunFor(1);
    Look("exchange-proposal");
    // The price is paid for the proposal, before it is confirmed: 80 - 40 = 40.
    EXPECT_EQ(player().PlayerInfo->miracleshard(), 40);

    // Leaving would lose a proposal that is already paid for. After Cancel it must still be there,
    // on the same page.
    Click("TabSummon");  // asks first
    Click("DialogPromptUI/ObjectBg/BtnCancel");
    EXPECT_TRUE(exchange->HasProposal());
    EXPECT_TRUE(exchange->Host().IsShown());
    Click("Exchange/BtnConfirm");
    // Found under his old id: the exchange keeps the hero's id and changes his StaticID. The
    // second hero, tapped too late, must stay who he was.
    auto hero = player().HeroesList().Get(first.id());
    EXPECT_NE(hero->StaticID(), 3040021);
    EXPECT_EQ(hero->Camp(), Msg::ECampType_Fire);
    EXPECT_EQ(player().HeroesList().Get(second.id())->StaticID(), 3040033);
    EXPECT_FALSE(exchange->HasProposal());
    EXPECT_TRUE(IsOpen<HeroSummonRetUI>());
}

TEST_F(SummonsTest, ThePlayerChoosesForWhomHeWaits) {
    Know([](Msg::PlayerInfo& info) { info.set_viplevel(5); });  // has wonders from the start
    Have(Thing(Msg::EObject_WonderGem, 11));
    auto& summons = *player().summons;
    // Whoever has not chosen waits for the last of the wonder heroes. The test picks the first
    // one, so that the change can be seen.
    EXPECT_EQ(summons.WonderHero()->id(), config::WonderHeroes().back()->id());
    Show<NewSummonUI>();
    Click("TabWonders");
    // Looks the puppet up on each call, so the second call sees whatever stands in the door by
    // then.
    auto inTheDoor = [this] {
        return Forms().Get<NewSummonUI>()->Need<Puppet>("Door/Guest0/Model")->Plan();
    };
    const auto before = inTheDoor();
    Click("WonderHeroPos");
    Click("WonderHeroSelectUI/ObjectBg/BtnConfirm");  // nobody was tapped
    EXPECT_TRUE(heard.empty());
    auto cards = Forms().Get<WonderHeroSelectUI>()->Need<RecyclingList>("Cards");
    // The first card belongs to the first of the wonder heroes, which the check after the
    // confirmation relies on.
    cards->RowOf(0)->Need<Button>("")->OnClick({});
    Settle();
    Click("WonderHeroSelectUI/ObjectBg/BtnConfirm");
    EXPECT_FALSE(IsOpen<WonderHeroSelectUI>());
    EXPECT_EQ(summons.WonderHero()->id(), config::WonderHeroes().front()->id());
    EXPECT_NE(inTheDoor(), before);
    Click("BtnWonderTenTimes");
    EXPECT_TRUE(IsOpen<CampSummonRetUI>());
    // Only asks that something was paid, so it holds whatever the ten cost.
    EXPECT_LT(player().PlayerInfo->wondergem(), 11);
    ExpectTheSameAfterALogin();
}

TEST_F(SummonsTest, OneOfThreeTensIsTakenTheNextDay) {
    auto& unlock = config::LuaFunc::instance().KStarterSummonTenUnlockCopy;
    // The limit lies in the shared rules and is put back by the last line of the test. Keep the
    // checks in between as EXPECT: an ASSERT that fails would return early and leave 105 behind
    // for other tests.
    const int32_t usual = std::exchange(unlock, 105);
    const auto now = static_cast<int32_t>(Clock::UtcSeconds());
    // The account is made at this moment, so the first day has just begun.
    Know([=](Msg::PlayerInfo& info) { info.set_createtime(now); });
    Show<ActivityUI>()->ShowSummonTen();
    Settle();
    Click("SummonBtn");
    EXPECT_TRUE(IsOpen<HeroSummonRetUI>());
    // Counted after the draw. The ten must not be among the heroes yet, or the sum below, before +
    // 10, would not come out.
    const size_t before = player().HeroesList().Size();
    Forms().Get<HeroSummonRetUI>()->SkipAnimation();
    Click("HeroSummonRetUI/Counter/BtnConfirm");
    Look("starter-drawn");
    // Searches again each time, and only among what is shown.
    auto isReady = [&] {
        return engine.Root()
            .Find("AwardBtn", Search::ShownOnly)
            ->Need<Button>("")
            ->IsInteractable();
    };
    EXPECT_FALSE(isReady());

    // Moves the account's birth back by 86400 seconds, one day, and leaves the clock alone.
    Know([=](Msg::PlayerInfo& info) { info.set_createtime(now - 86400); });
    // This time the form is already open, so it has to hear of the new date before the button is
    // looked at.
    player::TellForms();
    Settle();
    Look("starter-tomorrow");
    EXPECT_TRUE(isReady());
    Click("AwardBtn");
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    EXPECT_EQ(player().HeroesList().Size(), before + 10);
    EXPECT_FALSE(IsOpen<ActivityUI>());
    EXPECT_TRUE(IsOpen<GainObjectMultipleUI>());
    ExpectTheSameAfterALogin();
    unlock = usual;
}
