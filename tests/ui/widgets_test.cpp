// The widgets that all screens are made of. What the pages show is in ui/widgets/README.md.
#include "engine/core/Assets.h"
#include "framework/FillRows.h"
#include "player/Change.h"
#include "player/ShownHero.h"
#include "player/parts/ServerTime.h"
#include "player/units/HeroData.h"
#include "proto/Arena.pb.h"
#include "proto/Player.pb.h"
#include "tests/ui/support/GameTest.h"
#include "tests/ui/support/Thing.h"
#include "ui/widgets/AwardBand.h"
#include "ui/widgets/AwardGrid.h"
#include "ui/widgets/ClaimButton.h"
#include "ui/widgets/CountEntry.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/EquipSlot.h"
#include "ui/widgets/HeroPicker.h"
#include "ui/widgets/HeroShowcase.h"
#include "ui/widgets/ItemCommonObjectLock.h"
#include "ui/widgets/ItemEquip.h"
#include "ui/widgets/ItemFragmentList.h"
#include "ui/widgets/ItemGainObject.h"
#include "ui/widgets/ItemHero.h"
#include "ui/widgets/ItemHeroDamage.h"
#include "ui/widgets/ItemKnight.h"
#include "ui/widgets/ItemRolePortrait.h"
#include "ui/widgets/ItemStarH.h"
#include "ui/widgets/PlaceSign.h"
#include "ui/widgets/Podium.h"
#include "ui/widgets/PriceLabel.h"
#include "ui/widgets/RankedRow.h"
#include "ui/widgets/TabBar.h"

using namespace engine;
using namespace ui;

namespace {

// Page puts a sample page on the popup layer and runs one frame before handing it out. Each call
// creates another page, so a test keeps the one it got and finds its widgets by name below it.
struct WidgetsTest : GameTest {
    Ref<Node> Page(const std::string& name) {
        auto page = Assets::Create("Sample/Widgets/" + name, Forms().trans_PopUp);
        engine.Frame(0);
        return page;
    }
};

}  // namespace

TEST_F(WidgetsTest, CardsLookRight) {
    auto page = Page("Cards");
    using Card = Ref<ItemHero>;
    // One function for each card, in the order in which they are shown. Each first says whom the
    // card shows and then, where there is one, sets the state that is to be looked at.
    const std::function<void(Card)> cards[] = {
        [](Card it) { it->SetData(36, 5050011); },
        [](Card it) { it->SetData(120, 5090011); },
        [](Card it) { it->SetData(21, 3030024); },
        [](Card it) { it->SetDataMonster(6110); },
        [](Card it) { it->SetRandomHero(2, 5, 1); },
        [](Card it) { it->SetData(48, 5050023), it->SetIsSelected(true); },
        [](Card it) { it->SetData(48, 5050023), it->SetIsFocus(true), it->SetIsRp(true); },
        [](Card it) { it->SetData(48, 5050034), it->SetIsLocked(true); },
        [](Card it) { it->SetData(48, 5050034), it->SetIsMask(true); },
        [](Card it) { it->SetData(48, 5050034), it->SetIsForbidden(true); },
        [](Card it) { it->SetData(48, 5050041), it->SetGrey(true); },
        [](Card it) { it->SetData(48, 5050053), it->SetIsShowClasses(true); },
        [](Card it) { it->SetData(48, 5050053), it->SetShiny(true); },
        [](Card it) { it->SetRandomHero(0, 11, 0); },
        [](Card it) { it->SetData(0, 5050053), it->SetIsStar(false); }};
    // The functions themselves are the rows' data: FillRows makes a card for each and hands both
    // over, and the callback runs the function on its card.
    framework::FillRows(page->Find("Heroes"), "UIForm/ItemHero", cards,
                        [](const Ref<Node>& card, auto& fill) { fill(card->Need<ItemHero>("")); });
    page->Need<ItemKnight>("Knight")->SetData(player().RoleHero->StaticID(), 27);
    page->Need<ItemRolePortrait>("Portrait1")->SetData(0, 0, 0, 0);
    page->Need<ItemRolePortrait>("Portrait2")->SetData(5050011, 27, 0, 2);
    page->Need<ItemRolePortrait>("Portrait3")->SetData(5050011, 127, 2, 3);
    page->Need<ItemRolePortrait>("Portrait4")->SetData(5050023, 7, 0, 4);
    page->Need<ItemHeroDamage>("Damage1")->SetData(5050011, 1234567, false);
    page->Need<ItemHeroDamage>("Damage2")->SetData(5050023, 230, true);
    page->Need<ItemHeroDamage>("Damage3")->SetData(player().RoleHero->StaticID(), 12345, false);
    // Shows 4, 8 and 12 stars.
    for (int i = 1; i <= 3; ++i) page->Need<ItemStarH>("Stars" + std::to_string(i))->SetStar(i * 4);
    Look("Cards");
}

