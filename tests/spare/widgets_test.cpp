/*
 * Checks small widgets one at a time. A test builds a tree of nodes from a line of markup, drives
 * its component by direct calls, touches or passing time, and reads back what it shows or reports.
 * The fixture adds nothing of its own to WidgetTest, so the tests don't depend on each other's
 * trees. Some reach beyond their tree, to the device's address opener, the notification centre or
 * the sources of assets.
 */
#include <gtest/gtest.h>

#include "engine/core/Assets.h"
#include "engine/core/Files.h"
#include "engine/device/Device.h"
#include "engine/ui/Finger.h"
#include "engine/ui/Image.h"
#include "proto/Enums.pb.h"
#include "spare/ChangeFormationUI_New_Drag.h"
#include "spare/EventTriggerListener.h"
#include "spare/ItemNewFunction.h"
#include "spare/ItemSkillLevel.h"
#include "spare/ItemTalent.h"
#include "spare/Orrel3DTextExtend.h"
#include "spare/SplitImageExt.h"
#include "spare/UILocalizeExt.h"
#include "spare/UI_PVP_Battle.h"
#include "tests/framework/support/WidgetTest.h"

using namespace engine;
using namespace spare;

struct SpareWidgetsTest : WidgetTest {};

TEST_F(SpareWidgetsTest, ALabelKeepsTheKeyThatItSaidFirst) {
    auto node = Make("<box><Text text='first'/><UILocalizeExt/></box>");
    auto label = node->Get<UILocalizeExt>();
    int told = 0;
    label->onLocalize.Add(label.Get(), [&] { ++told; });
    engine.Frame(0.02);
    EXPECT_EQ(told, 1);
    node->Get<Text>()->SetText("second");
    // Switching the node on again localises the label once more, so told goes from 1 to 2. The
    // text set by hand just before isn't taken for a key: key is still "first" below.
    node->SetActive(false);
    node->SetActive(true);
    EXPECT_EQ(told, 2);
    for (auto key : {"", "first"}) label->RuntimeUpdateKey(key);
    EXPECT_EQ(told, 2) << "nothing new";
    EXPECT_EQ(label->key, "first");
    // A changed key is told at once, without a frame in between.
    label->RuntimeUpdateKey("third");
    EXPECT_EQ(told, 3);
}

TEST_F(SpareWidgetsTest, AListenerHearsWhatItHasACallbackFor) {
    auto node = Make("<box size='100'><TapArea/></box>");
    auto& listener = EventTriggerListener::Get(*node);
    EXPECT_EQ(&listener, &EventTriggerListener::Get(*node));
    std::string heard;
    listener.onClick = [&] { heard += "old"; };
    // Each callback has one place, so this replaces the one above and "old" is never heard.
    listener.onClick = [&] { heard += "click "; };
    listener.onDown = [&] { heard += "down "; };
    listener.onDrag = [&](const engine::Touch&) { heard += "drag "; };
    Touch(1, Pointer::Change::Pressed, {0, 0});
    Touch(1, Pointer::Change::Released, {0, 0});
    // A press that moves before its release ends as a drag, not as a click. The first two touches
    // give "down click ", these three "down drag ".
    Touch(1, Pointer::Change::Pressed, {0, 0});
    Touch(1, Pointer::Change::Moved, {40, 0});
    Touch(1, Pointer::Change::Released, {40, 0});
    EXPECT_EQ(heard, "down click down drag ");
}

TEST_F(SpareWidgetsTest, AFunctionWithoutAPictureLeavesTheIcon) {
    auto node = Make("<box><ItemNewFunction/><box name='ImgIcon'><Image/></box></box>");
    auto icon = node->Need<Image>("ImgIcon");
    node->Get<ItemNewFunction>()->SetDate(Msg::EGameFunction_Arena);
    const auto arena = icon->GetSprite();
    ASSERT_TRUE(arena);
    // There is no picture for this function, so the icon keeps the one of the arena instead of
    // going blank.
    node->Get<ItemNewFunction>()->SetDate(Msg::EGameFunction_Shop);
    EXPECT_EQ(icon->GetSprite(), arena);
    node->Get<ItemNewFunction>()->SetDate(Msg::EGameFunction_Wheel);
    EXPECT_NE(icon->GetSprite(), arena);
}

