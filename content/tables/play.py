#!/usr/bin/env python3
"""A sensible player who never pays plays the packed tables, and the plan's checks follow.

  play.py PACK_TABLES FOLDER       prints the journey and what is wrong; fails when something is
"""
import math
import sys

import balance
from balance import FUNCTIONS, GOLD, IDS, K, LAST, LEGEND_STEP, OPENS, ORDINAL, SENIOR_STEP, WORTH
from packed import Packed


# What a player who never pays collects a day: (function, object, amount; n = stage ordinal). "Hours" are hours of
# idling paid out at once in gold, experience and upgrade points (get_daily_quest_award_num and its sisters).
SOURCES = [
    ("DailyQuest", "Hours", lambda n: 2), ("DailyQuest", "VRmb", lambda n: 60), ("DailyQuest", "HeroicSummonScroll", lambda n: 1),
    ("DailyQuest", "AdvanceExp", lambda n: 60 + n), ("LoginAward", "VRmb", lambda n: 20), ("LoginAward", "HeroicSummonScroll", lambda n: .5),
    ("EventCopy", "Hours", lambda n: 2), ("EventCopy", "AdvanceExp", lambda n: 90 + 1.5 * n), ("EventCopy", "Fragment", lambda n: 24),
    ("EventCopy", "ForgeStone", lambda n: 4 + n / 90), ("EventCopy", "MagicDust", lambda n: 10 + n / 12),
    ("FastBattle", "Hours", lambda n: 1), ("Alchemy", "Money", lambda n: 2 * GOLD * tables.hour(n)),
    ("HeroMisssion", "Hours", lambda n: 1), ("HeroMisssion", "Fragment", lambda n: 8), ("HeroMisssion", "CollegeMoney", lambda n: 15),
    ("Arena", "VRmb", lambda n: 20), ("Arena", "NormalChip", lambda n: 2), ("Friend", "FriendGift", lambda n: 20),
    ("Guild", "GuildCoin", lambda n: 600 + .8 * n), ("Guild", "VRmb", lambda n: 10), ("IAP", "VRmb", lambda n: 40),
    ("Trail", "TrailPoint", lambda n: 60), ("Trail", "PetExp", lambda n: 70 + .5 * n), ("Trail", "Hours", lambda n: 1),
    ("HuntingBoss", "PetStone", lambda n: 5 + n / 40), ("HuntingBoss", "ForgeStone", lambda n: 3 + n / 90),
    ("HuntingBoss", "WonderGem", lambda n: .2), ("GuildMonster", "GuildCoin", lambda n: 100), ("CampSummon", "MiracleGem", lambda n: .8),
    ("Ladder", "Reputation", lambda n: 80), ("Ladder", "VRmb", lambda n: 20), ("Wheel", "NormalChip", lambda n: 2),
]


ORDER = ["warrior", "mage", "priest", "hunter", "rogue"]              # the order in which the first five heroes join
AWARDS = {"money": "Money", "exp": "Exp", "upgrade_point": "UpgradePoint", "advance_exp": "AdvanceExp", "diamond": "VRmb", "forge_stone": "ForgeStone"}


