/*
 * Keeps the player's standing, opponents and battle records in the arena and on the ladder. The
 * answers to the info requests replace this state as a whole, and the end of each fight then
 * updates it and adds one record. An arena fight takes the same path whether it was played or
 * decided at once, and also books its award and tells the deeds that follow from it. The arena and
 * the ladder keep separate records but share one ticket count.
 */
#include "player/parts/Pvp.h"

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/ladder_achievement.pb.h"
#include "framework/XConsts.h"
#include "net/MainClient.h"
#include "player/Change.h"
#include "player/Deeds.h"
#include "player/Numbers.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/Refill.h"
#include "player/Reports.h"
#include "player/Tell.h"
#include "player/parts/Bag.h"
#include "player/parts/Formations.h"
#include "proto/Arena.pb.h"
#include "proto/Maps.h"
#include "proto/Notices.pb.h"
#include "proto/Player.pb.h"
#include "proto/Ranking.pb.h"

using config::LuaFunc;
using framework::XConsts;

namespace player {
namespace {

using BattleRecords = Records<int64_t, Msg::PVPBattleRecordDetail>;

// Full, it loses its oldest; of several the new one, else the one that came first.
void AddRecord(BattleRecords& records, const Msg::PVPBattleRecordDetail& record) {
    // Serves as the key of the new record and as the first candidate for removal.
    int64_t oldest = record.br().battleid();
    // A fight can be told more than once, by an answer and by a push; the record that came first
    // stays.
    if (records.Has(oldest)) return;
    records.Set(oldest, std::make_shared<Msg::PVPBattleRecordDetail>(record));
    if (static_cast<int64_t>(records.Size()) <= LuaFunc::instance().KMaxPVPBattleRecordNum) return;
    int32_t timestamp = record.br().timestamp();
    // Only a strictly earlier time takes over as the oldest. With a limit of 2, records from 10
    // and 20 and a new one from 15, the one from 10 goes; a new one from 5 would go itself.
    for (auto& [id, other] : records)
        if (other->br().timestamp() < timestamp) {
            timestamp = other->br().timestamp();
            oldest = id;
        }
    // One record came in, so taking out one is enough to get back to the limit.
    records.Remove(oldest);
}

}  // namespace

// ---------------------------------------------------------------- arena

void Pvp::SetOpponents(const OpponentList& opponents) {
    Refill(PvpOpponentPlayerList, opponents, &Msg::PVPOpponentPlayer::playerid);
}

// Takes the server's state as it stands. The battle records are set directly and not through
// AddRecord, so the limit is not applied to them here.
void Pvp::SetPVPBattleInfo(const Msg::GetPVPBattleInfoA& msg) {
    PVPScore = msg.score();
    PVPRank = msg.rank();
    PVPTicket = msg.pvpticket();
    PVPTimes = msg.pvptimes();
    PVPHighestRank = msg.highestrank();
    PVPRefreshTimes = msg.refreshtimes();
    PvpSeasonEndTimestamp = msg.seasonendtimestamp();
    PVPBattleRecordList.Clear();
    for (auto& record : msg.battlerecordlist())
        PVPBattleRecordList.Set(record.br().battleid(),
                                std::make_shared<Msg::PVPBattleRecordDetail>(record));
    SetOpponents(msg.oppoplayerlist());
}

// Returns at once; the state changes when GetPVPBattleInfoA arrives and goes to SetPVPBattleInfo.
void Pvp::AskForSeason() const {
    net::MainClient::instance().WriteMsg(Msg::GetPVPBattleInfoR());
}

void Pvp::AddBattleRecord(const Msg::PVPBattleRecordDetail& battleRecord) {
    AddRecord(PVPBattleRecordList, battleRecord);
}

// With 5 free fights, the count of 0 to 4 fights so far makes the next one free.
bool Pvp::IsArenaFree() const {
    return PVPTimes < LuaFunc::instance().KPVPBattleFreeTimes;
}

// The choice holds here at once and the server is told afterwards, without waiting for an answer.
void Pvp::SkipFights(bool skips) {
    Change(PlayerData::instance().PlayerInfo).set_isjumpbattle(skips);
    Msg::SyncIsJumpBattle notice;
    notice.set_isjumpbattle(skips);
    Tell(notice);
}

// ---------------------------------------------------------------- ladder

void Pvp::SetLadderLists(const OpponentList& current, const OpponentList& top) {
    // The top is looked up by rank, while the current opponents keep the order of the message.
    Refill(LadderRankTop3, top, &Msg::PVPOpponentPlayer::rank);
    LadderCurOppoList.clear();
    for (auto& listed : current) {
        auto opponent = std::make_shared<Msg::PVPOpponentPlayer>(listed);
        // A place without a player is held by the guard for its rank. The id is put into the copy,
        // as the message itself is not to be changed.
        if (listed.playerid() == 0)
            opponent->set_playerid(LuaFunc::instance().GetLadderGuard(listed.rank()));
        LadderCurOppoList.push_back(opponent);
    }
}

void Pvp::SetLadderInfo(const Msg::GetLadderInfoA& msg) {
    LadderRank = msg.ladderrank();
    LadderRankMax = msg.ladderrankmax();
    LadderTimes = msg.laddertimes();
    Change(PlayerData::instance().PlayerInfo).set_reputation(msg.ladderreputation());
    SetLadderLists(msg.infocurrent(), msg.inforank3());
    LadderBattleRecords.Clear();
    for (auto& record : msg.ladderbattlerecordlist())
        LadderBattleRecords.Set(record.br().battleid(),
                                std::make_shared<Msg::PVPBattleRecordDetail>(record));
    LadderAchievementReceived = proto::ToMap(msg.ladderachievement());
}

void Pvp::AddLadderBattleRecord(const Msg::PVPBattleRecordDetail& battleRecord) {
    AddRecord(LadderBattleRecords, battleRecord);
}

bool Pvp::CheckLadderAwardRp() const {
    // A rank of 0 would meet the requirement of every row below, so it has to be turned away
    // first.
    if (LadderRankMax == 0) return false;
    auto rows = config::CfgMgr::GetTable<Config::ladder_achievement>();
    for (auto& row : rows->records())
        if (row.req_rank() >= LadderRankMax && !GetLadderAchievementReceivedState(row.id()))
            return true;
    return false;
}

// ---------------------------------------------------------------- what the server tells

// Who has never lined up anybody for this keeps the team that he has just chosen.
static void FillFormation(int32_t index, const Msg::FormationInfo& chosen) {
    auto& formations = *PlayerData::instance().formations;
    auto formation = formations.FormationList().Get(index);
    // Exactly one entry is the sign of a formation that was never lined up. The chosen places are
    // then laid over a copy of it, which SetFormation stores; any other size leaves the player's
    // own team alone.
    if (formation.Size() != 1) return;
    for (auto& place : chosen.formation()) formation.Set(place.key(), place.value());
    formations.SetFormation(index, formation);
}

ACCEPTED(StartPVPBattleA) {
    FillFormation(XConsts::KPVPFormationIndex, msg.formation());
}

ACCEPTED(StartLadderBattleA) {
    FillFormation(XConsts::KLadderFormationIndex, msg.formation());
}

// Of the awards the first one is real, the others show what might have been.
static void GainFirst(const google::protobuf::RepeatedPtrField<Msg::LootObject>& awards) {
    if (!awards.empty())
        PlayerData::instance().bag->GainObject(awards[0], Msg::EObjectSourceType_PVPBattle, true);
}

// A fight tells the same, whether it was fought or the server has decided it at once.
template <class Answer>
static void TakeArenaFight(const Answer& msg) {
    // Both answers have the same fields, so one template does for them. Score, rank and award are
    // booked before the deeds are told, so that whoever reacts to a deed finds the new standing.
    auto& player = PlayerData::instance();
    auto& pvp = *player.pvp;
    pvp.AddBattleRecord(msg.battlerecord());
    pvp.PVPScore = msg.score();
    pvp.PVPRank = msg.rank();
    pvp.PVPTicket = msg.pvpticket();
    pvp.PVPTimes = msg.pvptimes();
    pvp.PVPHighestRank = msg.highestrank();
    pvp.SetOpponents(msg.oppoplayerlist());
    GainFirst(msg.awardlist());

    const int32_t result = msg.battlerecord().br().battleresult();
    Did(Deed::ArenaFought);
    if (result == Msg::EPVPBattleResult_Win) Did(Deed::ArenaWon);
    Did(Deed::ArenaRated, {.count = msg.score()});
    const auto& points = LuaFunc::instance().KArenaActivityScore;
    // Results count from 1 and the list from 0. With points of 3 and 1, result 1 brings 3 and
    // result 2 brings 1; a result outside the list counts as 1.
    Did(Deed::ArenaPointsWon,
        {.count = HasEntry(points, result - 1) ? points[static_cast<size_t>(result - 1)] : 1});
    Reports::Current().SendEvent("arena", {"battle"});
}

ACCEPTED(EndPVPBattleA) {
    TakeArenaFight(msg);
}

ACCEPTED(PVPBattleDirectlyA) {
    auto& player = PlayerData::instance();
    // The answer brings the team along, and it is stored with its pet before the fight is booked.
    player.formations->ChangeFormation(msg.formation(), msg.formation().index(),
                                       player.PlayerInfo->idleformation(), msg.petid());
    TakeArenaFight(msg);
}

ACCEPTED(RefreshPVPBattleOppoA) {
    auto& player = PlayerData::instance();
    // Counted up here by one, until the next SetPVPBattleInfo brings the server's own number.
    ++player.pvp->PVPRefreshTimes;
    // A refresh that costs nothing leaves the bag untouched.
    if (msg.consumevrmb()) player.bag->SubVrmb(msg.consumevrmb(), Msg::EVRmbSubType_RefreshPVPOppo);
    player.pvp->SetOpponents(msg.oppoplayerlist());
}

ACCEPTED(GetPVPRankingA) {
    PlayerData::instance().pvp->PVPRank = msg.selfrank();
    PlayerData::instance().pvp->PVPScore = msg.selfscore();
}

ACCEPTED(BuyPVPTicketA) {
    auto& bag = *PlayerData::instance().bag;
    bag.GainObject(Msg::EObject_PVPTicket, msg.ticketnum(), Msg::EObjectSourceType_BuyWithVrmb);
    bag.SubVrmb(msg.consumevrmb(), Msg::EVRmbSubType_BuyPVPTicket);
}

// A new best rank brings diamonds at once.
ACCEPTED(EndLadderBattleA) {
    auto& player = PlayerData::instance();
    auto& pvp = *player.pvp;
    pvp.AddLadderBattleRecord(msg.battlerecord());
    pvp.LadderRank = msg.ladderrank();
    pvp.LadderRankMax = msg.ladderrankmax();
    pvp.LadderTimes = msg.laddertimes();
    // The ladder's answer writes the same ticket count that the arena uses.
    pvp.PVPTicket = msg.laddertickets();
    pvp.SetLadderLists(msg.oppoplayerlist(), msg.inforank3());
    GainFirst(msg.awardlist());
    // The diamonds are booked only if the best rank has changed for the better; the fight's own
    // award above comes either way.
    if (msg.maxrankchange() > 0)
        player.bag->GainObject(Msg::EObject_VRmb, msg.getrmb(), Msg::EObjectSourceType_NULL);
    Reports::Current().SendEvent("ladder", {"battle"});
}

ACCEPTED(GetLadderAchievementsA) {
    auto& player = PlayerData::instance();
    player.bag->GainObjects(msg.awardlist(), Msg::EObjectSourceType_Ladder);
    // Marks this one achievement, so CheckLadderAwardRp passes over it from now on.
    player.pvp->LadderAchievementReceived.Set(msg.achievementid(), true);
}

ACCEPTED(GetPVPBattleInfoA) {
    PlayerData::instance().pvp->SetPVPBattleInfo(msg);
}

ACCEPTED(GetLadderInfoA) {
    PlayerData::instance().pvp->SetLadderInfo(msg);
}

PUSH(NotifyPVPBattleRecord) {
    auto& player = PlayerData::instance();
    // A record meant for another player id would overwrite this player's score and rank.
    if (msg.playerid() != player.PlayerInfo->id()) return;
    player.pvp->PVPScore = msg.score();
    player.pvp->PVPRank = msg.rank();
    player.pvp->PVPHighestRank = msg.highestrank();
    // Only the standing and the record are taken over; unlike the player's own fights, this one
    // brings no award and tells no deed.
    player.pvp->AddBattleRecord(msg.battlerecord());
}

}  // namespace player