TEST_F(WidgetsTest, ThingsLookRight) {
    auto page = Page("Things");
    // The order matters, because the rows further down take their things from here by position:
    // the locks use the first three, the gains those at 4 to 8. Put new things at the end, or
    // adjust those ranges.
    const std::vector<Msg::LootObject> awards = {
        Thing(Msg::EObject_Money, 24600),
        Thing(Msg::EObject_VRmb, 50),
        Thing(Msg::EObject_UsableItem, 2, 12),
        Thing(Msg::EObject_UsableItem, 1, 2),
        Thing(Msg::EObject_UsableItem, 12, 5),
        Thing(Msg::EObject_UsableItem, 1, 21),
        Thing(Msg::EObject_Hero, 1, 5050011, 1),
        Thing(Msg::EObject_Fragment, 30, Msg::EFragmentType_Hero, 5050023),
        Thing(Msg::EObject_Fragment, 10, Msg::EFragmentType_Random, 0, 3),
        Thing(Msg::EObject_Fragment, 10, Msg::EFragmentType_CampRandom, 3, 4),
        Thing(Msg::EObject_Fragment, 10, Msg::EFragmentType_ClassesRandom, 4, 4),
        Thing(Msg::EObject_Equip, 3, 73),
        Thing(Msg::EObject_Equip, 1, 0, 5, 2),
        Thing(Msg::EObject_PortraitSpecial, 1, 2),
        Thing(Msg::EObject_PortraitFrame, 1, 3),
        Thing(Msg::EObject_Title, 1, 5),
        Thing(Msg::EObject_SoulStone, 8),
        Thing(Msg::EObject_UsableItem, 1, 999)};
    page->Need<AwardGrid>("Awards")->SetData(awards);
    // The end is exclusive, so this shows five things: two usable items, a hero, a hero's
    // fragments and random fragments.
    framework::FillRows(
        page->Find("Gains"), "UIForm/ItemGainObject",
        std::vector(awards.begin() + 4, awards.begin() + 9),
        [](const Ref<Node>& row, auto& award) { row->Need<ItemGainObject>("")->SetData(award); });
    // Counts the rows, as the callback isn't told which one it fills. The first lock stays plain,
    // the second is locked and the third is masked.
    int place = 0;
    framework::FillRows(page->Find("Locks"), "UIForm/ItemCommonObjectLock",
                        std::vector(awards.begin(), awards.begin() + 3),
                        [&](const Ref<Node>& row, auto& award) {
                            auto lock = row->Need<ItemCommonObjectLock>("");
                            lock->SetData(award);
                            lock->SetLock(place == 1);
                            // The increment has to stay in the last use of the row's number;
                            // earlier, the lock and the mask would be decided by different
                            // numbers.
                            lock->SetMask(place++ == 2);
                        });
    // The amounts cover none at all, a few, and a number of four digits.
    framework::FillRows(page->Find("Fragments"), "UIForm/ItemFragmentList",
                        std::vector{0, 12, 1000}, [&](const Ref<Node>& row, int num) {
                            row->Need<ItemFragmentList>("")->SetData(Msg::EFragmentType_Hero,
                                                                     5050034, 0, num);
                        });
    place = 0;
    framework::FillRows(
        page->Find("Slots"), "UIForm/EquipSlot", std::vector{1, 2, 3, 4, 5},
        [&](const Ref<Node>& row, int location) {
            auto slot = row->Need<EquipSlot>("");
            // There are five slots but the types end at 4, so the fifth repeats type 4. It is the
            // only one that gets an equip; the first four show how each type looks without one.
            // The second also carries the red point.
            slot->SetType(static_cast<Msg::TEquipLocationType>(std::min(location, 4)));
            if (location == 5) slot->SetEquip(49);
            slot->ShowRedPoint(location == 2);
        });
    framework::FillRows(page->Find("Equips"), "UIForm/ItemEquip", std::vector{1, 6, 15, 28, 50, 61},
                        [&](const Ref<Node>& row, int id) {
                            // Id 61, the last, is the only one selected.
                            row->Need<ItemEquip>("")->SetData(id, 0);
                            row->Need<ItemEquip>("")->SetSelected(id == 61);
                        });
    Look("Things");
}

