/*
 * Works the settings forms as a player does: finds buttons and fields by name, taps and writes,
 * then compares what the client holds, what the test server holds in there(), and which messages
 * were heard. SettingsTest adds only a way to write into a field. AccountTest builds on it and
 * puts a sign-in channel of its own in place, so that binding an account and logging out run
 * without a real service. The last test takes pictures of the forms.
 */
#include <gmock/gmock.h>

#include "config/GameConfigManager.h"
#include "config/LanguageManager.h"
#include "config/XPlayerPrefs.h"
#include "engine/audio/Audio.h"
#include "engine/core/Assets.h"
#include "engine/ui/InputField.h"
#include "engine/ui/Slider.h"
#include "framework/GetString.h"
#include "framework/TipsMgr.h"
#include "net/MainClient.h"
#include "player/FormSurroundings.h"
#include "proto/Records.pb.h"
#include "sdk/SdkBase.h"
#include "tests/ui/support/GameTest.h"
#include "ui/hub/HubScenery.h"
#include "ui/settings/ChangeNameUI.h"
#include "ui/settings/GiftCodeExchangeUI.h"
#include "ui/settings/LanguageUI.h"
#include "ui/settings/PlayerInfoUI_New.h"

using namespace engine;
using namespace framework;
using namespace ui;
using testing::ElementsAre;
using testing::IsEmpty;

namespace {

struct SettingsTest : GameTest {
    // Looks for a shown field below the pop-ups, so the form to write in must be open already, and
    // hidden forms with a field of their own don't count.
    void Write(const std::string& text) {
        Forms().trans_PopUp->Below<InputField>(Search::ShownOnly)->SetText(text);
    }
};

}  // namespace

TEST_F(SettingsTest, AnotherLanguageIsAskedAboutStoredShownAndTold) {
    auto& texts = config::LanguageManager::instance();
    Show<LanguageUI>();
    Click("BtnSave");
    EXPECT_FALSE(IsOpen<DialogPromptUI>()) << "it is spoken already";

    Click("ja");
    Click("BtnSave");
    Click("DialogPromptUI/ObjectBg/BtnCancel");
    EXPECT_TRUE(Forms().Get<LanguageUI>()->Need<Toggle>("en")->IsOn()) << "back to what is spoken";

    Click("ja");
    Click("BtnSave");
    Click("DialogPromptUI/ObjectBg/BtnConfirm");
    EXPECT_FALSE(IsOpen<LanguageUI>());
    EXPECT_EQ(texts.LanguageType, config::LanguageManager::Elanguage_ja);
    EXPECT_EQ(config::XPlayerPrefs::instance().RecordLanguage(), 4);
    EXPECT_EQ(GetString("UI_Save"), "保存");
    // Exactly one message: neither saving the language already spoken nor the cancelled question
    // has told the server anything.
    EXPECT_THAT(heard, ElementsAre("SyncChangeLanguage"));
}

TEST_F(SettingsTest, TheFirstNameIsFreeAndTheNextOneCostsWhatTheServerTook) {
    // Client and server begin with the same sum, so that any later difference comes from the
    // renaming.
    player::Change(player().PlayerInfo).set_vrmb(1000);
    there().info.set_vrmb(1000);
    Show<ChangeNameUI>();
    Write("");
    Click("BtnConfirm");
    EXPECT_THAT(heard, IsEmpty()) << "an empty name isn't sent";

    Write("Old Brine");
    Click("BtnConfirm");
    EXPECT_FALSE(IsOpen<ChangeNameUI>());
    EXPECT_EQ(player().Name(), "Old Brine");
    EXPECT_EQ(player().PlayerInfo->vrmb(), 1000);

    auto form = Show<ChangeNameUI>();
    EXPECT_TRUE(form->Host().Find("Free")->IsActive()) << "the name is the same";
    Write("Young Brine");
    EXPECT_TRUE(form->Host().Find("Price")->IsActive());
    Click("BtnConfirm");
    EXPECT_EQ(player().Name(), "Young Brine");
    // The price isn't written here: the client must end with what the server has left, however
    // much it took, and the next check makes sure that it took something.
    EXPECT_EQ(player().PlayerInfo->vrmb(), there().info.vrmb());
    EXPECT_LT(player().PlayerInfo->vrmb(), 1000);

    // Only the server's purse is emptied. The client still holds what was left and sends the name,
    // so the refusal has to come from the server, and the old name has to stay.
    there().info.set_vrmb(0);
    Show<ChangeNameUI>();
    Write("Old Brine");
    Click("BtnConfirm");
    EXPECT_TRUE(Forms().InSight("DialogVrmbUI")) << "the server refused";
    EXPECT_EQ(player().Name(), "Young Brine");
}

