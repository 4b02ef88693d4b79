#pragma once

#include "player/units/PlayerBase.h"

namespace spare {

// One side of a replay: its units and where they stand. His heroes are owned by the player who
// watches, as the replay doesn't tell what strengthened them.
class PVPPlayerInfo final : public player::PlayerBase {
 public:
    explicit PVPPlayerInfo(player::Kept<Msg::PVPPlayerInfo> player);

    player::Kept<Msg::PVPPlayerInfo> PlayerInfo() const { return _playerInfo; }
    const player::Formation& Formation() const { return _formation; }
    int32_t PetId() const;

    player::HeroList GetCurFormationHeroesExceptRole() const override;

 private:
    player::Kept<Msg::PVPPlayerInfo> _playerInfo;
    player::Formation _formation;
};

}  // namespace spare
