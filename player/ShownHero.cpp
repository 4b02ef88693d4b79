/*
 * Builds a hero from a static id, tier and level, without touching the heroes the player owns.
 */
#include "player/ShownHero.h"

#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "player/PlayerData.h"
#include "player/units/HeroData.h"
#include "proto/Records.pb.h"

namespace player {

HeroRef ShownHero(int32_t staticID, int32_t tier, int32_t level, int64_t ownID) {
    if (!config::CfgMgr::GetRecordById<Config::heroes>(staticID)) return nullptr;
    auto info = std::make_shared<Msg::HeroInfo>();
    // Without an id of their own, two shown heroes of one kind share the static id.
    info->set_id(ownID ? ownID : staticID);
    info->set_staticid(staticID);
    info->set_tier(tier);
    info->set_level(level);
    return std::make_shared<HeroData>(info);
}

}  // namespace player
