// What the fights beside the campaign bring: event copies, tower, mythical copies, guild boss.
// Those of trial, dragon, guild monster and other players stand with their subjects.
#include "config/tables/CfgMgr.h"
#include "config/tables/event_copy.pb.h"
#include "player/Change.h"
#include "player/Deeds.h"
#include "player/PlayerData.h"
#include "player/Post.h"
#include "player/Pushes.h"
#include "player/Reports.h"
#include "player/RewardReports.h"
#include "player/parts/Bag.h"
#include "player/parts/Copies.h"
#include "player/parts/Formations.h"
#include "player/parts/Guild.h"
#include "proto/Copies.pb.h"
#include "proto/Guild.pb.h"
#include "proto/Player.pb.h"
#include "proto/PlayerRecords.pb.h"

namespace player {

namespace {

// A copy was beaten, or has paid without a fight: the kind's attempts and everything that counts.
template <class Paid>
void CountEventCopy(PlayerData& player, const Paid& msg, int32_t kind) {
    // The answer carries the new total of attempts, so it overwrites the count instead of adding
    // to it. A kind without an entry only misses this count; the loot and the deed below still
    // follow.
    if (auto info = player.copies->EventCopyMap.Get(kind))
        Change(info).set_passtimes(msg.passedtimes());
    player.bag->GainObjects(msg.lootobjlist(), Msg::EObjectSourceType_EventCopyAward);
    Did(Deed::EventCopyPassed);
}

// The tower's awards are booked as an event copy's, as the server does.
template <class Ended>
void EndFloor(PlayerData& player, const Ended& msg, bool isPassed) {
    // The reference stays in use to the end: the report below reads the copy id from it, which is
    // the floor just passed after a win and the one stored earlier after a loss.
    auto& info = Change(player.PlayerInfo);
    if (isPassed) {
        info.set_challengecopyid(msg.challengecopyid());
        player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_EventCopyAward);
        Reports::Current().SendUserSet("max_challenge_stage", msg.challengecopyid());
    } else {
        // A loss changes only this number, which is the total named by the answer. Awards and the
        // stored floor stay untouched.
        info.set_challengefailedtimes(msg.failedtimes());
    }
    Did(Deed::TowerFought);
    Reports::Current().SendEvent("challenge", {"battle", info.challengecopyid()});
    Post(NotificationMsg::PlayerInfoChange);
}

}  // namespace

// ---------------------------------------------------------------- event copies

ACCEPTED(PassEventCopyA) {
    auto& player = PlayerData::instance();
    // The answer names the copy, but the map of event copies goes by kind, so the table row is
    // needed to find the entry.
    const auto copy = config::CfgMgr::GetRecordById<Config::event_copy>(msg.eventcopyid());
    // Without a row there is no kind to look up, and without an entry no place for the rank. In
    // both cases the rank is skipped and the rest goes on.
    if (auto info = copy ? player.copies->EventCopyMap.Get(copy->type()) : nullptr)
        Change(info).set_passcopyrank(copy->rank());
    // A copy that the table doesn't know counts as kind 0, so that its loot is still gained.
    CountEventCopy(player, msg, copy ? copy->type() : 0);
    Reports::Current().SendEvent("event_copy", {"battle", msg.eventcopyid()});
}

// Unlike a won fight, this leaves the passed rank as it is. Attempts, loot and deed take the same
// way through CountEventCopy, and the report also names what was gained.
ACCEPTED(AwardDirectlyEventCopyA) {
    const auto copy = config::CfgMgr::GetRecordById<Config::event_copy>(msg.eventcopyid());
    CountEventCopy(PlayerData::instance(), msg, copy ? copy->type() : 0);
    Reports::Current().SendEvent(
        "complete_activity",
        {msg.eventcopyid(), "", RewardTexts(msg.lootobjlist()), msg.passedtimes()});
}

// The number of bought attempts is the total after the purchase, not an increment. The price is
// taken even when the kind has no entry to count it in.
ACCEPTED(BuyEventCopyExtraTimesA) {
    auto& player = PlayerData::instance();
    if (auto info = player.copies->EventCopyMap.Get(msg.copytype()))
        Change(info).set_boughttimes(msg.boughttimes());
    player.bag->SubVrmb(msg.vrmbconsume(), Msg::EVRmbSubType_BuyEventCopyTimes);
}

// ---------------------------------------------------------------- the tower

ACCEPTED(EndChallengeCopyA) {
    EndFloor(PlayerData::instance(), msg, msg.ispass());
}

// Without a fight, for a team that is far stronger. Its line-up was saved before.
ACCEPTED(ChallengeCopyDirectlyA) {
    auto& player = PlayerData::instance();
    // This answer gives a battle result where the other one has a plain flag. Whatever is not a
    // win goes to EndFloor as a loss.
    const bool isPassed = msg.result() == Msg::EPVPBattleResult_Win;
    // The line-up changes only after a win, and only if the answer holds one. This comes before
    // EndFloor, so that it is in place when the change is posted there.
    if (isPassed && msg.has_formation())
        player.formations->ChangeFormation(msg.formation(), msg.formation().index(),
                                           player.PlayerInfo->idleformation(), msg.petid());
    EndFloor(player, msg, isPassed);
}

// ---------------------------------------------------------------- mythical copies

ACCEPTED(MythicalCopyGetAwardA) {
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_NULL);
    player.copies->SetMythicalAwardReceived(msg.id());
}

ACCEPTED(MythicalCopyBattleEndA) {
    // A fight that wasn't won ends here: no stars, no loot, no deed, no report and no notice.
    if (msg.battleresult() != Msg::EPVPBattleResult_Win) return;
    auto& player = PlayerData::instance();
    player.copies->AddMythicalCopyPass(msg.id(), msg.star());
    player.bag->GainObjects(msg.lootlist(), Msg::EObjectSourceType_EventCopyAward);
    // The deed counts stars, not victories: a win with 3 stars counts as 3.
    Did(Deed::MythicalStarsWon, {.count = msg.star()});
    Reports::Current().SendEvent("mythical_boss", {"battle", msg.id(), msg.star()});
    Post(NotificationMsg::PlayerInfoChange);
}

// ---------------------------------------------------------------- the guild's boss

ACCEPTED(GuildBossEndA) {
    auto& player = PlayerData::instance();
    player.bag->AddMoney(msg.money(), Msg::EMoneyAddType_GuildBossLoot, true);
    player.bag->GainObject(Msg::EObject_GuildCoin, msg.guildgold(),
                           Msg::EObjectSourceType_GuildBossLoot);
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_GuildBoss);
    // The player may have no guild at this moment. Then the loot and the deed stand, and only the
    // number of raids, which the answer gives as a total, has nowhere to go.
    if (auto guild = player.guild->guildSelf) Change(guild).set_raid_times(msg.times());
    Did(Deed::GuildBossFought);
    Reports::Current().SendEvent("guild_boss", {"battle"});
}

}  // namespace player
