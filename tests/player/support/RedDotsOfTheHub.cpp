/*
 * Asks the player's parts and the guild manager a fixed list of checks and counts those that say
 * yes. Both are fetched from their instances at each call, so the answer belongs to the player who
 * is current then.
 */
#include "tests/player/support/RedDotsOfTheHub.h"

#include "player/GuildManager.h"
#include "player/PlayerData.h"
#include "player/parts/All.h"

int RedDotsOfTheHub() {
    auto& player = player::PlayerData::instance();
    int dots = 0;
    // The braces build the whole list of answers before the loop starts. So each check runs
    // exactly once, from top to bottom, and none is skipped because an earlier one was true, as a
    // chain of || would do. A check added here has to return the same type as the others, since
    // the type of the list is deduced from its elements.
    for (bool dot : {player.bag->CheckSummon(true),
                     player.bag->CheckCampSummon(),
                     player.bag->CheckFragment(),
                     player.bag->CheckEquipCompose(true),
                     player.heroes->CheckHeroStarUp(false),
                     player.formations->CheckFormation(true),
                     player.formations->CheckLineupHeroes(),
                     player.formations->CheckPetPack(),
                     player.heroBook->IsHeroStoryRP(),
                     player.heroBook->IsHeroBookActiveOrLevelUp(),
                     player.roleUnit->CheckRole(),
                     player.copies->CheckEventCopy(),
                     player.copies->CheckCopyExtraAward(),
                     player.copies->CheckChallengeExtraAward(),
                     player.trail->CheckTrail(),
                     player.copies->CheckMythicalAward(),
                     player.missions->CheckHeroMission(),
                     player.copies->CheckRankingAward(),
                     player.pvp->CheckLadderAwardRp(),
                     player.quests->CheckAchievement(),
                     player.quests->CheckDailyQuest(),
                     player.quests->CheckWeeklyQuest(),
                     player.quests->CheckBattlePass(),
                     player.quests->CheckTrailPass(),
                     player.activities->CheckAcitivityQuest(),
                     player.quests->CheckRookieQuest(),
                     player.quests->CheckRookieQusetScoreRp(),
                     player.welfare->CheckRookieCheckIn(),
                     player.welfare->CheckLoginAward(),
                     player.welfare->CheckAlchemy(),
                     player.purchases->CheckLuxuryStarterPack(),
                     player.purchases->CheckAllIapPkg(),
                     player.purchases->CheckStartPackAward(),
                     player.purchases->CheckStarterPurchase(),
                     player.purchases->CheckVipAward(),
                     player.mail->CheckMail(),
                     player.friends->CheckFriend(),
                     player.chat->CheckChatAll(),
                     player.college->CheckHeroCollege(),
                     player.titles->CheckTitle(),
                     player.redDots->CheckFreeValuePack(),
                     player.welfare->CheckStarterSummonTenRp(),
                     player.dailyRecharge->DailyRechargeRookieRp(),
                     player.guildMonster->CheckGuildMonsterRp(),
                     player::GuildManager::instance().CheckGuildRed()})
        dots += dot;
    // Three true checks give 3, whichever they are: the result does not tell which dots burn.
    return dots;
}
