/*
 * Turns the milestones of the login into reports and chooses their receiver by one question,
 * whether IsChannelTarn holds for the build. Such builds send events and user properties to
 * Reports, and the Adserving and Rangers calls to ChannelReports; the others send the funnel steps
 * that pass through Reached. The functions share no state of their own but read the player state
 * when called, so those that use PlayerInfo, such as Registered, Entered and LoggedOut, need a
 * player who is logged in.
 */
#include "boot/LoginReports.h"

#include "boot/DeviceInfo.h"
#include "config/GameConfigManager.h"
#include "config/TimeHelper.h"
#include "config/XPlayerPrefs.h"
#include "engine/core/Clock.h"
#include "engine/device/Device.h"
#include "player/ChannelReports.h"
#include "player/PlayerData.h"
#include "player/Reports.h"
#include "player/StockReports.h"
#include "player/parts/Formations.h"
#include "player/parts/Friends.h"
#include "proto/Player.pb.h"

namespace boot {

using player::ChannelReports;
using player::PlayerData;
using player::Reports;

namespace {

bool IsMakers() {
    return config::GameConfigManager::instance().IsChannelTarn();
}

config::CalendarTime LocalTime() {
    return config::TimeHelper::GetLocalTime(engine::Clock::UtcSeconds());
}

// The maker's services count players without the last four digits.
int32_t ShortId() {
    // An id of 1234567890 becomes 123456. The division comes before the cast, so ids up to about
    // 21 trillion fit into 32 bits.
    return static_cast<int32_t>(PlayerData::instance().PlayerInfo->id() / 10000);
}

// Called on entering and on logging out, so the properties show the player's state at both ends of
// a session.
void SendPlayer() {
    auto& player = PlayerData::instance();
    auto& info = *player.PlayerInfo;
    auto& reports = Reports::Current();
    reports.SendUserSet("role_id", info.id());
    reports.SendUserSet("account", info.accountid());
    reports.SendUserSet("fighting_capacity",
                        player.formations->GetTeamFighting(player.CurrentFormationIndex()));
    reports.SendUserSet("friends_amount", static_cast<int64_t>(player.friends->FriendList.Size()));
    reports.SendUserSet("coins_amount", info.money());
    reports.SendUserSet("diamond_amount", int64_t(info.vrmb()));
    reports.SendUserSet("items_list_cur", player::GetItemDataStr());
    reports.SendUserSet("hero_list_cur", player::GetHeroCurStr());
}

}  // namespace

// The one gate for funnel steps: callers report in every build, and the maker's builds drop the
// steps here.
void LoginReports::Reached(const player::FunnelStep& step) {
    if (!IsMakers()) ChannelReports::Current().SendEvent(step);
}

void LoginReports::Begin() {
    if (IsMakers()) ChannelReports::Current().AdservingInit();
    Reached(player::KTypeGameBoot);
}

// LogInPlayer calls this before the answer is applied, so the id comes as an argument and not from
// PlayerInfo, which may still hold the earlier player.
void LoginReports::LoggedIn(int64_t playerID) {
    Reached(player::KTypePlayerLogin);
    if (!IsMakers()) return;
    Reports::Current().Login(std::to_string(playerID));
    Reports::Current().SendEvent("app_login", {});
}

void LoginReports::Registered() {
    if (!IsMakers()) return;
    ChannelReports::Current().AdservingRegister(ShortId());
    ChannelReports::Current().OnRangersRegister();
    auto& reports = Reports::Current();
    reports.SendEvent("create_account", {});
    reports.SendEvent("create_role", {});
    // One reading for both, so role and account get the same time.
    auto now = LocalTime();
    auto& info = *PlayerData::instance().PlayerInfo;
    reports.SendUserSet("role_create_time", now);
    reports.SendUserSet("account_create_time", now);
    reports.SendUserSet("is_old_player", false);
    reports.SendUserSet("platform_id", engine::Device::System());
    reports.SendUserSet("region_id", info.region());
    reports.SendUserSet("channel_id", config::GameConfigManager::instance().Identifier);
    reports.SendUserSet("server_id", int64_t(info.serverid()));
    PlayerData::instance().TarnQuickSdkCreateRole();
}

void LoginReports::Applied() {
    if (IsMakers())
        Reports::Current().SendUserSet("device_id", DeviceInfo::GetAndroidId());
    else
        ChannelReports::Current().LoginReport();
}

void LoginReports::StoryBegins() {
    if (IsMakers()) Reports::Current().SendEvent("watch_cartoon", {std::string("start")});
    Reached(player::KTypePlayCartoon);
}

void LoginReports::StoryEnds(const char* how) {
    if (IsMakers()) Reports::Current().SendEvent("watch_cartoon", {std::string(how)});
    Reached(player::KTypeAnimationEnd);
}

// FinishReconnect calls this as well, so last_login_time also moves when a lost connection is
// restored.
void LoginReports::Entered() {
    if (!IsMakers()) return;
    auto now = LocalTime();
    SendPlayer();
    Reports::Current().SendUserSet("last_login_time", now);
    ChannelReports::Current().AdservingLogin(ShortId());
    ChannelReports::Current().OnRangersLogin();
}

// Only the reports depend on the build; the mark is cleared in both kinds.
void LoginReports::FirstInScene() {
    if (!IsMakers()) ChannelReports::Current().InitStoreList();
    Reached(player::KTypeEnterGame);
    config::XPlayerPrefs::instance().IsFirstEnterGame = false;
}

void LoginReports::LoggedOut() {
    if (!IsMakers()) return;
    Reports::Current().Logout();
    Reports::Current().SendUserSet("device_id", DeviceInfo::GetAndroidId());
    SendPlayer();
}

void LoginReports::ChangedServer() {
    if (IsMakers()) Reports::Current().SendEvent("change_account", {});
}

void LoginReports::QuitAfterLoss() {
    if (IsMakers()) Reports::Current().SendEvent("quit_account", {});
}

// In other builds found is dropped without being called, so TellOfNewClient keeps the url of the
// server's answer.
void LoginReports::AskForPackageAddress(engine::Callback<const std::string&> found) {
    if (IsMakers()) ChannelReports::Current().AdservingApkUrl(std::move(found));
}

// LogInPlayer sends this as the channel of its question; in the maker's builds it is empty.
std::string LoginReports::ChannelNumber() {
    return IsMakers() ? "" : ChannelReports::Current().ChannelNo();
}

}  // namespace boot
