/*
 * Decides what a quest chest holds for a player's level and day.
 */
#include "config/QuestAwards.h"

#include "config/AwardsOf.h"
#include "config/LuaFunc.h"

namespace config {

bool HasPassBegun(TQuestAwardType pass, int32_t day) {
    constexpr int32_t KDay = 86400;
    auto& script = LuaFunc::instance();
    const int32_t start =
        pass == BattlePass ? script.KLoopQuestsMoneyStart : script.KLoopQuests2MoneyStart;
    // The start is in seconds and the first day is 1: 604800 / 86400 = 7, so the pass has begun
    // from day 8 on.
    return day > start / KDay;
}

std::vector<Msg::LootObject> ChestContent(const Config::quest_award_Record& chest, int32_t level,
                                          int32_t day) {
    auto content = AwardsOf(chest);
    std::erase_if(content, [&](auto& thing) {
        return (thing.objtype() == Msg::EObject_LoopQuestMoney && !HasPassBegun(BattlePass, day)) ||
               (thing.objtype() == Msg::EObject_LoopQuest2Money && !HasPassBegun(TrailPass, day));
    });
    // For these two the number in the row is replaced by the script's, which is 0 if its formula
    // fails.
    for (auto& thing : content)
        if (thing.objtype() == Msg::EObject_Money || thing.objtype() == Msg::EObject_UpgradePoint)
            thing.set_num(LuaFunc::instance().GetDailyQuestAwardNum(level, thing.objtype()));
    return content;
}

}  // namespace config
