"""The game's balance: the constants of the formula script, the curves that the long tables come
from. make_rows.py writes the rows, play.py tries them out."""
import ast
import math
import os
import re

HERE = os.path.dirname(os.path.abspath(__file__))
with open(os.path.join(HERE, "../scripts/xshare.lua"), encoding="utf-8") as file:
    SCRIPT = file.read()


def script_constants():
    """The constants of the formula script, which stand there one a line as plain values."""
    constants = {}
    for name, value in re.findall(r"^(K\w+) = (.+)$", SCRIPT, re.M):
        if "[" in value:
            value = re.sub(r"\[(.+?)\] =", r"\1:", value)
        elif value.startswith("{"):
            value = "[" + value[1:-1] + "]"
        constants[name] = ast.literal_eval(value)
    return constants


K = script_constants()

# ---- the campaign's stages
STAGES_IN_REGION = [12, 14, 16, 18, 20, 20, 20, 20, 20, 20]          # first grade; later grades have 20 in every region
IDS = [g * 10000 + r * 100 + k for g in range(4) for r in range(1, 11)
       for k in range(1, (STAGES_IN_REGION[r - 1] if g == 0 else 20) + 1)]
ORDINAL = {sid: n for n, sid in enumerate(IDS, 1)}                   # ordinal n = 1 .. 780
LAST = len(IDS)

# After the boss of which stage a function opens: (function, stage, name, what it is for)
FUNCTIONS = [
    (29, 101, "BattleControl", "automatic skills, battle speed"), (22, 102, "RookieAward", "gifts by the minute"),
    (16, 103, "Mail", "letters with gifts"), (32, 103, "Chat", "talk"), (21, 104, "City", "the town"),
    (5, 105, "HeroSummon", "tavern: new heroes"), (1, 106, "DailyQuest", "chests every day and week"),
    (4, 107, "LoginAward", "a gift for every day"), (30, 107, "RookieQuest", "eight days of goals"),
    (9, 108, "EventCopy", "gold, points, fragments, workshop"), (6, 109, "HeroDecompose", "altar: reset and release"),
    (10, 110, "Challenge", "tower without end"), (14, 111, "Shop", "goods for gold"),
    (26, 112, "FastBattle", "an hour's income at once"), (11, 201, "Arena", "fights against players"),
    (31, 202, "CampSkill", "three of a camp change the tap skill"), (8, 203, "HeroMisssion", "errands for idle heroes"),
    (7, 204, "EquipCompose", "forge: three into one"), (25, 205, "Guild", "hall, mill, boss"),
    (15, 206, "Friend", "daily gifts, friendship summon"), (41, 207, "HeroBook", "collection that strengthens all"),
    (18, 208, "Alchemy", "gold twice a day"), (35, 209, "RoleArmorUpgrade", "forge steps for the own unit"),
    (19, 210, "Wheel", "eight prizes"), (17, 211, "IAP", "shop for real money, not earlier"),
    (12, 212, "HeroAdvance", "stars"), (20, 213, "Activity", "changing events"),
    (24, 214, "Trail", "trial: wounds stay, buffs to choose"), (27, 302, "Pet", "a companion for each team"),
    (23, 303, "Ranking", "first to reach: gifts for all"), (13, 304, "CampSummon", "heroes of a chosen camp"),
    (3, 305, "RandomAward", "a chest that drops by"), (28, 306, "HuntingBoss", "dragon with endless layers"),
    (2, 307, "LimitTask", "an intruder for half an hour"), (38, 308, "IdleBuff", "help that grows while you are stuck"),
    (39, 309, "Technology", "guild lessons for each class"), (40, 311, "GuildMonster", "one monster for the whole guild"),
    (34, 312, "MythicalCopy", "puzzles: some heroes barred"), (36, 314, "Ladder", "rank by rank against guards and players"),
    (37, 414, "HeroCollege", "weak heroes learn from the best five"), (33, 510, "WonderSummon", "the hero you choose"),
]
OPENS = {name: sid for _, sid, name, _ in FUNCTIONS}


def between(x, points, geometric=True):
    """The one interpolation of all curves: by equal factors (or equal steps) from point to point."""
    for (a, u), (b, v) in zip(points, points[1:]):
        if x <= b:
            f = max(0.0, (x - a) / (b - a))
            return u * (v / u) ** f if geometric else u + (v - u) * f
    return points[-1][1]


