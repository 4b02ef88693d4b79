/*
 * Shows the boot dialogs and the server list without a login, on player data that the tests fill
 * in themselves. The fixture empties the shared player and its map of characters before and after
 * each test. One test looks at the dialogs with and without a help address; the other checks the
 * order of the servers and what a click on them asks.
 */
#include "boot/DialogLoginErrUI.h"
#include "boot/DialogNetDisconnectUI.h"
#include "boot/SelectServerUI.h"
#include "config/GameConfigManager.h"
#include "engine/ui/RecyclingList.h"
#include "framework/DialogPromptUI.h"
#include "player/Change.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"
#include "tests/framework/support/FormTest.h"

using namespace engine;
using namespace boot;
using player::PlayerData;

namespace {

struct LoginFormsTest : FormTest {
    LoginFormsTest() {
        PlayerData::ClearInstance();
        PlayerData::PBIMap.Clear();  // other tests leave theirs
    }
    ~LoginFormsTest() override {
        PlayerData::ClearInstance();
        PlayerData::PBIMap.Clear();
    }
    void AddPlayer(int server, int64_t id, int portrait) {
        auto brief = std::make_shared<Msg::PlayerBriefInfo>();
        brief->set_serverid(server);
        brief->set_playerid(id);
        brief->set_level(12);
        brief->set_portrait(portrait);
        // The server is the key, so the map holds one character for each.
        PlayerData::PBIMap.Set(server, brief);
    }
};

}  // namespace

TEST_F(LoginFormsTest, DialogsFitInAllLanguages) {
    Show<DialogNetDisconnectUI>();
    Look("lost");
    Forms().CloseUIForms("DialogNetDisconnectUI");
    auto refused = Show<DialogLoginErrUI>();
    Look("refused", [&] { refused->SetErr(Msg::ERR_PlayerLoginRepeat); });
    config::GameConfigManager::instance().HelpAddress = "https://help.example";
    Look("refused-with-help", [&] { refused->SetErr(Msg::ERR_PlayerLoginRepeat); });
    Show<DialogNetDisconnectUI>();
    Look("lost-with-help");
    // The configuration is shared, so the help address would otherwise stay for later tests.
    config::GameConfigManager::instance() = {};
}

TEST_F(LoginFormsTest, ServersStandInTheirOrder) {
    auto& player = PlayerData::instance();
    player::Change(player.PlayerInfo).set_id(100001);
    player::Change(player.PlayerInfo).set_serverid(3);
    player::Change(player.PlayerInfo).set_level(27);
    player::Change(player.PlayerInfo).set_portrait(5050011);
    player::Change(player.GameConf).set_maxserverid(6);
    AddPlayer(5, 100002, 3031202);
    AddPlayer(3, 100001, 5050011);
    AddPlayer(9, 100003, 101);  // no longer offered, but the player has somebody there
    auto list = Show<SelectServerUI>()->Need<RecyclingList>("GridServers");
    std::string servers;
    for (int i = 0; auto row = list->RowOf(i); ++i)
        servers += row->Find("TextSeverID")->Get<Text>()->GetText() + " ";
    // First the player's present server 3, then 5 and 9 where he has characters, then the others
    // down from the highest offered, 6, without those already listed.
    EXPECT_EQ(servers, "S003 S005 S009 S006 S004 S002 S001 ");
    Look("servers");

    list->RowOf(0)->Get<Button>()->Click();
    EXPECT_FALSE(IsOpen<framework::DialogPromptUI>()) << "there he is";
    // Row 1 is server 5, where another character of his stands, so moving there has to be
    // confirmed first.
    list->RowOf(1)->Find("PortraitPos")->Get<Button>()->Click();
    Settle();
    EXPECT_TRUE(IsOpen<framework::DialogPromptUI>());
}
