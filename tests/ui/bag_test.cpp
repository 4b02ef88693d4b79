// The bag: what is in it, what the things are, and how gains are shown.
#include "config/LanguageManager.h"
#include "config/ThingKinds.h"
#include "engine/ui/RecyclingList.h"
#include "player/Ask.h"
#include "player/Change.h"
#include "player/Post.h"
#include "proto/Mail.pb.h"
#include "server/Purse.h"
#include "server/answers/Mail.h"
#include "tests/ui/support/BagTest.h"
#include "tests/ui/support/Thing.h"
#include "ui/bag/BagNewUI.h"
#include "ui/bag/BuyChipUI.h"
#include "ui/bag/FragmentInfoUI.h"
#include "ui/bag/ItemInfoUI.h"
#include "ui/bag/ThingTexts.h"
#include "ui/dialogs/DialogVrmbUI.h"
#include "ui/gains/GainObjectMultipleUI.h"
#include "ui/gains/GainObjectOneUI.h"
#include "ui/widgets/CanPay.h"
#include "ui/widgets/ItemObject.h"

using namespace engine;
using namespace ui;

TEST_F(BagTest, EachTabLooksRightEmptyAndFull) {
    Show<BagNewUI>();
    // Names each view after tab and filling, such as bag-Equip-none; three fillings over three
    // tabs make nine.
    auto lookAtAll = [this](const std::string& name) {
        for (std::string tab : {"Equip", "Fragment", "Item"}) {
            Click("Tab" + tab);
            Look("bag-" + tab + "-" + name);
        }
    };
    lookAtAll("none");
    Gain(Thing(Msg::EObject_Equip, 1, 9));
    Gain(Thing(Msg::EObject_Fragment, 7, Msg::EFragmentType_Hero, 5050011));
    Gain(Thing(Msg::EObject_SoulStone, 1));
    player::TellForms();
    lookAtAll("one");
    Fill(40);
    player::TellForms();
    lookAtAll("many");
}

TEST_F(BagTest, WhatComesMeanwhileIsSeenAtOnceAndClosesNoCard) {
    Show<BagNewUI>();
    Gain(Thing(Msg::EObject_UsableItem, 2, 5));
    const auto rows = [this](const char* list) {
        // The form takes up a gain only as time passes, so each count settles first.
        Settle();
        return Forms().Get<BagNewUI>()->Need<RecyclingList>(list)->Count();
    };
    // Taken as a base, since the bag may hold other things already; all later counts are compared
    // with these two.
    const int gear = rows("GridEquip"), things = rows("GridItem");
    Show<ItemInfoUI>()->SetData(Msg::EObject_UsableItem, 5, true);
    Gain(Thing(Msg::EObject_Equip, 1, 9));
    // Id 2 instead of the 5 gained above, so it makes a row of its own.
    Gain(Thing(Msg::EObject_UsableItem, 1, 2));
    EXPECT_EQ(rows("GridEquip"), gear + 1);
    EXPECT_EQ(rows("GridItem"), things + 1);
    // The letter is put straight into the server's record and then claimed by a request, so this
    // gain reaches the bag through a server's answer and not through Gain. Its soul stones are the
    // second new row since the base was taken.
    auto& letter = *server::mails(there()).add_maillist();
    letter.set_mailid(700);
    *letter.add_attachlist() = Thing(Msg::EObject_SoulStone, 5);
    Msg::RecieveMailAttachR wish;
    wish.add_mailidlist(letter.mailid());
    player::Ask<Msg::RecieveMailAttachA>(wish);
    EXPECT_EQ(rows("GridItem"), things + 2);
    EXPECT_TRUE(IsOpen<ItemInfoUI>());
}

// What a new row of config/ThingKinds.cpp needs beside itself, this tells.
TEST_F(BagTest, EachKindHasItsTextsAndItsNumberOnBothSides) {
    const auto& texts = config::LanguageManager::instance();
    for (auto& kind : config::ThingKind::All()) {
        // A kind without a word is passed over altogether, its number included.
        if (kind.word.empty()) continue;
        const auto about = testing::Message() << Msg::TObjectType_Name(kind.kind);
        const auto [name, desc] = TextsOf(kind.kind);
        // The name of the error code serves as a text key as well. GetString gives back its second
        // argument when it has no such key, so "none" marks a gap.
        for (auto& key : {name, desc, Msg::TErrorCode_Name(kind.lack)})
            EXPECT_NE(texts.GetString(key, "none"), "none") << about << " has no " << key;
        // Of these two only the texts are tested.
        if (kind.kind == Msg::EObject_Exp || kind.kind == Msg::EObject_GuildExp) continue;
        const auto held = [&] { return player().bag->CountOf(kind.kind); };
        const auto before = held();
        // Three come and two are paid, so the count must end one above where it began; a kind that
        // is counted but can't be paid with would stay at three above.
        Have(Thing(kind.kind, 3));
        EXPECT_EQ(held(), before + 3) << about << " isn't counted";
        EXPECT_EQ(server::Purse(there()).Count(kind.kind), held()) << about;
        player().bag->ConsumeObject(kind.kind, 2, Msg::EObjectConsumeType_NULL);
        EXPECT_EQ(held(), before + 1) << about << " isn't paid with";
    }
}