TEST_F(SpareWidgetsTest, ADraggedCardChangesPlacesWithTheNearestCell) {
    // Three places, 200 apart. The same row serves as Cells and as Cards, so each card starts
    // exactly on its cell.
    constexpr const char* KRow =
        "<box at='-200 0' size='100'><box name='Chosen'/></box><box size='100'><box name='Chosen'/>"
        "</box><box at='200 0' size='100'><box name='Chosen'/></box>";
    auto node = Make(std::string("<box size='900'><TapArea/><ChangeFormationUI_New_Drag/>"
                                 "<box name='BtnClose'><Button/></box><box name='Cells'>") +
                     KRow + "</box><box name='Cards'>" + KRow + "</box></box>");
    auto board = node->Get<ChangeFormationUI_New_Drag>();
    // Two heroes for three places: the last one holds KNobody.
    board->SetData({7, 8});
    // Each drag starts from the order that the one before it left, so the four checks below can't
    // be rearranged.
    const auto drag = [&](Vec2 from, Vec2 to) {
        Touch(1, Pointer::Change::Pressed, from);
        Touch(1, Pointer::Change::Moved, to);
        Touch(1, Pointer::Change::Released, to);
        return board->Heroes();
    };
    const int64_t nobody = ChangeFormationUI_New_Drag::KNobody;
    // The point at -60 is 60 away from the middle cell but 140 from the left one, so 7 and 8
    // change places.
    EXPECT_EQ(drag({-200, 0}, {-60, 0}), (std::vector<int64_t>{8, 7, nobody})) << "taken";
    EXPECT_EQ(drag({0, 0}, {190, 0}), (std::vector<int64_t>{8, nobody, 7})) << "free";
    // Even the nearest cell is 400 away here, so the card goes back and the order stays.
    EXPECT_EQ(drag({200, 0}, {0, 400}), (std::vector<int64_t>{8, nobody, 7})) << "beside";
    EXPECT_EQ(drag({0, 0}, {-200, 0}), (std::vector<int64_t>{8, nobody, 7})) << "nobody there";
}

TEST_F(SpareWidgetsTest, OneLinkOpensByItself) {
    std::string opened;
    // The comma expression keeps the address and then returns true, which tells the caller that it
    // was opened.
    Device::SetAddressOpener([&](const std::string& address) { return opened = address, true; });
    auto node = Make(
        "<box size='600 300'><Text/>"
        "<Orrel3DTextExtend link='https://tavern.example' name='Tavern'/></box>");
    EXPECT_EQ(node->Get<Text>()->GetText(), "<color=blue>[Tavern]</color>");
    // The opening tag takes up the indices 0 to 11 and the bracket 12, so 14 is the "a" of Tavern,
    // well inside the link.
    auto middle = node->Get<Text>()->LetterBox(14).Center();
    Finger().Click(Vec2(node->PointToWorld(Vec3(middle, 0))));
    EXPECT_EQ(opened, "https://tavern.example");
    // The opener refers to the local string, so it must be gone before the test returns.
    Device::SetAddressOpener({});
}

namespace {

// Colours without transparency, and a picture of one channel that holds it.
struct SplitAtlas : AssetSource {
    // Answers for four paths and gives nullopt for the rest. The config assigns the sprite gem to
    // the atlas Gems, which is why the Image below asks for Gems/gem.
    std::optional<std::string> Read(std::string_view path) override {
        if (path == "TextureAlphaAtlas/AlphaAtlasConfig.txt") return "gem = Gems\n";
        if (path == "atlas/Gems.txt") return "gem\t0\t0\t2\t2\t0\t0\t0\t0\t1\n";
        if (path == "atlas/Gems.png") return Png({0xAABBCCFF, 0xAABBCCFF, 0xAABBCCFF, 0xAABBCCFF});
        if (path == "TextureAlphaAtlas/Gems_alpha.png")
            return Png({0x000000FF, 0x404040FF, 0x808080FF, 0xFFFFFFFF});
        return std::nullopt;
    }
    static std::string Png(const std::vector<uint32_t>& colors) {
        std::vector<uint8_t> pixels;
        // Takes each colour from its highest byte down, so 0xAABBCCFF becomes AA, BB, CC, FF
        // whatever the byte order of the machine.
        for (uint32_t color : colors)
            for (int shift : {24, 16, 8, 0}) pixels.push_back(static_cast<uint8_t>(color >> shift));
        // Both pictures go through the same temporary file. That works because each is read back
        // before the next one is written.
        const std::string file = testing::TempDir() + "split.png";
        SavePng(file, 2, 2, pixels);
        return *Files::Read(file);
    }
};

}  // namespace

