#pragma once

#include <cstdint>

namespace Msg {
class HeroDecomposeA;
class HeroStarUpA;
}  // namespace Msg

namespace player {

// What the analytics hear of heroes who grow and go.
void ReportNewStar(int32_t star);
void ReportStarUp(const Msg::HeroStarUpA& answer);
void ReportDecomposition(const Msg::HeroDecomposeA& answer);

}  // namespace player
