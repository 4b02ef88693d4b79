/*
 * Sorts stages that open a fight, normal or boss, from all other types.
 */
#pragma once

#include "config/tables/trail.pb.h"
#include "proto/Enums.pb.h"

namespace ui {

inline bool IsTrailFight(const Config::trail_Record& stage) {
    return stage.type() == Msg::ETrailStageType_Normal || stage.type() == Msg::ETrailStageType_Boss;
}

}  // namespace ui
