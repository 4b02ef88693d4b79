#!/usr/bin/env python3
"""A sensible player who never pays plays the packed tables, and the plan's checks follow.

  play.py PACK_TABLES FOLDER       prints the journey and what is wrong; fails when something is
"""
import sys

import balance
from balance import FUNCTIONS, IDS, K, LAST, ORDINAL, is_last_of_region
from fight import boss_fight
from incomes import WORDS
from packed import Packed
from player import Player

UNTAUGHT = 3                                                           # stages before the guide teaches levels


def things_of(free):
    """What came in and went out until now: thing, from where, for what, what is left."""
    def shares(flow, what):
        parts = sorted(((amount, who) for (thing, who), amount in flow.items() if thing == what and amount), reverse=True)
        return ", ".join("%s %.0f" % (who, amount) for amount, who in parts)
    return {what: (shares(free.sources, what), shares(free.uses, what), free.bag[what]) for what in sorted(free.bag)}


def never_given(tables):
    """The usable things that no row gives to anybody."""
    cells = [cell for table in ("hero_mission", "copy_extra_award", "quest_award", "trail", "shop_goods") for row in tables.table(table).values()
             for cell in row.values()]
    return [item for item in tables.table("item_usable") if not any(word.startswith("item:%d*" % item) for cell in cells for word in cell.split())]


