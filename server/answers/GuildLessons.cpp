// What the guild teaches each class of heroes.
#include "config/LuaFunc.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/technology.pb.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Purse.h"
#include "server/Unlocks.h"
#include "server/answers/Guild.h"

using config::CfgMgr;
using config::LuaFunc;

namespace server {
namespace {

// The leader learns along with the others, never by himself.
void NeedClass(Player& player, Msg::TClassesType classes) {
    NeedGuild(player);
    NeedOpen(player, Msg::EGameFunction_Technology);
    // The class comes from the client and becomes a key in the player's data, so anything outside
    // the range is stopped here.
    if (classes < Msg::EClassesType_Warrior || classes > Msg::EClassesType_Priest)
        throw Refusal(Msg::ERR_LogicErr);
}

// A class that was never taught has no entry and counts as level 0.
int32_t LevelOf(const Player& player, Msg::TClassesType classes) {
    const auto level = proto::EntryOf(player.data.technologyinfo(), classes);
    return level ? level->value() : 0;
}

}  // namespace

ANSWER(TechnologyLevelUpR, TechnologyLevelUpA) {
    const auto classes = request.classes();
    NeedClass(player, classes);
    const int32_t level = LevelOf(player, classes);
    const auto record = CfgMgr::GetRecordById<Config::technology>(level);
    // The record of a level holds the price of leaving it, and the next record must exist for
    // there to be a level to reach. If the table ends at 30, level 29 can still be paid for, and
    // level 30 gets ERR_GUILD_SkillMax.
    if (!record || !CfgMgr::GetRecordById<Config::technology>(level + 1))
        throw Refusal(Msg::ERR_GUILD_SkillMax);
    Purse(player).Take({Thing(Msg::EObject_Money, record->levelup_money()),
                        Thing(Msg::EObject_GuildCoin, record->levelup_guild_coin())});
    proto::EntryFor(player.data.mutable_technologyinfo(), classes)->set_value(level + 1);
    answer.set_classes(classes);
    answer.set_newlevel(level + 1);
    answer.set_consumemoney(record->levelup_money());
    answer.set_consumeguildcoin(record->levelup_guild_coin());
}

ANSWER(TechnologyResetR, TechnologyResetA) {
    const auto classes = request.classes();
    NeedClass(player, classes);
    const int32_t level = LevelOf(player, classes);
    // Stands before the payment, so a reset that would change nothing isn't charged.
    if (level == 0) throw Refusal(Msg::ERR_GUILD_LvLack);
    const auto& script = LuaFunc::instance();
    Purse(player).Take(Msg::EObject_VRmb, script.KTechnologyResetVrmb);
    int64_t money = 0;
    int32_t coins = 0;
    // Adds up the same records that the level-ups were paid by: for level 3 those of 0, 1 and 2.
    for (int32_t id = 0; id < level; ++id)
        if (const auto record = CfgMgr::GetRecordById<Config::technology>(id)) {
            money += record->levelup_money();
            coins += record->levelup_guild_coin();
        }
    // Only the money is cut to a percentage; the coins come back whole. Multiplying first keeps
    // the remainder: 80 percent of 1234 gives 987, while dividing first would give 960.
    money = money * script.KTechnologyResetMoneyReturn / 100;
    Purse(player).Earn(Msg::EObject_Money, money);
    Purse(player).Earn(Msg::EObject_GuildCoin, coins);
    proto::EntryFor(player.data.mutable_technologyinfo(), classes)->set_value(0);
    answer.set_classes(classes);
    answer.set_money(money);
    answer.set_guildcoin(coins);
    answer.set_vrmbconsume(script.KTechnologyResetVrmb);
}

}  // namespace server
