"""The campaign: 780 stages in ten regions, their loot, their milestones and the places of all fights."""
import os

import balance
from balance import IDS, LAST
from rowfiles import read

HERE = os.path.dirname(os.path.abspath(__file__))
SCENES = ["LanternWood", "HoneyFields", "MoonfallRuins", "EmberQuarry", "GullCove", "FrostPass"]
REGIONS = {int(r["region"]): r for r in read(os.path.join(HERE, "cast/regions.txt"))}
MONSTERS = read(os.path.join(HERE, "cast/monsters.txt"))
CLASS_OF = {int(m["place"]): m["classes"] for m in MONSTERS}
LEAD = {int(m["place"]): int(m["lead"] or 100) / 100 for m in MONSTERS}
ESCORTS = ["mage", "hunter", "warrior", "priest"]
HELD = 6                                                     # wave points of a scene, half of them on each side

# What the first bosses give beside gold, experience and points.
FIRST_GIFTS = {101: "hero:3030032:1*1", 102: "equip:1*1 equip:2*1", 103: "hero:3030031:1*1 equip:3*1 equip:4*1",
               108: "hero:3030024:1*1", 209: "forge_stone*108", 210: "normal_chip*1"}


def monster(place, grade, leader=0): return place * 100 + grade * 10 + leader


def by_class(place_list, classes):
    """The first monster of a class, of this region if one walks there."""
    return next((p for p in place_list + list(CLASS_OF) if CLASS_OF[p] == classes and p < 80))


def group_of(places, leader, levels, grade):
    """Ids and levels of a boss group: the leader and its escort, a mage, a hunter, a warrior and a priest."""
    ids = [monster(leader, grade, 1)] + [monster(by_class(places, c), grade) for c in ESCORTS[:len(levels) - 1]]
    return ids, [round(levels[0] * LEAD[leader])] + levels[1:]


def grade_of(sid): return 1 if sid < 400 else 2 if sid < 10000 else 3


