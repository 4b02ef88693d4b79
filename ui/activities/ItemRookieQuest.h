#pragma once

#include "config/tables/RecordRef.h"
#include "engine/core/Routine.h"
#include "framework/FormPart.h"
#include "player/Records.h"

namespace ui {

// A quest of a player's first days: to be done, to be claimed, or claimed. What it asks for may
// still be locked.
class ItemRookieQuest : public framework::FormPart {
 public:
    using Quest = config::RecordRef<Config::rookie_quest_Record>;
    void SetData(const player::Kept<Msg::RookieQuestInfo>& chain);
    void OnCreate() override;

 private:
    void ShowLock(const Config::rookie_quest_Record& quest);
    void ShowProgress(const Config::rookie_quest_Record& quest, int32_t progress);
    void GoThere();
    engine::Routine Claim();

    player::Kept<Msg::RookieQuestInfo> _chain;
};

}  // namespace ui
