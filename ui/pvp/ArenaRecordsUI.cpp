#include "ui/pvp/ArenaRecordsUI.h"

#include <algorithm>

#include "engine/ui/RecyclingList.h"
#include "framework/Fill.h"
#include "player/PlayerData.h"
#include "player/parts/Pvp.h"
#include "proto/Arena.pb.h"
#include "ui/pvp/ItemPVPBattleRecord.h"

namespace ui {

using namespace engine;

COMPONENT(ArenaRecordsUI) {}

void ArenaRecordsUI::OnCreate() {
    BaseUIForm::OnCreate();
    Need<RecyclingList>("GridRecords")->filled.Add(this, &ArenaRecordsUI::FillRecord);
    OnRowClick("GridRecords", "RecordBtn", &ArenaRecordsUI::OnBtnRecord);
    Draw(&ArenaRecordsUI::ShowRecords);
}

void ArenaRecordsUI::SetData(RecordType type) {
    const auto& pvp = *player::PlayerData::instance().pvp;
    _record = type;
    _records.clear();
    for (auto& [id, record] :
         type == LadderArena ? pvp.LadderBattleRecords : pvp.PVPBattleRecordList)
        _records.push_back(record);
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
    row->Need<ItemPVPBattleRecord>("")->SetData(_records[index], _record == LadderArena);
}

void ArenaRecordsUI::OnBtnRecord(int /*index*/) {}

}  // namespace ui