TEST_F(SettingsTest, AGiftCodeBringsItsGiftsOnce) {
    const int before = player().PlayerInfo->vrmb();
    Show<GiftCodeExchangeUI>();
    Click("BtnConfirm");
    EXPECT_THAT(heard, IsEmpty());
    Write("Lantern");
    Click("BtnConfirm");
    EXPECT_FALSE(IsOpen<GiftCodeExchangeUI>()) << "however it is written";
    EXPECT_EQ(player().PlayerInfo->vrmb(), before + 100);
    EXPECT_EQ(player().PlayerInfo->vrmb(), there().info.vrmb());

    // The first is the same code in other letters, used up by now; the second is no code at all.
    // Both must end in a prompt and leave the sum at before + 100.
    for (auto code : {"LANTERN", "nothing"}) {
        Show<GiftCodeExchangeUI>();
        Write(code);
        // The prompt has a BtnConfirm too, so the path says whose is meant.
        Click("GiftCodeExchangeUI/ObjectBg/BtnConfirm");
        EXPECT_TRUE(IsOpen<DialogPromptUI>()) << code;
        Click("DialogPromptUI/ObjectBg/BtnConfirm");
        EXPECT_EQ(player().PlayerInfo->vrmb(), before + 100);
    }
    ExpectTheSameAfterALogin();
}

TEST_F(SettingsTest, OptionsHoldAtOnceAndStay) {
    auto& settings = config::XPlayerPrefs::instance();
    Assets::Create("BootScene/RenderQualityMgr", &engine.Root());
    auto form = Show<PlayerInfoUI_New>();
    form->Need<Slider>("Sound")->SetValue(0.3f);
    EXPECT_FLOAT_EQ(settings.SoundVolume, 0.3f);
    EXPECT_FLOAT_EQ(settings.MusicVolume, 1);
    Click("Low");
    EXPECT_EQ(settings.PictureQuality, 0);
    Click("TglSettings");
    Click("Language/Button");
    EXPECT_TRUE(IsOpen<LanguageUI>());
}

TEST_F(SettingsTest, TheFightIsOnlyHeardWhereItIsSeen) {
    const auto loudnessOfCoins = [] {
        Audio::Play("金币飞行");
        for (auto& voice : Audio::Voices())
            if (voice.id == "金币飞行") return voice.loudness;
        // No such voice gives -1, so the 0 expected in the city means played but silent, and not
        // left unplayed.
        return -1.f;
    };
    HubScenery::Show(HubMode::City);
    Show<PlayerInfoUI_New>()->Need<Slider>("Sound")->SetValue(0.3f);
    EXPECT_FLOAT_EQ(loudnessOfCoins(), 0);
    HubScenery::Show(HubMode::Battle);
    EXPECT_FLOAT_EQ(loudnessOfCoins(), 0.3f);
}

namespace {

struct AccountTest : SettingsTest {
    AccountTest() {
        config::GameConfigManager::instance().IsLoginBySDK = true;
        sdk::SdkBase::SetCurrent(&channel);
    }
    // The manager is one for the whole program, so it is set back to its defaults for the tests
    // that come after.
    ~AccountTest() override { config::GameConfigManager::instance() = {}; }

