#pragma once

#include "framework/BaseUIForm.h"
#include "player/Records.h"

namespace ui {

// The player's last fights in the arena or on the ladder, the newest first.
class ArenaRecordsUI : public framework::BaseUIForm {
 public:
    enum RecordType { ScoreArena, LadderArena };

    ArenaRecordsUI() : BaseUIForm(framework::UIType::PopUp()) {}
    void SetData(RecordType type);
    void OnCreate() override;

 private:
    void ShowRecords();
    void FillRecord(engine::Ref<engine::Node> row, int index);
    engine::Routine Replay(int index);

    RecordType _record = ScoreArena;
    std::vector<player::Kept<Msg::PVPBattleRecordDetail>> _records;
};

}  // namespace ui
