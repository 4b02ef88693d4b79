#include "player/parts/Pvp.h"

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/ladder_achievement.pb.h"
#include "player/Change.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "proto/Arena.pb.h"
#include "proto/Maps.h"
#include "proto/Player.pb.h"

using config::LuaFunc;

namespace player {
namespace {

using BattleRecords = Records<int64_t, Msg::PVPBattleRecordDetail>;

// Full, it loses its oldest; of several the new one, else the one that came first.
void AddRecord(BattleRecords& records, const Msg::PVPBattleRecordDetail& record) {
    int64_t oldest = record.br().battleid();
    if (records.Has(oldest)) return;
    records.Set(oldest, std::make_shared<Msg::PVPBattleRecordDetail>(record));
    if (static_cast<int64_t>(records.Size()) <= LuaFunc::instance().KMaxPVPBattleRecordNum) return;
    int32_t timestamp = record.br().timestamp();
    for (auto& [id, other] : records)
        if (other->br().timestamp() < timestamp) {
            timestamp = other->br().timestamp();
            oldest = id;
        }
    records.Remove(oldest);
}

}  // namespace

// ---------------------------------------------------------------- arena

void Pvp::SetPVPBattleInfo(const Msg::GetPVPBattleInfoA& msg) {
    PVPScore = msg.score();
    PVPRank = msg.rank();
    PVPTicket = msg.pvpticket();
    PVPTimes = msg.pvptimes();
    PVPHighestRank = msg.highestrank();
    PVPRefreshTimes = msg.refreshtimes();
    PvpSeasonEndTimestamp = msg.seasonendtimestamp();
    for (auto& record : msg.battlerecordlist())
        PVPBattleRecordList.Set(record.br().battleid(),
                                std::make_shared<Msg::PVPBattleRecordDetail>(record));
    for (auto& opponent : msg.oppoplayerlist())
        PvpOpponentPlayerList.Set(opponent.playerid(),
                                  std::make_shared<Msg::PVPOpponentPlayer>(opponent));
}

void Pvp::AddBattleRecord(const Msg::PVPBattleRecordDetail& battleRecord) {
    AddRecord(PVPBattleRecordList, battleRecord);
}

// ---------------------------------------------------------------- ladder

void Pvp::SetLadderInfo(const Msg::GetLadderInfoA& msg) {
    LadderRank = msg.ladderrank();
    LadderRankMax = msg.ladderrankmax();
    LadderTimes = msg.laddertimes();
    Change(PlayerData::instance().PlayerInfo).set_reputation(msg.ladderreputation());
    LadderRankTop3.Clear();
    for (auto& leader : msg.inforank3())
        LadderRankTop3.Set(leader.rank(), std::make_shared<Msg::PVPOpponentPlayer>(leader));
    LadderCurOppoList.clear();
    for (auto& listed : msg.infocurrent()) {
        auto opponent = std::make_shared<Msg::PVPOpponentPlayer>(listed);
        if (listed.playerid() == 0)
            opponent->set_playerid(LuaFunc::instance().GetLadderGuard(listed.rank()));
        LadderCurOppoList.push_back(opponent);
    }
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
    if (LadderRankMax == 0) return false;
    auto rows = config::CfgMgr::GetTable<Config::ladder_achievement>();
    for (auto& row : rows->records())
        if (row.req_rank() >= LadderRankMax && !GetLadderAchievementReceivedState(row.id()))
            return true;
    return false;
}

// ---------------------------------------------------------------- what the server tells

ACCEPTED(GetPVPBattleInfoA) {
    PlayerData::instance().pvp->SetPVPBattleInfo(msg);
}

ACCEPTED(GetLadderInfoA) {
    PlayerData::instance().pvp->SetLadderInfo(msg);
}

PUSH(NotifyPVPBattleRecord) {
    auto& player = PlayerData::instance();
    if (msg.playerid() != player.PlayerInfo->id()) return;
    player.pvp->PVPScore = msg.score();
    player.pvp->PVPRank = msg.rank();
    player.pvp->PVPHighestRank = msg.highestrank();
    player.pvp->AddBattleRecord(msg.battlerecord());
}

}  // namespace player
