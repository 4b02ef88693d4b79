-- The game's tuning: constants that the client reads when it loads this script, and formulas that it
-- calls. With the rows in content/tables this is the whole balance. Each constant stands on a line of
-- its own, as a plain value. Times are in seconds, chances and shares in percent, stages are copy ids,
-- "vrmb" is the premium currency. Lists by VIP level begin with VIP 0, lists by star with star 1
-- unless it says otherwise.

-- ---- heroes
KMaxHeroQuality = 6
KMaxHeroStar = 13
KMaxHeroTier = 6
KStarUpMinStar = 3
KMaxBattleHeroNum = 5
KMaxHeroTalentNum = 3
-- Read by tier and by star, each from 0.
KHeroMaxLevelForTier = {15, 30, 40, 50, 60, 80, 100, 120, 140, 160, 180, 200, 220, 240}
-- From tier 0: percent more of every figure; what the step to the next tier costs.
KHeroPropertyUpByTier = {0, 10, 20, 30, 40, 50, 60}
KHeroTierUpAdvanceExp = {15, 40, 90, 220, 500, 1000}
KHeroTierUpMoney = {600, 4000, 14000, 40000, 90000, 300000}
KHeroStarUpAdvanceExp = {0, 0, 30, 80, 300, 900, 2000, 4500, 9000, 16000, 28000, 45000}
KHeroTalentUnlockTier = {1, 3, 5}
KCrystalUnlockStar = 5
-- The last one holds for all higher stars.
KHeroResetVrmbConsume = {0}
KHeroPropertyToRole = 0.0
-- Fragments for a hero of that star.
KFragmentNumRequired = {[1] = 5, [2] = 10, [3] = 20, [4] = 30, [5] = 50}
KHeroBagMaxNum = 120
KBuyHeroBagNumEach = 10
KBuyHeroBagMaxTimes = 20
KHeroBagLimited = 200
K5StarHeroDecomposeReqCopy = 1020
K5StarHeroDecomposeReqVipLevel = 6
KHeroBookShowStar = {1, 2, 3, 5}
KHeroDecomposeSoulStone = {3, 8, 30, 90, 300}
KHeroDecomposeMaterial = {0, 0, 0, 0, 0}
KHeroDecomposeAdvanceExp = {2, 5, 15, 40, 120}
KHeroDecomposeAdvanceExpByStar = {2, 5, 15, 40, 120}
KHeroQualityUpMaterial = {0}
KHeroQualityUpMoney = {0}

-- ---- battle
KRoleFightingParam = 200
KSkillFightingParam = {0}
-- A unit's skill is ready at this much power; the next three give power.
KSkillPowerbar = 100
KAttackPowerUp = 12
KBeHitPowerUp = 6
KKillPowerUp = 20
KBaseHit = 100
KBaseCrit = 5
KBaseCritDmage = 150
KBaseDodge = 0
KBaseBreak = 0
KCampDamageBonus = 125
KGuardingRadius = 12
KNormalBossTimeLimit = 90
KDamageReduceParams = {[0] = 0}
KLeaderPowerUpSpeed = 0
KLeaderPowerUpAttack = 0
KLeaderPowerUpBeHit = 0
KMainVictimOffset = 0
KOtherVictimOffset = 0
KOtherVictimRadius = 0
KBossShortestDistance = 0
KPetSkillPowerTime = 20.0
KBattleSpeedUpUnlockCopy = 103
KBattleSpeedUpX3UnlockCopy = 506
KBattleSpeedUpUnlockVipLevel = 2

-- ---- the skill that the player taps
KSkillTapTapID = 200
KSkillTapTapMaxPower = 100
-- Power of a tap; what fills up or drains in 30 frames, and in 30 frames without a tap.
KSkillTapTapPowerOnce = 5
KSkillTapTapPowerRecover = 20
KSkillTapTapPowerRecoverAuto = 3
KSkillTapTapCD = 0.25
KSkillTapTapPowerRecoverCD = 2.0
-- What a tap takes where no stage says it: in idle waves a share of the target's full health, in all
-- other fights a share of the role's attack.
KSkillTapTapDamageIdle = 0.2
KSkillTapTapDamageBoss = 0.35
KSkillTapTapDistance = 12.0
KSkillTapTapSound = "神技"
KSkillTapTapParticle = ""

