"""Everything to fight beside the campaign: copies, towers, trial, dragon, guild, errands, rankings."""
import itertools
import math

import balance
from balance import K, LAST, ORDINAL
from campaign import REGIONS, SCENES, grade_of, group_of, monster
from ladders import QUALITY_STARS

BANDS = [(1, 1), (2, 2), (3, 3), (4, 10), (11, 50), (51, 200), (201, 1000), (1001, 5000), (5001, 0)]
GUILD_LEVELS = 10
CAMPS = (1, 2, 3, 4, 5)
CLASSES = (2, 3, 4, 5, 6)


def group(power, turn):
    """A boss group of five for a power, another region's with each turn."""
    region = REGIONS[1 + turn % 10]
    places = [int(p) for p in region["monsters"].split()]
    leader = int(region["boss"]) if turn % 5 == 4 else places[turn % len(places)]
    n = next((n for n in range(1, LAST + 1) if balance.reference_power(n) >= power), LAST)
    return group_of(places, leader, balance.level_of(power), grade_of(balance.IDS[n - 1]))


def event_copies(out):
    """Gold and experience, points, fragments, workshop: an hour's income or half a day's share each run."""
    rows = []
    for kind in range(1, 5):
        for rank in range(1, 21):
            n = min(LAST, 9 + 5 * (rank - 1) + 1.6 * (rank - 1) ** 2)
            power, level, hour = .9 * balance.reference_power(n), int(balance.reference_level(n)), balance.income(balance.reference_level(n))
            award = {1: "money*%d exp*%d" % (balance.GOLD * hour, hour),
                     2: "upgrade_point*%d advance_exp*%d" % (hour, 45 + .75 * n),
                     3: "fragment:1:0:3*%d" % (11 + rank),
                     4: "forge_stone*%d magic_dust*%d" % (2 + n / 180, 5 + n / 24)}[kind]
            rows.append([kind * 100 + rank, kind, rank, max(1, level - 2), round(power), 1001, *group(power, kind * 3 + rank), level, award])
    out.write("event_copy", "id type rank req_level reference_power map_id boss_id boss_level battle_level award", rows)