// Makes one icon for each pairing of size and thing, runs a frame and then measures the amount as
// it appears on the screen, not as the prefab states it.
TEST_F(WidgetsTest, AmountsAreReadableAndStayOnTheirIcons) {
    // How much wider than its icon an amount may be: on an icon of 92 it may take up to 100.
    constexpr float KRoomBesideIcons = 8;
    const Msg::LootObject kinds[] = {Thing(Msg::EObject_Money, 999900),
                                     Thing(Msg::EObject_Fragment, 1000, Msg::EFragmentType_Random),
                                     Thing(Msg::EObject_Equip, 120, 1)};
    for (float size : {92, 128, 200})
        for (auto& thing : kinds) {
            auto icon = Assets::Create("UIForm/ItemCommonObject", Forms().trans_PopUp);
            Widget::Of(*icon)->SetSize(Vec2(size));
            icon->Need<ItemCommonObject>("")->SetData(thing, true);
            engine.Frame(0);
            const auto amount = icon->Need<Text>("TextNum");
            const auto& place = amount->GetWidget();
            // The text may be scaled by what it lies in, so its own size says little. A text 40
            // high that covers 20 on the screen has a scale of 0.5; a font size of 40 then counts
            // as 20 and fails the limit of 28.
            const float scale = place.ScreenArea().height / place.Height();
            EXPECT_GE(scale * amount->Size(), 28) << size;
            EXPECT_LE(scale * amount->ContentWidth(), size + KRoomBesideIcons)
                << amount->GetText() << " on " << size;
            // Otherwise the icons of earlier rounds would pile up on the popup layer.
            icon->Destroy();
        }
}

TEST_F(WidgetsTest, ThePickerLooksRight) {
    auto picker = Page("Picker")->Below<HeroPicker>();
    player::HeroList heroes;
    // Ids for which ShownHero gives nothing are left out. The level follows from the id, so the
    // picture is the same each time: 5050011 gets level 52, 5050019 level 60, and 5050020 starts
    // again at level 1.
    for (int id = 5050011; id < 5050060; ++id)
        if (auto hero = player::ShownHero(id, 0, id % 60 + 1)) heroes.push_back(hero);
    // Added before SetHeroes, so that the handler is in place for the first filling.
    picker->filled.Add(&*picker, [](Ref<ItemHero> card, player::HeroRef hero) {
        // Level 7 is selected and level 10 is locked. The remainders differ, so no card is both.
        // Each call passes true or false, so a card's state doesn't depend on what it showed
        // before.
        card->SetIsSelected(hero->Level() % 7 == 0);
        card->SetIsLocked(hero->Level() % 7 == 3);
    });
    picker->SetHeroes(heroes);
    Look("Picker");
}

