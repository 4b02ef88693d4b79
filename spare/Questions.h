#pragma once

#include <map>
#include <string>
#include <vector>

#include "player/Records.h"

namespace engine {
class Text;
}
namespace Config {
class equip_Record;
}
namespace Msg {
class HeroBookUnit;
class LootObject;
class PVPOpponentPlayer;
}  // namespace Msg
namespace player {
class PlayerBase;
}

namespace spare {

// What nobody asks of the player and of the records that he has.

// ---- his heroes
int32_t GetHeroLocation(int32_t formationIndex, int64_t heroID);  // 0: not in it
bool IsHeroInFormation(int64_t heroID);                           // in any of them
int32_t GetHeroesMinStar(const player::HeroList& heroes);
int32_t GetCurFormationHeroesMinStar(const player::PlayerBase& player);  // 0 unless it is full

// ---- himself
bool IsDefaultName();
bool IsSkillOn(int32_t skillID);
bool IsAutoSkillEnable();
bool IsCanSelectIdleCopy();
bool CheckCopyAwardGetState();       // a milestone that was shown off before waits
std::string GetIapToShowInMainUI();  // the offer that ends next

// ---- his bag
config::RecordRef<Config::equip_Record> GetBestEquipInBag(Msg::TEquipLocationType locType);
// Whether it has something better for this place than what is worn there; 0: nothing is.
bool CheckBetterEquip(Msg::TEquipLocationType locType, int32_t equipID);

// ---- records
int32_t GetCurMaxLevel(const Msg::HeroBookUnit& page);
bool IsLadderGurard(const Msg::PVPOpponentPlayer& opponent);
int32_t GetNextID(const Config::equip_Record& equip);             // what it can be forged into
std::map<int32_t, std::vector<std::string>> StaticDataCountry();  // those of each area

// What a stage of the summons' score brings. What grows with the player has the script's number.
std::vector<Msg::LootObject> SummonStageAwards(int32_t stage);
// How hard a boss is for this team, in a word and its colour.
void SetBossFighting(engine::Text& text, int64_t bossPower, int64_t teamPower);

}  // namespace spare