def tower(out):
    rows = []
    for floor in range(1, 601):
        power = balance.tower_power(floor)
        level = int(balance.reference_level(min(LAST, 10 + 1.2 * floor)))
        award = "advance_exp*%d money*%d" % (10 + floor // 2, .3 * balance.GOLD * balance.income(level))
        rows.append([floor, level, 2001, round(power), *group(power, floor), level, award + (" magic_dust*5" if floor % 5 == 0 else "")])
    out.write("challenge_copy", "id req_level map_id reference_power boss_id boss_level battle_level award", rows)
    floors = [5, 10, 15, 20, 30] + list(range(40, 601, 20))
    signs = {10: " portrait:2*1", 30: " frame:3*1"}
    out.write("challenge_extra_award", "id copy_id award",
              [[i, floor, "diamond*%d heroic_scroll*%d" % (50 if floor % 100 else 200, 1 + (floor % 100 == 0) * 4) + signs.get(floor, "")]
               for i, floor in enumerate(floors, 1)])


def mythical(out):
    """Sixteen copies of nine stages; from the fourth stage on a camp or a class stays outside."""
    stages, chests = [], []
    for copy, sid in enumerate(K["KMythicalCopyUnlockLevel"], 1):
        boss_point = (1 + copy % len(SCENES)) * 100 + 10
        for k in range(1, 10):
            power = balance.steady_power(min(LAST, ORDINAL[sid] + 2 * k)) * .95
            camp = [CAMPS[(copy + k) % 5]] if k in (4, 6, 8, 9) else [0]
            classes = [CLASSES[(copy + 2 * k) % 5]] if k in (5, 7, 9) else [0]
            stages.append([copy * 100 + k, boss_point, *group(power, copy + k), round(power),
                           "advance_exp*%d magic_dust*%d" % (40 + 10 * copy, 5 + copy), camp, classes])
        for i, stars in enumerate((5, 11, 17, 22, 27), 1):
            chests.append([copy * 10 + i, copy, stars, "diamond*%d %s" % (40 * i, "wonder_gem*1" if i == 5 else "heroic_scroll*1")])
    out.write("mythical_copy", "id map_id boss_id boss_level reference_power award forbidden_camp forbidden_classes", stages)
    out.write("mythical_extra_award", "id copy_id req_star award", chests)


def trial(out):
    """f fight, F boss, b blessing, h helper, c chest."""
    rows, floor = [], 0
    for i, letter in enumerate("fbffhF" "bffcfF" "bffhF" "bffcF" "bF", 1):
        kind = "fFbhc".index(letter) + 1
        floor += kind < 3
        award = "money*1 upgrade_point*1 trail_point*%d pet_exp*%d trail_medal*%d" % (6 * kind, 6 + floor, 2 * kind)
        rows.append([i, kind, floor if kind < 3 else 0, floor, award if kind < 3 else "trail_point*10 trail_item*1" + " miracle_gem*1" * (floor > 8) if kind == 5 else ""])
    out.write("trail", "id type param difficult award", rows)


def dragon(out):
    rows = []
    for layer in range(1, 61):
        rank = min(len(QUALITY_STARS), 1 + layer // 3)
        rows.append([layer, round(20000 * 1.15 ** (layer - 1)), round(450 * 1.15 ** (layer - 1)), layer, [4 * (rank - 1) + s for s in (1, 2, 3, 4)]])
    out.write("hunting_boss", "id hp atk battle_level equip_id", rows)


def bands(base, less, bands=BANDS):
    """Each band with its awards, so many per cent of those of the first."""
    for i, (low, high) in enumerate(bands):
        share = less ** i
        yield [i + 1, low, high] + [" ".join("%s*%d" % (what, max(1, round(num * share))) for what, num in award.items()) for award in base]


def honoured(rows, *signs):
    """The first places also get something to wear: a sign for each band."""
    for row, sign in itertools.zip_longest(rows, signs):
        yield row[:-1] + [row[-1] + " %s*1" % sign] if sign else row


def rankings(out):
    out.write("hunting_rank_award", "id rank_min rank_max award",
              honoured(bands([{"diamond": 300, "forge_stone": 60, "wonder_gem": 2, "miracle_gem": 2}], .8), "title:5", *["portrait:3"] * 4))
    daily, season = {"diamond": 50, "normal_chip": 5}, {"diamond": 900, "heroic_scroll": 9}
    arena = [row + [award] for row, (*_, award) in zip(bands([daily], .8), honoured(bands([season], .86), "title:3", *["frame:4"] * 3))]
    out.write("pvp_rank_award", "id rank_min rank_max daily_award season_award ladder_daily_award",
              [row + [award] for row, (*_, award) in zip(arena, bands([{"reputation": 200, "diamond": 50}], .8))])
    out.write("guild_monster_rank_award", "id rank_min rank_max award",
              honoured(bands([{"guild_coin": 1500, "diamond": 150}], .8, BANDS[:5] + [(51, 0)]), "title:6"))
    rows = []
    for score, need in ((1, 30), (2, 50), (3, 20), (4, 8)):
        for row in bands([{"diamond": 1200, "heroic_scroll": 12, "soul_stone": 900}], .8):
            rows.append([score * 100 + row[0], score, need, *row[1:]])
    out.write("activity_rank_award", "id activity_type req_score rank_min rank_max award", rows)
    out.write("ladder_achievement", "id req_rank award",
              [[i, rank, "diamond*%d reputation*%d" % (50 + 15 * i, 40 * i) + " title:4*1" * (rank == 1)]
               for i, rank in enumerate((5000, 2000, 1000, 500, 200, 100, 50, 20, 10, 5, 3, 1), 1)])


def milestones_of_lists(out):
    regions = [grade * 10000 + region * 100 + 1 for grade in range(4) for region in range(1, 11)][1:]
    powers = [2 * 10 ** e * m for e in range(4, 9) for m in (1, 2.5, 5)][:13]
    floors = [10, 20, 30, 50, 75, 100, 150, 200, 250, 300, 400, 500, 600]
    rows = [[board * 100 + i, int(need), "DATA_RankNode%d" % board, "diamond*%d" % (30 + 5 * i)]
            for board, needs in ((1, regions), (2, floors), (3, powers)) for i, need in enumerate(needs)]
    out.write("rank_node", "id requirement desc award", rows)


def errands(out):
    """Seven grades; every second errand asks for a camp, the others for a class, all for a star."""
    hourglass, attic = "item:%d*1", "item:%d*1"                     # of 1, 3 and 8 hours; a bag, a letter, a flag
    rewards = ["fragment:1:0:3*%d", "college_money*%d", hourglass, "soul_stone*%d", "friend_gift*%d", "magic_dust*%d",
               "pet_exp*%d", "miracle_gem*%d", attic]
    amounts = [(3, 4, 6, 9, 12, 16, 22), (9, 14, 21, 28, 39, 52, 72), (11, 11, 11, 12, 12, 12, 13), (22, 38, 60, 90, 135, 195, 270),
               (6, 9, 12, 16, 22, 30, 42), (4, 8, 10, 15, 21, 30, 42), (15, 25, 40, 60, 90, 130, 180), (1, 1, 1, 1, 1, 2, 2),
               (5, 5, 5, 5, 1, 1, 21)]
    rows = []
    for grade in range(1, len(K["KHeroMissionTime"]) + 1):
        for i, reward in enumerate(rewards):
            camp = [CAMPS[(grade + i) % 5]] if grade > 1 and i % 2 else [0]
            classes = [CLASSES[(2 * grade + i) % 5]] if grade > 2 and i % 2 == 0 else [0]
            rows.append([grade * 10 + i + 1, "DATA_Mission%d" % (i + 1), grade, min(5, 1 + grade // 2), (1, 1, 2, 3, 4, 5, 6)[grade - 1],
                         camp, classes, reward % amounts[i][grade - 1]])
    out.write("hero_mission", "id name star hero_num hero_star hero_camp hero_classes award", rows)


def guild(out):
    levels = range(1, GUILD_LEVELS + 1)
    out.write("guildConfig", "id price open_lv max_lv zhaomu sign_times mill_lv mill_order_time raid_times raid_cost",
              [[1, 200, 10, GUILD_LEVELS, 3600, 1, 1, 28800, 2, [0, 20, 40]]])
    out.write("guildExpData", "id cost member open_monster",
              [[level, [0, round(2000 * 1.8 ** level)], 20 + 2 * level, 200 + 100 * level] for level in levels])
    prices, more = (0, 20, 50), (1, 2, 3.5)
    out.write("guildOrderData", "id icon guild_lv order_type price goods",
              [[level * 10 + kind + 1, "order-%d" % (kind + 1), level, kind, prices[kind],
                "guild_coin*%d guild_exp*%d" % ((40 + 4 * level) * more[kind], (30 + 5 * level) * more[kind])]
               for level in levels for kind in range(3)])
    # A team fells about twenty: two fights a day bring what the plan has for the guild.
    out.write("guild_boss", "id monster_id monster_level battle_level duration map",
              [[wave, [monster(61 + wave % 16, 1), monster(61 + (wave + 5) % 16, 1)], [round(min(75 * 1.3 ** wave, 200000))] * 2,
                wave, 8, 5003 - wave % 2] for wave in range(1, 61)])


def guild_monsters(out):
    """Nine waves for each monster level; one wave lasts about eight fights of a member."""
    rows = []
    for level in range(1, GUILD_LEVELS + 1):
        n = (50, 80, 120, 180, 280, 380, 480, 580, 680, 780)[level - 1]
        strength = math.sqrt(balance.reference_power(n) / (6 * balance.UNIT))
        for wave in range(1, 10):
            boss, grow = (81, 82, 83, 84)[wave % 4], 1.12 ** (wave - 1)
            attack, hp = 100 * .8 * strength * grow * 1.2, 8 * 30000 * strength * grow
            camp = {81: 3, 82: 1, 83: 5, 84: 2}[boss]
            figure = {81: "snarlstump", 82: "king-cap", 83: "bone-queen", 84: "cinderwing"}[boss]
            rows.append([level * 100 + wave, "DATA_GuildMonster%d" % boss, 6, 2, camp, figure, 1.5, figure, "0", "0", 1.2, 2, 1.2,
                         round(attack), int(hp), round(.22 * attack), boss * 100 + 1, [boss * 100 + 11, boss * 100 + 21, 1], 100,
                         int(balance.reference_level(n)) + wave, "guild_coin*%d diamond*10" % (80 + 10 * level),
                         "diamond*300 heroic_scroll*3 fragment:1:0:3*20 soul_stone*200 guild_coin*500 money*%d"
                         % (2 * balance.GOLD * balance.income(balance.reference_level(n))), [1, 2, 4, 6, 9, 20], 2001])
    out.write("guild_monster", "id name star classes camp prefab scale image prepare_attack normal_attack range speed skill_speed atk hp "
              "def skill_id talent_id power_skill show_level fight luck luck_count map_id", rows)


def write(out):
    for part in (event_copies, tower, mythical, trial, dragon, rankings, milestones_of_lists, errands, guild, guild_monsters):
        part(out)
