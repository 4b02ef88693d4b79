#pragma once

#include <vector>

#include "proto/Trail.pb.h"
#include "server/Player.h"

namespace server {

// One run through the trial. All that chance decides in it follows from the player, the run and the
// stage, so that asking twice offers the same.
class TrialRun {
 public:
    explicit TrialRun(Player& player);

    void Begin();  // anew; flasks stay
    int32_t Stage() const { return _run.curstage(); }
    // Throws the Refusal unless the stage to act on now is of that kind.
    void NeedStage(Msg::TTrailStageType type) const;
    bool IsFight() const;
    void GoOn();          // to the next stage
    void PlaceEnemies();  // unhurt, those of the next fight

    std::vector<int32_t> OfferedBuffs() const;
    std::vector<Msg::TrailHeroRobot> OfferedHelpers() const;

 private:
    class Chance;
    Msg::TrailHeroRobot Stranger(Chance& chance, double strength) const;

    Player& _player;
    Msg::TrailInfo& _run;
};

}  // namespace server
