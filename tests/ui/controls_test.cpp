// What the small controls of all screens do.
#include <gmock/gmock.h>

#include "config/LuaFunc.h"
#include "engine/audio/Audio.h"
#include "engine/core/Assets.h"
#include "engine/core/Clock.h"
#include "engine/ui/InputField.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Toggle.h"
#include "player/BattleSource.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/ShownHero.h"
#include "player/parts/ServerTime.h"
#include "player/units/HeroData.h"
#include "proto/Player.pb.h"
#include "tests/framework/support/FormTest.h"
#include "ui/widgets/CountEntry.h"
#include "ui/widgets/Countdown.h"
#include "ui/widgets/EquipSlot.h"
#include "ui/widgets/HeroPicker.h"
#include "ui/widgets/ItemCommonObject.h"
#include "ui/widgets/ItemEquip.h"
#include "ui/widgets/ItemFragmentList.h"
#include "ui/widgets/ItemHero.h"
#include "ui/widgets/ItemStarH.h"
#include "ui/widgets/PriceLabel.h"
#include "ui/widgets/TabBar.h"
#include "ui/widgets/UI_FlyAnim.h"

using namespace engine;
using namespace ui;
using testing::ElementsAre;

namespace {

// The player singleton and the Lua configuration live longer than one test, so the constructor
// drops the first and reloads the second. The destructor clears the player once more, which keeps
// amounts set here away from the tests that follow.
struct ControlsTest : FormTest {
    ControlsTest() {
        player::PlayerData::ClearInstance();
        config::LuaFunc::instance().Reload();
    }
    ~ControlsTest() override { player::PlayerData::ClearInstance(); }

    // Hangs the new widget under the popup layer and runs one frame of zero length. That gives the
    // layouts their pass without moving time on, so the tests can read sizes and texts at once.
    Ref<Node> Make(const std::string& path) {
        auto node = Assets::Create(path, Forms().trans_PopUp);
        engine.Frame(0);  // layouts
        return node;
    }
    // Which sprite an image shows.
    static std::string Shown(const Ref<Node>& node, std::string_view image) {
        return node->Need<Image>(image)->GetSprite()->name;
    }
};

}  // namespace

TEST_F(ControlsTest, WhatIsWrittenBecomesACountInsideTheLimits) {
    auto node = Make("UIForm/CountEntry");
    auto entry = node->Need<CountEntry>("");
    std::vector<int64_t> told;
    // The listener gathers the reported counts in order. The checks below can then tell a real
    // change from a text that leaves the count as it was.
    entry->changed.Add(&*entry, [&](int64_t count) { told.push_back(count); });
    entry->SetLimits(0, 50);
    auto field = node->Need<InputField>("Field");
    // Pairs of written text and the count it must give with limits 0 to 50. Too much ends at 50,
    // less than nothing at 0, and text that is no number, such as 4x or an empty field, counts as
    // 0.
    const std::pair<const char*, int64_t> written[] = {
        {"7", 7}, {"51", 50}, {"999999999999", 50}, {"-3", 0}, {"4x", 0}, {"12", 12}, {"", 0}};
    for (auto& [text, count] : written) {
        field->SetText(text);
        EXPECT_EQ(entry->Count(), count) << text;
        EXPECT_EQ(field->GetText(), text) << "it stays as long as he writes";
    }
    // Seven texts bring five reports, because an unchanged count is not told again. 51 gives 50,
    // so 999999999999 adds nothing; -3 gives 0, so 4x adds nothing.
    EXPECT_THAT(told, ElementsAre(7, 50, 0, 12, 0));
    // The last text left the count at 0, so one more makes 1. Unlike typing, a button does rewrite
    // the field.
    Click("BtnMore");
    EXPECT_EQ(field->GetText(), "1");
    Click("BtnMost");
    // The count already stands at its upper limit of 50, and a further tap must not carry it to
    // 51.
    Click("BtnMore");
    EXPECT_EQ(field->GetText(), "50");
    // New limits act on the present count at once: 50 lies above 3, so both count and text come
    // down without a tap.
    entry->SetLimits(1, 3);
    EXPECT_EQ(field->GetText(), "3");
}

