/*
 * Walks an agent of its own for a side toward the first unit on the right, and ranks the side's
 * units by the way they have left. Step ranks first, then leads the agent on or has the squad
 * return, and last looks whether the agent is stuck. Node and agent exist only after
 * ResetEmptyAgent, which has to come before StopMoving.
 */
#include "battle/units/EmptyAgent.h"

#include <algorithm>

#include "battle/FightManager.h"
#include "battle/sides/Models.h"
#include "engine/navigation/Agent.h"

namespace battle {

using namespace engine;

EmptyAgent::~EmptyAgent() {
    if (_node) _node->Destroy();
}

void EmptyAgent::ResetEmptyAgent(const Spot& spot) {
    if (!_node) {
        _node = Models::Load("Hero/EmptyAgent", _side.fight.Field());
        _agent = _node->GetOrAdd<Agent>();
    }
    _node->SetRotation(FromAngles({0, spot.yaw, 0}));
    StopMoving(spot.position);
}

void EmptyAgent::StopMoving(const Vec3& place) {
    // Both the planned way and the agent's path must go, or it could walk on along them from the
    // new place.
    _way.End();
    _agent->ClearPath();
    _agent->Warp(place);
}

Spot EmptyAgent::Where() const {
    return _node ? Spot{_node->Position(), ToAngles(_node->Rotation()).y} : Spot{};
}

void EmptyAgent::Step() {
    RankUnits();
    const auto& foes = _side.fight.right.Units();
    if (!_node || !_side.fight.IsFighting() || _side.Units().empty() || foes.empty()) return;
    if (IsPlaceHeld())
        LeadTo(*foes.front());
    else
        _side.fight.director->ReturnGuildBossSquad();
    HandleStuckAgent();
    // Last, because HandleStuckAgent compares with the place of the step before.
    _lastPlace = _node->Position();
}

// Whoever has the shortest way goes first, and the others give way to him.
void EmptyAgent::RankUnits() {
    constexpr int KFirst = 50;
    const auto& units = _side.Units();
    _ranks.clear();
    for (size_t i = 0; i < units.size(); ++i)
        if (units[i]->walking.IsFree())
            _ranks.emplace_back(units[i]->walking.RemainingDistance(), i);
    std::sort(_ranks.begin(), _ranks.end());
    // With distances 4, 2 and 7 for units 0, 1 and 2, unit 1 gets 50, unit 0 gets 51 and unit 2
    // gets 52; equal ways go by index.
    for (size_t i = 0; i < _ranks.size(); ++i)
        units[_ranks[i].second]->walking.SetPriority(KFirst + static_cast<int>(i));
}

// The guild's bosses come to the squad, which doesn't run after those who are far away.
bool EmptyAgent::IsPlaceHeld() const {
    constexpr float KGuildBossGuardZ = -10;
    // A boss at z -9 holds the place, one at -12 doesn't; in other fights it is held anyway.
    return _side.fight.fs !=
               player::FightState{Msg::EBattleType_GuildBoss, player::FightPhase::Fighting} ||
           std::ranges::any_of(_side.fight.right.Units(), [](const Hero* foe) {
               return foe->body.Position().z > KGuildBossGuardZ;
           });
}

void EmptyAgent::LeadTo(const Hero& foe) {
    _way.LeadTo(foe.body.Position(), _node->Position());
    if (const auto next = _way.Next(_node->Position())) _agent->SetDestination(*next);
}

// Before the sides have met nothing may hold it up.
void EmptyAgent::HandleStuckAgent() {
    constexpr float KStuckAfter = 10;
    const bool stands = !_side.fight.battleStarted() && _node->Position() == _lastPlace;
    // Any move, or the start of the battle, sets it back to 0. After 10 seconds at one place the
    // way is dropped, so that LeadTo can begin anew.
    _standingFor = stands ? _standingFor + _side.fight.steps.Time() : 0;
    if (_standingFor < KStuckAfter) return;
    _standingFor = 0;
    _way.End();
    _agent->ClearPath();
}

}  // namespace battle
