#pragma once

#include <cstdint>
#include <vector>

#include "engine/core/Ref.h"
#include "player/Records.h"

namespace battle {

class FightManager;
class Hero;
class HeroBase;
class Pet;
class Side;

// Units chosen for something, in order. Nobody is destroyed within a step, so plain pointers hold
// until its end; whoever keeps a unit for longer keeps an engine::Ref.
using Heroes = std::vector<Hero*>;

enum class BattleSide : int32_t { None = 0, Left = 1, Right = 2 };  // left: the player's

enum class THeroType : int32_t {
    None = 0,
    Role = 1,  // the player's own unit
    Hero = 2,
    CopyMonster = 3,
    CopyBoss = 4,
    EventBoss = 5,
    ChallengeBoss = 6,
    LimitTaskBoss = 7,
    PVPRole = 8,
    PVPHero = 9,
    TrailBoss = 10,
    GuildBoss = 11,
    HuntingBoss = 12,
    MythicalBoss = 13,
    LadderGuard = 14,
    GuildMonster = 15,
    Pet = 16,
};

enum class TBodySize : int32_t { None = 0, Mob = 1, Elite = 2, Boss = 3 };

// A row of the formation's grid.
enum class TFormationLocType { Null = 0, Front = 1, Back = 2 };

// Where an effect can be put on a unit.
enum class BindPoint : int32_t {
    Origin = 0,
    MainWeapon = 1,
    Sternum = 2,
    OffHandWeapon = 3,
    HealthBar = 4,
    CenterPoint = 5,
    Count
};

}  // namespace battle