TEST_F(ControlsTest, CountsAndCampsAreHeardWhenTheyAreTapped) {
    auto more = Make("UIForm/CountEntry")->Need<Button>("BtnMore");
    // The disabled button has to be tried first. After a tap that counts, its sound would still be
    // playing and the check for silence would prove nothing.
    more->SetInteractable(false);
    more->OnClick({});
    EXPECT_FALSE(Audio::IsPlaying("按钮点击"));
    more->SetInteractable(true);
    more->OnClick({});
    EXPECT_TRUE(Audio::IsPlaying("按钮点击"));
    // A camp answers with another sound than the button, so the one still playing from above can't
    // make this check pass.
    Make("Form/CampFilter")->Need<Toggle>("Camp2")->OnClick({});
    EXPECT_TRUE(Audio::IsPlaying("标签切换"));
}

TEST_F(ControlsTest, APriceIsRedAsLongAsThePlayerHasLess) {
    auto label = Make("Kit/Price")->Add<PriceLabel>();
    auto color = [&] { return label->Need<Text>("Text")->GetColor(); };
    label->SetPrice(Msg::EObject_SoulStone, 100);
    // The colour of a price that can't be paid is remembered instead of written down, so the test
    // holds whatever shade the label uses.
    const auto red = color();
    EXPECT_TRUE(label->IsShort());
    // Exactly the price, 100 of 100, has to be enough; the border case counts as not short.
    player::Change(player::PlayerData::instance().PlayerInfo).set_soulstone(100);
    engine.RunFor(0.1);  // no event tells of soul stones
    EXPECT_NE(color(), red);
    EXPECT_FALSE(label->IsShort());
    // From here the label shows what the player owns instead of a price, and it must keep
    // following the amount: 12 is set afterwards and has to appear.
    label->SetOwned(Msg::EObject_SoulStone);
    player::Change(player::PlayerData::instance().PlayerInfo).set_soulstone(12);
    engine.RunFor(0.1);
    EXPECT_EQ(label->Need<Text>("Text")->GetText(), "12");
}

TEST_F(ControlsTest, TheEndOfACountdownIsToldOnce) {
    double now = 1000;
    // The clock reads a local variable, so adding to it moves the wall time by whole seconds,
    // while the engine runs for just a moment.
    Clock::SetWallClock([&] { return now; });
    auto node = Make("Kit/Well");
    auto countdown = node->Add<Countdown>();
    int ends = 0;
    countdown->ended.Add(&*countdown, [&] { ++ends; });
    // 61 seconds from the server's present time must read as one minute and one second.
    countdown->SetEnd(player::PlayerData::instance().serverTime->GetCurrentTimestamp() + 61);
    EXPECT_EQ(node->Need<Text>("Text")->GetText(), "00:01:01");
    now += 60;
    engine.RunFor(0.1);
    EXPECT_EQ(node->Need<Text>("Text")->GetText(), "00:00:01");
    EXPECT_EQ(ends, 0);
    // This goes four seconds past the end. The text must stop at zero, and the frames of a whole
    // second give the countdown the chance to tell its end twice, which it must not do.
    now += 5;
    engine.RunFor(1);
    EXPECT_EQ(node->Need<Text>("Text")->GetText(), "00:00:00");
    EXPECT_EQ(ends, 1);
    // The clock's function refers to a local of this test, so it has to be taken out before that
    // variable is gone.
    Clock::SetWallClock({});
}

