#include "battle/flow/Journeys.h"

namespace battle {

void Journeys::EnterSpecialBattle(Msg::TBattleType, bool) {}
void Journeys::PrepareStartSpecialBattle(Msg::TBattleType, bool) {}
void Journeys::LeaveSpecialBattle(Msg::TBattleType) {}
bool Journeys::LoadMainMapForStage() {
    return false;
}
void Journeys::AboutToStartCampaign() {}
void Journeys::MoveCameraToNextFloor() {}
void Journeys::Resume() {}
void Journeys::AboutToWatchReplay() {}

}  // namespace battle
