/*
 * Moves a pet by means of a navigation agent on a node of its own. The node is made in the first
 * Step that finds a hero to follow; until then Step and Warp do nothing. Step steers the agent in
 * a fight or a replay, and in any case puts the pet where the node is.
 */
#include "battle/pets/PetAgent.h"

#include <cmath>

#include "battle/FightManager.h"
#include "battle/pets/Pet.h"
#include "battle/sides/Models.h"
#include "engine/navigation/Agent.h"

namespace battle {

using namespace engine;
using player::FightState;

PetAgent::~PetAgent() {
    if (_node) _node->Destroy();
}

// The hero to follow may be missing: Step then sets no new goal, but still places the pet if there
// is a node.
const Hero* PetAgent::Reference() const {
    return _pet.IsOwn() ? _pet.own.refHero() : _pet.own.GetRoleHero();
}

void PetAgent::Make(const Vec3& place) {
    _node = Models::Load("Pet/PetAgent", _pet.fight.Field());
    _agent = _node->GetOrAdd<Agent>();
    _agent->baseOffset = KFlightHeight;
    _agent->Warp(place);
}

// One that hasn't flown yet begins where its squad is.
void PetAgent::Warp(const Vec3& place) {
    if (!_agent) return;
    _agent->Warp(place);
    _agent->baseOffset = KFlightHeight;
}

void PetAgent::Step() {
    const auto reference = Reference();
    if (!_node && reference) Make(reference->body.Position());
    if (!_node) return;
    const auto state = _pet.fight.fs;
    if ((_pet.fight.IsFighting() || state == FightState::Replay) && reference)
        findPath(*reference);
    else if (state == FightState::CampaignBossBeatenAboutToTeleport ||
             state == FightState::SwitchingIdleCopyWaitingForTeleport)
        _agent->baseOffset = KFlightHeight;
    _pet.body.PlaceAt(_node->Position(), _yawOffset);
}

void PetAgent::findPath(const Hero& reference) {
    constexpr float KForwardOffset = -4, KTurnsFrom = 30, KNearEnough = 1;
    // The offset is negative, so the goal lies 4 behind the hero.
    const Vec3 goal = reference.body.Position() + KForwardOffset * reference.body.Forward();
    const float yaw = reference.body.Yaw();
    // Small turns are ignored: facing 0, the pet keeps its yaw while the hero turns to 25, and
    // takes over 40 at once when he reaches it.
    if (std::abs(yaw - _yawOffset) > KTurnsFrom) _yawOffset = yaw;
    // Closes a part of the gap in each step, so height changes softly: at 3, with a step of 0.1,
    // it rises by 0.2.
    _agent->baseOffset += (KFlightHeight - _agent->baseOffset) * Steps::KStep;

    const Vec3 place = _node->Position();
    // Measured on the ground only, as the flight height would otherwise count as distance. Within
    // 1 of the goal no new path is asked for.
    if (std::hypot(goal.x - place.x, goal.z - place.z) > KNearEnough) _agent->SetDestination(goal);
}

}  // namespace battle