TEST_F(ControlsTest, ATabShowsItsPageAndOnlyThePlayerIsHeard) {
    auto page = Make("Sample/Widgets/Controls");
    auto tabs = page->Need<TabBar>("Tabs");
    std::vector<int> chosen;
    tabs->chosen.Add(&*tabs, [&](int index) { chosen.push_back(index); });
    // A choice made by code changes the page but is not reported. That is why the list at the end
    // holds 3 and not 2.
    tabs->Choose(2);
    auto pages = page->Find("Pages");
    EXPECT_TRUE(pages->Child(2)->IsActive());
    EXPECT_FALSE(pages->Child(0)->IsActive());
    // This goes through the toggle, as a player's tap does, so the page changes and the listener
    // is told.
    tabs->Host().Child(3)->Need<Toggle>("")->OnClick({});
    EXPECT_TRUE(pages->Child(3)->IsActive());
    EXPECT_FALSE(pages->Child(2)->IsActive());
    EXPECT_THAT(chosen, ElementsAre(3));
}

TEST_F(ControlsTest, StarsBeginAnewWithEachKind) {
    auto row = Make("UIForm/ItemStarH");
    auto stars = row->Need<ItemStarH>("");
    struct Case {
        int star, shown;
        const char* picture;
    };
    // Five stars fill a row, then the next picture starts again at one. For 6 that is one middle
    // star, for 10 five of them, and for 11 one high star. Zero shows none but still has the first
    // picture.
    for (auto& [star, shown, picture] : {Case{0, 0, "star-on"},
                                         {5, 5, "star-on"},
                                         {6, 1, "star-middle"},
                                         {10, 5, "star-middle"},
                                         {11, 1, "star-high"},
                                         {15, 5, "star-high"}}) {
        stars->SetStar(star);
        int count = 0;
        for (auto& image : row->Children()) count += image->IsActive();
        EXPECT_EQ(count, shown) << star;
        EXPECT_EQ(Shown(row, "Star1"), std::string("Kit/") + picture) << star;
    }
}

TEST_F(ControlsTest, ACardThatIsNoLongerGreyKeepsItsFrame) {
    auto card = Make("UIForm/ItemHero")->Need<ItemHero>("");
    card->SetData(1, 3030024);  // purple
    card->SetDataMonster(6110);
    // The frame is read after the monster's data has replaced the hero's. Leaving grey must bring
    // back this one, not the frame of whatever the card showed earlier.
    const auto frame = Shown(&card->Host(), "ImageQuality");
    card->SetGrey(true);
    card->SetGrey(false);
    EXPECT_EQ(Shown(&card->Host(), "ImageQuality"), frame);
    EXPECT_FALSE(card->Need<Image>("ImageIcon")->IsGrey());
}

TEST_F(ControlsTest, AThingThatTheTablesLackIsAnEmptyCell) {
    auto cell = Make("UIForm/ItemCommonObject");
    // The piece 73 goes first so that the unknown id meets a filled cell. What the cell held
    // before has to disappear, not merely fail to be replaced.
    for (int id : {73, 99999}) {
        Msg::LootObject equip;
        equip.set_objtype(Msg::EObject_Equip);
        equip.set_param1(id);
        cell->Need<ItemCommonObject>("")->SetData(equip, true);
        engine.Frame(0);
    }
    EXPECT_FALSE(cell->Below<ItemEquip>());
    EXPECT_EQ(Shown(cell, "ImgQualityBg"), "Kit/cell-none");

    auto slot = Make("UIForm/EquipSlot")->Need<EquipSlot>("");
    slot->SetEquip(73);
    slot->SetEquip(99999);
    EXPECT_TRUE(slot->isEmpty());
}

