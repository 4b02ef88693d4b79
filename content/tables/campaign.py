"""The campaign: 780 stages in ten regions, their loot, their milestones and the places of all fights."""
import math
import os

import balance
from balance import IDS, LAST
from rowfiles import read

HERE = os.path.dirname(os.path.abspath(__file__))
SCENES = ["LanternWood", "HoneyFields", "MoonfallRuins", "EmberQuarry", "GullCove", "FrostPass"]
REGIONS = {int(r["region"]): r for r in read(os.path.join(HERE, "cast/regions.txt"))}
CLASS_OF = {int(m["place"]): m["classes"] for m in read(os.path.join(HERE, "cast/monsters.txt"))}
ESCORTS = ["mage", "hunter", "warrior", "priest"]
HELD = 6                                                     # wave points of a scene, on a ring

# What the first bosses give beside gold, experience and points.
FIRST_GIFTS = {101: "hero:3030032:1*1", 102: "equip:1*1 equip:2*1", 103: "hero:3030031:1*1 equip:3*1 equip:4*1",
               108: "hero:3030024:1*1", 209: "forge_stone*108"}


def monster(place, grade, leader=0): return place * 100 + grade * 10 + leader


def by_class(place_list, classes):
    """The first monster of a class, of this region if one walks there."""
    return next((p for p in place_list + list(CLASS_OF) if CLASS_OF[p] == classes and p < 80))


def group_of(places, leader, count, grade):
    """Ids of a boss group: the leader and its escort, a mage, a hunter, a warrior and a priest."""
    return [monster(leader, grade, 1)] + [monster(by_class(places, c), grade) for c in ESCORTS[:count - 1]]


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
        last = n == LAST or IDS[n] // 100 != sid // 100
        leader = int(region["boss"]) if last or k % 5 == 0 and n >= 10 else places[k % len(places)]
        wave = [places[k % len(places)], places[(k + 1) % len(places)], places[(k + 3) % len(places)]][:1 + min(2, n // 2)]
        level = int(balance.reference_level(n))
        rows.append([sid, balance.waves(n), balance.enemy_nums(n), [monster(p, grade) for p in wave], [balance.enemy_level(n)] * len(wave),
                     group_of(places, leader, balance.group(n), grade), balance.boss_levels(n), level, start_point(sid),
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
    rows = []
    for n, sid in enumerate(IDS + [CLOSING], 1):
        at = min(n, LAST)
        hour = balance.income(balance.reference_level(at))
        boss = hour * balance.BOSS_HOURS
        award = "money*%d exp*%d upgrade_point*%d advance_exp*%d" % (balance.GOLD * boss, boss, boss, 10 + n)
        award += " diamond*50" if n % 10 == 0 else ""
        award += " " + FIRST_GIFTS[sid] if sid in FIRST_GIFTS else ""
        first = 4 * (drop_rank(at) - 1)
        rows.append([sid, 3 + n % 3, 5 + n % 4, 4 + n % 3, ["equip:%d*1" % (first + slot) for slot in (1, 2, 3, 4)], [.02] * 4, award,
                     round(balance.GOLD * hour / 720, 3), round(hour / 720, 3), round(hour / 720, 3)])
    out.write("copy_loot", "id exp money upgrade_point rand_loot rand_loot_rate pass_award idle_money idle_exp "
              "idle_upgrade_point", rows)


def milestones(out):
    early = {104: "heroic_scroll*1", 106: "diamond*100", 108: "fragment:1:0:3*10", 112: "heroic_scroll*2 diamond*100",
             206: "fragment:1:0:3*20", 212: "heroic_scroll*10"}
    rows = [[i, sid, award, 1, "×" + award.split()[0].split("*")[1]] for i, (sid, award) in enumerate(early.items(), 1)]
    for n, sid in enumerate(IDS, 1):
        last = n == LAST or IDS[n] // 100 != sid // 100
        if sid < 213 or not (last or sid % 100 in (5, 10)):
            continue
        award = "heroic_scroll*3 diamond*200" if last else "diamond*60 advance_exp*%d" % (50 + n)
        rows.append([len(rows) + 1, sid, award, int(last), "×3" if last else ""])
    out.write("copy_extra_award", "id copy_id award award_show award_desc", rows)


def places(out):
    """Points of the battle grounds, which are 8 wide and 14 deep. In the campaign the waves wander on a ring; for the
    boss both sides stand face to face, the squad on the left."""
    left, right = -2.4, 2.4
    rows = []
    for scene, name in enumerate(SCENES, 1):
        ring, boss, squad = [scene * 100 + i for i in range(1, HELD + 1)], scene * 100 + 10, scene * 100 + 11
        for i, identity in enumerate(ring):
            turn = math.radians(360 / HELD * i)
            near = [ring[(i + 1) % HELD], ring[i - 1], ring[(i + 2) % HELD]]
            rows.append([identity, name, near, round(3 * math.sin(turn), 2), 0, round(5 * math.cos(turn) - 3, 2), [boss]])
        rows.append([boss, name, ring[:2], right, 0, 0, [squad]])
        rows.append([squad, name, ring[:2], left, 0, 0, [boss]])
    # event copies, tower (and guild monster), arena, trial, guild boss, the dragons of water, fire and wood
    for own, name, enemy in ((1001, "EmberQuarry", "next"), (2001, "FrostPass", "both"), (3001, "HoneyFields", "next"),
                             (4001, "MoonfallRuins", "next"), (5001, "GullCove", "boss"), (6001, "GullCove", "boss"),
                             (6003, "EmberQuarry", "boss"), (6005, "LanternWood", "boss")):
        portal = own == 5001                                   # the guild's monsters come from below z = -10
        rows.append([own, name, [own + 1] if enemy != "boss" else [], 0 if portal else left, 0, 0, [own + 1] if enemy != "next" else []])
        rows.append([own + 1, name, [own], 0 if portal else right, 0, -12 if portal else 0, [own]])
    out.write("map", "id scene_name next_id position_x position_y position_z boss_next_id", rows)


def write(out):
    for part in (stages, loot, milestones, places):
        part(out)
