#include "tests/player/support/RedDotsOfTheHub.h"

#include "player/GuildManager.h"
#include "player/PlayerData.h"

int RedDotsOfTheHub() {
    auto& player = player::PlayerData::instance();
    int dots = 0;
    for (bool dot : {player.CheckSummon(true),
                     player.CheckCampSummon(),
                     player.CheckFragment(),
                     player.CheckEquipCompose(true),
                     player.CheckHeroStarUp(false),
                     player.CheckFormation(true),
                     player.CheckLineupHeroes(),
                     player.CheckPetPack(),
                     player.IsHeroStoryRP(),
                     player.IsHeroBookActiveOrLevelUp(),
                     player.CheckRole(),
                     player.CheckEventCopy(),
                     player.CheckCopyExtraAward(),
                     player.CheckChallengeExtraAward(),
                     player.CheckTrail(),
                     player.CheckMythicalAward(),
                     player.CheckHeroMission(),
                     player.CheckRankingAward(),
                     player.CheckLadderAwardRp(),
                     player.CheckAchievement(),
                     player.CheckDailyQuest(),
                     player.CheckWeeklyQuest(),
                     player.CheckBattlePass(),
                     player.CheckTrailPass(),
                     player.CheckAcitivityQuest(),
                     player.CheckRookieQuest(),
                     player.CheckRookieQusetScoreRp(),
                     player.CheckRookieCheckIn(),
                     player.CheckLoginAward(),
                     player.CheckAlchemy(),
                     player.CheckLuxuryStarterPack(),
                     player.CheckAllIapPkg(),
                     player.CheckStartPackAward(),
                     player.CheckStarterPurchase(),
                     player.CheckVipAward(),
                     player.CheckMail(),
                     player.CheckFriend(),
                     player.CheckChatAll(),
                     player.CheckHeroCollege(),
                     player.CheckTitle(),
                     player.CheckFreeValuePack(),
                     player.CheckStarterSummonTenRp(),
                     player.DailyRechargeRookieRp(),
                     player.CheckGuildMonsterRp(),
                     player::GuildManager::instance().CheckGuildRed()})
        dots += dot;
    return dots;
}
