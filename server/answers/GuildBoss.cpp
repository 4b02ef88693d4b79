// The guild's boss: as many monsters as the team can fell before the time is up.
#include <algorithm>

#include "config/LuaFunc.h"
#include "engine/core/Lists.h"
#include "server/Answers.h"
#include "server/Fights.h"
#include "server/PracticeServer.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/answers/Guild.h"

using config::LuaFunc;

namespace server {
namespace {

void NeedRaid(const Player& player, const Msg::GuildSelf& own) {
    if (own.raid_times() >=
        engine::ShownAt(LuaFunc::instance().KHuntingBossVipTimes, player.info.viplevel()))
        throw Refusal(Msg::ERR_HB_TimesNotEnought);
}

// Each kill pays more than the one before it, in steps of ten; gold a hundred times as much.
int32_t CoinsFor(int32_t kills, int32_t guildLevel) {
    int32_t coins = 0;
    for (int32_t before = 0; before < kills; ++before) coins += guildLevel + 9 + before / 10;
    return coins;
}

}  // namespace

ANSWER(GuildBossStartR, GuildBossStartA) {
    NeedRaid(player, NeedGuild(player));
    BeginWithTeam(player, Msg::EBattleType_GuildBoss, 0, request, answer);
}

ANSWER(GuildBossEndR, GuildBossEndA) {
    NeedFight(player, Msg::EBattleType_GuildBoss, 0);
    auto& own = NeedGuild(player);
    NeedRaid(player, own);
    EndFight(player);
    own.set_raid_times(own.raid_times() + 1);
    const int32_t kills = std::clamp(request.killnum(), 0, 1000);
    const int32_t coins = CoinsFor(kills, own.guild_lv());
    Purse::Told pay;
    Purse(player).Give(
        {Thing(Msg::EObject_Money, coins * 100), Thing(Msg::EObject_GuildCoin, coins)}, &pay);
    auto& loot = player.connection->server.settings.guildbossloot();
    const int32_t killsForChest = std::max(1, LuaFunc::instance().KGuildBossCheckKillNumReq);
    for (int32_t chest = 0; chest < kills / killsForChest && !loot.empty(); ++chest)
        Purse(player).Give({loot[chest % loot.size()]}, answer.mutable_awardlist());
    Quests(player).Did(Deed::GuildBossFought);
    answer.set_money(coins * 100);
    answer.set_guildgold(coins);
    answer.set_times(own.raid_times());
}

}  // namespace server
