/*
 * Builds a player from a replay's record: one hero from the record as a whole, the others from its
 * hero list.
 */
#include "spare/PVPPlayerInfo.h"

#include "engine/core/Log.h"
#include "player/units/HeroData.h"
#include "proto/Maps.h"
#include "proto/Records.pb.h"
#include "proto/Replay.pb.h"

namespace spare {

using namespace player;

// _playerInfo must stay declared before _formation, which reads it; the parameter is already moved
// from by then.
PVPPlayerInfo::PVPPlayerInfo(Kept<Msg::PVPPlayerInfo> player)
    : _playerInfo(std::move(player)), _formation(proto::ToMap(_playerInfo->pvpformation())) {
    RoleHero = std::make_shared<HeroData>(*_playerInfo, this);
    // Each hero gets his own copy of the entry.
    for (auto& info : _playerInfo->herolist())
        AddHero(std::make_shared<HeroData>(std::make_shared<Msg::HeroInfo>(info)));
    engine::Log::Info("PetId: {}", PetId());
}

int32_t PVPPlayerInfo::PetId() const {
    return _playerInfo->petid();
}

HeroList PVPPlayerInfo::GetCurFormationHeroesExceptRole() const {
    HeroList heroes;
    // Leaves out the role hero and doesn't look at _formation.
    for (auto& [id, hero] : HeroesList())
        if (!hero->IsRoleHero()) heroes.push_back(hero);
    return heroes;
}

}  // namespace spare
