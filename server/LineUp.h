#pragma once

#include "server/Player.h"

namespace server {

constexpr int64_t KRoleUnit = 0;  // the player's own unit, among the ids of a formation
constexpr int KArenaTeam = 0, KLadderTeam = 7;  // the indices of formations against players

// Null when he hasn't this one.
const Msg::HeroInfo* FindHero(const Player& player, int64_t id);
Msg::HeroInfo* FindHero(Player& player, int64_t id);
Msg::HeroInfo& NeedHero(Player& player, int64_t id);  // throws the Refusal instead

// Throws the Refusal when the player hasn't all these units, when there are too many, when two are
// the same hero or share a place, and when the player's own unit is missing.
void NeedLineUp(const Player& player, const Msg::FormationInfo& formation, int32_t petID);

// Pet 0 is none.
void NeedPet(const Player& player, int32_t petID);

// The one that goes with a formation; null for none.
const Msg::PetInfo* PetOf(const Player& player, int32_t formation);

// Keeps a formation in its slot.
void KeepLineUp(Player& player, const Msg::FormationInfo& formation, int32_t petID);

}  // namespace server