-- ---- the role unit: stars, armour, skills
KRoleHeroMaxStar = 9
KRoleHeroArmorUnlockCopy = {0, 211, 406, 610, 1020}
-- What the step from each star needs, from star 0.
KRoleHeroStarUpReqRoleLevel = {0, 20, 38, 55, 75, 100, 130, 165, 210}
KRoleHeroStarUpReqHeroStar = {0, 3, 5, 5, 6, 7, 9, 10, 12}
KRoleHeroStarUpReqHeroLevel = {0, 15, 35, 50, 70, 95, 125, 160, 200}
KRoleHeroStarUpReqCopy = {0, 214, 316, 418, 620, 1020, 10420, 11020, 21020}
KRoleHeroStarUpReqChallenge = {0, 0, 10, 30, 60, 110, 180, 280, 420}
KRoleHeroStarUpReqMoney = {0, 8000, 60000, 250000, 900000, 3000000, 10000000, 40000000, 150000000}
KRoleSkillSlotNum = 0
KRoleSkillMaxLevel = 0
KRoleSkillQualityUpReqMaterial = {0}
KRoleSkillQualityUpReqMoney = {0}

-- ---- equipment, pets, college, technology
KEquipComposeMaterialNum = 3
KPetMaxLevel = {20, 40, 60, 80}
KPetSkillMaxLevel = 10
KCollegeBlockMaxNum = 20
KCollegeBlockCD = 43200
KCollegeUnlockBlockVrmb = 500
KTechnologyResetVrmb = 100
KTechnologyResetMoneyReturn = 100

-- ---- summons
KHeroicSummoneVRmbOnce = 250
KHeroicSummoneVRmbTenTimes = 2200
KSummonScoreNormal = 1
-- Summons until a legend is certain.
KSummonScoreActivity = 40
KSummonActivityCD = 2592000
KFriendSummonGift = 10
-- Wonder summons until the chosen hero is certain: of the three camps, and of light and dark.
KWonderSummonL = 50
KWonderSummonH = 70
KWonderSummonCostOne = 350
KWonderSummonCostTen = 3200
KWonderSummonUnlockVipLevel = 5
KStarterSummonTenUnlockCopy = 112
KStarterSummonTenDuration = 604800
KClassesExchangeStarMin = 4
KClassesExchangeMiracleShard = {0, 0, 0, 40, 120}

-- ---- idling, copies, the trial, bosses
KMaxOfflineAwardTime = 43200
KCopyProgressAutoDuration = 15
KRandomAwardTimeLimit = 1800
KEventCopyLimitTimes = 2
KVipBuyEventCopyExtraTimesVrmb = 50
KChallengeCopyLimitTimes = 0
KTrailResetCD = 172800
KTrailItemHPRecoverPct = 50
KTrailItemConsumeHP = 1
KTrailItemConsumeReborn = 2
KGuildBossCheckKillNumReq = 5
KGuildBossTimeLimit = 120
KHuntingBossTimeLimit = 120
KLimitTaskBossFighting = {0}
-- A stage for each mythical copy.
KMythicalCopyUnlockLevel = {312, 410, 506, 520, 612, 710, 810, 910, 1010, 1020, 10220, 10420, 10720, 11020, 20520, 21020}
-- Equipment that the hunting boss can drop, by region: of layers that the region's players break.
KHuntingBossEquipNormal = {5, 6, 11, 12}
KHuntingBossEquipHard = {41, 42, 43, 44}
KHuntingBossEquipTorment = {57, 58, 59, 60}
KHuntingBossEquipNightmare = {69, 70, 71, 72}

-- ---- hero missions, alchemy, wheel
-- By star of the mission.
KHeroMissionTime = {7200, 14400, 21600, 28800, 36000, 43200, 43200}
KHeroMissionCompleteVrmb = {10, 20, 30, 45, 60, 80, 100}
KHeroMissionRefreshVrmb = 10
KHeroMissionRefreshNum = 5
KAlchemyRefreshCD = 43200
KAlchemyConsumeVrmb = {0, 20, 50}
KWheelTenTimesConsumeChip = 10
KWheelTenTimesConsumeChipVip = 9
KWheelTenTimesReqLevel = 30
KWheelTenTimesReqVip = 3
KAdvancedWheelReqLevel = 50
KAdvancedWheelReqVip = 4
KWheelRefreshConsumeVrmb = 50
KWheelRefreshFreeCD = 86400
KWheelForceRefreshDuration = 259200
KNormalChipVrmb = 60

