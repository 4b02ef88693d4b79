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

// How a wave lines up on its grid: the first in the second row's middle, the others around it.
inline constexpr int32_t KPlacesOfWave[] = {5, 2, 3, 4, 1, 6, 7, 8, 9};

}  // namespace battle
