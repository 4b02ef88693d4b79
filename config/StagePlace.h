#pragma once

#include <cstdint>
#include <string>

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

// As texts name it: 3-5.
inline std::string ShortNameOf(int32_t stage) {
    return std::to_string(stage / 100) + "-" + std::to_string(stage % 100);
}

constexpr int32_t KFirstStage = 101;

}  // namespace config