-- ---- shops
KShopRefreshFreeCD = 28800
KShopGoodsNum = 8
KShopRefreshConsumeVrmb = {20, 20, 40, 80}
KSoulShopRefreshFreeCD = 86400
KSoulShopRefreshConsume = 50
KLuckyShopFreeRefreshCD = 86400
KLuckyShopRefreshConsume = 20
KTrailShopRefreshCD = 86400
KTrailShopRefreshConsumeVrmb = 50
KGuildShopRefreshCD = 86400
KGuildShopRefreshConsumeVrmb = 50

-- ---- friends, chat, name
KMaxFriendNum = 40
KMaxFriendGiftSend = 20
KMaxFriendGiftReceive = 20
KFriendCoopCD = 28800
KChatInterval = 5
KChatBlockMaxNum = 50
KChangePlayerNameConsumeVrmb = 100

-- ---- arena and ladder
KPVPBattleFreeTimes = 5
KLadderBattleFreeTimes = 5
KPVPTicketVrmb = 20
KMaxPVPBattleRecordNum = 20
-- For a win, a loss, a draw.
KArenaActivityScore = {3, 1, 1}

-- ---- welfare
KFreeVrmbCD = 28800
KFreeVrmbNum = 20
KAdAwardTimes = 3
KAdAwardVrmb = 10
KLoginAwardListNum = 4
KLoginAwardNumEveryList = 7
-- In days.
KAccumulatedCheckInDuration = 30
KRookieCheckInTime = 604800
KRookiePackTime = 604800
KRookieQuestTime = 691200
KRookieQuestReqNum = 0
KRookieQuestAwardVip = 0
KRookieQuestAwardObj = {0}
KLoopQuestsMoneyStart = 172800
KLoopQuests2MoneyStart = 345600
KDailyRechargeDuration = 604800
-- The setting SuperMonthProductID of the build, and an id in the table iap.
KSuperMonthProductID = "com.vexgames.android.wyr.supermonth"
-- Five numbers an award: kind, three parameters, count.
KSuperMonthAwards = {14, 0, 0, 0, 1}

-- ---- guild monster
KGuildMonsterDuration = 86400
-- The three ways to give: what, how much, and the contribution for it.
KGuildMonsterContributionType = {1, 4, 4}
KGuildMonsterContributionNum = {50000, 20, 50}
KGuildMonsterContribution = {10, 30, 60}
-- Of each fight; the last price holds for all later ones.
KGuildMonsterBattlePrice = {0, 0, 20, 40, 80}
KGuildMonsterBuffPrice = {0}
KGuildMonsterBuffAdd = {0}
KGuildMonsterBuffTime = {0}
KGuildMonsterBuffTimePrice = {0}
KGuildMonsterBuffTimeOne = 0
KGuildMonsterBuffTimeMax = 0

-- ---- VIP: comfort, never a hero or a figure that others cannot have
-- What each step to the next VIP level takes, in all.
KVipLevelUpVrmbReq = {60, 300, 980, 1980, 3880, 6480, 12960, 25000, 45000, 80000, 140000, 240000}
KVipAlchemyAddition = {0, 5, 10, 15, 20, 25, 30, 35, 40, 45, 50, 55, 60}
KVipOfflineMoneyAddition = {0, 3, 5, 8, 10, 12, 14, 16, 18, 20, 22, 24, 25}
KVipOfflineExpAddition = {0, 0, 2, 3, 4, 5, 6, 7, 8, 9, 10, 10, 10}
KVipOfflineUpAddition = {0, 0, 2, 4, 5, 6, 7, 8, 9, 10, 11, 12, 12}
KVipEventCopyExtraTimes = {1, 1, 1, 2, 2, 2, 3, 3, 3, 4, 4, 4, 5}
KVipHeroMissionAddition = {0, 0, 1, 1, 1, 2, 2, 2, 2, 3, 3, 3, 3}
KVipHeroTalentRefreshExtraTimes = {0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0, 0}
KVipHeroBagAddition = {0, 10, 10, 20, 20, 30, 30, 40, 40, 50, 50, 60, 60}
KFastBattleVipTimes = {2, 2, 3, 3, 4, 4, 4, 5, 5, 5, 6, 6, 6}
KHuntingBossVipTimes = {2, 2, 2, 2, 3, 3, 3, 3, 3, 3, 3, 3, 3}
KGuildBossVipTimes = {2, 2, 2, 2, 3, 3, 3, 3, 3, 3, 3, 3, 3}