# stage ordinal -> recommended player level
REFERENCE_LEVEL = [(1, 1), (12, 17), (26, 25), (36, 32), (42, 35), (47, 38), (60, 50), (80, 62), (120, 84), (180, 107), (280, 134),
                   (380, 161), (580, 206), (780, 232)]
# stage ordinal -> fighting power at which the boss fight is fair. From 4-9 on two or three bosses are about equal: whoever gets
# past the first with the night's help beats the others the same evening
REFERENCE_POWER = [(1, 215), (2, 330), (3, 450), (4, 1250), (5, 1650), (6, 2700), (7, 3700), (8, 4200), (9, 5300), (10, 5700),
                   (12, 6300), (16, 7250), (18, 7300), (24, 11000), (25, 13500), (27, 15300), (28, 15500), (31, 19000), (32, 20200),
                   (36, 22200), (38, 23500), (42, 25000), (43, 27000), (45, 27500), (46, 29700), (48, 31500), (49, 36000), (50, 52000),
                   (51, 70000), (52, 71000), (53, 79000), (55, 83000), (56, 95000), (57, 96000), (58, 106000), (59, 107000),
                   (60, 122000), (61, 123000), (62, 132000), (63, 133000), (64, 144000), (65, 145000), (66, 157000), (67, 158000),
                   (68, 171000), (69, 172000), (70, 187000), (71, 188000), (80, 305000), (100, 530000), (120, 930000),
                   (180, 3.6e6), (280, 1.3e7), (380, 3.4e7), (480, 8.2e7), (580, 1.6e8), (680, 2.15e8), (780, 2.6e8)]
# player level -> upgrade points per hour of idling; experience the same, gold 1.6 times as much. The script pays by it, too.
INCOME = [(int(level), int(points)) for level, points in
          re.findall(r"\{(\d+), (\d+)\}", SCRIPT[SCRIPT.index("local income"):SCRIPT.index("local function idle_income")])]
GOLD = 1.6


