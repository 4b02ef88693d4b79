// What becomes of the things in the bag.
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/item_usable.pb.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Toggle.h"
#include "framework/DialogPromptUI.h"
#include "player/parts/Bag.h"
#include "player/units/HeroData.h"
#include "proto/Daily.pb.h"
#include "proto/Role.pb.h"
#include "proto/Summons.pb.h"
#include "tests/ui/support/BagTest.h"
#include "tests/ui/support/PlayerText.h"
#include "tests/ui/support/Thing.h"
#include "ui/bag/BagNewUI.h"
#include "ui/bag/BuyChipUI.h"
#include "ui/bag/FragmentInfoUI.h"
#include "ui/bag/ItemInfoUI.h"
#include "ui/bag/UsableItemHeroPreviewUI.h"
#include "ui/bag/UsableItemSelectCampUI.h"
#include "ui/bag/UsableItemSelectHeroUI.h"
#include "ui/dialogs/DialogBagFullUI.h"
#include "ui/gains/GainObjectOneUI.h"
#include "ui/settings/GiftCodeExchangeUI.h"
#include "ui/summons/HeroSummonRetUI.h"
#include "ui/widgets/CountEntry.h"
#include "ui/widgets/PriceLabel.h"

using namespace engine;
using namespace ui;

// Seven of item 5 are in the bag and three are opened, which gives 3 times 20 = 60 diamonds and
// leaves four. The counter starts at the whole stack, and a count of zero must not send a request.
TEST_F(BagTest, SomeAreOpenedAsManyAsThePlayerSays) {
    Have(Thing(Msg::EObject_UsableItem, 7, 5));  // 20 diamonds each
    const int before = player().PlayerInfo->vrmb();
    Show<ItemInfoUI>()->SetData(Msg::EObject_UsableItem, 5, true);
    Settle();
    auto count = Forms().Get<ItemInfoUI>()->Need<CountEntry>("InputObj");
    EXPECT_EQ(count->Count(), 7);
    count->SetCount(0);
    Click("Btn");
    // The names of the requests the client sends gather in heard, so an empty list means the click
    // stayed without effect on the server.
    EXPECT_TRUE(heard.empty());
    count->SetCount(3);
    Click("Btn");
    EXPECT_FALSE(IsOpen<ItemInfoUI>());
    EXPECT_TRUE(IsOpen<GainObjectOneUI>());
    EXPECT_EQ(player().PlayerInfo->vrmb(), before + 60);
    EXPECT_EQ(player().bag->GetUsableItemNum(5), 4);
    ExpectTheSameAfterALogin();
}

TEST_F(BagTest, AChosenHeroComesAndBothDialogsClose) {
    Have(Thing(Msg::EObject_UsableItem, 1, 2));
    Show<ItemInfoUI>()->SetData(Msg::EObject_UsableItem, 2, true);
    Settle();
    Click("Btn");
    // Children count from zero, so this picks the third offer.
    Forms().Get<UsableItemSelectHeroUI>()->Need<Node>("Gird")->Child(2)->Need<Toggle>("")->OnClick(
        {});
    const size_t before = player().HeroesList().Size();
    // The item's dialog is still open beneath, so the whole path says whose button is meant.
    Click("UsableItemSelectHeroUI/ObjectBg/BtnConfirm");
    EXPECT_FALSE(IsOpen<UsableItemSelectHeroUI>());
    EXPECT_FALSE(IsOpen<ItemInfoUI>());
    ASSERT_EQ(player().HeroesList().Size(), before + 1);
    // The newcomer is expected under the greatest key, at the end of the list.
    EXPECT_EQ((--player().HeroesList().end())->second->StaticID(), 5050034);
    ExpectTheSameAfterALogin();
}