    struct Channel : sdk::SdkBase {
        std::string GetUid() const override { return uid; }
        std::string GetName() const override { return "Willa"; }
        // Succeeds at once, within the call. The uid is set before the result is told, as whoever
        // hears of it may ask GetUid straight away.
        void Login() override {
            uid = "w1";
            LoginResult(true);
        }
        std::string uid;
    } channel;
};

}  // namespace

TEST_F(AccountTest, IsBoundToThePlayer) {
    auto form = Show<PlayerInfoUI_New>();
    EXPECT_TRUE(form->Host().Find("RPAccount")->IsActive());
    Click("BtnLogin");
    EXPECT_EQ(player().PlayerInfo->accountid(), "w1");
    EXPECT_EQ(form->Need<Text>("TextAccount")->GetText(), "Signed in as Willa");
    Click("BtnLogout");
    EXPECT_FALSE(net::MainClient::instance().Connected()) << "the login begins anew";
    EXPECT_EQ(config::XPlayerPrefs::instance().LoginType, Msg::ELoginType_Device);
}

TEST_F(AccountTest, WithAPlayerOfItsOwnLogsThatOneIn) {
    // The server is told to refuse the binding because the account has another player. The client
    // must then drop the connection and keep the account as its way to log in, where a logout goes
    // back to the device.
    server->troubles.Add("refuse AccountBindA ERR_AccountBindOtherPlayer");
    Show<PlayerInfoUI_New>();
    Click("BtnLogin");
    EXPECT_FALSE(net::MainClient::instance().Connected()) << "the login begins anew";
    EXPECT_EQ(config::XPlayerPrefs::instance().LoginType, Msg::ELoginType_GPOrGC);
    EXPECT_FALSE(IsOpen<DialogPromptUI>());
}

TEST_F(SettingsTest, TheChoiceNotToBeAskedAgainIsKeptAndTold) {
    player::FormSurroundings surroundings;
    Surroundings::SetCurrent(&surroundings);
    auto prompt = TipsMgr::ShowDialogPrompt("Title", "Take them apart?");
    prompt->IsShowDecomposePrompt();
    Settle();
    Click("PromptTog");
    Click("BtnConfirm");
    EXPECT_TRUE(player().PlayerInfo->isherodecomposeprompt());
    EXPECT_TRUE(there().info.isherodecomposeprompt());
    EXPECT_THAT(heard, ElementsAre("SyncIsHeroDecomposePrompt"));

    // The question about quitting is no decompose prompt, so its answer must leave the count of
    // messages at the 1 from before.
    Forms().ShowDialogPromptExit();
    Settle();
    Click("BtnCancel");
    EXPECT_EQ(heard.size(), 1u) << "other questions tell nothing";
}

TEST_F(SettingsTest, LooksRight) {
    Look("got", [this] {
        Msg::LootObjectList list;
        for (auto kind : {Msg::EObject_Money, Msg::EObject_VRmb, Msg::EObject_HeroicSummonScroll}) {
            auto& object = *list.add_objlist();
            object.set_objtype(kind);
            // The amount grows with the number of the kind, so each tip shows a sum of its own.
            object.set_num(kind * 12345);
        }
        engine.RunFor(2.5);
        TipsMgr::ShowObjectTips(list.objlist());
    });
    engine.RunFor(3);
    Look("decompose", [] {
        auto prompt =
            TipsMgr::ShowDialogPrompt(GetString("UI_Notice"), GetString("UI_QuitGamePrompt"));
        prompt->IsShowDecomposePrompt();
    });
    Forms().Get<DialogPromptUI>()->CloseUIForm();
    Settle();

    player::Change(player().PlayerInfo).set_ischangename(true);
    Look("language", [this] { Forms().Show<LanguageUI>(); });
    Look("name", [this] {
        Forms().Show<ChangeNameUI>();
        Write("Old Brine II");
    });
    Look("gift-code", [this] { Forms().Show<GiftCodeExchangeUI>(); });
}
