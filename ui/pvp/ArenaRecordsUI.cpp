/*
 * Lists the player's past duels and replays the chosen one. SetData picks the arena's or the
 * ladder's records and sorts them into _records, whose order the rows and the replay button share.
 * A replay is taken from this device or fetched from the server, and the fight is entered only
 * when one is in hand.
 */
#include "ui/pvp/ArenaRecordsUI.h"

#include <algorithm>

#include "battle/replay/ReplayFiles.h"
#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "framework/TipsMgr.h"
#include "player/PlayerData.h"
#include "player/parts/Pvp.h"
#include "proto/Arena.pb.h"
#include "ui/battle/EnterFight.h"
#include "ui/pvp/ItemPVPBattleRecord.h"

namespace ui {

using namespace engine;
using battle::ReplayFiles;
using framework::TipsMgr;

COMPONENT(ArenaRecordsUI) {}

void ArenaRecordsUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("GridRecords")->filled.Add(this, &ArenaRecordsUI::FillRecord);
    OnRowClick("GridRecords", "RecordBtn", &ArenaRecordsUI::Replay);
    OnClick("None/BtnOpponents", [this] { CloseUIForm(); });  // they lie behind
    Draw(&ArenaRecordsUI::ShowRecords);
}

void ArenaRecordsUI::SetData(RecordType type) {
    const auto& pvp = *player::PlayerData::instance().pvp;
    _record = type;
    _records.clear();
    for (auto& [id, record] :
         type == LadderArena ? pvp.LadderBattleRecords : pvp.PVPBattleRecordList)
        _records.push_back(record);
    // Newest first; records with equal times keep the order they had in the player's data.
    std::ranges::stable_sort(_records, std::greater(),
                             [](auto& record) { return record->br().timestamp(); });
    Need<RecyclingList>("GridRecords")->Rewind();
    Redraw();
}

void ArenaRecordsUI::ShowRecords() {
    framework::Fill(this).Shown("None", _records.empty());
    Need<RecyclingList>("GridRecords")->SetCount(_records.size());
}

void ArenaRecordsUI::FillRecord(Ref<Node> row, int index) {
    // The flag tells the row whether the record is from the ladder.
    row->Need<ItemPVPBattleRecord>("")->SetData(_records[index], _record == LadderArena);
}

// One that this device has is played at once. Any other comes from the server, and is tried before
// a screen closes for it.
Routine ArenaRecordsUI::Replay(int index) {
    // Mode and id are taken before any wait, so the index isn't needed later, when SetData may
    // have put other records in the list.
    battle::FightStart start{
        .mode = _record == LadderArena ? Msg::EBattleType_Ladder : Msg::EBattleType_PVP,
        .battleID = _records[index]->br().battleid()};
    if (auto file = ReplayFiles::Find(start.battleID)) start.replay = *file;
    // A file that was found but is empty also leads to the server.
    if (start.replay.empty()) {
        Msg::GetBattleRecordR wish;
        wish.set_battleid(start.battleID);
        const auto end =
            co_await player::Answer<Msg::GetBattleRecordA>(wish, player::Refusal::ToldByCaller);
        // The request asked for refusals to be left to the caller, so the error is shown here.
        if (end.Err()) TipsMgr::ShowErrTips(end.Err());
        if (!end) co_return;
        const bool isIt = end->battlid() == start.battleID;
        // The answer must carry the id that was asked for, and must unpack; if either fails, the
        // player sees one and the same error and stays on this screen.
        if (!isIt || !Guard("replay", [&] {
                start.replay = ReplayFiles::Unpack(start.battleID, end->recordzip());
            })) {
            TipsMgr::ShowErrTips(Msg::ERR_ArenaBattleRecord);
            co_return;
        }
    }
    // The player may have closed the list during the wait; then no fight starts.
    if (IsStillOpen()) EnterFight(std::move(start));
}

}  // namespace ui
