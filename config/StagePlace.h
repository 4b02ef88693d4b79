#pragma once

#include <cstdint>

namespace config {

// Where a stage of the campaign lies, as its id tells it: 10203 is the third stage of region 2 in
// the second grade.
struct StagePlace {
    int32_t grade, region, number;

    constexpr int32_t Id() const { return grade * 10000 + region * 100 + number; }
};

constexpr StagePlace PlaceOf(int32_t stage) {
    return {stage / 10000, stage % 10000 / 100, stage % 100};
}

constexpr int32_t KFirstStage = 101;

}  // namespace config
