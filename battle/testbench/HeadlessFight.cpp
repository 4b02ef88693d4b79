/*
 * Runs a whole battle in a plain loop. The constructor lays a ground, puts both teams on it face
 * to face and starts the fight; Run then drives the current engine frame by frame until a side has
 * fallen or the time is up. Report reads the figures from the units afterwards.
 */
#include "battle/testbench/HeadlessFight.h"

#include <cmath>
#include <sstream>

#include "battle/testbench/Teams.h"
#include "engine/core/Engine.h"
#include "engine/navigation/Ground.h"
#include "engine/physics/BoxBody.h"
#include "proto/Enums.pb.h"

namespace battle {

using namespace engine;

namespace {

// Opposite points around the middle of the ground, about 8 apart.
const Vec3 KSquad{-3.4f, 0, -2.1f}, KFoes{3.4f, 0, 2.1f};

}  // namespace

HeadlessFight::HeadlessFight(std::string_view teams, uint64_t seed) : fight(seed) {
    _ground = Engine::Current().Root().AddChild("Ground");
    auto box = _ground->Add<BoxBody>();
    box->size = {32, 1, 32};
    // The box is 1 high, so with its centre at -0.5 its top lies at height 0, where the teams
    // stand.
    box->center = {0, -0.5f, 0};
    _ground->Add<Ground>();
    Stage(fight, ParseTeams(teams), Spot::LookingAt(KSquad, KFoes), Spot::LookingAt(KFoes, KSquad));
    fight.StartSpecialBattle(Msg::EBattleType_PVP);
}

// The ground hangs below the root of the engine and would outlive the fight, so it is removed
// before the next one lays its own.
HeadlessFight::~HeadlessFight() {
    _ground->Destroy();
}

// The time counts from now, so a second call carries on with the same battle. If both sides fall
// in one frame it is won, as the right side is asked first.
Outcome HeadlessFight::Run(double seconds, double frameSeconds) {
    const double end = Seconds() + seconds;
    while (Seconds() < end && !fight.left.HasFallen() && !fight.right.HasFallen())
        Engine::Current().Frame(frameSeconds);
    if (fight.right.HasFallen()) return Outcome::Won;
    return fight.left.HasFallen() ? Outcome::Lost : Outcome::Draw;
}

double HeadlessFight::Seconds() const {
    return static_cast<double>(fight.steps.Now()) * Steps::KStep;
}

std::string HeadlessFight::Report() const {
    std::ostringstream report;
    // All() still holds the foes who left the field, so they get their line, too.
    for (auto side : {&fight.left, &fight.right})
        for (auto& hero : side->All())
            report << (side->where == BattleSide::Left ? "left  " : "right ")
                   << hero->body.Model().Name() << " @" << hero->CurLocation << ": "
                   << std::lround(hero->health.CurrentHp()) << " of "
                   << std::lround(hero->figures.MaxHp()) << ", dealt "
                   << std::lround(hero->statistics.totalDamageDealt) << ", healed "
                   << std::lround(hero->statistics.totalHealingDone) << '\n';
    return report.str();
}

}  // namespace battle