TEST_F(SpareWidgetsTest, ASpriteGetsTheTransparencyThatItsAtlasKeepsApart) {
    // Must come before Make, as the markup already names a sprite from this source.
    Assets::AddSource(std::make_unique<SplitAtlas>());
    auto node = Make("<box><Image sprite='Gems/gem'/><SplitImageExt sprite='gem'/></box>");
    auto& texture = *node->Get<Image>()->GetSprite()->texture;
    // A pixel has four bytes, so 3, 7 and 15 are the transparency of the first, second and last
    // pixel, taken from the grey picture: 00, 40, FF. Byte 12 is the last pixel's red, which keeps
    // the AA of the coloured one.
    EXPECT_EQ(texture.pixels[3], 0x00);
    EXPECT_EQ(texture.pixels[7], 0x40);
    EXPECT_EQ(texture.pixels[12], 0xAA);
    EXPECT_EQ(texture.pixels[15], 0xFF);
    node->Get<SplitImageExt>()->OnSpriteChanged("");
    EXPECT_EQ(node->Get<Image>()->GetSprite(), Sprites::Get("Gems/gem"));
}

TEST_F(SpareWidgetsTest, ASkillsLevelLightsUpAsManyLamps) {
    auto row = Make("<box><ItemSkillLevel/></box>");
    for (int i = 0; i < 5; ++i) row->AddChild("Lamp")->Add<Image>();
    row->Get<ItemSkillLevel>()->SetLevel(3);
    // Level 3 lights the children 0 to 2, so child 3 is the first that stays dark.
    EXPECT_TRUE(row->Child(2)->Get<Image>()->IsRunning());
    EXPECT_FALSE(row->Child(3)->Get<Image>()->IsRunning());
}

TEST_F(SpareWidgetsTest, ALockedTalentStaysAsItIs) {
    auto row = Make(
        "<box size='100'><ItemTalent/><Button/><TapArea/><box name='ImageLock'/>"
        "<box name='NodeTalentInfo'><box name='BtnLock'><Button/></box>"
        "<box name='BtnUnlock'><Button/></box></box></box>");
    auto item = row->Get<ItemTalent>();
    // A talent can be refreshed when there is one and it isn't locked; the three checks go through
    // none, unlocked and locked.
    EXPECT_FALSE(item->IsCanRefresh());
    item->talent = std::make_shared<Msg::TalentSkillInfo>();
    item->talent->set_talentid(7);
    EXPECT_TRUE(item->IsCanRefresh());
    item->ShowTalentInfo(true);
    // One click does both: it locks the talent and closes the info that ShowTalentInfo opened.
    row->Need<Button>("BtnLock")->Click();
    EXPECT_FALSE(item->IsCanRefresh());
    EXPECT_FALSE(row->Find("NodeTalentInfo")->IsActive());
}

TEST_F(SpareWidgetsTest, TheClockOfADuelRunsOutOnce) {
    auto node = Make("<box><UI_PVP_Battle/><box name='text_timer'><Text/></box></box>");
    auto clock = node->Get<UI_PVP_Battle>();
    auto shown = [&] { return node->Need<Text>("text_timer")->GetText(); };
    int ends = 0;
    clock->onTimeOver.Add(clock.Get(), [&] { ++ends; });
    engine.RunFor(2);
    EXPECT_EQ(shown(), "1:00") << "it waits for the duel";
    // The clock starts with this message and its true, not when the node appears.
    framework::UINotificationCenter::Instance().PostNotification(
        framework::NotificationMsg::PVPStartOrEnd, nullptr, framework::EventOneBool(true));
    engine.RunFor(1.1);
    // After 1.1 of the 60 seconds 58.9 are left, shown rounded down and without the minutes.
    EXPECT_EQ(shown(), "58");
    // Runs well past the 58.9 seconds that are left, to show that the clock stops at 00 and tells
    // its end once.
    engine.RunFor(70);
    EXPECT_EQ(shown(), "00");
    EXPECT_EQ(ends, 1);
}