// Each wish opens a form, has its request refused twice and compares the player's whole text with
// the one taken before the first wish. A new form that spends something belongs in this table,
// with the answer the server would give it.
TEST_F(BagTest, ARefusalChangesNothingAndTheButtonWorksAgain) {
    Gain(Thing(Msg::EObject_UsableItem, 2, 5));  // as the client believes
    Gain(Thing(Msg::EObject_Fragment, 50, Msg::EFragmentType_Hero, 5050011));
    const struct {
        std::string form, button, answer;
        std::function<void()> open;
    } wishes[] = {
        {"ItemInfoUI", "Btn", "UseUsableItemA",
         [&] { Show<ItemInfoUI>()->SetData(Msg::EObject_UsableItem, 5, true); }},
        {"FragmentInfoUI", "Buttons/BtnUse", "UseFragmentA",
         [&] { Show<FragmentInfoUI>()->SetData(Msg::EFragmentType_Hero, 5050011, 5, 50, true); }},
        {"BuyChipUI", "BtnBuy", "BuyNormalChipA", [&] { Show<BuyChipUI>(); }},
        {"DialogBagFullUI", "BtnBuy", "BuyHeroBagNumA", [&] { Show<DialogBagFullUI>(); }}};
    // Taken after both Gain() calls, so the things the client believes in are part of what must
    // stay the same.
    const auto before = PlayerText(player());
    for (auto& wish : wishes) {
        wish.open();
        Settle();
        // The second try shows that the button was released after the first refusal: were it still
        // locked, heard would stay at 1 where 2 is expected.
        for (int tries = 1; tries <= 2; ++tries) {
            server->troubles.Add("refuse " + wish.answer + " ERR_LogicErr");
            Click(wish.form + "/ObjectBg/" + wish.button);
            EXPECT_EQ(heard.size(), tries) << wish.answer;
            // The refusal brings up a prompt, which has to be confirmed before the form beneath is
            // used again.
            Click("DialogPromptUI/ObjectBg/BtnConfirm");
        }
        EXPECT_TRUE(PlayerText(player()) == before) << wish.answer;
        Forms().CloseUIForms(wish.form);
        Settle();
        // The next form counts its requests from one again.
        heard.clear();
    }
}

// Unlike a refusal, a cut answer tells the client nothing. The dialog must stay open, no gain may
// be shown, and the client's bag must still count both items.
TEST_F(BagTest, ALostAnswerChangesNothing) {
    Have(Thing(Msg::EObject_UsableItem, 2, 5));
    Show<ItemInfoUI>()->SetData(Msg::EObject_UsableItem, 5, true);
    Settle();
    server->troubles.Add("cut UseUsableItemA");
    Click("ItemInfoUI/ObjectBg/Btn");
    engine.RunFor(2);
    EXPECT_TRUE(IsOpen<ItemInfoUI>());
    EXPECT_FALSE(IsOpen<GainObjectOneUI>());
    EXPECT_EQ(player().bag->GetUsableItemNum(5), 2);
}

// A hero takes 50 fragments, so 170 would make three, with 20 over. There is room for two, which
// uses 100 and leaves 70. Those 70 would do for one more hero, but with the bag full the next
// attempt leads to the dialog about room instead.
TEST_F(BagTest, FragmentsBecomeAsManyHeroesAsThereIsRoomFor) {
    Have(Thing(Msg::EObject_Fragment, 170, Msg::EFragmentType_Hero, 5050011));
    const size_t before = player().HeroesList().Size();
    // This is a reference into the shared script constants, so the lowered limit holds for the
    // whole program until it is put back near the end. Setting it to two above the present number
    // gives exactly two free places.
    auto& room = config::LuaFunc::instance().KHeroBagMaxNum;
    const int usual = std::exchange(room, static_cast<int>(before) + 2);
    // The stack is looked up anew each time, because the first use changes how many fragments it
    // holds.
    auto open = [&] {
        auto& stack = *player().bag->FragmentList.begin()->second;
        Show<FragmentInfoUI>()->SetData(stack.fragmenttype(), stack.param(), stack.star(),
                                        stack.num(), true);
        Settle();
        return Forms().Get<FragmentInfoUI>()->Need<CountEntry>("ObjUseNum");
    };
    EXPECT_EQ(open()->Count(), 3);
    Click("BtnUse");  // three, but there is room for two
    // Nothing is sent until the player agrees to the smaller number in the prompt.
    EXPECT_TRUE(heard.empty());
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    EXPECT_EQ(player().HeroesList().Size(), before + 2);
    EXPECT_EQ(player().bag->FragmentList.begin()->second->num(), 70);
    Forms().Get<HeroSummonRetUI>()->SkipAnimation();
    Click("HeroSummonRetUI/Counter/BtnConfirm");
    open();
    Click("BtnUse");  // no room at all
    EXPECT_FALSE(IsOpen<FragmentInfoUI>());
    EXPECT_TRUE(IsOpen<DialogBagFullUI>());
    EXPECT_EQ(player().HeroesList().Size(), before + 2);
    // Put back before the new login, so that the comparison runs with the usual limit.
    room = usual;
    ExpectTheSameAfterALogin();
}

