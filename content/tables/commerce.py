"""Quests, achievements, gifts, shops and offers that follow a pattern."""
import balance
from balance import GOLD, IDS, K, ORDINAL


def hour_at(sid): return balance.income(balance.reference_level(ORDINAL[sid]))


def quest_awards(out):
    """Five chests a day, five a week, two passes of forty levels: the first award free, the others for the pass."""
    rows = []
    for i in range(1, 6):
        medals = "medal*%d trail_medal*%d" % (4 * i, 2 * i)
        rows.append([i, 1, 20 * i, "money*1 upgrade_point*1 %s %s" % ({1: "normal_chip*2", 2: "base_mission*2", 3: "diamond*30", 4: "advance_exp*60", 5: "heroic_scroll*1 diamond*30"}.get(i, ""), medals)])
        rows.append([10 + i, 2, 100 * i, "money*1 upgrade_point*1 diamond*%d %s" % (20 * i, {3: "heroic_mission*2", 5: "heroic_scroll*2"}.get(i, "advance_exp*%d" % (50 * i)))])
    rows.sort(key=lambda row: (row[1], row[2]))
    for kind, step in ((3, 40), (4, 25)):
        for level in range(1, 41):
            free = "diamond*50" if level % 5 == 0 else "soul_stone*30" if level % 2 else "advance_exp*40"
            paid = "heroic_scroll*2" if level % 5 == 0 else "fragment:1:0:3*5" if level % 2 else "magic_dust*12"
            last = {3: " fragment:1:1:5*50", 4: " wonder_gem*5"}[kind] if level == 40 else ""
            rows.append([kind * 100 + level, kind, step * level, free + " " + paid + " diamond*30" + last])
    out.write("quest_award", "id type require_score award", rows)


# type, param, targets. A step pays 20 to 50 diamonds.
ACHIEVEMENTS = [(1, 0, [10, 20, 30, 40, 50, 60, 75, 90, 110, 135, 160, 200, 230]), (2, 0, [2, 3, 4, 5, 6, 7, 8, 9]), (3, 0, range(1, 10)),
                (4, 2, [4, 12, 40]), (4, 3, [4, 12, 40]), (4, 4, [4, 12, 40, 100]), (4, 5, [4, 12, 40, 100]), (4, 6, [4, 12, 40]),
                (5, 3, [5, 20, 50, 100, 200, 400]), (5, 5, [1, 3, 5, 10, 20, 40, 80]), (8, 0, [10, 50, 200, 500, 1000]),
                (9, 3, [5, 25, 100]), (9, 4, [5, 25, 100]), (9, 5, [5, 25, 100]), (12, 0, range(1, 13)), (13, 0, [10, 50, 200, 500, 1000]),
                (14, 0, [112, 214, 316, 418, 520, 620, 720, 820, 920, 1020]), (15, 0, [20, 30, 40, 50, 60, 80, 100, 120, 140, 160, 180, 200, 220, 240]),
                (16, 0, [1200, 1400, 1600, 1800, 2000, 2300, 2600]), (17, 0, [3, 6, 9, 12, 15])]


# What the first evening needs beside its income, by kind and target: once, so later days don't change.
PASS = {106: (2900, 2600), 107: (2100, 1900), 109: (2300, 2100), 111: (2600, 2400), 201: (5000, 4500),
        203: (7000, 6000), 205: (7500, 6000), 207: (8000, 6000), 209: (8500, 6500), 211: (11000, 8000),
        213: (10000, 7000), 301: (9000, 5000), 302: (13000, 7000), 303: (18000, 9000)}                    # stage: upgrade points, gold
TRAIN = {10: (700, 1), 13: (900, 0), 15: (1500, 1), 17: (2000, 0), 19: (3000, 0),
         21: (5000, 1), 23: (8000, 0), 25: (8000, 0), 27: (8000, 0), 29: (8000, 0)}                     # a hero's level: experience, scrolls
FIRST_EVENING = {(14, 0): {stage: "upgrade_point*%d money*%d" % award for stage, award in PASS.items()},
                 (15, 0): {level: "exp*%d" % exp + " heroic_scroll*1" * scrolls for level, (exp, scrolls) in TRAIN.items()}}


def achievements(out):
    rows = []
    for kind, param, targets in ACHIEVEMENTS:
        first = kind * 1000 + param * 100
        early = FIRST_EVENING.get((kind, param), {})
        steps = {target: "diamond*%d" % min(50, 15 + 5 * i) for i, target in enumerate(targets, 1)}
        if (kind, param) == (5, 5):
            steps[3] += " title:2*1"                                          # three legends
        for target, award in early.items():
            steps[target] = (award + " " + steps.get(target, "")).strip()
        steps = sorted(steps.items())
        for i, (target, award) in enumerate(steps, 1):
            rows.append([first + i, "DATA_Achievement%d" % kind, "DATA_AchievementDesc%d" % kind, kind, param, target,
                         first + i + 1 if i < len(steps) else 0, award])
    out.write("achievement", "id name desc type param req_num next_id award", rows)


