#pragma once

#include "battle/director/Fight.h"
#include "battle/director/Points.h"

namespace Config {
class copy_Record;
}

namespace battle {

// The group that bars the way to the campaign's next stage. The squad has to win once; when it
// doesn't, it goes back to the waves and can try again.
class CampaignBoss final : public Fight {
 public:
    CampaignBoss(CopyManager& director, config::RecordRef<Config::copy_Record> stage,
                 const Field& field);

    void SetUp() override;
    void Begin() override;
    Hero& Leader() const { return *battle.right.Units().front(); }

 private:
    engine::RoutineOf<bool> Report() override;

    const config::RecordRef<Config::copy_Record> _stage;
    const Field _field;
};

}  // namespace battle
