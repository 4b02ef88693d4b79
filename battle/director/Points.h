#pragma once

#include "battle/sides/FormationGrid.h"
#include "config/tables/RecordRef.h"

namespace Config {
class map_Record;
}

namespace battle {

using Point = config::RecordRef<Config::map_Record>;

// A point of a place, by its row in the table of maps; throws for one that isn't there.
Point PointOf(int32_t id);
engine::Vec3 PlaceOf(const Point& point);

// Where both sides of a fight stand, facing each other.
struct Field {
    Spot squad, foes;
    static Field Between(const Point& squad, const Point& foes);
};

}  // namespace battle
