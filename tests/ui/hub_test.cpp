#include "boot/DialogLoginErrUI.h"
#include "boot/DialogNetDisconnectUI.h"
#include "boot/DialogPlayerUniqueIDUI.h"
#include "boot/DialogVrmbUI.h"
#include "boot/FuncDescUI.h"
#include "boot/MainUIForm_New.h"
#include "boot/NoticeBoardUI.h"
#include "boot/SelectServerUI.h"
#include "config/GameConfigManager.h"
#include "config/LanguageManager.h"
#include "engine/device/Device.h"
#include "engine/ui/RecyclingList.h"
#include "engine/ui/Toggle.h"
#include "player/PlayerData.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"
#include "tests/framework/support/FormTest.h"

using namespace engine;
using namespace boot;
using player::PlayerData;

namespace {

struct BootFormsTest : FormTest {
    BootFormsTest() {
        PlayerData::ClearInstance();
        auto& info = *PlayerData::instance().PlayerInfo;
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
        info.mutable_copy()->set_progress(4);
    }
    ~BootFormsTest() override {
        PlayerData::ClearInstance();
        PlayerData::PBIMap.Clear();
    }
    void AddPlayer(int server, int64_t id, int portrait) {
        auto brief = std::make_shared<Msg::PlayerBriefInfo>();
        brief->set_serverid(server);
        brief->set_playerid(id);
        brief->set_level(12);
        brief->set_portrait(portrait);
        PlayerData::PBIMap.Set(server, brief);
    }
    // As the server's texts come.
    void AddText(const std::string& id, const std::string& text) {
        auto& language = config::LanguageManager::instance();
        language.AddDyncLanguageData(id, {text, text, text, text, text});
    }
    void AddNotice(const std::string& title, const std::string& text) {
        auto& notice = *PlayerData::instance().GameConf->add_noticemap();
        notice.set_key(title);
        notice.set_value(text);
    }
};

}  // namespace

TEST_F(BootFormsTest, DialogsFitInAllLanguages) {
    Show<DialogNetDisconnectUI>();
    Look("lost");
    Forms().CloseUIForms("DialogNetDisconnectUI");
    auto refused = Show<DialogLoginErrUI>();
    Look("refused", [&] { refused->SetErr(Msg::ERR_PlayerLoginRepeat); });
    config::GameConfigManager::instance().HelpAddress = "https://help.example";
    Look("refused-with-help", [&] { refused->SetErr(Msg::ERR_PlayerLoginRepeat); });
    Show<DialogNetDisconnectUI>();
    Look("lost-with-help");
    Forms().CloseUIForms("DialogNetDisconnectUI");
    config::GameConfigManager::instance() = {};
    Show<DialogPlayerUniqueIDUI>();
    Look("unique-id");
    Show<DialogVrmbUI>();
    Look("no-diamonds");
    Forms().CloseUIForms("DialogVrmbUI");
    Show<FuncDescUI>()->SetData("DATA_PrivacylTitle", "DATA_PrivacylContent");
    Look("privacy");
}

TEST_F(BootFormsTest, TheMainScreenFitsInAllLanguages) {
    Show<MainUIForm_New>();
    Look("main");
}

TEST_F(BootFormsTest, ServersStandInTheirOrder) {
    PlayerData::instance().GameConf->set_maxserverid(6);
    AddPlayer(5, 100002, 3031202);
    AddPlayer(3, 100001, 5050011);
    AddPlayer(9, 100003, 101);  // no longer offered, but the player has somebody there
    auto form = Show<SelectServerUI>();
    std::vector<int> servers;
    for (int i = 0; i < form->Host().Below<RecyclingList>()->Count(); ++i)
        servers.push_back(form->Row(i).serverID);
    EXPECT_EQ(servers, (std::vector<int>{3, 5, 9, 6, 4, 2, 1}));
    Look("servers");
}

TEST_F(BootFormsTest, TheNoticeBoardKeepsItsTabAndHidesTheRest) {
    AddNotice("UI_Mail", "DATA_ProtocolContent");
    AddNotice("UI_Guild", "DATA_PrivacylContent");
    AddNotice("UI_Shop", "DATA_Tip1");
    auto board = Show<NoticeBoardUI>();
    Look("news");
    auto tabs = board->Host().Find("TabPos");
    tabs->Child(1)->Get<Toggle>()->SetOn(true);
    Forms().CloseUIForms("NoticeBoardUI");
    Settle();
    PlayerData::instance().GameConf->mutable_noticemap()->RemoveLast();
    Show<NoticeBoardUI>();
    EXPECT_TRUE(tabs->Child(1)->Get<Toggle>()->IsOn());
    EXPECT_FALSE(tabs->Child(2)->IsActive());
}

TEST_F(BootFormsTest, LinksInNoticesOpen) {
    std::string opened;
    Device::SetAddressOpener([&](const std::string& address) { return opened = address, true; });
    AddText("DYNC_News", "<a href=https://example.com/news>All that is new in our old tavern</a>");
    AddNotice("UI_Mail", "DYNC_News");
    Show<NoticeBoardUI>();
    Click("NoticeText");
    Device::SetAddressOpener({});
    EXPECT_EQ(opened, "https://example.com/news");
}
