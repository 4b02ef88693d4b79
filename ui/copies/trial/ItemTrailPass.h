#pragma once

#include "config/tables/RecordRef.h"
#include "engine/core/Routine.h"
#include "framework/FormPart.h"

namespace Config {
class quest_award_Record;
}

namespace ui {

// A row of the trial's pass: the medals that it asks for, an award for everybody and others for who
// has bought the pass. Bars lead from row to row.
class ItemTrailPass : public framework::FormPart {
 public:
    void SetData(const config::RecordRef<Config::quest_award_Record>& row);
    void OnCreate() override;

 private:
    void Show();
    void ShowBars();
    void Claim();
    engine::Routine Take();

    config::RecordRef<Config::quest_award_Record> _row;
    engine::RoutineRef _asking;
};

}  // namespace ui