class Player:
    """Sensible and free: looks in three times a day, levels the team evenly, opens what opens, hoards nothing."""

    def __init__(self, share=1.0, looks=3, diamonds=0):
        self.share, self.looks, self.diamonds = share, looks, diamonds  # of the daily modes; a day; bought a day
        self.n, self.t, self.level, self.hero_level, self.tier = 1, 0.0, 1, 1, 0
        self.team, self.camp, self.copies, self.legends = [3], 0.0, 0.0, 0
        self.bag, self.earned, self.spent, self.last_buy = {}, {}, {}, {}
        self.steps = dict(crystal=0, armour=0, pet=1, talent=0, technology=0, college=0, role=1)
        self.gear, self.score, self.news, self.log, self.done = 0.0, 0.0, [(0.0, "start")], [], set()
        self.marks, self.waits = {}, {}

    # -- bag
    def gain(self, what, amount):
        if what == "Hours":
            per = tables.hour(self.n) * amount
            for k, v in (("UpgradePoint", per), ("Exp", per), ("Money", GOLD * per)):
                self.gain(k, v)
            self.gear += amount * 1.2 * 3 ** max(0, self.drop_rank() - 1)
            return
        self.bag[what] = self.bag.get(what, 0) + amount
        self.earned[what] = self.earned.get(what, 0) + amount

    def pay(self, **price):
        if any(self.bag.get(k, 0) < v for k, v in price.items()):
            return False
        for k, v in price.items():
            self.bag[k] -= v
            self.spent[k] = self.spent.get(k, 0) + v
            self.last_buy[k] = self.t
        return True

    def open(self, name): return IDS[self.n - 1] > OPENS[name]

    def new(self, what):
        if what not in self.done:
            self.done.add(what)
            self.news.append((self.t, what))

    # -- strength
    def drop_rank(self): return 1 + (self.n > 26) * balance.between(self.n, [(26, 0), (60, 2), (120, 5), (180, 7), (380, 11), (780, 17)], False)
    def gear_rank(self): return min(20, max(0.0, 1 + math.log(max(1, self.gear) / 20, 3)))

    def power(self):
        s, book = self.steps, 3 * min(30, 3 + self.t / 30) + sum(x - 3 for x in self.team)
        bonus = tables.bonus(s["crystal"], s["technology"] / 5, book, self.gear_rank())
        order = sorted(self.team, reverse=True)
        total = sum(tables.unit_power(c, self.hero_level, x, min(self.tier, x), self.gear_rank(), bonus) for c, x in zip(ORDER, order))
        total += tables.unit_power("role", self.level, s["role"], 0, 0, bonus, 12 * s["armour"])
        return total * (1 if len(self.team) < 3 else 1.05)            # camp auras: fighting 5

    # -- growth
    def legend(self):
        """A 5-star hero: takes the weakest place, later a copy for a star, else material."""
        low = min(range(len(self.team)), key=lambda i: self.team[i])
        if self.team[low] < 5:
            self.camp += WORTH[self.team[low]]
            self.team[low] = 5
        elif self.legends % 3:
            self.camp += .5 * WORTH[5]
        else:
            self.copies += 1
        self.legends += 1
        self.new("legend %d" % self.legends)

    def summon(self, times):
        self.score += times
        self.camp += .6 * times * (.82 * WORTH[3] + .14 * WORTH[4])    # six of ten fit the team's camps,
        self.gain("SoulStone", .4 * times * (.82 * 30 + .14 * 90))      # the rest goes to the altar
        self.marks["luck"] = self.marks.get("luck", 0) + .04 * times
        if self.score >= K["KSummonScoreActivity"]:
            self.score -= K["KSummonScoreActivity"]
            self.legend()
        if self.marks["luck"] >= 1:
            self.marks["luck"] -= 1
            self.legend()

    def grow(self):
        while self.bag.get("Exp", 0) >= tables.cost("player_exp", self.level):
            self.pay(Exp=tables.cost("player_exp", self.level))
            self.level += 1
        while True:                                                    # levels, all heroes alike; a reset is free
            weakest, size = min(self.team), len(self.team)
            cap = K["KHeroMaxLevelForTier"][min(self.tier, weakest) if self.tier < K["KMaxHeroTier"] else weakest]
            if self.hero_level < cap:
                price = tables.cost("hero_exp", self.hero_level) * size
                if not self.pay(UpgradePoint=price, Money=price):
                    break
                self.hero_level += 1
            elif self.tier < min(K["KMaxHeroTier"], weakest):
                if not self.pay(AdvanceExp=K["KHeroTierUpAdvanceExp"][self.tier] * size, Money=K["KHeroTierUpMoney"][self.tier] * size):
                    break
                self.tier += 1
                self.new("tier %d" % self.tier)
            else:
                break
        while self.open("HeroAdvance"):                                # stars, the lowest hero first
            i = min(range(len(self.team)), key=lambda i: self.team[i])
            star = self.team[i]
            if star >= K["KMaxHeroStar"]:
                break
            rule, param, number = (SENIOR_STEP if star < 5 else LEGEND_STEP)[star]
            camp, copies = (WORTH[param] * number, 0) if rule == "camp" else (0, number)
            saving = K["KHeroTierUpAdvanceExp"][self.tier] * len(self.team) if self.tier < min(K["KMaxHeroTier"], star) else 0
            if self.camp < camp or self.copies < copies or self.bag.get("AdvanceExp", 0) < saving + K["KHeroStarUpAdvanceExp"][star - 1]:
                break                                                  # the next tier comes before a star
            self.pay(AdvanceExp=K["KHeroStarUpAdvanceExp"][star - 1])
            self.camp, self.copies, self.team[i] = self.camp - camp, self.copies - copies, star + 1
            self.new("first %d-star hero" % (star + 1))
        self.buy()

    def ladder(self, function, name, top, price):
        while self.open(function) and self.steps[name] < top and self.pay(**price(self.steps[name])):
            self.steps[name] += 1
            self.new("first " + name)

    def shop(self, function, price, result):
        while self.open(function) and self.pay(**price):
            result()

    def buy(self):
        five = min(self.team) >= K["KCrystalUnlockStar"]
        if five:
            self.ladder("HeroAdvance", "crystal", 60, lambda c: dict(MagicDust=5 * tables.number("crystal", max(1, c), "upgrade_dust"),
                                                                     Money=5 * tables.number("crystal", max(1, c), "upgrade_money")))
        self.ladder("RoleArmorUpgrade", "armour", 102, lambda a: dict(ForgeStone=tables.number("equip_role", a // 6 + 1, "forge_stone")))
        self.ladder("Pet", "pet", 320, lambda p: dict(PetExp=tables.cost("pet_exp", p % 80 + 1)))
        self.ladder("Pet", "talent", 160, lambda p: dict(PetStone=tables.cost("pet_skill_exp", p % 40 + 1)))
        self.ladder("Technology", "technology", 150, lambda p: dict(GuildCoin=tables.number("technology", p // 5, "levelup_guild_coin"),
                                                                           Money=tables.number("technology", p // 5, "levelup_money")))
        self.ladder("HeroCollege", "college", K["KCollegeBlockMaxNum"], lambda p: dict(CollegeMoney=balance.college_money(p + 1)))
        r = self.steps["role"]
        if r < K["KRoleHeroMaxStar"] and self.level >= K["KRoleHeroStarUpReqRoleLevel"][r] and IDS[self.n - 1] > K["KRoleHeroStarUpReqCopy"][r] \
                and max(self.team) >= K["KRoleHeroStarUpReqHeroStar"][r] and self.hero_level >= K["KRoleHeroStarUpReqHeroLevel"][r]:
            self.ladder("BattleControl", "role", r + 1, lambda p: dict(Money=K["KRoleHeroStarUpReqMoney"][p]))
        self.shop("HeroSummon", dict(HeroicSummonScroll=1), lambda: self.summon(1))
        self.shop("HeroSummon", dict(VRmb=K["KHeroicSummoneVRmbTenTimes"]), lambda: self.summon(10))
        self.shop("Friend", dict(FriendGift=K["KFriendSummonGift"]), lambda: setattr(self, "camp", self.camp + .13))
        self.shop("EventCopy", dict(Fragment=K["KFragmentNumRequired"][3]), lambda: setattr(self, "camp", self.camp + .6))
        self.shop("HeroDecompose", dict(SoulStone=900), lambda: setattr(self, "copies", self.copies + 1))     # 50 fragments of a legend
        self.shop("CampSummon", dict(MiracleGem=1), lambda: (setattr(self, "camp", self.camp + 1.3), self.gain("MiracleShard", 4)))
        self.shop("CampSummon", dict(MiracleShard=120), lambda: setattr(self, "copies", self.copies + 1))
        self.shop("WonderSummon", dict(WonderGem=1), lambda: setattr(self, "copies", self.copies + .04))
        self.shop("Trail", dict(TrailPoint=300), lambda: setattr(self, "camp", self.camp + 1))
        self.shop("Guild", dict(GuildCoin=4000), lambda: setattr(self, "camp", self.camp + 1))
        self.shop("Ladder", dict(Reputation=400), lambda: setattr(self, "camp", self.camp + 1))
        self.shop("Wheel", dict(NormalChip=1), lambda: self.gain("LuckyCoin", 4))
        self.shop("Wheel", dict(LuckyCoin=200), lambda: setattr(self, "camp", self.camp + 1.5))
        hour = GOLD * tables.hour(self.n)                  # the shop takes spare gold: half a day's worth a day
        while self.open("Shop") and self.bag["Money"] > 14 * hour and self.marks.get("shop", 0) < 4:
            self.pay(Money=3 * hour)
            self.marks["shop"] = self.marks.get("shop", 0) + 1
            self.summon(.5)

    # -- a day
    def morning(self, day):
        self.marks["shop"] = 0
        for function, what, amount in SOURCES:
            if day and self.open(function):
                self.gain(what, amount(self.n) * self.share)
        self.gain("VRmb", self.diamonds)
        if day in (1, 3, 6):                                           # starter ten-summon, rookie score, check-in of day 7
            self.legend()

    def boss(self):
        """Fight the boss if the card says that it can be won."""
        ratio = self.power() / tables.stage(self.n, "reference_power")
        if ratio < .9:
            return False
        self.log.append((self.n, self.t, ratio, self.level, self.hero_level, sorted(self.team), self.power()))
        award = tables.boss_pays(self.n)
        for word, what in AWARDS.items():
            self.gain(what, award.get(word, 0))
        self.gear += balance.BOSS_HOURS * 1.2 * 3 ** max(0, self.drop_rank() - 1)
        sid, self.n = IDS[self.n - 1], min(LAST, self.n + 1)
        for _, at, name, _ in FUNCTIONS:
            if at == sid:
                self.new(name)
                if self.t < 24:                                        # on the first day a function pays as it opens
                    for function, what, amount in SOURCES:
                        if function == name:
                            self.gain(what, amount(self.n))
        if balance.heroes_at(self.n) > len(self.team):
            self.team.append(3)
            self.new("hero %d" % len(self.team))
        if sid in K["KRoleHeroArmorUnlockCopy"][1:]:
            self.new("armour %d" % (K["KRoleHeroArmorUnlockCopy"].index(sid) + 1))
        if sid == K["KBattleSpeedUpX3UnlockCopy"]:
            self.new("speed 2.5")
        if sid == 212:                                                 # milestone: ten scrolls, the first ten hold a legend
            self.camp += 5
            self.legend()
        if IDS[self.n - 1] // 100 != sid // 100:
            self.new("region %d" % (IDS[self.n - 1] // 100))
        return True

    def play(self, until_day):
        day, looks = 0, [(0.0, 2.0), (6.0, 6.5), (11.0, 12.0)]
        while day <= until_day and self.n < LAST:
            if day:
                looks = [(24 * day + a, 24 * day + b) for a, b in ((0, .25), (5, 5.25), (11, 11.75))][-self.looks:]
            for i, (start, end) in enumerate(looks):
                self.gain("Hours", min(K["KMaxOfflineAwardTime"] / 3600, start - self.t))
                self.t = start
                if i == 0 and day:
                    self.morning(day)
                ready = 0.0
                while self.t < end and self.n < LAST:
                    self.grow()
                    step = (tables.stage(self.n, "enemy_kills") * 9 + 50) / 3600 if ready <= 0 else .02
                    self.t += step
                    self.gain("Hours", step)
                    ready = 0.0 if self.boss() else 1.0
            day += 1
            yield day - 1


# What a skill of ours does: damage to each target, healing, number of targets.
KITS = {"warrior": (2.2, 0, 2), "role": (1.8, 0, 3), "rogue": (4.2, 0, 1), "mage": (1.6, 0, 4), "hunter": (2.2, 0, 2), "priest": (0, 1.8, 3)}


def team(heroes, strength):
    """The leader and the first heroes, so strong as a legend at level 0 times the strength."""
    own = []
    for classes in ["role"] + ORDER[:heroes]:
        attack, health, defence, interval = balance.CLASSES[classes]
        atk, hp = balance.ATK_UP * balance.BASE * attack * strength, balance.HP_UP * balance.BASE * health * strength
        own.append(dict(atk=atk, dfn=defence * atk, hp=hp, full=hp, iv=interval, energy=0, clock=0.0, kit=KITS[classes]))
    return sorted(own, key=lambda unit: -unit["full"])


def fight(own, foe, ratio, level):
    """(won, seconds): the battle's rules with expected values in place of dice."""
    crush = (min(ratio, 3) if level > 20 and ratio > 1.2 else 1, min(1 / ratio, 3) if level > 20 and 1 / ratio > 1.2 else 1)
    crit = 1 + K["KBaseCrit"] / 100 * (K["KBaseCritDmage"] / 100 - 1)

    def strike(unit, target, factor, more):
        cut = 1 / (unit["atk"] / (5 * target["dfn"]) + 1)
        target["hp"] -= unit["atk"] * factor * (1 - cut) * crit * more
        target["energy"] += K["KBeHitPowerUp"]
    seconds = 0.0
    while seconds < K["KNormalBossTimeLimit"]:
        seconds += .1
        for side, other, more in ((own, foe, crush[0]), (foe, own, crush[1])):
            for unit in side:
                alive = [x for x in other if x["hp"] > 0]
                if unit["hp"] <= 0 or not alive:
                    continue
                unit["clock"] += .1
                if unit["clock"] < unit["iv"]:
                    continue
                unit["clock"] -= unit["iv"]
                if unit["energy"] < K["KSkillPowerbar"]:
                    unit["energy"] += K["KAttackPowerUp"]
                    strike(unit, alive[0], 1, more)
                    continue
                unit["energy"], (hurt, heal, number) = 0, unit["kit"]
                for x in alive[:number] if hurt else ():
                    strike(unit, x, hurt, more)
                for x in sorted((x for x in side if x["hp"] > 0), key=lambda x: x["hp"] / x["full"])[:number] if heal else ():
                    x["hp"] = min(x["full"], x["hp"] + heal * unit["atk"])
        if all(x["hp"] <= 0 for x in foe):
            return True, seconds
        if all(x["hp"] <= 0 for x in own):
            return False, seconds
    return False, seconds


def boss_fight(n, ratio, level):
    """A team of so many times the recommended power against the boss of a stage."""
    heroes = balance.heroes_at(n)
    own = team(heroes, math.sqrt(ratio * tables.stage(n, "reference_power") / ((heroes + 1) * tables.unit)))
    for unit in own:
        unit["energy"] = 50 if IDS[n - 1] < 201 else 25 if IDS[n - 1] <= 300 else 0
    return fight(own, tables.enemies(n), ratio, level)


def check():
    faults = []

    def must(ok, text):
        if not ok:
            faults.append(text)
    free, days, before = Player(), {}, {}
    flow = {}
    for day in free.play(560):
        days[day + 1] = (free.n, free.level, free.hero_level, free.tier, sorted(free.team), free.gear_rank(), free.power())
        flow[day + 1] = {k: free.earned[k] - before.get(k, 0) for k in free.earned}
        before = dict(free.earned)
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
    for sid, low, high in ((112, .2, .5), (214, .6, 1.1), (316, 12, 40), (418, 60, 130), (520, 130, 240), (620, 240, 480), (720, 380, 800),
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
    low, high = min(r for n, _, r, *_ in log if n <= 60), max(r for n, _, r, *_ in log if n <= 60)
    must(.8 <= low and high <= 1.3, "power ratio from %.2f to %.2f in the first 60 stages" % (low, high))
    for n, _, ratio, level, *_ in log:
        if n <= 60 or n % 40 == 0:
            won, seconds = boss_fight(n, ratio, level)
            must(won, "stage %d is lost at ratio %.2f after %d seconds" % (IDS[n - 1], ratio, seconds))
            must(not boss_fight(n, .7, level)[0], "stage %d is won at ratio 0.7" % IDS[n - 1])
    # no dead end
    gaps = [(b[1] - a[1], IDS[b[0] - 1]) for a, b in zip(log, log[1:])]
    must(max(g for g in gaps if ORDINAL[g[1]] <= 180)[0] <= 24 * 4, "stuck for %.1f days at %d" % (max(gaps)[0] / 24, max(gaps)[1]))
    must(max(gaps)[0] <= 24 * 10, "stuck for %.1f days at %d" % (max(gaps)[0] / 24, max(gaps)[1]))
    must(free.n == LAST, "the campaign does not end: stage %d" % IDS[free.n - 1])
    worst = max((abs(level - tables.stage(n, "reference_level")) - 1) / (4 + .1 * level) for n, _, _, level, *_ in log)
    must(all(level >= tables.stage(n, "reference_level") for n, _, _, level, *_ in log if n <= 60), "the boss button does not call in time")
    must(worst <= 1, "player level and recommended level drift apart: %.2f" % worst)
    # others than the diligent one: a player with one look a day and a third of the daily modes; one who buys 500 diamonds a day
    lazy, rich = Player(.33, 1), Player(1, 3, 500)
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
    must(len(K["KSuperMonthAwards"]) % 5 == 0 and len(K["KMythicalCopyUnlockLevel"]) <= 16, "award or copy list")
    must(len(tables.table("vip_award")) == len(K["KVipLevelUpVrmbReq"]), "vip_award: a row for each VIP level")
    must(len(tables.table("login_award")) == K["KLoginAwardListNum"] * K["KLoginAwardNumEveryList"], "login_award: a row for each day of each list")
    must({i // 100 for i in tables.table("mythical_copy")} == set(range(1, len(K["KMythicalCopyUnlockLevel"]) + 1)), "mythical_copy: one for each stage that unlocks one")
    must(all(int(row["star"]) <= min(len(K["KHeroMissionTime"]), len(K["KHeroMissionCompleteVrmb"])) for row in tables.table("hero_mission").values()), "hero_mission: a grade without a time or a price")
    must({i % 100 for i in tables.table("pet")} == set(range(len(K["KPetMaxLevel"]))), "pet: a record for each star of KPetMaxLevel")
    must(max(tables.table("upgrade_exp")) >= max(K["KHeroMaxLevelForTier"]), "upgrade_exp ends too early")
    must(all(i in tables.table("equip") for k in K if k.startswith("KHuntingBossEquip") for i in K[k]), "the dragon shows equipment that isn't there")
    must(sorted(f for f, *_ in FUNCTIONS) == list(range(1, 42)) and all(sid in ORDINAL for _, sid, *_ in FUNCTIONS), "a function never opens")
    taught = [sid for f, sid, *_ in FUNCTIONS if f in (5, 8, 9, 10, 11, 12, 24, 25, 35, 41)] + [K["KRoleHeroArmorUnlockCopy"][1]]
    must(len(set(taught)) == len(taught) and not {100 + k for k in (1, 2, 3, 4, 7)} & set(taught), "two lessons at one stage")
    print("\npower ratio in the first 60 stages %.2f to %.2f; longest time without news in the first two hours %d min" % (low, high, 60 * gap))
    for d in (1, 3, 7, 14, 30, 60, 120, 240, 360):
        if d in days:
            n, level, hero, tier, team, gear, power = days[d]
            print("day %3d: stage %5d, player %3d, heroes %3d, tier %d, stars %s, equipment rank %.0f, power %.3g" % (d, IDS[n - 1], level, hero, tier, team, gear, power))
    print("campaign's end: day %d" % (log[-1][1] / 24 + 1))
    for f in faults:
        print("FAULT:", f)
    print("all checks pass" if not faults else "%d checks fail" % len(faults))
    return not faults


if __name__ == "__main__":
    if len(sys.argv) != 3:
        sys.exit(__doc__)
    tables = Packed(*sys.argv[1:])
    sys.exit(0 if check() else 1)
