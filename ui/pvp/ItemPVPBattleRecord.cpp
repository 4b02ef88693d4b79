/*
 * Fills one row of the fight history from a kept record and keeps the shown age current. SetData
 * stores the record before it calls the helpers, since they all read it from there. The helpers
 * take the side as a suffix of the node names, so the same code draws either half. OnUpdate works
 * from the same record against the server's clock.
 */
#include "ui/pvp/ItemPVPBattleRecord.h"

#include "config/LadderGuard.h"
#include "framework/Fill.h"
#include "framework/GetString.h"
#include "framework/Plain.h"
#include "player/PlayerData.h"
#include "player/parts/ServerTime.h"
#include "proto/Arena.pb.h"
#include "proto/Player.pb.h"
#include "ui/widgets/Inks.h"
#include "ui/widgets/ItemRolePortrait.h"

namespace ui {

using config::LadderGuard;
using framework::Fill;
using framework::GetString;
using player::PlayerData;

COMPONENT(ItemPVPBattleRecord) {}

namespace {

std::string AgeInWords(int64_t seconds) {
    constexpr int64_t KMinute = 60, KHour = 60 * KMinute, KDay = 24 * KHour;
    // The comparisons are strict and the divisions drop the rest: 7200 seconds give 2 hours, but
    // 3600 still give 60 minutes and 60 give 60 seconds.
    if (seconds > KDay) return GetString("UI_DaysAgo", seconds / KDay);
    if (seconds > KHour) return GetString("UI_HoursAgo", seconds / KHour);
    if (seconds > KMinute) return GetString("UI_MinutesAgo", seconds / KMinute);
    return GetString("UI_SecondsAgo", seconds);
}

}  // namespace

void ItemPVPBattleRecord::SetData(player::Kept<Msg::PVPBattleRecordDetail> record, bool isLadder) {
    _record = std::move(record);
    // No age has been written for this record yet; with -1 here the next OnUpdate writes the text
    // for an age of 0 or more.
    _shownAge = -1;
    const auto& fight = _record->br();
    const bool isGuard = LadderGuard::Is(fight.opponentplayerid());
    const auto label = GetString(isLadder ? "UI_Rank" : "UI_ArenaScore");
    Fill(this)
        .Shown("RecordBtn", !isGuard && !(isLadder && fight.isjumpbattle()))
        .Text("TextStrScoreLeft", label)
        .Text("TextStrScoreRight", label);
    ShowPlayer(fight.ischallenger() ? "Left" : "Right");
    ShowOpponent(fight.ischallenger() ? "Right" : "Left");
    ShowResult();
}

void ItemPVPBattleRecord::ShowPlayer(const std::string& side) {
    const auto& info = *PlayerData::instance().PlayerInfo;
    Need<ItemRolePortrait>("PortraitPos" + side)->SetData(info);
    Fill(this).Text("TextName" + side, info.name()).Color("TextName" + side, inks::KGood);
    ShowChange(side, _record->br().scorechangeself());
}

void ItemPVPBattleRecord::ShowOpponent(const std::string& side) {
    const int64_t id = _record->br().opponentplayerid();
    const auto portrait = Need<ItemRolePortrait>("PortraitPos" + side);
    Fill(this).Color("TextName" + side, inks::KPlain);
    if (LadderGuard::Is(id)) {
        const LadderGuard guard(id);
        portrait->SetLadderGuard(guard.monster, guard.level);
        // The score is blanked, not skipped: a row that showed a player before would otherwise
        // keep his number beside the guard's name.
        Fill(this).Text("TextName" + side, guard.name).Text("TextScore" + side, "");
        return;
    }
    portrait->SetData(_record->oppoportrait(), _record->oppolevel(), _record->opposhowportrait(),
                      _record->opposhowframe());
    Fill(this).Text("TextName" + side, framework::Plain(_record->opponame()));
    ShowChange(side, _record->br().scorechangeoppo());
}

void ItemPVPBattleRecord::ShowChange(const std::string& side, int32_t change) {
    // Zero counts as a gain and reads "+0" in the good colour; a loss such as -12 brings its own
    // sign from to_string.
    Fill(this)
        .Text("TextScore" + side, (change >= 0 ? "+" : "") + std::to_string(change))
        .Color("TextScore" + side, change >= 0 ? inks::KGood : inks::KTooLittle);
}

void ItemPVPBattleRecord::ShowResult() {
    const auto result = _record->br().battleresult();
    const bool isWon = result == Msg::EPVPBattleResult_Win;
    // A draw shares the background of a defeat, and only the text tells them apart. A result that
    // is neither win nor loss reads as a draw.
    Fill(this)
        .Shown("ObjectBgWin", isWon)
        .Shown("ObjectBgLost", !isWon)
        .Text("TextBattleResult",
              GetString(isWon                                  ? "UI_BattleWin"
                        : result == Msg::EPVPBattleResult_Lose ? "UI_BattleLose"
                                                               : "UI_BattleDraw"));
}

void ItemPVPBattleRecord::OnUpdate() {
    if (!_record) return;
    const int64_t age = int64_t{PlayerData::instance().serverTime->GetCurrentTimestamp()} -
                        _record->br().timestamp();
    // The exchange stores the new age and returns the former one, so the text is rebuilt when the
    // second changes and not at each update.
    if (std::exchange(_shownAge, age) != age) Fill(this).Text("TextBattleTime", AgeInWords(age));
}

}  // namespace ui
