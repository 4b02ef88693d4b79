/*
 * Estimates a hero's attack and health from the tables and derives single numbers for comparing
 * heroes. FiguresOf does the reading, and LevelFor uses it backwards to get from a strength to a
 * level.
 */
#include "server/Figures.h"

#include <algorithm>
#include <cmath>

#include "config/HeroLimits.h"
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/equip.pb.h"
#include "config/tables/heroes.pb.h"
#include "engine/core/Lists.h"

using config::CfgMgr;
using engine::ShownAt;

namespace server {

double Figures::Power() const {
    constexpr double KSecondsOfBlow = 1.9;  // of an average unit
    return attack * health / KSecondsOfBlow / config::LuaFunc::instance().KRoleFightingParam;
}

double Figures::Strength() const {
    // Twice the attack and twice the health give twice the Strength, but four times the Power.
    return std::sqrt(attack * health);
}

Figures FiguresOf(const Msg::HeroInfo& hero) {
    const auto row = CfgMgr::NeedRecordById<Config::heroes>(hero.staticid());
    // A table value of 20 makes this 1.2. It raises only what comes from base and level; equipment
    // is added afterwards, unscaled.
    const double byTier =
        1 + ShownAt(config::LuaFunc::instance().KHeroPropertyUpByTier, hero.tier()) / 100.0;
    Figures figures{(row->atk_base() + row->atk_up() * hero.level()) * byTier,
                    (row->hp_base() + row->hp_up() * hero.level()) * byTier};
    for (int32_t id : hero.equiponlist())
        if (const auto piece = CfgMgr::GetRecordById<Config::equip>(id))
            for (int i = 0; i < piece->property_type_size(); ++i) {
                const int32_t amount = ShownAt(piece->property_num(), i);
                if (piece->property_type(i) == Msg::EHeroPropertyType_ATK) figures.attack += amount;
                if (piece->property_type(i) == Msg::EHeroPropertyType_HP) figures.health += amount;
            }
    return figures;
}

int32_t LevelFor(double strength, int32_t staticID) {
    Msg::HeroInfo hero;
    hero.set_staticid(staticID);
    // The level is still 0 here, so this is the strength of the base values alone.
    const double start = FiguresOf(hero).Strength();
    hero.set_level(1);
    const double aLevel = FiguresOf(hero).Strength() - start;
    // Takes every level to add as much as the first. With a start of 100 and 10 a level, a
    // strength of 250 gives level 15; anything below the start gives 1.
    return std::max(1, static_cast<int32_t>(std::lround((strength - start) / aLevel)));
}

bool IsReadyForTier(const Msg::HeroInfo& hero) {
    const int32_t star = config::CfgMgr::NeedRecordById<Config::heroes>(hero.staticid())->star();
    return hero.level() >= config::MostLevel(hero.tier(), star) &&
           hero.tier() < config::MostTier(star);
}

}  // namespace server
