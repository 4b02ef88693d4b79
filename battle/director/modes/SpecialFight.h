#pragma once

#include "battle/director/Fight.h"
#include "battle/director/Points.h"

namespace battle {

// A fight of a special mode: the squad on one point of its place, the foes on another. A mode says
// which points and foes these are, and tells the server how it ended.
class SpecialFight : public Fight {
 public:
    using Fight::Fight;

    int32_t Place() const override = 0;
    void SetUp() final;

    // Whoever still stands has at least 1.
    static int32_t HealthForServer(const Hero& hero);

 protected:
    virtual Field Points() const;  // its place and the next point
    virtual void CreateSquad(const Spot& spot);
    virtual void CreateFoes(const Spot& spot) = 0;
    // As a table or the server has it; 0: nobody is stronger by that alone.
    virtual float FoesFighting() const { return 0; }

    // What a report says of how it ended.
    int ResultForServer() const;  // Msg::TPVPBattleResult
    template <class List>
    void Award(const List& awards) {
        result.awards.assign(awards.begin(), awards.end());
    }

 private:
    void GoOnWithSquad(const Spot& spot);
};

}  // namespace battle
