/*
 * Finds points in the table of maps and turns a pair of them into the two spots of a fight.
 */
#include "battle/director/Points.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/map.pb.h"

namespace battle {

Point PointOf(int32_t id) {
    return config::CfgMgr::NeedRecordById<Config::map>(id);
}

engine::Vec3 PlaceOf(const Point& point) {
    return {point->position_x(), point->position_y(), point->position_z()};
}

// Both spots use the same two places in opposite order.
Field Field::Between(const Point& squad, const Point& foes) {
    return {Spot::LookingAt(PlaceOf(squad), PlaceOf(foes)),
            Spot::LookingAt(PlaceOf(foes), PlaceOf(squad))};
}

}  // namespace battle
