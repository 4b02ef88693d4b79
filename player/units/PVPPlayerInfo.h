#pragma once

#include "player/units/PlayerBase.h"

namespace player {

// One side of a replay: its units and where they stand. His heroes are owned by the player who
// watches, as the replay doesn't tell what strengthened them.
class PVPPlayerInfo final : public PlayerBase {
 public:
    explicit PVPPlayerInfo(Kept<Msg::PVPPlayerInfo> player);

    Kept<Msg::PVPPlayerInfo> PlayerInfo() const { return _playerInfo; }
    const player::Formation& Formation() const { return _formation; }
    int32_t PetId() const;

    HeroList GetCurFormationHeroesExceptRole() const override;

 private:
    Kept<Msg::PVPPlayerInfo> _playerInfo;
    player::Formation _formation;
};

}  // namespace player