def reference_level(n): return between(n, REFERENCE_LEVEL, False)
def reference_power(n): return between(n, REFERENCE_POWER)
def income(level): return between(level, INCOME)                     # per hour; idle_upgrade_point = this / 720
def boss_hours(n): return .8 if 12 < n <= 26 else 1.2                # a boss pays so many hours of idling; in region 2 the waves pay more
def waves(n): return min(30, 3 + n // 4 + 3 * max(0, n - 26))        # enemy_kills; nine seconds each


# ---- what growth costs
def hero_exp(level): return round(60 + level ** 4.4 / 925)           # upgrade points; hero_money is the same number
def player_exp(level): return round(150 + level ** 4.4 / 210)
def pet_exp(level): return round(20 + level ** 2 / 4)
def pet_skill_exp(level): return 5 + 2 * (level % 40)
def crystal_dust(level): return 10 + 4 * level
def crystal_money(level): return round(2000 * 1.28 ** min(level, 30) * max(1, level / 30))
def forge_stone(stage): return 10 + 8 * stage
def technology_coin(level): return 200 + 80 * level
def technology_money(level): return round(5000 * 1.3 ** level)
def compose_money(rank): return round(60 * 1.9 ** (rank - 1))
def college_money(index): return 50 * index


# material of the star-up from star s, in heroes of the same camp (star, number) or copies of the hero itself
SENIOR_STEP = {3: ("camp", 3, 2), 4: ("camp", 4, 2), 5: ("camp", 5, 2), 6: ("camp", 5, 3), 7: ("camp", 6, 2)}
LEGEND_STEP = {5: ("camp", 5, 1), 6: ("camp", 5, 3), 7: ("self", 5, 1), 8: ("camp", 6, 3), 9: ("self", 5, 2),
               10: ("camp", 6, 4), 11: ("self", 5, 3), 12: ("camp", 7, 4)}
WORTH = {3: 1}                                                        # a senior's worth in fresh 3-star heroes
for _s in range(3, 8):
    WORTH[_s + 1] = WORTH[_s] + SENIOR_STEP[_s][2] * WORTH[SENIOR_STEP[_s][1]]

# ---- figures and fighting power
# class: attack, health, defence against attack, seconds per attack. attack * health / seconds is the same for all.
CLASSES = {"role": (0.95, 1.07, .18, 1.9), "warrior": (.80, 1.34, .22, 2.0), "rogue": (.90, .95, .14, 1.6),
           "mage": (1.30, .82, .11, 2.0), "hunter": (1.13, .85, .12, 1.8), "priest": (1.07, 1.00, .13, 2.0)}
ATK_UP, HP_UP, BASE = 10, 70, 10                                      # *_up of a 5-star hero; *_base = BASE * *_up
STAR_FACTOR = 1.2                                                     # the star-up screen promises 20 %


def gear_rank(quality, star): return sum(min(q, 5) for q in range(1, quality)) + star      # 1 .. 20
def gear_attack(rank): return 40 * 1.35 ** (rank - 1) if rank > 0 else 0                   # all four pieces; health x 7


def unit_power(cls, level, star, tier=0, rank=0.0, bonus=0.0, flat=0.0):
    """The fighting power of one unit, with the class's own figures."""
    a, h, d, interval = CLASSES[cls]
    tier_up = 1 + K["KHeroPropertyUpByTier"][min(tier, K["KMaxHeroTier"])] / 100
    raw = (BASE + level) * STAR_FACTOR ** (star - 5) * tier_up
    atk = (ATK_UP * a * raw + gear_attack(rank) * a + flat) * (1 + bonus)
    hp = (HP_UP * h * raw + 7 * gear_attack(rank) * h + 7 * flat) * (1 + bonus)
    crit, crit_damage, hit = K["KBaseCrit"] / 100, K["KBaseCritDmage"] / 100 - 1, K["KBaseHit"] / 100
    talents = 1 + .04 * sum(tier >= t for t in K["KHeroTalentUnlockTier"])                 # fighting 4 each
    return hp / K["KRoleFightingParam"] * (atk + atk) * .5 / interval * (crit * crit_damage + 1) * hit * talents


UNIT = unit_power("mage", 0, 5)                                       # strength 1 = a 5-star hero at level 0

# ---- enemies, and a fight by expected values
ESCORT = .55                                                          # an escort's level, against the leader's
LEADER_ATTACK, LEADER_HEALTH, LEADER_DEFENCE = .55, 5, .14             # attack for each second of a blow; whatever his class
# the leader's strength against that of one of our units, by (heroes in the team, enemies): the fight turns near 87 % of
# reference_power
EVEN = {(1, 1): .82, (2, 1): 1.04, (3, 3): 1.12, (4, 3): 1.32, (5, 3): 1.40, (5, 5): 1.22}
HEROES_AT = [(1, 1), (2, 2), (4, 3), (6, 4), (9, 5)]                  # from which stage the team has how many heroes


def is_last_of_region(n): return n == LAST or IDS[n] // 100 != IDS[n - 1] // 100
def has_region_boss(n): return n >= 10 and (is_last_of_region(n) or IDS[n - 1] % 5 == 0)


def group(n):
    """How many enemies stand in the boss group of stage n."""
    return 1 if n <= 3 else 5 if has_region_boss(n) else 3


def heroes_at(n): return max(h for a, h in HEROES_AT if n >= a)


def boss_levels(n):
    """boss_level of stage n. A monster's figure is up x (1 + level), up = a hundredth of strength 1."""
    m = heroes_at(n)
    leader = EVEN[m, group(n)] * math.sqrt(reference_power(n) / ((m + 1) * UNIT))
    return [round(100 * leader)] + [round(100 * leader * ESCORT)] * (group(n) - 1)


def enemy_nums(n): return 3 if n <= 3 else 4 if n <= 26 else 5
def enemy_level(n): return round(35 * math.sqrt(reference_power(n) / ((heroes_at(n) + 1) * UNIT)))   # a wave lasts six seconds


def level_of(power):
    """boss_level of a group of five that is fair for a full team of this power."""
    leader = EVEN[5, 5] * math.sqrt(power / (6 * UNIT))
    return [round(100 * leader)] + [round(100 * leader * ESCORT)] * 4


# Tower and puzzles take even steps from 4-6 to 5-20, where the campaign's bosses leap. Event fights and the guild's monsters
# follow the campaign.
STEADY_POWER = [point for point in REFERENCE_POWER if point[0] == 60 or not 48 < point[0] < 80]


def steady_power(n): return between(n, STEADY_POWER)
def tower_power(floor): return steady_power(min(LAST, 10 + 1.2 * floor))
