// What the fights beside the campaign bring: event copies, tower, mythical copies, guild boss.
// Those of trial, dragon, guild monster and other players stand with their subjects.
#include "config/tables/CfgMgr.h"
#include "config/tables/event_copy.pb.h"
#include "player/Change.h"
#include "player/GuildManager.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Reports.h"
#include "player/parts/Bag.h"
#include "player/parts/Copies.h"
#include "player/parts/Quests.h"
#include "proto/Copies.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"

namespace player {

ACCEPTED(PassEventCopyA) {
    auto& player = PlayerData::instance();
    const auto copy = config::CfgMgr::GetRecordById<Config::event_copy>(msg.eventcopyid());
    if (auto info = copy ? player.copies->EventCopyMap.Get(copy->type()) : nullptr) {
        Change(info).set_passtimes(msg.passedtimes());
        Change(info).set_passcopyrank(copy->rank());
    }
    for (auto& award : msg.lootobjlist())
        player.bag->GainObject(award, Msg::EObjectSourceType_EventCopyAward, true);
    player.quests->FinishedLoopQuest(Msg::ELoopQuestType_EventCopy, 1);
    player.quests->AddRookieQuestProgress(Msg::ERookieQuestType_PassEventCopy, 0, 1);
    Reports::Current().SendEvent("event_copy", {"battle", msg.eventcopyid()});
    Post(NotificationMsg::RefreshEventCopy);
    Post(NotificationMsg::RPEventCopy);
}

// Booked as an event copy's, as the server does.
ACCEPTED(EndChallengeCopyA) {
    auto& player = PlayerData::instance();
    auto& info = Change(player.PlayerInfo);
    if (msg.ispass()) {
        info.set_challengecopyid(msg.challengecopyid());
        for (auto& award : msg.awardlist())
            player.bag->GainObject(award, Msg::EObjectSourceType_EventCopyAward, true);
        Reports::Current().SendUserSet("max_challenge_stage", msg.challengecopyid());
    } else {
        info.set_challengefailedtimes(msg.failedtimes());
    }
    player.quests->FinishedLoopQuest(Msg::ELoopQuestType_ChallengeBattle, 1);
    player.quests->AddRookieQuestProgress(Msg::ERookieQuestType_PassChallenge, 0,
                                          msg.challengecopyid());
    Reports::Current().SendEvent("challenge", {"battle", info.challengecopyid()});
    Post(NotificationMsg::PlayerInfoChange);
    Post(NotificationMsg::RPRole);
}

ACCEPTED(MythicalCopyBattleEndA) {
    if (msg.battleresult() != Msg::EPVPBattleResult_Win) return;
    auto& player = PlayerData::instance();
    player.copies->AddMythicalCopyPass(msg.id(), msg.star());
    for (auto& award : msg.lootlist())
        player.bag->GainObject(award, Msg::EObjectSourceType_EventCopyAward, true);
    player.quests->AddRookieQuestProgress(Msg::ERookieQuestType_MythicalCopyStar, 0, msg.star());
    Reports::Current().SendEvent("mythical_boss", {"battle", msg.id(), msg.star()});
    Post(NotificationMsg::PlayerInfoChange);
}

ACCEPTED(GuildBossEndA) {
    auto& player = PlayerData::instance();
    player.bag->AddMoney(msg.money(), Msg::EMoneyAddType_GuildBossLoot, true);
    player.bag->GainObject(Msg::EObject_GuildCoin, msg.guildgold(),
                           Msg::EObjectSourceType_GuildBossLoot);
    for (auto& award : msg.awardlist())
        player.bag->GainObject(award, Msg::EObjectSourceType_GuildBoss, true);
    if (auto guild = GuildManager::instance().guildSelf) Change(guild).set_raid_times(msg.times());
    player.quests->AddRookieQuestProgress(Msg::ERookieQuestType_GuildBattle, 0, 1);
    Reports::Current().SendEvent("guild_boss", {"battle"});
}

}  // namespace player
