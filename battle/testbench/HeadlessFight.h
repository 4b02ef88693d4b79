#pragma once

#include <string>
#include <string_view>

#include "battle/FightManager.h"
#include "battle/FightResult.h"

namespace battle {

// A fight without display, login or place: two teams on a plain field. The same seed ends the same
// way. Needs an Engine, assets and tables; several may follow one another in one engine.
//
//     HeadlessFight one("rusk-3 lv 20, pell-3 lv 20 | capling boss lv 20", 7);
//     one.Run();
class HeadlessFight {
 public:
    HeadlessFight(std::string_view teams, uint64_t seed);
    ~HeadlessFight();

    FightManager fight;

    // Until one side has fallen or the time is up, which is a draw.
    Outcome Run(double seconds = 90, double frameSeconds = 0.1);
    double Seconds() const;  // of the battle, so far
    // One line a unit: who it is, its health and what it has done.
    std::string Report() const;

 private:
    engine::Ref<engine::Node> _ground;
};

}  // namespace battle