-- ---- the program
-- Without an answer for so long the connection counts as lost.
KHeartbeatTimeoutSeconds = 30
-- The colour of each kind of thing, by its object type.
KObjectQuality = {[1] = 2, [2] = 2, [3] = 3, [4] = 5, [8] = 3, [9] = 3, [10] = 3, [11] = 3, [12] = 4, [13] = 2, [14] = 5, [15] = 3, [16] = 4, [17] = 4, [18] = 5, [19] = 4, [20] = 2, [21] = 3, [22] = 4, [23] = 3, [24] = 5, [25] = 4, [26] = 3, [27] = 2, [28] = 3, [29] = 3, [30] = 3, [31] = 4, [32] = 4, [34] = 6, [35] = 4, [36] = 4, [37] = 4}

-- ---- formulas

-- Upgrade points per hour of idling, at some player levels.
local income = {
  {1, 360}, {17, 700}, {19, 2100}, {25, 6000}, {38, 10500}, {51, 17000}, {62, 25000},
  {84, 44000}, {107, 74000}, {134, 150000}, {161, 285000}, {206, 680000}, {232, 1000000},
}

-- What so many hours of idling bring: between two levels it grows by equal factors. Experience comes
-- like upgrade points, gold 1.6 times as much.
local function idle_income(level, kind, hours)
  local an_hour = income[#income][2]
  for i = 1, #income - 1 do
    local low, high = income[i], income[i + 1]
    if level <= high[1] then
      local way = math.max(0, (level - low[1]) / (high[1] - low[1]))
      an_hour = low[2] * (high[2] / low[2]) ^ way
      break
    end
  end
  return math.floor(an_hour * hours * (kind == 1 and 1.6 or 1))
end

function get_daily_quest_award_num(level, kind) return idle_income(level, kind, 0.4) end

function get_summon_score_award(level, kind)
  local advance_exp = 12
  if kind == advance_exp then return 100 + level end
  return idle_income(level, kind, 1)
end

-- Alchemy has three sizes.
function get_alchemy_money(size, level) return idle_income(level, 1, ({1, 2, 4})[size] or 0) end

function get_trail_stage_award(level, floor, kind)
  return idle_income(level, kind, 0.07 * (1 + floor / 10))
end

-- The share by which a crystal of this cost raises one of its figures: a figure's weight, in the order
-- of the figures.
local crystal_weight = {1, 1, 1, 0.3, 0.5, 1, 0.4, 0.3, 0.5, 0.3, 0.8, 0, 0.8}
function get_crystal_property(kind, cost, count)
  return cost / 10000 / count * (crystal_weight[kind] or 0)
end

function get_college_money_consume(index) return 50 * index end

function get_buy_hero_bag_vrmb(times) return math.min(300, 50 + 25 * times) end

-- For a new entry of the hero book, whose millions are the group.
function get_hero_book_award(hero)
  if hero >= 5000000 then return 30 end
  if hero >= 3000000 then return 10 end
  return 5
end

-- The stage whose boss guards a place of the ladder: the first place the 180th stage, each tenfold
-- place forty stages earlier.
function get_ladder_guard(rank)
  local stage = math.max(20, math.floor(180 - 40 * math.log(math.max(1, rank), 10)))
  local region = 1
  local stages = {12, 14, 16, 18, 20, 20, 20, 20, 20, 20}
  while stage > stages[region] do
    stage, region = stage - stages[region], region + 1
  end
  return region * 100 + stage
end

-- A hero's figure at a level, as the rows of the table heroes grow.
local function hero_figure(base, star, level) return base * (1 + level / 10) end
get_hero_atk, get_hero_def, get_hero_max_hp = hero_figure, hero_figure, hero_figure

-- A figure and how much more of it, in ten-thousandths, for a whole team of one camp.
function get_camp_buff(camp) return {0, 0} end

function get_role_skill_book_req_num(skill, level) return 0 end

function get_role_skill_money_req_num(skill, level) return 0 end
