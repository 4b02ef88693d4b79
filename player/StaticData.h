#pragma once

#include <map>
#include <string>

#include "player/Records.h"

namespace Config {
class mythical_copy_Record;
}

namespace player {

// Tables put in order by what they are asked for. They follow a table that a download replaces.
class StaticData {
 public:
    // By Msg::TRookieQuestType, each type's quests by rising id.
    static const std::map<int32_t, RecordList<Config::rookie_quest_Record>>&
    StaticDataRookieQuest();
    // The star chests of each chapter of the mythical copies.
    static const std::map<int32_t, RecordList<Config::mythical_extra_award_Record>>&
    StaticDataMythical();
    // By day.
    using RechargeAwards =
        std::map<int32_t, config::RecordRef<Config::daily_recharge_award_Record>>;
    static const RechargeAwards& StaticDataRechargeRookie();
    static const RechargeAwards& StaticDataRechargeActivity();

    // By chapter, each with its copies.
    static const std::map<int32_t, RecordList<Config::mythical_copy_Record>>&
    StaticDataMythicalCopy();

    // ---- the campaign's stages. config/StagePlace.h tells their ids.
    static int32_t GetRegionCopyNum(int32_t grade, int32_t region);
    static int32_t GetCopyNumFromStart(int32_t copyID);  // which one it is, counted from the first
    static int32_t GetPrevCopyID(int32_t copyID);        // 0: none leads to it

    // The lowest player level of a type of event copies; none for a type without copies.
    static const int32_t* EventCopyMinLevel(int32_t copyType);
    // A hero at all his stars, in the table's order; heroBookID as HeroData::GetHeroBookID gives
    // it.
    static RecordList<Config::heroes_Record> HeroesOfBook(int32_t heroBookID);
    // What the player gains from one level to the next; 0 for the last.
    static int64_t ExpOfLevel(int32_t level);
    // The piece of equipment that this one is forged into; 0 for the last.
    static int32_t NextEquipID(int32_t equipID);
};

}  // namespace player