TEST_F(BagTest, AFullTavernIsEnlargedAsOftenAsThatIsAllowed) {
    Have(Thing(Msg::EObject_VRmb, 1000));
    // Both are read after the gift of 1000, so the price can be checked as a plain difference.
    const int diamonds = player().PlayerInfo->vrmb(), room = player().bag->GetBagMaxNum();
    auto& script = config::LuaFunc::instance();
    Show<DialogBagFullUI>();
    Look("tavern-full");
    Click("BtnBuy");
    EXPECT_FALSE(IsOpen<DialogBagFullUI>());
    EXPECT_EQ(player().bag->GetBagMaxNum(), room + script.KBuyHeroBagNumEach);
    // The argument is how many enlargements were bought before, so 0 asks for the price of the
    // first.
    EXPECT_EQ(player().PlayerInfo->vrmb(), diamonds - script.GetBuyHeroBagVrmb(0));
    // With the limit at 1, the purchase just made was the last one. The dialog must then open
    // without its buying button and leave BtnConfirm as the way out.
    script.KBuyHeroBagMaxTimes = 1;
    engine.RunFor(3);  // the tip is gone
    auto dialog = Show<DialogBagFullUI>();
    Look("tavern-largest");
    EXPECT_FALSE(dialog->Need<Node>("BtnBuy")->IsShown());
    Click("BtnConfirm");
    EXPECT_FALSE(IsOpen<DialogBagFullUI>());
    ExpectTheSameAfterALogin();
}

// Follows a code all the way: it yields fragments, these are used from the bag's fragment page,
// and one hero comes of them. The empty page at the end shows that no fragments were left over.
TEST_F(BagTest, AGiftCodeLeadsToAHero) {
    const size_t before = player().HeroesList().Size();
    Show<GiftCodeExchangeUI>();
    Forms().trans_PopUp->Below<InputField>(Search::ShownOnly)->SetText("HEROES");
    Click("BtnConfirm");
    Click("GainObjectOneUI/ObjectBg/BtnConfirm");
    Show<BagNewUI>();
    Click("ItemFragmentList");
    Click("BtnUse");
    EXPECT_EQ(player().HeroesList().Size(), before + 1);
    engine.RunFor(5);  // he walks in
    Click("HeroSummonRetUI/Counter/BtnConfirm");
    EXPECT_TRUE(Forms().Get<BagNewUI>()->Need<Node>("PanelFragment/Empty")->IsShown());
    ExpectTheSameAfterALogin();
}

