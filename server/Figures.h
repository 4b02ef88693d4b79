#pragma once

#include "proto/Records.pb.h"

namespace server {

// About what a hero's row, level, tier and equipment make of him; Power.h has the exact figures.
struct Figures {
    double attack = 0, health = 0;
    double Power() const;     // about what he adds to his team's fighting power
    double Strength() const;  // what that grows with the square of
};
Figures FiguresOf(const Msg::HeroInfo& hero);

// The level at which this hero, without tier and equipment, is as strong as that.
int32_t LevelFor(double strength, int32_t staticID);

// He has all levels of his tier, and there is a further one.
bool IsReadyForTier(const Msg::HeroInfo& hero);

}  // namespace server
