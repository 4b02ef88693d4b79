/*
 * Opens the player's profile and the forms behind it, and checks what they show, what they save
 * and what they cost. The fixture's helpers read whatever is shown in the pop-up layer, so their
 * results depend on which forms are open. Tests change the player's data or the channel first,
 * then show or redraw a form, click, and compare texts, settings and the player himself. Some put
 * objects of their own in the place of global ones, such as the address opener and the camera, and
 * hand these back at the end.
 */
#include "config/GameConfigManager.h"
#include "config/XPlayerPrefs.h"
#include "engine/device/Device.h"
#include "engine/ui/Finger.h"
#include "engine/ui/InputField.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Text.h"
#include "proto/Records.pb.h"
#include "sdk/SdkBase.h"
#include "tests/ui/support/GameTest.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/settings/ChangeNameUI.h"
#include "ui/settings/ChangePlayerInfoUI.h"
#include "ui/settings/PlayerInfoUI_New.h"
#include "ui/settings/PortraitUI.h"
#include "ui/widgets/ItemRolePortrait.h"

using namespace engine;
using namespace ui;
using config::GameConfigManager;
using config::XPlayerPrefs;

namespace {

constexpr int32_t KRusk = 3030021;

struct ProfileTest : GameTest {
    ProfileTest() : GameTest("collector") {}
    ~ProfileTest() override { GameConfigManager::instance() = {}; }

    // Called after the first profile is closed and before the next is shown, so that one form is
    // seen for each channel. The fixture's destructor resets it.
    void BeMakers() { GameConfigManager::instance().Channel = GameConfigManager::Tarn; }
    // Hidden nodes are skipped, so a page that is switched off can't answer for a visible one with
    // the same name.
    std::string TextOf(const char* node) {
        return Forms().trans_PopUp->Find(node, Search::ShownOnly)->Get<Text>()->GetText();
    }
    Ref<InputField> Field() { return Forms().trans_PopUp->Below<InputField>(Search::ShownOnly); }
    // Searches the whole pop-up layer, so the answer is clear just as long as a single portrait is
    // shown there.
    int32_t ShownHead() {
        return Forms().trans_PopUp->Below<ItemRolePortrait>(Search::ShownOnly)->portraits;
    }
};

}  // namespace

TEST_F(ProfileTest, TellsWhoThePlayerIs) {
    Know([](Msg::PlayerInfo& info) {
        info.set_serverid(7);
        info.set_exp(12);
    });
    Show<PlayerInfoUI_New>();
    EXPECT_EQ(TextOf("TextPlayerName"), "Magpie");
    EXPECT_EQ(TextOf("TextPlayerID"), "ID: 100001");
    // The number is filled up to three digits, so 7 becomes 007. A longer one stays whole, as 1234
    // does below.
    EXPECT_EQ(TextOf("TextPlayerServer"), "Tavern: 007");
    EXPECT_TRUE(TextOf("SliderExp/Text").starts_with("12/"));
    Know([](Msg::PlayerInfo& info) {
        info.set_serverid(1234);
        // Level 301 lies beyond the last one with a goal, so the text loses its slash and the
        // second number.
        info.set_level(301);
    });
    // The form is open already and the data was changed behind its back, so it is redrawn by hand.
    Forms().Get<PlayerInfoUI_New>()->Redraw();
    Settle();
    EXPECT_EQ(TextOf("TextPlayerServer"), "Tavern: 1234");
    EXPECT_EQ(TextOf("SliderExp/Text"), "12") << "nothing left to reach";

    // A bold tag of three characters and eleven wide ones make fourteen. The picture shows how the
    // form copes with the length and with the tag.
    Know([](Msg::PlayerInfo& info) { info.set_name("<b>十四个字的名字可真长啊"); });
    Forms().Get<PlayerInfoUI_New>()->Redraw();
    Look("profile-long");
}

TEST_F(ProfileTest, OffersWhatTheBuildsChannelHas) {
    struct Channel : sdk::SdkBase {
        void AccountCenter() override { isAsked = true; }
        bool isAsked = false;
    } channel;
    GameConfigManager::instance().IsLoginBySDK = true;
    sdk::SdkBase::SetCurrent(&channel);
    std::string opened;
    // No browser is opened: the address lands in a local string. The opener keeps a reference to
    // that string, so it has to be removed before the test returns.
    Device::SetAddressOpener([&](const std::string& address) {
        opened = address;
        return true;
    });
    // The forum's address comes from the player's GameConf, so it is set there before the row is
    // clicked.
    player::Change(player().GameConf).set_discordurl("https://forum.example");
    // The two lists exclude each other: what one channel shows, the other hides. Both are
    // therefore checked on both channels.
    const char* publishers[] = {"Language", "Forum", "AccountCenter"};
    const char* makers[] = {"TextMailBox", "UniqueID", "BtnProtocal", "BtnPrivate"};

    Show<PlayerInfoUI_New>();
    Look("profile");
    Click("TglSettings");
    Look("profile-more");
    for (auto row : publishers) EXPECT_TRUE(Sees(row)) << row;
    for (auto row : makers) EXPECT_FALSE(Sees(row)) << row;
    Click("AccountCenter/Button");
    EXPECT_TRUE(channel.isAsked);
    Click("Forum/Button");
    EXPECT_EQ(opened, "https://forum.example");
    Click("BtnReplace");
    EXPECT_TRUE(IsOpen<ChangePlayerInfoUI>());
    // The whole path is needed, as the profile underneath has a BtnClose too, which the next click
    // means.
    Click("ChangePlayerInfoUI/ObjectBg/BtnClose");
    Click("BtnClose");

    BeMakers();
    Show<PlayerInfoUI_New>();
    // GiftCode stands on the settings page, where the first form was left. Not seeing it shows
    // that the tab isn't remembered.
    EXPECT_FALSE(Sees("GiftCode")) << "it opens with its first page";
    Click("TglSettings");
    Look("profile-maker");
    for (auto row : publishers) EXPECT_FALSE(Sees(row)) << row;
    for (auto row : makers) EXPECT_TRUE(Sees(row)) << row;
    // The same button leads to another form on this channel, which changes the name alone.
    Click("BtnReplace");
    EXPECT_TRUE(IsOpen<ChangeNameUI>());
    EXPECT_FALSE(IsOpen<ChangePlayerInfoUI>());
    Device::SetAddressOpener(nullptr);
}

