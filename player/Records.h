#pragma once

#include <cstdint>
#include <memory>
#include <vector>

#include "config/tables/RecordRef.h"
#include "engine/core/OrderedMap.h"

// What the player state is made of. Messages are only named here: whoever looks into one includes
// its family.
namespace Msg {
class AchievementInfo;
class ActivityUnit;
class DailyRechargeInfo;
class EventCopyInfo;
class FormationInfo;
class FragmentInfo;
class FriendDetailInfo;
class FriendRequest;
class GameConfig;
class GetActivityInfoA;
class GetCacheChatListA;
class GetFriendListA;
class GetHeroListA;
class GetHuntingBossInfoA;
class GetLadderInfoA;
class GetMailListA;
class GetPlayerDataA;
class GetPVPBattleInfoA;
class GuildMonsterPInfo;
class HeroBookUnit;
class HeroInfo;
class HeroMission;
class HuntingBossInfo;
class IapA;
class IapInfo;
class LoopQuest2InfoAll;
class LoopQuestInfoAll;
class LootObject;
class MailInfo;
class NotifyChat;
class NotifyNewNotice;
class NotifyPlayerDailyUpdate;
class NotifyPlayerMonthlyUpdate;
class NotifyPlayerWeeklyUpdate;
class PetInfo;
class PlayerBriefInfo;
class PlayerInfo;
class PlayerLoginA;
class PVPBattleRecordDetail;
class PVPOpponentInfo;
class PVPOpponentPlayer;
class PVPPlayerInfo;
class RankHuntingBossHure;
class RoleSkillInfo;
class RookieQuestInfo;
class ShopGoods;
class StarterSummonTenInfo;
class TitleUnit;
class TrailInfo;
class WheelObjectInfo;

enum TActivityScoreType : int;
enum TCampType : int;
enum TClassesType : int;
enum TDailyRedPointType : int;
enum TEquipLocationType : int;
enum TFragmentType : int;
enum TGameFunction : int;
enum TGuideStep : int;
enum TMoneyAddType : int;
enum TMoneySubType : int;
enum TObjectConsumeType : int;
enum TObjectSourceType : int;
enum TObjectType : int;
enum TVRmbAddType : int;
enum TVRmbSubType : int;
}  // namespace Msg

namespace Config {
class aura_Record;
class aura_hunting_Record;
class daily_recharge_award_Record;
class equip_Record;
class guild_monster_Record;
class heroes_Record;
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
using HeroRef = std::shared_ptr<HeroData>;
using HeroList = std::vector<HeroRef>;

// Messages are shared: who holds one sees what later answers write into it.
template <class Key, class Message>
using Records = engine::OrderedMap<Key, std::shared_ptr<Message>>;

using Counts = engine::OrderedMap<int32_t, int32_t>;
using Flags = engine::OrderedMap<int32_t, bool>;
using Properties = engine::OrderedMap<int32_t, float>;   // by Msg::THeroPropertyType
using Formation = engine::OrderedMap<int64_t, int32_t>;  // hero id to grid position; 0: the role

template <class Record>
using RecordList = std::vector<config::RecordRef<Record>>;
using AuraList = RecordList<Config::aura_Record>;
using TalentList = RecordList<Config::talent_Record>;

}  // namespace player
