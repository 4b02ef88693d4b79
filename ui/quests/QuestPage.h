#pragma once

#include "framework/FormPart.h"
#include "player/Records.h"

namespace Config {
class quest_award_Record;
class quest_loop_Record;
}  // namespace Config

namespace ui {

// The quests of a day or week, and the chests that their points open.
class QuestPage : public framework::FormPart {
 public:
    void SetPeriod(int32_t period);  // config::Daily or Weekly

    void OnCreate() override;

 private:
    void Show();
    void FillRow(engine::Ref<engine::Node> row, int index);
    engine::Routine Claim(int index);
    void Go(int index);
    void TapChest(int index);
    engine::Routine Open(int32_t chest);

    int32_t _period = 1;
    player::RecordList<Config::quest_loop_Record> _quests;
    player::RecordList<Config::quest_award_Record> _chests;
};

}  // namespace ui