TEST_F(ProfileTest, HandAndCameraHoldAtOnceAndStay) {
    // Remembers the last view it was given. It starts with PVPView, which neither of the two
    // buttons sets, so a profile that set a view merely by opening would be noticed.
    struct Camera : battle::CameraController {
        void SetView(battle::CameraMode newView) override { view = newView; }
        battle::CameraMode view = battle::CameraMode::PVPView;
    } camera;
    Show<MainUIForm_New>();
    fight->cc = &camera;
    Show<PlayerInfoUI_New>();
    EXPECT_EQ(camera.view, battle::CameraMode::PVPView) << "nothing was chosen yet";

    auto& settings = XPlayerPrefs::instance();
    // A click is enough, with no confirm: Left is kept as 0 and Right as 1.
    for (auto& [hand, kept] : {std::pair("Left", 0), {"Right", 1}}) {
        Click(std::string("Hand/Choices/") + hand);
        EXPECT_EQ(settings.GetControlMethod(), kept);
    }
    // One click has two effects, and both are checked: the setting is kept (1 for following, 0 for
    // fixed) and the running camera changes at once.
    Click("CameraFollow");
    EXPECT_EQ(settings.GetIdleCameraMode(), 1);
    EXPECT_EQ(camera.view, battle::CameraMode::FollowBehind);
    Click("CameraFixed");
    EXPECT_EQ(settings.GetIdleCameraMode(), 0);
    EXPECT_EQ(camera.view, battle::CameraMode::FixedView);
    // The camera lives on this test's stack, so the fight must let go of it before the test
    // returns. The checks above are EXPECTs, which go on after a failure and still reach this
    // line.
    fight->cc = &battle::CameraController::Nobody();
}

TEST_F(ProfileTest, APickedHeadLeadsToTheFormThatSavesIt) {
    ChangePlayerInfoUI::Take(player().PlayerInfo->portrait());
    Settle();
    EXPECT_FALSE(IsOpen<ChangePlayerInfoUI>()) << "he has it already";

    const int diamonds = player().PlayerInfo->vrmb();
    ChangePlayerInfoUI::Take(KRusk);
    Settle();
    // An ASSERT, because the lines below read nodes of this form and make no sense without it.
    ASSERT_TRUE(IsOpen<ChangePlayerInfoUI>());
    EXPECT_EQ(ShownHead(), KRusk);
    EXPECT_TRUE(Sees("Free")) << "the name is the same";
    Look("player", [this] { Field()->SetText("Old Brine II"); });
    EXPECT_TRUE(Sees("Price"));
    // The price follows the text in the field, not the fact that it was edited. With the old name
    // back the change is free again, and the diamonds stay as they were.
    Field()->SetText("Magpie");
    Click("BtnConfirm");
    EXPECT_FALSE(IsOpen<ChangePlayerInfoUI>());
    EXPECT_EQ(player().PlayerInfo->portrait(), KRusk);
    EXPECT_EQ(player().PlayerInfo->vrmb(), diamonds);
    ExpectTheSameAfterALogin();
}

// The chooser covers the form, and gives back what was written there.
TEST_F(ProfileTest, AHeadIsPickedInTheMiddleOfARename) {
    Show<ChangePlayerInfoUI>();
    Field()->SetText("Old Brine");
    Click("BtnPortrait");
    auto heads = Forms().Get<PortraitUI>()->Need<RecyclingList>("Panel");
    const int32_t head = heads->RowOf(0)->Need<ItemRolePortrait>("")->portraits;
    heads->RowOf(0)->Need<Button>("")->Click();
    // This confirm is the chooser's and saves nothing yet. The one further down belongs to the
    // covered form and saves head and name together, and the new name is what costs diamonds.
    Click("BtnConfirm");
    EXPECT_EQ(Field()->GetText(), "Old Brine");
    EXPECT_EQ(ShownHead(), head);

    const int diamonds = player().PlayerInfo->vrmb();
    Click("BtnConfirm");
    EXPECT_EQ(player().Name(), "Old Brine");
    EXPECT_EQ(player().PlayerInfo->portrait(), head);
    EXPECT_LT(player().PlayerInfo->vrmb(), diamonds);
    ExpectTheSameAfterALogin();
}

TEST_F(ProfileTest, AnAnswerThatComesLateClosesNothing) {
    Show<PlayerInfoUI_New>();
    auto form = Show<ChangePlayerInfoUI>();
    Field()->SetText("Old Brine");
    // No Settle follows the click, so the form is asked to close while the answer is still on its
    // way. If that answer closed whatever is on top by then, it would take the profile away.
    Finger().Click("BtnConfirm");
    form->OnCloseAsked();
    Settle();
    ASSERT_TRUE(IsOpen<PlayerInfoUI_New>());
    EXPECT_EQ(TextOf("TextPlayerName"), "Old Brine");
}
