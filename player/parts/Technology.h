#pragma once

#include "player/Records.h"

namespace player {

// The guild's technology: a level for each class of heroes, and what it gives to that class.
class Technology {
 public:
    void Fill(const Msg::GetPlayerDataA& msg);  // at each login
    void SetLevel(int32_t classes, int32_t level);

    const Counts& TechnologyMap() const { return _levels; }  // Msg::TClassesType to level
    const engine::OrderedMap<int32_t, Properties>& TechnologyProperty() const {
        return _technologyProperty;
    }
    int32_t TechnologyTotalLevel() const { return _technologyTotalLevel; }  // without the role's
    int32_t TechnologyRoleLevel() const { return _technologyRoleLevel; }

    static void calcTechnologyPropertyByClasses(int32_t classes, int32_t level, Properties& proMap);

 private:
    void Sum();

    Counts _levels;
    engine::OrderedMap<int32_t, Properties> _technologyProperty;  // fractions
    int32_t _technologyTotalLevel = 0, _technologyRoleLevel = 0;
};

}  // namespace player