TEST_F(ControlsTest, FragmentsTellWhatIsMissingForAHero) {
    auto row = Make("UIForm/ItemFragmentList");
    auto item = row->Need<ItemFragmentList>("");
    item->SetData(Msg::EFragmentType_Hero, 5050034, 1, 25);
    // The call passes star 1, yet 5 is expected: for fragments of a hero, the hero's own star
    // decides.
    EXPECT_EQ(item->Star(), 5);  // the hero's
    EXPECT_EQ(row->Need<Text>("ProgressText")->GetText(), "25/50");
    EXPECT_FALSE(item->IsCanSummon());
    // 50 of 50 is just enough, and the red point has to show it.
    item->SetData(Msg::EFragmentType_Hero, 5050034, 1, 50);
    EXPECT_TRUE(row->Need<Node>("RedPoint")->IsActive());
    // Without a price the goal reads 0, and two fragments are more than that, so summoning counts
    // as possible.
    item->SetData(Msg::EFragmentType_Random, 0, 14, 2);  // no price for this star
    EXPECT_EQ(row->Need<Text>("ProgressText")->GetText(), "2/0");
    EXPECT_TRUE(item->IsCanSummon());
}

TEST_F(ControlsTest, ThePickerShowsOneCampOrAll) {
    auto form = Make("Sample/Widgets/Picker");
    auto picker = form->Below<HeroPicker>();
    std::vector<int64_t> tapped;
    picker->tapped.Add(&*picker, [&](player::HeroRef hero) { tapped.push_back(hero->StaticID()); });
    // The picker calls this for the cards it fills. Marking one known hero lets the test recognise
    // later which card stands in which row.
    picker->filled.Add(&*picker, [](Ref<ItemHero> card, player::HeroRef hero) {
        card->SetIsSelected(hero->StaticID() == 5050023);
    });
    picker->SetHeroes({player::ShownHero(5050011), player::ShownHero(5050023),
                       player::ShownHero(5050034), player::ShownHero(5080022)});
    auto list = picker->Need<RecyclingList>("Cards");
    EXPECT_EQ(list->Count(), 4);
    Click("Camp2");
    // The rows are used right after this, so the test must stop here if they are not there.
    ASSERT_EQ(list->Count(), 2);
    // Two of the four heroes belong to this camp and they keep their order: the marked 5050023
    // comes first, 5080022 second.
    EXPECT_TRUE(list->RowOf(0)->Need<Node>("IsSelected")->IsActive());
    list->RowOf(1)->Need<Button>("")->Click();
    EXPECT_THAT(tapped, ElementsAre(5080022));
    // None of the four heroes belongs to this camp, so the list is empty and the note for that
    // case must appear.
    Click("Camp5");
    EXPECT_EQ(list->Count(), 0);
    EXPECT_TRUE(form->Need<Node>("None")->IsShown());
    Click("Camp5");  // again: back to all
    EXPECT_EQ(list->Count(), 4);
}

TEST_F(ControlsTest, AFlyingIconReachesASmallTargetAtAnySpeed) {
    // A battle source that reports a campaign fight, so the icon flies as it would during one.
    struct Fighting : player::BattleSource {
        player::FightState FightState() const override {
            return player::FightState::CampaignFightingMobs;
        }
    } fighting;
    player::BattleSource::SetCurrent(&fighting);
    auto field = Forms().trans_Fly;
    auto target = field->AddChild("Target")->Add<Widget>();
    target->SetSize({10, 10});
    target->SetOffset({300, 400});
    // One flight could hit the small target by luck of its speed, so twenty are flown. Within six
    // seconds an icon must arrive exactly once and then hide itself.
    for (int i = 0; i < 20; ++i) {
        auto icon = Assets::Create("UIForm/UI_FlyAnim", field)->Need<UI_FlyAnim>("");
        int arrived = 0;
        icon->target = target;
        icon->arrived = {&*icon, [&] { ++arrived; }};
        icon->StartFlight(true);
        engine.RunFor(6);
        EXPECT_EQ(arrived, 1);
        EXPECT_FALSE(icon->Host().IsActive());
    }
    // The source is a local object, so it must not stay the current one after this function
    // returns.
    player::BattleSource::SetCurrent(nullptr);
}
