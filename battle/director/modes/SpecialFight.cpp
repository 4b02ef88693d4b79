/*
 * Gives the special modes one fixed setup and the helpers for their reports. SetUp() asks the mode
 * for its two spots, places the squad, then the foes, and compares the strength of both sides. A
 * mode changes the parts through the virtual methods, but not their order.
 */
#include "battle/director/modes/SpecialFight.h"

#include "battle/director/CopyManager.h"
#include "config/tables/map.pb.h"
#include "player/Numbers.h"
#include "proto/Enums.pb.h"

namespace battle {

void SpecialFight::SetUp() {
    const Field field = Points();
    battle.SetBattleStarted(false);
    battle.right.DestroyAll();
    // The same units go on only if the mode wants it and some are left; otherwise the squad is
    // created anew.
    if (mode.again == Mode::Again::SameUnits && !battle.left.Units().empty())
        GoOnWithSquad(field.squad);
    else
        CreateSquad(field.squad);
    CreateFoes(field.foes);
    battle.RefreshFightingRatio(director.squad.Fighting(), FoesFighting());
    battle.view->ShowHud(start.mode, true);
}

Field SpecialFight::Points() const {
    const auto squad = PointOf(Place());
    return Field::Between(squad, PointOf(squad->next_id(0)));
}

void SpecialFight::CreateSquad(const Spot& spot) {
    battle.left.DestroyAll();
    director.squad.Create(spot);
}

// Whoever has fallen in the last fight is back, and all begin without energy.
void SpecialFight::GoOnWithSquad(const Spot& spot) {
    director.squad.PlaceAt(spot);
    director.squad.SetEnergy(0);
}

int32_t SpecialFight::HealthForServer(const Hero& hero) {
    if (!hero.life.IsStanding()) return 0;
    // A hero standing with 0.3 health is reported with 1, because 0 means fallen.
    return std::max(player::Whole(hero.health.CurrentHp()), 1);
}

int SpecialFight::ResultForServer() const {
    switch (result.outcome) {
        case Outcome::Won:
            return Msg::EPVPBattleResult_Win;
        case Outcome::Lost:
            return Msg::EPVPBattleResult_Lose;
        default:
            return Msg::EPVPBattleResult_Draw;
    }
}

}  // namespace battle