TEST_F(BagTest, ChipsAreBoughtAndTheirPriceIsOfThisVisit) {
    Have(Thing(Msg::EObject_VRmb, 1000));
    const int diamonds = player().PlayerInfo->vrmb();
    auto form = Show<BuyChipUI>();
    // A billion chips cost far more than the diamonds at hand. At a price of three or more the
    // total also exceeds what 32 bits hold, and it must still count as too dear.
    form->Need<CountEntry>("CurNum")->SetCount(1'000'000'000);
    auto price = form->Need<PriceLabel>("TextVrmbNum");
    EXPECT_TRUE(price->IsShort());
    Forms().CloseUIForms("BuyChipUI");
    Settle();
    Show<BuyChipUI>();
    // The label found on the first visit is used again, so the test relies on the form being kept
    // when it closes. A count left over from that visit would still show as short here.
    EXPECT_FALSE(price->IsShort());
    Click("BtnMore");
    Click("BtnBuy");
    // The count starts at one and BtnMore makes it two. An exact 2 also means that this player had
    // no chips before.
    EXPECT_EQ(player().PlayerInfo->normalchip(), 2);
    EXPECT_EQ(player().PlayerInfo->vrmb(),
              diamonds - 2 * config::LuaFunc::instance().KNormalChipVrmb);
    ExpectTheSameAfterALogin();
}

// An item whose choice was made before, and one with fewer offers.
TEST_F(BagTest, NothingIsChosenWhenAChoiceOpens) {
    // The form outlives its closing, and so do the toggles in it. Both halves look for leftovers:
    // a choice still switched on from the last visit, and offers still visible from a longer list.
    Gain(Thing(Msg::EObject_UsableItem, 2, 2));
    auto open = [&](int item) {
        Show<ItemInfoUI>()->SetData(Msg::EObject_UsableItem, item, true);
        Settle();
        Click("Btn");
        return Forms().Get<UsableItemSelectHeroUI>();
    };
    auto offers = open(2)->Need<Node>("Gird");
    EXPECT_EQ(offers->ChildCount(), 5u);
    offers->Child(3)->Need<Toggle>("")->OnClick({});
    Look("choose-hero");
    Forms().CloseUIForms("UsableItemSelectHeroUI");
    Settle();
    // The fourth offer was chosen on the last visit. Confirming now must send nothing, and that
    // toggle must be off.
    open(2);
    Click("BtnConfirm");
    EXPECT_TRUE(heard.empty());
    EXPECT_FALSE(offers->Child(3)->Need<Toggle>("")->IsOn());

    // A private copy of the record is cut from five offers to two, so the shared table stays as it
    // is.
    auto table = std::make_shared<Config::item_usable>();
    *table->add_records() = *config::CfgMgr::GetRecordById<Config::item_usable>(2);
    table->mutable_records(0)->mutable_obj_type()->Truncate(2);
    // The record's pointer shares ownership of the whole table, which keeps the copy alive for as
    // long as the form holds on to it.
    Forms().Get<UsableItemSelectHeroUI>()->SetData({table, &table->records(0)});
    // With two offers left, the second child is still active and the third is hidden.
    EXPECT_TRUE(offers->Child(1)->IsActive());
    EXPECT_FALSE(offers->Child(2)->IsActive());
}

TEST_F(BagTest, ChoicesLookRight) {
    Gain(Thing(Msg::EObject_UsableItem, 2, 21));
    Show<ItemInfoUI>()->SetData(Msg::EObject_UsableItem, 21, true);
    Settle();
    Click("Btn");
    // Get() on the next line needs the form, so the test stops here if it isn't open.
    ASSERT_TRUE(IsOpen<UsableItemSelectCampUI>());
    Forms().Get<UsableItemSelectCampUI>()->Need<Node>("Gird")->Child(1)->Need<Toggle>("")->OnClick(
        {});
    Look("choose-camp");
    Forms().CloseUIForms("UsableItemSelectCampUI");
    // Item 2 was never put in this bag. With false as the last argument the dialog shows it and
    // offers a preview.
    Show<ItemInfoUI>()->SetData(Msg::EObject_UsableItem, 2, false);
    Settle();
    Click("BtnPreview");
    ASSERT_TRUE(IsOpen<UsableItemHeroPreviewUI>());
    Look("preview");
}