# kind, param, (day, target) along one chain. Region n is done when stage (n + 1)01 is reached. Each day has chains
# that begin with it, so that its page is never empty.
ROOKIE = [(1, 0, [(1, 15), (1, 30), (2, 40), (3, 45), (4, 50), (5, 55), (6, 58), (7, 62), (8, 65)]),
          (8, 0, [(1, 201), (2, 301), (3, 401), (5, 501), (8, 601)]), (14, 0, [(1, 7000), (2, 35000), (3, 70000), (4, 100000), (5, 128000), (6, 180000), (7, 230000), (8, 275000)]),
          (3, 0, [(1, 5), (2, 20), (3, 30), (4, 40), (6, 70)]), (9, 0, [(1, 6), (2, 13), (3, 21), (5, 41), (7, 61)]), (13, 0, [(1, 4), (2, 10), (3, 20), (6, 50)]),
          (6, 0, [(2, 5), (4, 15), (7, 30)]), (7, 0, [(2, 5), (5, 20)]), (15, 0, [(2, 3), (5, 12)]), (16, 0, [(2, 100), (3, 200), (4, 300), (8, 700)]),
          (4, 0, [(3, 10), (8, 40)]), (11, 0, [(3, 9), (6, 30)]),
          (19, 4, [(4, 5), (8, 12)]), (5, 0, [(5, 3)]), (20, 0, [(6, 9)]), (12, 0, [(7, 12)]), (10, 0, [(7, 10)]), (2, 0, [(8, 100)]),
          (17, 0, [(8, 1000000)])]


def rookie_quests(out):
    rows = []
    for kind, param, chain in ROOKIE:
        for i, (day, target) in enumerate(chain, 1):
            award = "diamond*%d %s" % (20 + 5 * i, "heroic_scroll*1" if i % 2 == 0 else "fragment:1:0:3*5")
            rows.append([kind * 100 + i, day, "DATA_RookieQuest%d" % kind, kind, param, target, 10, award, kind * 100 + i + 1 if i < len(chain) else 0])
    out.write("rookie_quest", "id day desc quest_type param require_times score award next_id", rows)


