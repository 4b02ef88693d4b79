#pragma once

#include <cstdint>
#include <vector>

#include "config/tables/RecordRef.h"
#include "engine/core/OrderedMap.h"
#include "engine/core/Shared.h"
#include "proto/Named.h"

// What the player state is made of. Messages are only named here: whoever looks into one includes
// its family.
namespace Config {
class aura_Record;
class aura_hunting_Record;
class daily_recharge_award_Record;
class equip_Record;
class guild_monster_Record;
class hero_mission_Record;
class heroes_Record;
class iap_package_Record;
class monsters_Record;
class mythical_extra_award_Record;
class pet_Record;
class pet_skill_Record;
class rookie_quest_Record;
class skill_Record;
class talent_Record;
}  // namespace Config

namespace player {

class HeroData;
using HeroRef = engine::Shared<HeroData>;
using HeroList = std::vector<HeroRef>;

// Messages are shared: who holds one sees what later answers write into it, and writes nothing
// himself; see Change.h.
template <class Message>
using Kept = engine::Shared<const Message>;
template <class Key, class Message>
using Records = engine::OrderedMap<Key, Kept<Message>>;

using Counts = engine::OrderedMap<int32_t, int32_t>;
using Flags = engine::OrderedMap<int32_t, bool>;
using Properties = engine::OrderedMap<int32_t, float>;   // by Msg::THeroPropertyType
using Formation = engine::OrderedMap<int64_t, int32_t>;  // hero id to grid position; 0: the role

template <class Record>
using RecordList = std::vector<config::RecordRef<Record>>;
using AuraList = RecordList<Config::aura_Record>;
using TalentList = RecordList<Config::talent_Record>;

}  // namespace player
