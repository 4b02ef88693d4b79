#include "player/Pushes.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/quest_award.pb.h"
#include "net/MainClient.h"
#include "player/GuildManager.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "proto/Activities.pb.h"
#include "proto/Arena.pb.h"
#include "proto/Campaign.pb.h"
#include "proto/Chat.pb.h"
#include "proto/Daily.pb.h"
#include "proto/Friends.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Heroes.pb.h"
#include "proto/Mail.pb.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"
#include "proto/Purchases.pb.h"
#include "proto/Summons.pb.h"
#include "proto/Trail.pb.h"

namespace player {
namespace {

constexpr int32_t KBattlePassAwards = 3;  // the type of their rows in quest_award

PlayerData& Player() {
    return PlayerData::instance();
}

Msg::PlayerInfo& Info() {
    return *Player().PlayerInfo;
}

// Which list of friends a screen has to renew.
enum FriendList { Friends = 0, Requests = 2 };

void PostFriends(FriendList list) {
    Post(NotificationMsg::FriendInfoChange, framework::EventOneInt(list));
    Post(NotificationMsg::RPFriend);
}

// ---------------------------------------------------------------- offers of the hub

void Take(const Msg::NotifyRandomAward& msg) {
    *Info().mutable_randomaward() = msg.awardobj();
    Info().mutable_randomaward()->clear_extent();
    Info().set_lastrandomawardrefreshat(msg.timestamp());
    Post(NotificationMsg::RefreshRandomAward);
}

void Take(const Msg::NotifyRandomAwardExpire&) {
    Info().clear_randomaward();
    Post(NotificationMsg::RefreshRandomAward);
}

void Take(const Msg::NotifyLimitTask& msg) {
    *Info().mutable_limittask() = msg.taskinfo();
    Post(NotificationMsg::RefreshLimitTask);
}

void Take(const Msg::NotifyLimitTaskExpire&) {
    Info().clear_limittask();
    Post(NotificationMsg::RefreshLimitTask);
}

// ---------------------------------------------------------------- gains

void Take(const Msg::NotifyAddHero& msg) {
    Player().AddHeroesToUnBattle({msg.hi()});
    Post(NotificationMsg::FormationChange);
}

void Take(const Msg::NotifyAddObject& msg) {
    Player().GainObject(msg.obj(), Msg::EObjectSourceType_NULL, true);
}

// ---------------------------------------------------------------- mail, friends, chat

void Take(const Msg::NotifyNewMail& msg) {
    Player().AddMail(msg.newmail());
    Post(NotificationMsg::RPMail);
}

void Take(const Msg::NotifyNewFriendRequest& msg) {
    Player().AddFriendRequest(msg.fr());
    PostFriends(Requests);
}

void Take(const Msg::NotifyNewFriend& msg) {
    Player().AddFriend(msg.fdi());
    PostFriends(Friends);
}

void Take(const Msg::NotifyDeleteFriend& msg) {
    Player().DeleteFriend(msg.playerid());
    PostFriends(Friends);
}

void Take(const Msg::NotifyObtainFriendGift& msg) {
    if (auto sender = Player().FriendList.Get(msg.playerid()))
        sender->mutable_fi()->set_giftstatus(Msg::EFriendGiftStatusType_CanRecieve);
    PostFriends(Friends);
}

void Take(const Msg::NotifyChat& msg) {
    Player().AddNewChat(msg);
    Post(NotificationMsg::NewChat, framework::EventOneInt(msg.chatchannel()));
}

// ---------------------------------------------------------------- resets

void Take(const Msg::NotifyPlayerDailyUpdate& msg) {
    Player().DailyUpdate(msg);
}

void Take(const Msg::NotifyPlayerWeeklyUpdate& msg) {
    Player().WeeklyUpdate(msg);
}

void Take(const Msg::NotifyPlayerMonthlyUpdate& msg) {
    Player().MonthlyUpdate(msg);
}

void Take(const Msg::NotifyNewNotice& msg) {
    Player().OnNewNotice(msg);
}

void Take(const Msg::NotifyAlchemyRefresh&) {
    for (auto& [type, isTaken] : Player().AlchemyInfo) isTaken = false;
    Post(NotificationMsg::PlayerInfoChange);
}

void Take(const Msg::NotifyResetIapTimes& msg) {
    Player().AllowAgain(msg.iaptype());
}

void Take(const Msg::NotifySummonActivityReset& msg) {
    Info().set_lastactivitysummonat(msg.lastactivitysummonat());
    Info().set_summonscore(0);
    Info().set_isactivitysummon10(false);
    Info().set_isactivitysummonscore(false);
    Post(NotificationMsg::RefreshSummonInfo);
}

void Take(const Msg::NotifyTrailReset& msg) {
    Player().TrailInfo = nullptr;
    Info().set_lasttrailresetat(msg.lasttrailresetat());
}

void Take(const Msg::LoopQuestMoneyReset& msg) {
    auto& quests = *Player().LootQuests;
    quests.set_loopquestmoneyendtime(msg.loopquestmoneyendtime());
    quests.set_loopquestmoney(0);
    quests.set_loopquestisbattlepass(0);
    for (auto& claim : *quests.mutable_loopquestmoneyget()) {
        auto award = config::CfgMgr::GetRecordById<Config::quest_award>(claim.key());
        if (award && award->type() == KBattlePassAwards) claim.set_value(0);
    }
    Post(NotificationMsg::RefreshBattlePassIsEnd);
}

void Take(const Msg::NotifyActivityUpdate& msg) {
    auto& player = Player();
    player.ActivityList.Clear();
    for (auto& activity : msg.ai().activitylist())
        player.ActivityList.Set(activity.activityid(),
                                std::make_shared<Msg::ActivityUnit>(activity));
    player.ActivityAccumulatedRmb = 0;
    player.ActivityScore = 0;
    player.ActivityType = msg.ai().serveractivitytype();
    player.AllowAgain(Msg::EIapType_LimitActivity);
}

// ---------------------------------------------------------------- shops and wheels

void Take(const Msg::NotifyWheelAutoRefresh& msg) {
    auto& wheel = msg.isadvanced() ? Player().AdvancedWheelList : Player().NormalWheelList;
    wheel.clear();
    for (auto& slot : msg.wheelobjlist())
        wheel[slot.location()] = std::make_shared<Msg::WheelObjectInfo>(slot);
    int32_t now = Player().GetCurrentTimestamp();
    if (msg.isadvanced())
        Info().set_advancedwheelrefreshtime(now);
    else
        Info().set_normalwheelrefreshtime(now);
    Post(NotificationMsg::RefreshWheelInfo);
}

void Restock(Records<int32_t, Msg::ShopGoods>& shop, const Msg::NotifyShopAutoRefresh& msg,
             void (Msg::PlayerInfo::*setRefreshedAt)(int32_t)) {
    shop.Clear();
    for (auto& goods : msg.shopgoodslist())
        shop.Set(goods.location(), std::make_shared<Msg::ShopGoods>(goods));
    (Info().*setRefreshedAt)(msg.lastrefreshat());
}

void Take(const Msg::NotifyShopAutoRefresh& msg) {
    using Info = Msg::PlayerInfo;
    auto& player = Player();
    switch (msg.shoptype()) {
        case Msg::EShopType_Normal:
            Restock(player.ShopGoods, msg, &Info::set_lastshoprefresh);
            player.PlayerInfo->set_shoprefreshtimes(0);
            break;
        case Msg::EShopType_Soul:
            Restock(player.SoulShopGoods, msg, &Info::set_lastsoulshoprefresh);
            break;
        case Msg::EShopType_Lucky:
            Restock(player.LuckShopGoods, msg, &Info::set_lastluckyshoprefresh);
            break;
        case Msg::EShopType_Trail:
            Restock(player.TrailShopGoods, msg, &Info::set_lasttrailshoprefreshat);
            break;
        case Msg::EShopType_Guild:
            Restock(player.GuildShopGoods, msg, &Info::set_lastguildshoprefreshat);
            break;
        default:
            break;
    }
    Post(NotificationMsg::RefreshShop, framework::EventOneInt(msg.shoptype()));
}

// ---------------------------------------------------------------- battles

void Take(const Msg::NotifyPVPBattleRecord& msg) {
    auto& player = Player();
    if (msg.playerid() != player.PlayerInfo->id()) return;
    player.PVPScore = msg.score();
    player.PVPRank = msg.rank();
    player.PVPHighestRank = msg.highestrank();
    player.AddBattleRecord(msg.battlerecord());
}

void Take(const Msg::GuildMonsterPInfo& msg) {
    Player().GuildMonsterPInfo = std::make_shared<Msg::GuildMonsterPInfo>(msg);
}

void Take(const Msg::GuildMonsterGInfo& msg) {
    auto guild = GuildManager::instance().guildSelf;
    if (!guild) return;
    *guild->mutable_guildmonsterginfo() = msg;
    Post(NotificationMsg::GuildMonsterChange);
}

void Take(const Msg::GuildMonsterBoss& msg) {
    auto guild = GuildManager::instance().guildSelf;
    if (!guild) return;
    for (auto& boss : *guild->mutable_guildmonsterginfo()->mutable_bosslist()) {
        if (boss.bossid() != msg.bossid()) continue;
        boss = msg;
        return Post(NotificationMsg::GuildMonsterChange);
    }
}

template <class... Messages>
void Hear(Pushes* pushes) {
    auto& client = net::MainClient::instance();
    (client.RegisterOpFunc<Messages>(pushes, [](const Messages& msg) { Take(msg); }), ...);
}

}  // namespace

Pushes::Pushes() {
    Hear<Msg::NotifyRandomAward, Msg::NotifyRandomAwardExpire, Msg::NotifyLimitTask,
         Msg::NotifyLimitTaskExpire, Msg::NotifyAddHero, Msg::NotifyAddObject, Msg::NotifyNewMail,
         Msg::NotifyNewFriendRequest, Msg::NotifyNewFriend, Msg::NotifyDeleteFriend,
         Msg::NotifyObtainFriendGift, Msg::NotifyChat, Msg::NotifyPlayerDailyUpdate,
         Msg::NotifyPlayerWeeklyUpdate, Msg::NotifyPlayerMonthlyUpdate, Msg::NotifyNewNotice,
         Msg::NotifyAlchemyRefresh, Msg::NotifyResetIapTimes, Msg::NotifySummonActivityReset,
         Msg::NotifyTrailReset, Msg::LoopQuestMoneyReset, Msg::NotifyActivityUpdate,
         Msg::NotifyWheelAutoRefresh, Msg::NotifyShopAutoRefresh, Msg::NotifyPVPBattleRecord,
         Msg::GuildMonsterPInfo, Msg::GuildMonsterGInfo, Msg::GuildMonsterBoss>(this);
}

}  // namespace player