def region_of(sid): return REGIONS[sid % 10000 // 100]


def start_point(sid):
    scene = SCENES.index(region_of(sid)["scene"]) + 1
    return scene * 100 + 1 + sid % 100 % HELD


def stages(out):
    rows = []
    for n, sid in enumerate(IDS, 1):
        region, k, grade = region_of(sid), sid % 100, grade_of(sid)
        places = [int(p) for p in region["monsters"].split()]
        leader = int(region["boss"]) if balance.has_region_boss(n) else places[k % len(places)]
        wave = [places[k % len(places)], places[(k + 1) % len(places)], places[(k + 3) % len(places)]][:1 + min(2, n // 2)]
        level = int(balance.reference_level(n))
        rows.append([sid, balance.waves(n), balance.enemy_nums(n), [monster(p, grade) for p in wave], [balance.enemy_level(n)] * len(wave),
                     *group_of(places, leader, balance.boss_levels(n), grade), level, start_point(sid),
                     IDS[n] if n < LAST else CLOSING, round(balance.reference_power(n)), level, 20, 35])
    closing = list(rows[-1])
    closing[0] = closing[9] = CLOSING
    out.write("copy", "id enemy_kills enemy_nums enemy_ids enemy_levels boss_id boss_level battle_level map_id next_id "
              "reference_power reference_level skill_damage_idle skill_damage_boss", rows + [closing])


CLOSING = IDS[-1] + 1                                         # behind the last boss: one stage that leads to itself


def drop_rank(n):
    rank = 1 + (n > 26) * balance.between(n, [(26, 0), (60, 2), (120, 5), (180, 7), (380, 11), (780, 17)], False)
    return max(1, int(rank))


def loot(out):
    """Each piece of the stage's equipment falls 0.3 times an hour."""
    rows = []
    for n, sid in enumerate(IDS + [CLOSING], 1):
        at = min(n, LAST)
        hour = balance.income(balance.reference_level(at))
        boss = hour * balance.boss_hours(at)
        award = "money*%d exp*%d upgrade_point*%d advance_exp*%d" % (balance.GOLD * boss, boss, boss, 10 + n)
        award += " diamond*50" if n % 10 == 0 else ""
        award += " " + FIRST_GIFTS[sid] if sid in FIRST_GIFTS else ""
        first = 4 * (drop_rank(at) - 1)
        rows.append([sid, 3 + n % 3, 5 + n % 4, 4 + n % 3, ["equip:%d*1" % (first + slot) for slot in (1, 2, 3, 4)], [.3] * 4, award,
                     round(balance.GOLD * hour / 720, 3), round(hour / 720, 3), round(hour / 720, 3)])
    out.write("copy_loot", "id exp money upgrade_point rand_loot rand_loot_rate pass_award idle_money idle_exp "
              "idle_upgrade_point", rows)


# At a region's end: a hero of one's choice, ever better ones.
LETTERS = {3: "item:1*1", 4: "item:21*1", 6: "item:2*1", 8: "item:21*1", 10: "item:2*1"}


def milestones(out):
    early = {104: "heroic_scroll*1", 106: "diamond*100 portrait:1*1", 108: "fragment:1:0:3*10",
             112: "heroic_scroll*2 diamond*100 frame:1*1", 206: "fragment:1:0:3*20 title:1*1", 212: "heroic_scroll*10"}

    def board(sid):  # shown as it stands, in every language
        return "%d - %d" % (sid // 10000 * 10 + sid % 10000 // 100, sid % 100)

    rows = [[i, sid, award, 1, board(sid)] for i, (sid, award) in enumerate(early.items(), 1)]
    for n, sid in enumerate(IDS, 1):
        last = balance.is_last_of_region(n)
        if sid < 213 or not (last or sid % 100 in (5, 10)):
            continue
        award = "%s diamond*200" % LETTERS.get(sid // 100 % 100, "heroic_scroll*3") if last else "diamond*60 advance_exp*%d" % (50 + n)
        rows.append([len(rows) + 1, sid, award, int(last), board(sid) if last else ""])
    out.write("copy_extra_award", "id copy_id award award_show award_desc", rows)


# Where the two sides of a fight stand, the squad first. On the screen it is at the lower left in each, but in the middle
# before the portal.
SIDES = {"boss": ((-3.4, -2.1), (3.4, 2.1)), "copy": ((3.4, 2.1), (-3.4, -2.1)), "tower": ((2.1, -3.4), (-2.1, 3.4)),
         "dragon": ((-2.1, -3.4), (2.1, 3.4)), "portal": ((0, -4), (-7.5, -10.6))}


def places(out):
    """Points of the battle grounds, clearings of radius 9 around 0, 0. In the campaign the waves come from three points
    on each side, and each leads to those opposite."""
    rows = []

    def point(identity, name, following, at, boss):
        rows.append([identity, name, following, at[0], 0, at[1], boss])

    for scene, name in enumerate(SCENES, 1):
        waves, boss, squad = [scene * 100 + i for i in range(1, HELD + 1)], scene * 100 + 10, scene * 100 + 11
        sides = waves[:HELD // 2], waves[HELD // 2:]
        for side, (x, z) in enumerate(SIDES["boss"]):
            for identity, off in zip(sides[side], (0, 2, -2)):
                point(identity, name, sides[1 - side], (x, round(z + off, 1)), [boss])
        point(boss, name, waves[:2], SIDES["boss"][1], [squad])
        point(squad, name, waves[:2], SIDES["boss"][0], [boss])
    # event copies, tower (and guild monster), arena, trial, guild boss, the dragons of water, fire and wood
    for own, name, enemy, sides in ((1001, "EmberQuarry", "next", "copy"), (2001, "FrostPass", "both", "tower"),
                                    (3001, "HoneyFields", "next", "tower"), (4001, "MoonfallRuins", "next", "copy"),
                                    (5001, "HoneyFields", "boss", "portal"), (6001, "GullCove", "boss", "dragon"),
                                    (6003, "EmberQuarry", "boss", "dragon"), (6005, "LanternWood", "boss", "dragon")):
        squad, foes = SIDES[sides]
        point(own, name, [own + 1] if enemy != "boss" else [], squad, [own + 1] if enemy != "next" else [])
        point(own + 1, name, [own], foes, [own])
    x, z = SIDES["portal"][1]
    point(5003, "HoneyFields", [5001], (-x, z), [5001])           # every other wave: nobody hides who comes from the side
    out.write("map", "id scene_name next_id position_x position_y position_z boss_next_id", rows)


def write(out):
    for part in (stages, loot, milestones, places):
        part(out)