TEST_F(BagTest, WhoCantPayReadsWhatHeLacks) {
    const std::pair<Msg::TObjectType, const char*> cases[] = {
        {Msg::EObject_SoulStone, "Not enough soul stones."},
        {Msg::EObject_PetStone, "Not enough Pet Stones."}};
    for (auto [kind, lack] : cases) {
        // The price has to exceed whatever the player holds, or CanPay would agree and no tip
        // would appear.
        EXPECT_FALSE(CanPay(kind, 1'000'000));
        EXPECT_EQ(Tip(), lack);
    }
    // This kind is answered with a dialog instead of a tip.
    EXPECT_FALSE(CanPay(Msg::EObject_VRmb, 1'000'000));
    EXPECT_TRUE(IsOpen<DialogVrmbUI>()) << "it leads to the store";
}

TEST_F(BagTest, LargeCountsStayWhatTheyAre) {
    // Above 2,147,483,647, the largest signed 32-bit number, so if any step between the record and
    // the widget narrows it to that, another number shows up.
    player::Change(player().PlayerInfo).set_heroupgradeexp(3'000'000'000);
    auto things = Show<BagNewUI>()->Need<RecyclingList>("GridItem");
    Click("TabItem");
    Settle();
    EXPECT_EQ(things->RowOf(0)->Need<ItemObject>("")->Num(), 3'000'000'000);
}

TEST_F(BagTest, EachKindOfThingHasItsCard) {
    Fill(1);
    // Each card is a name for its picture and a function that opens it. In the cases named
    // "elsewhere" the last argument of SetData is false, in its other calls true.
    const std::pair<const char*, std::function<void()>> cards[] = {
        {"item-counted", [&] { Show<ItemInfoUI>()->SetData(Msg::EObject_UsableItem, 5, true); }},
        {"item-elsewhere", [&] { Show<ItemInfoUI>()->SetData(Msg::EObject_UsableItem, 1, false); }},
        {"item-money",
         [&] { Show<ItemInfoUI>()->SetData(Msg::EObject_BaseSummonScroll, 0, true); }},
        {"fragment-enough",
         [&] { Show<FragmentInfoUI>()->SetData(Msg::EFragmentType_Hero, 5050011, 0, 170, true); }},
        {"fragment-few",
         [&] {
             Show<FragmentInfoUI>()->SetData(Msg::EFragmentType_ClassesRandom, 4, 4, 17, true);
         }},
        {"fragment-elsewhere",
         [&] { Show<FragmentInfoUI>()->SetData(Msg::EFragmentType_Random, 1, 5, 1, false); }},
        {"chips", [&] { Show<BuyChipUI>(); }}};
    for (auto& [name, show] : cards) {
        show();
        Look(name, show);
        // Closes all three forms, whichever of them was opened, so that no earlier card stays in
        // the next picture.
        for (auto form : {"ItemInfoUI", "FragmentInfoUI", "BuyChipUI"}) Forms().CloseUIForms(form);
        Settle();
    }
}

// A card says nothing of what was tapped before.
TEST_F(BagTest, HeartsHaveTheirOwnTexts) {
    auto card = Show<ItemInfoUI>();
    // The same form is filled twice without being closed, so the name left by the money must be
    // overwritten by the second call.
    card->SetData(Msg::EObject_Money, 0, false);
    card->SetData(Msg::EObject_FriendGift, 0, false);
    EXPECT_EQ(card->Need<Text>("Name")->GetText(), "Hearts");
}

TEST_F(BagTest, GainsLookRight) {
    std::vector<Msg::LootObject> gains;
    // Each fifth thing from index 1 on is a hero, the others go through the kinds 9 to 16. Their
    // numbers double and start again at index 30: index 3 gives kind 12 and 8 pieces, index 29
    // gives 536,870,912, which still fits 32 bits.
    for (int i = 0; i < 40; ++i)
        gains.push_back(i % 5 == 1 ? Thing(Msg::EObject_Hero, 1, 5050011, 1)
                                   : Thing(static_cast<Msg::TObjectType>(9 + i % 8), 1 << i % 30));
    // Index 1 is a hero, so this is the picture of a single hero gained.
    player::Screens::Current().ShowGained({gains[1]});
    Settle();
    Look("gain-1");
    Click("BtnConfirm");
    for (size_t count : {3, 40}) {
        player::Screens::Current().ShowGained({gains.begin(), gains.begin() + count});
        Settle();
        Look("gain-" + std::to_string(count));
        // The form for several gains has another button than the one for a single gain.
        Click("TextBtnConfirm");
        EXPECT_FALSE(IsOpen<GainObjectMultipleUI>());
    }
}

TEST_F(BagTest, ASecondGainTakesThePlaceOfTheFirst) {
    auto& screens = player::Screens::Current();
    screens.ShowGained({Thing(Msg::EObject_Money, 5)});
    Settle();
    // Shown while the first form is still open. A single tap on the button must then close
    // everything, which tells that the gains aren't queued.
    screens.ShowGained({Thing(Msg::EObject_VRmb, 7)});
    Settle();
    EXPECT_EQ(Forms().Get<GainObjectOneUI>()->Need<ItemGainObject>("Item")->GetObject().num(), 7);
    Click("BtnConfirm");
    EXPECT_FALSE(IsOpen<GainObjectOneUI>());
    // An empty list is allowed and must open nothing.
    screens.ShowGained({});
    Settle();
    EXPECT_FALSE(IsOpen<GainObjectMultipleUI>());
}