def check(tables):
    faults = []

    def must(ok, text):
        if not ok:
            faults.append(text)
    free, days, before = Player(tables), {}, {}
    flow = {}
    for day in free.play(560):
        days[day + 1] = (free.n, free.level, free.hero_level, free.tier, sorted(free.team), free.gear_rank(), free.power())
        flow[day + 1] = {k: free.earned[k] - before.get(k, 0) for k in free.earned}
        before = dict(free.earned)
        if day + 1 == 30:
            month = things_of(free)
        if day + 1 in (3, 7, 14, 30, 60, 120, 240):                    # nothing piles up, nothing lies dead
            for what, stock in free.bag.items():
                recent = [flow[d].get(what, 0) for d in range(max(1, day - 5), day + 2)]
                a_day = sum(recent) / len(recent)
                limit = {"VRmb": 2200, "SoulStone": 900, "MiracleShard": 120, "LuckyCoin": 200, "TrailPoint": 300, "GuildCoin": 4000,
                         "Reputation": 400, "CollegeMoney": balance.college_money(free.steps["college"] + 1),
                         "AdvanceExp": 5 * K["KHeroStarUpAdvanceExp"][min(11, min(free.team) - 1)]}.get(what, 0)
                must(stock <= max(limit, 12 * a_day), "day %d: %s piles up: %d, %.0f a day" % (day + 1, what, stock, a_day))
                first = min(d for d in flow if flow[d].get(what, 0) > 0)
                must(day + 1 - first < 40 or free.last_buy.get(what, -1e9) > free.t - 24 * 40, "day %d: %s buys nothing" % (day + 1, what))
    for what in sorted(set(WORDS.values()) - {"LegendFragment"}):
        must(month.get(what, ("",))[0], "nothing brings %s within a month" % what)
        must(what not in month or month[what][1], "%s buys nothing within a month" % what)
    must(not never_given(tables), "no errand, chest or shop gives the usable things %s" % never_given(tables))
    begins = {int(row["day"]) for i, row in tables.table("rookie_quest").items() if i % 100 == 1}
    must(begins == set(range(1, 9)), "rookie_quest: a day of the eight on which nothing begins")
    log = free.log
    at = {IDS[n - 1]: t for n, t, *_ in log}

    print("stage   passed after  power/fair  player  heroes  stars      power")
    for n, t, ratio, level, hero, team, power in log:
        if n <= 60 and (n % 4 == 0 or n <= 3) or IDS[n - 1] % 100 in (10, 20) and n <= 180 or n % 50 == 0:
            print("%6d  %12s  %10.2f  %6d  %6d  %s  %8.3g" % (IDS[n - 1], "%d min" % (60 * t) if t < 24 else "day %.1f" % (t / 24 + 1),
                                                           ratio, level, hero, " ".join(map(str, team)).ljust(9), power))
    print("\nopens after stage: when")
    for _, sid, name, text in FUNCTIONS:
        print("%6d  %-17s %-10s %s" % (sid, name, "%d min" % (60 * at[sid]) if at[sid] < 3 else "day %d" % (at[sid] // 24 + 1), text))

    # time to each chapter, in hours: not sooner than, not later than
    for sid, low, high in ((112, .2, .5), (214, .6, 1.1), (316, 2, 40), (418, 60, 130), (520, 130, 240), (620, 240, 480), (720, 380, 800),
                           (820, 500, 1100), (920, 650, 1400), (1020, 800, 1900), (11020, 3000, 5400), (21020, 6000, 9000), (31019, 7800, 12500)):
        must(sid in at and low <= at[sid] <= high, "stage %d passed after %.1f hours, wanted %s to %s" % (sid, at.get(sid, -1), low, high))
    # something new at least every 20 minutes in the first two hours, every day in the first week
    times = [t for t, _ in free.news if t <= 2] + [2.0]
    gap = max(b - a for a, b in zip(times, times[1:]))
    must(gap <= 1 / 3, "nothing new for %d minutes" % (60 * gap))
    for day in range(1, 9):
        today = [w for t, w in free.news if day - 1 <= t / 24 < day]
        must(today, "day %d brings nothing new" % day)
        print("day %d: %s" % (day, ", ".join(today if day > 1 else ["%d new things" % len(today)])))
    # strength of team and stage; the bosses can really be beaten, and really stop a weak team
    ratios = [r for n, _, r, *_ in log if UNTAUGHT < n <= 60]
    low, high = min(ratios), max(ratios)
    must(.8 <= low and high <= 1.4, "power ratio from %.2f to %.2f in stages 4 to 60" % (low, high))
    for n, _, _, level, *_ in log[:UNTAUGHT]:
        fresh = tables.unit_power("role", level, 1) + balance.heroes_at(n) * tables.unit_power("warrior", 1, 3)
        must(fresh >= .95 * tables.stage(n, "reference_power"), "stage %d is lost by heroes whom nobody has trained" % IDS[n - 1])
    for n, _, ratio, level, *_ in log:
        if n <= 60 or n % 40 == 0:
            won, seconds = boss_fight(tables, n, ratio, level)
            must(won, "stage %d is lost at ratio %.2f after %d seconds" % (IDS[n - 1], ratio, seconds))
            must(not boss_fight(tables, n, .7, level)[0], "stage %d is won at ratio 0.7" % IDS[n - 1])
    # no dead end
    gaps = [(b[1] - a[1], IDS[b[0] - 1]) for a, b in zip(log, log[1:])]
    must(max(g for g in gaps if ORDINAL[g[1]] <= 180)[0] <= 24 * 4, "stuck for %.1f days at %d" % (max(gaps)[0] / 24, max(gaps)[1]))
    must(max(gaps)[0] <= 24 * 10, "stuck for %.1f days at %d" % (max(gaps)[0] / 24, max(gaps)[1]))
    must(free.n == LAST, "the campaign does not end: stage %d" % IDS[free.n - 1])
    worst = max((abs(level - tables.stage(n, "reference_level")) - 1) / (4 + .1 * level) for n, _, _, level, *_ in log)
    must(all(level >= tables.stage(n, "reference_level") for n, _, _, level, *_ in log if n <= 60), "the boss button does not call in time")
    must(worst <= 1, "player level and recommended level drift apart: %.2f" % worst)
    # others than the diligent one: a player with one look a day and a third of the daily modes; one who buys 500 diamonds a day
    lazy, rich = Player(tables, .33, 1), Player(tables, 1, 3, 500)
    for _ in lazy.play(200):
        pass
    for _ in rich.play(60):
        pass
    slow = {IDS[n - 1]: t / 24 + 1 for n, t, *_ in lazy.log}
    must(slow.get(418, 999) <= 14 and slow.get(1020, 999) <= 150, "the casual player is stuck: %d" % IDS[lazy.n - 1])
    must(max(b[1] - a[1] for a, b in zip(lazy.log, lazy.log[1:])) <= 24 * 14, "the casual player waits more than two weeks")
    ahead = rich.power() / days[61][6]
    must(ahead <= 2.5, "after 60 days a buyer is %.1f times as strong" % ahead)
    print("casual player: region 4 done on day %d, region 10 on day %d; buyer of 500 diamonds a day: %.1f times the power on day 60"
          % (slow.get(418, 0), slow.get(1020, 0), ahead))
    # numbers that have to fit into 32 bits, and lists that have to be long enough
    top = 2 ** 31 - 1
    must(tables.stage(LAST, "reference_power") * 5 < top and free.power() * 5 < top, "fighting power leaves no room")
    must(sum(tables.cost("hero_money", i) for i in range(1, 240)) + sum(K["KHeroTierUpMoney"]) + sum(tables.number("crystal", i, "upgrade_money") for i in range(1, 60)) < top, "a reset pays more than 32 bits hold")
    must(all(tables.hour(n) < tables.hour(n + 1) for n in range(1, LAST)), "idle income does not rise at every stage")
    vips = len(K["KVipLevelUpVrmbReq"]) + 1
    must(all(len(v) == vips for k, v in K.items() if k.startswith("KVip") and isinstance(v, list) and k != "KVipLevelUpVrmbReq"), "a VIP list has the wrong length")
    must(len(K["KHeroMaxLevelForTier"]) == K["KMaxHeroStar"] + 1 and len(K["KHeroStarUpAdvanceExp"]) == K["KMaxHeroStar"] - 1, "star lists")
    must(all(len(K[k]) == K["KRoleHeroMaxStar"] for k in K if k.startswith("KRoleHeroStarUpReq")), "role star lists")
    must(all(is_last_of_region(ORDINAL[c]) for c in K["KRoleHeroStarUpReqCopy"] if c in ORDINAL), "a star of the leader waits for a stage within a region, of which the screen tells only the region")
    must(len(K["KSuperMonthAwards"]) % 5 == 0 and len(K["KMythicalCopyUnlockLevel"]) <= 16, "award or copy list")
    must(len(tables.table("vip_award")) == len(K["KVipLevelUpVrmbReq"]), "vip_award: a row for each VIP level")
    must(len(tables.table("login_award")) == K["KLoginAwardListNum"] * K["KLoginAwardNumEveryList"], "login_award: a row for each day of each list")
    must({i // 100 for i in tables.table("mythical_copy")} == set(range(1, len(K["KMythicalCopyUnlockLevel"]) + 1)), "mythical_copy: one for each stage that unlocks one")
    named = [(k, i) for k, v in K.items() if k.endswith(("UnlockCopy", "ReqCopy")) or k == "KMythicalCopyUnlockLevel" for i in (v if isinstance(v, list) else [v])]
    must(all(i in ORDINAL for _, i in named if i), "the script names stages that aren't there: %s" % [x for x in named if x[1] and x[1] not in ORDINAL])
    must(all(int(row["star"]) <= min(len(K["KHeroMissionTime"]), len(K["KHeroMissionCompleteVrmb"])) for row in tables.table("hero_mission").values()), "hero_mission: a grade without a time or a price")
    must({i % 100 for i in tables.table("pet")} == set(range(len(K["KPetMaxLevel"]))), "pet: a record for each star of KPetMaxLevel")
    must(max(tables.table("upgrade_exp")) >= max(K["KHeroMaxLevelForTier"]), "upgrade_exp ends too early")
    must(all(i in tables.table("equip") for k in K if k.startswith("KHuntingBossEquip") for i in K[k]), "the dragon shows equipment that isn't there")
    must(sorted(f for f, *_ in FUNCTIONS) == list(range(1, 42)) and all(sid in ORDINAL for _, sid, *_ in FUNCTIONS), "a function never opens")
    taught = [sid for f, sid, *_ in FUNCTIONS if f in (5, 8, 9, 10, 11, 12, 24, 25, 35, 41)] + [K["KRoleHeroArmorUnlockCopy"][1]]
    must(len(set(taught)) == len(taught) and not {100 + k for k in (1, 2, 3, 4, 7)} & set(taught), "two lessons at one stage")
    print("\npower ratio in stages 4 to 60 %.2f to %.2f; longest time without news in the first two hours %d min" % (low, high, 60 * gap))
    for d in (1, 3, 7, 14, 30, 60, 120, 240, 360):
        if d in days:
            n, level, hero, tier, team, gear, power = days[d]
            print("day %3d: stage %5d, player %3d, heroes %3d, tier %d, stars %s, equipment rank %.0f, power %.3g" % (d, IDS[n - 1], level, hero, tier, team, gear, power))
    print("\nThirty days: what came from where, what it went into, what is left")
    for what, (sources, uses, left) in month.items():
        print("%-18s from %s\n%18s for  %s; left %.0f" % (what, sources, "", uses, left))
    print("campaign's end: day %d" % (log[-1][1] / 24 + 1))
    for f in faults:
        print("FAULT:", f)
    print("all checks pass" if not faults else "%d checks fail" % len(faults))
    return not faults


if __name__ == "__main__":
    if len(sys.argv) != 3:
        sys.exit(__doc__)
    sys.exit(0 if check(Packed(*sys.argv[1:])) else 1)