TEST_F(WidgetsTest, RankingsLookRight) {
    auto page = Page("Rankings");
    Msg::PVPOpponentPlayer somebody;
    somebody.set_name("Old Barnacle");
    somebody.set_portrait(5050011);
    somebody.set_level(47);
    // Only places 1 and 3 are given, which shows the podium with second place missing.
    page->Need<Podium>("Podium")->SetBest({{1, somebody, "12.3K"}, {3, somebody, "11.9K"}});
    page->Need<RankedRow>("Somebody")->SetData(1204, somebody, "182K");
    page->Need<RankedRow>("Own")->SetOwn(0, "1,520");
    page->Need<AwardBand>("Awards")->SetData(
        51, 200, std::vector<Msg::LootObject>{Thing(Msg::EObject_VRmb, 0, 0, 0, 200)});
    // Covers single places, a range from 4 to 100, and pairs in which one or both numbers are 0.
    const std::vector<std::pair<int, int>> places = {{1, 1}, {2, 2},   {3, 3},   {4, 4},
                                                     {0, 0}, {4, 100}, {1000, 0}};
    framework::FillRows(page->Find("Signs"), "UIForm/PlaceSign", places,
                        [](const Ref<Node>& sign, auto& place) {
                            sign->Need<PlaceSign>("")->SetPlaces(place.first, place.second);
                        });
    Look("Rankings");
}

// The same end is set three times, as a screen does that draws itself again, and ended must be
// raised for the first only. A different end must raise it once more, even if that one has passed
// too.
TEST_F(WidgetsTest, AnEndIsToldOnceHoweverOftenItIsDrawn) {
    auto time = Page("Controls")->Need<Countdown>("Time");
    int ends = 0;
    time->ended.Add(&*time, [&] { ++ends; });
    // Read once and kept. If it were read anew for each drawing, the clock might move on, and the
    // end would then be a different one.
    const int64_t now = player().serverTime->GetCurrentTimestamp();
    for (int drawing = 0; drawing < 3; ++drawing) {
        time->SetEnd(now - 5);
        // Checked before settling: in the first round the count is still 0, so SetEnd itself must
        // not raise the event; it comes while the game settles. In the later rounds the count
        // stays at 1.
        EXPECT_EQ(ends, drawing ? 1 : 0) << "after the drawing";
        Settle();
    }
    // One later than the end before, and still in the past: a new end, so it is told again.
    time->SetEnd(now - 4);
    Settle();
    EXPECT_EQ(ends, 2);
}

TEST_F(WidgetsTest, ControlsLookRight) {
    // Set before the page is created. 18400 lies between the two prices of each pair below, 5000
    // and 50000 as well as 1200 and 1200000, so each pair shows one price that can be paid and one
    // that can't.
    player::Change(player().PlayerInfo).set_money(18400);
    auto page = Page("Controls");
    page->Need<PriceLabel>("Price1")->SetPrice(Msg::EObject_Money, 5000);
    page->Need<PriceLabel>("Price2")->SetPrice(Msg::EObject_Money, 50000);
    page->Need<PriceLabel>("Money")->SetOwned(Msg::EObject_Money);
    page->Need<PriceLabel>("Buy1")->SetPrice(Msg::EObject_Money, 1200);
    page->Need<PriceLabel>("Buy2")->SetPrice(Msg::EObject_Money, 1200000);
    page->Need<CountEntry>("Count")->SetLimits(1, 99);
    page->Need<ClaimButton>("Claim2")->SetState(ClaimButton::State::Ready);
    page->Need<ClaimButton>("Claim3")->SetState(ClaimButton::State::Taken);
    page->Need<Countdown>("Time")->SetEnd(player().serverTime->GetCurrentTimestamp() + 4000);
    page->Need<HeroShowcase>("Hero")->SetData(player::ShownHero(5050011));
    page->Need<HeroShowcase>("Hero2")->SetData(player::ShownHero(5090023));
    Look("Controls");
}
