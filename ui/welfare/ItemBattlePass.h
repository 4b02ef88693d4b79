#pragma once

#include "config/tables/RecordRef.h"
#include "engine/core/Routine.h"
#include "framework/FormPart.h"
#include "player/parts/Quests.h"

namespace ui {

// A level of either pass: the medals that it asks for, an award for everybody and others for who
// has bought the pass. Bars lead from level to level.
class ItemBattlePass : public framework::FormPart {
 public:
    using Level = config::RecordRef<Config::quest_award_Record>;
    void SetData(const Level& level);
    void OnCreate() override;

 private:
    void Show();
    void ShowAwards(const player::Quests::Pass& pass, int32_t claimed);
    void ShowBars(int64_t medals);
    engine::Routine Claim();
    engine::Routine Take();
    player::Quests::Pass ThePass() const;

    Level _level;
};

}  // namespace ui