def gifts(out):
    week = ["diamond*20", "heroic_scroll*1", "soul_stone*60", "diamond*40", "heroic_scroll*1", "fragment:1:0:3*10", "%s"]
    last = ["diamond*80 ", "heroic_scroll*2", "normal_chip*8", "wonder_gem*1"]
    out.write("login_award", "id award", [[100 * (i + 1) + day, award % last[i] if "%" in award else award]
                                          for i in range(K["KLoginAwardListNum"]) for day, award in enumerate(week, 1)])
    rows = []
    for run in (0, 1):
        for day in range(1, 6):
            rows.append([run * 10 + day + 1, run, day, 6, "heroic_scroll*%d diamond*60 %s" % (1 + day // 3, "soul_stone*100" if run else "fragment:1:0:3*10"), 0])
        rows.append([run * 10 + 1, run, 0, 30, "fragment:1:1:5*50", 980])
    out.write("daily_recharge_award", "id type day req_rmb award award_value", rows)
    packs = []
    for level in range(1, len(K["KVipLevelUpVrmbReq"]) + 1):
        packs.append([level, 1, "diamond*%d heroic_scroll*%d" % (30 * level, 1 + level // 3), 80 + 90 * level,
                      "heroic_scroll*%d fragment:1:0:3*%d magic_dust*%d" % (1 + level, 5 * level, 10 * level)])
    out.write("vip_award", "id type award vrmb pack", packs)


def shops(out):
    """Gold prices count in hours of the band's income, the other currencies as the plan has them."""
    rows = []

    def offer(shop, price, amount, goods, low=0, high=0, once=1):
        rows.append([len(rows) + 1, shop, len(rows) % K["KShopGoodsNum"] + 1, goods, price, round(amount), low, high, 1, once])
    ends = [111, 212, 316, 418, 520, 720, 1020, 10520, 21020, IDS[-1]]
    for low, following in zip(ends, ends[1:]):
        high = following if following == IDS[-1] else IDS[ORDINAL[following] - 2]
        gold = GOLD * hour_at(low)
        rank = min(20, 1 + ends.index(low) * 2)
        for goods, hours in (("heroic_scroll*1", 6), ("fragment:1:0:3*5", 3), ("advance_exp*60", 2), ("equip:%d*1" % (4 * rank - 3), 2),
                             ("equip:%d*1" % (4 * rank - 1), 2), ("magic_dust*10", 3), ("base_mission*2", 2), ("miracle_gem*1", 8)):
            offer(1, 1, gold * hours, goods, low, high)
        for goods, diamonds in (("heroic_scroll*1", 200), ("normal_chip*5", 250), ("pet_exp*100", 80), ("heroic_mission*1", 60)):
            offer(1, 2, diamonds, goods, low, high)
        offer(1, 1, gold * 2, "friend_gift*10", low, high, 0)
    for hero in LEGENDS:
        offer(2, 3, 900, "fragment:4:%d*50" % hero)
    for hero in SENIORS:
        offer(2, 3, 300, "fragment:4:%d*20" % hero)
    for shop, price, week in ((3, 4, 200), (4, 5, 300), (5, 6, 4000), (6, 7, 400)):
        for hero in LEGENDS[shop::4]:
            offer(shop, price, week * 2.5, "fragment:4:%d*50" % hero)
        for hero in SENIORS[shop::4]:
            offer(shop, price, week, "fragment:4:%d*20" % hero)
        for goods, share in (("heroic_scroll*1", .4), ("magic_dust*20", .25), ("forge_stone*10", .25), ("pet_stone*10", .25), ("soul_stone*60", .3)):
            offer(shop, price, week * share, goods)
    out.write("shop_goods", "id shop_type loc goods price_type price_num copy_min copy_max is_random buy_type", rows)


def heroes_of(group):
    from cast import Cast
    return [group * 1010000 + int(hero["number"]) for hero in Cast().heroes if hero["group"] == str(group)]


LEGENDS, SENIORS = heroes_of(5), heroes_of(3)


def funds(out):
    regions = [316, 418, 520, 620, 720, 820, 920, 1020]
    steps = [(1, [112, 214] + regions[:4], "diamond*%d", 300), (2, [10, 20, 30, 50, 75, 100], "advance_exp*%d", 300),
             (3, regions[4:] + [10220, 10520], "diamond*%d", 500), (4, [150, 200, 250, 300, 400, 500], "advance_exp*%d", 900),
             (5, [20, 30, 40, 50, 60, 75, 90, 110], "diamond*%d", 250)]
    rows = []
    for fund, conditions, award, amount in steps:
        for i, condition in enumerate(conditions):
            rows.append([len(rows), fund, condition, award % (amount + 50 * i)])
    out.write("iap_package", "id type condition award", rows)


def activities(out):
    """Rows of the activities in activity.txt: the summon week, the collector's, the workshop sale, the top-up steps."""
    quests = [(1, 1, 0, 0, (10, 30, 60, 100, 150)), (1, 8, 1, 0, (3,)), (4, 4, 4, 0, (1, 2, 4)), (4, 4, 5, 0, (1, 2)), (4, 6, 5, 2, (1,)), (4, 6, 5, 1, (1,)),
              (4, 6, 5, 3, (1,)), (5, 3, 0, 0, (10, 30, 60, 100)), (5, 2, 4, 0, (2, 5)), (5, 7, 0, 0, (15, 40)), (5, 5, 0, 0, (3, 8))]
    rows, used = [], {}
    for activity, kind, one, two, targets in quests:
        for i, target in enumerate(targets, 1):
            used[activity] = used.get(activity, 0) + 1
            rows.append([activity * 100 + used[activity], "DATA_ActivityQuest%d" % kind, kind, one, two, target, 1,
                         "diamond*%d %s" % (30 * i, "heroic_scroll*%d" % i if i % 2 else "soul_stone*%d" % (60 * i))])
    out.write("activity_quest", "id desc quest_type param1 param2 require_times repeat_times award", sorted(rows))
    offers = [(60, "money*%d" % (4 * GOLD * hour_at(316))), (180, "heroic_scroll*1"), (300, "fragment:1:0:3*20 advance_exp*100"),
              (500, "magic_dust*60 forge_stone*40"), (900, "heroic_scroll*5"), (1800, "heroic_scroll*10 fragment:1:1:5*10")]
    out.write("activity_sell", "id price goods", [[200 + i, price, goods] for i, (price, goods) in enumerate(offers, 1)])
    out.write("activity_accumulation", "id req_vrmb goods",
              [[300 + i, need, "heroic_scroll*%d %s" % (2 * i, "fragment:1:1:5*%d" % (10 * i))] for i, need in enumerate((6, 30, 98, 198, 328, 648), 1)])


def write(out):
    for part in (quest_awards, achievements, rookie_quests, gifts, shops, funds, activities):
        part(out)
