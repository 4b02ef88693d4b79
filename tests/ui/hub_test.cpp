/*
 * Checks the hub, its dialogs, the notice board and the reminders, mostly for a player made up by
 * hand. The fixture fills the one shared PlayerData, the forms read it, and the tests alter it
 * through player::Change and look at the forms again. A notice is a title and a text, both given
 * as keys, so a text of the server has to be added to the languages before the board shows it. One
 * test runs on GameTest instead, because it asks what the server was told.
 */
#include "config/LanguageManager.h"
#include "engine/device/Device.h"
#include "engine/device/Notifications.h"
#include "engine/ui/ScrollView.h"
#include "engine/ui/Toggle.h"
#include "player/Change.h"
#include "player/Post.h"
#include "proto/Player.pb.h"
#include "tests/ui/support/GameTest.h"
#include "ui/basics/NotifyMgr.h"
#include "ui/dialogs/DialogPlayerUniqueIDUI.h"
#include "ui/dialogs/DialogVrmbUI.h"
#include "ui/dialogs/FuncDescUI.h"
#include "ui/hub/MainUIForm_New.h"
#include "ui/notices/NoticeBoardUI.h"

using namespace engine;
using namespace ui;
using player::PlayerData;

namespace {

struct HubTest : FormTest {
    HubTest() {
        // PlayerData is one for the whole process, so what an earlier test left there is cleared
        // before the figures go in, and the destructor clears it again for the next.
        PlayerData::ClearInstance();
        auto& info = player::Change(PlayerData::instance().PlayerInfo);
        info.set_id(100001);
        info.set_uniqueid("T100001");
        info.set_serverid(3);
        info.set_level(27);
        info.set_exp(900);
        info.set_portrait(5050011);
        info.set_viplevel(2);
        info.set_money(18400);
        info.set_vrmb(2350);
        info.mutable_copy()->set_idlecopyid(312);
        info.mutable_copy()->set_copyid(312);
        info.mutable_copy()->set_progress(4);
    }
    ~HubTest() override { PlayerData::ClearInstance(); }
    TestFight fight;
    // As the server's texts come.
    void AddText(const std::string& id, const std::string& text) {
        auto& language = config::LanguageManager::instance();
        // The same text goes into all five places, so whichever of them is read gives it.
        language.AddDyncLanguageData(id, {text, text, text, text, text});
    }
    void AddNotice(const std::string& title, const std::string& text) {
        auto& notice = *player::Change(PlayerData::instance().GameConf).add_noticemap();
        notice.set_key(title);
        notice.set_value(text);
    }
};

}  // namespace

TEST_F(HubTest, DialogsFitInAllLanguages) {
    Show<DialogPlayerUniqueIDUI>();
    Look("unique-id");
    Show<DialogVrmbUI>();
    Look("no-diamonds");
    Forms().CloseUIForms("DialogVrmbUI");
    Show<FuncDescUI>()->SetData("DATA_PrivacylTitle", "DATA_PrivacylContent");
    Look("privacy");
}

TEST_F(HubTest, TheMainScreenFitsInAllLanguages) {
    Show<MainUIForm_New>();
    Look("main");
}

TEST_F(HubTest, TheNoticeBoardKeepsItsTabAndHidesTheRest) {
    AddNotice("UI_Mail", "DATA_ProtocolContent");
    AddNotice("UI_Guild", "DATA_PrivacylContent");
    AddNotice("UI_Shop", "DATA_Tip1");
    auto board = Show<NoticeBoardUI>();
    Look("news");
    auto tabs = board->Host().Find("TabPos");
    tabs->Child(1)->Get<Toggle>()->SetOn(true);
    Settle();
    EXPECT_EQ(board->Need<Text>("NoticeText")->GetText(),
              framework::GetString("DATA_PrivacylContent"));
    Forms().CloseUIForms("NoticeBoardUI");
    Settle();
    player::Change(PlayerData::instance().GameConf).mutable_noticemap()->RemoveLast();
    Show<NoticeBoardUI>();
    // The tabs were found before the board was closed, so the board must come back with the same
    // nodes. Of three notices the last has gone: the tab at 1 is still chosen, and the one at 2
    // has no notice left and is hidden.
    EXPECT_TRUE(tabs->Child(1)->Get<Toggle>()->IsOn());
    EXPECT_FALSE(tabs->Child(2)->IsActive());
}

TEST_F(HubTest, WhoReadsNewsKeepsHisPlaceWhenAnotherTextComes) {
    std::string lines;
    for (int i = 0; i < 50; ++i) lines += "All that is new\n";
    AddText("DYNC_News", lines);
    AddNotice("UI_Mail", "DYNC_News");
    auto view = Show<NoticeBoardUI>()->Need<ScrollView>("View");
    view->SetPosition({0, 0.4f});
    player::TellForms();
    Settle();
    EXPECT_NEAR(view->Position().y, 0.4f, 0.01f);
}

TEST_F(HubTest, LinksInNoticesOpen) {
    std::string opened;
    Device::SetAddressOpener([&](const std::string& address) { return opened = address, true; });
    AddText("DYNC_News", "<a href=https://example.com/news>All that is new in our old tavern</a>");
    AddNotice("UI_Mail", "DYNC_News");
    Show<NoticeBoardUI>();
    Click("NoticeText");
    // The opener holds a reference to a local string and would outlive it, so it is taken away
    // before the test ends.
    Device::SetAddressOpener({});
    EXPECT_EQ(opened, "https://example.com/news");
}

TEST_F(GameTest, WhoDoesntWantNewsTellsTheServer) {
    Show<NoticeBoardUI>();
    Click("EjectTog");
    EXPECT_TRUE(there().info.isnonoticeboard());
}

TEST_F(HubTest, AReminderTakesThePlaceOfTheOldOne) {
    Notifications::SetCurrent(nullptr);
    NotifyMgr::Notify(1, "Tavern", "Full", 60);
    NotifyMgr::Notify(1, "Tavern", "Full again", 90);
    NotifyMgr::Notify(2, "Tavern", "Guests", 60);
    auto waiting = Notifications::Current().Scheduled();
    // Three calls, but two ids: the second call with id 1 replaced the first one.
    ASSERT_EQ(waiting.size(), 2u);
    EXPECT_EQ(waiting[0].text, "Full again");
    NotifyMgr::ClearAllNotify();
    EXPECT_TRUE(Notifications::Current().Scheduled().empty());
}
