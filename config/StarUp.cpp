/*
 * Decides from a hero's record what the next star takes, what it costs, and whether another hero
 * will do as material.
 */
#include "config/StarUp.h"

#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "engine/core/Lists.h"
#include "proto/Enums.pb.h"

namespace config {

std::optional<StarUpMaterial> MaterialFor(const Config::heroes_Record& hero) {
    auto& script = LuaFunc::instance();
    // The highest star is excluded, and a hero whose next_id has no record can't rise either.
    if (hero.star() < script.KStarUpMinStar || hero.star() >= script.KMaxHeroStar ||
        !CfgMgr::GetRecordById<Config::heroes>(hero.next_id()))
        return std::nullopt;
    const int32_t type = hero.starup_type(), param = hero.starup_param();
    if (type == Msg::EHeroStarUpMaterialType_Hero) return StarUpMaterial{type, 0, param};
    if (type == Msg::EHeroStarUpMaterialType_Camp) return StarUpMaterial{type, hero.camp(), param};
    return std::nullopt;
}

int32_t StarUpPrice(const Config::heroes_Record& hero) {
    // The list starts with star 1: a hero of 3 stars reads entry 2.
    return engine::DecidingAt(LuaFunc::instance().KHeroStarUpAdvanceExp, hero.star() - 1);
}

bool IsMaterial(const Config::heroes_Record& hero, const StarUpMaterial& wanted) {
    // Every type but Hero is compared by camp and stars, so pass only what MaterialFor returned.
    return wanted.type == Msg::EHeroStarUpMaterialType_Hero
               ? hero.id() == wanted.param
               : hero.camp() == wanted.camp && hero.star() == wanted.param;
}

}  // namespace config
