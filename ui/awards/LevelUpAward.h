#pragma once

#include "battle/director/AfterBoss.h"
#include "engine/core/Routine.h"
#include "framework/BaseUIForm.h"

namespace ui {

// Opens the award of a new level as soon as nothing else holds the player's eye. One that comes
// during a boss fight waits for its result, and the campaign for the award.
class LevelUpAward final : public battle::AfterBoss, public engine::Tracked {
 public:
    LevelUpAward();

    void Show(std::function<void()> then) override;

 private:
    void OnPlayerInfoChange();
    engine::Routine ShowWhenFree();
    engine::Routine ShowBeforeNextStage(std::function<void()> then);
    static bool IsPlayerBusy();
    static engine::Ref<framework::BaseUIForm> Open();
    static engine::Wait Closed(const engine::Ref<framework::BaseUIForm>& form);

    engine::RoutineRef _waiting;
};

}  // namespace ui
