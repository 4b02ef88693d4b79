"""A sensible player who never pays: what comes in, what it buys, when a boss falls."""
import math

import balance
import incomes
from balance import FUNCTIONS, GOLD, IDS, K, LAST, LEGEND_STEP, OPENS, SENIOR_STEP, WORTH
from fight import ORDER


class Player:
    """Sensible and free: looks in three times a day, levels the team evenly, opens what opens, hoards nothing."""

    def __init__(self, tables, share=1.0, looks=3, diamonds=0):
        self.tables = tables
        self.share, self.looks, self.diamonds = share, looks, diamonds  # of the daily modes; a day; bought a day
        self.n, self.t, self.level, self.hero_level, self.tier = 1, 0.0, 1, 1, 0
        self.team, self.camp, self.copies, self.seniors, self.legends = [3], 0.0, 0.0, 1, 0
        self.bag, self.earned, self.last_buy = {}, {}, {}
        self.sources, self.uses = {}, {}                               # by thing and by who gave or took it
        self.steps = dict(crystal=0, armour=0, pet=1, talent=0, technology=0, college=0, role=1)
        self.gear, self.score, self.news, self.log, self.done = 0.0, 0.0, [(0.0, "start")], [], set()
        self.marks = {}

    # -- bag
    def gain(self, what, amount, source="idling"):
        if what == "GoldHours":
            what, amount = "Money", amount * GOLD * self.tables.hour(self.n)
        if what == "Hours":
            per = self.tables.hour(self.n) * amount
            for k, v in (("UpgradePoint", per), ("Exp", per), ("Money", GOLD * per)):
                self.gain(k, v, source)
            self.gear += amount * 1.2 * 3 ** max(0, self.drop_rank() - 1)
            return
        if what.startswith("Hero") and what[4:].isdigit():             # a chosen one: fits the team
            self.meet(int(what[4:]), amount)
            return
        self.bag[what] = self.bag.get(what, 0) + amount
        self.earned[what] = self.earned.get(what, 0) + amount
        self.sources[what, source] = self.sources.get((what, source), 0) + amount

    def pay(self, use, **price):
        if any(self.bag.get(k, 0) < v for k, v in price.items()):
            return False
        for k, v in price.items():
            self.bag[k] -= v
            self.uses[k, use] = self.uses.get((k, use), 0) + v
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

    def book(self):
        """Its levels and the attack that they give. Each kind of hero that was ever his counts up to its most stars."""
        if not self.open("HeroBook"):
            return 0, 0
        pages = [(5 if star >= 5 else 3, star) for star in self.team]
        for group, found in ((3, self.seniors), (5, self.legends)):
            idle = self.tables.kinds_among(group, found) - sum(page[0] == group for page in pages)
            pages += [(group, group)] * max(0, round(idle))
        return sum(star for _, star in pages), sum(self.tables.book_attack(*page) for page in pages)

    def power(self):
        s, (levels, flat) = self.steps, self.book()
        bonus = self.tables.bonus(s["crystal"], s["technology"] / 5, levels, self.gear_rank())
        order = sorted(self.team, reverse=True)
        total = sum(self.tables.unit_power(c, self.hero_level, x, min(self.tier, x), self.gear_rank(), bonus, flat) for c, x in zip(ORDER, order))
        total += self.tables.unit_power("role", self.level, s["role"], 0, 0, bonus, flat + 12 * s["armour"])
        return total * (1 if len(self.team) < 3 else 1.05)            # camp auras: fighting 5

    # -- growth
    def meet(self, star, amount):
        if star < 5:
            self.camp += amount * WORTH[star]
        else:
            self.marks["luck"] = self.marks.get("luck", 0) + amount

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
        self.seniors += times
        self.camp += .6 * times * (.82 * WORTH[3] + .14 * WORTH[4])    # six of ten fit the team's camps,
        self.gain("SoulStone", .4 * times * (.82 * 30 + .14 * 90), "altar")  # the rest goes to the altar
        self.marks["luck"] = self.marks.get("luck", 0) + .04 * times
        if self.score >= K["KSummonScoreActivity"]:
            self.score -= K["KSummonScoreActivity"]
            self.legend()
        if self.marks["luck"] >= 1:
            self.marks["luck"] -= 1
            self.legend()

    def grow(self):
        while self.bag.get("Exp", 0) >= self.tables.cost("player_exp", self.level):
            self.pay("own level", Exp=self.tables.cost("player_exp", self.level))
            self.level += 1
        while True:                                                    # levels, all heroes alike; a reset is free
            weakest, size = min(self.team), len(self.team)
            cap = K["KHeroMaxLevelForTier"][min(self.tier, weakest) if self.tier < K["KMaxHeroTier"] else weakest]
            if self.hero_level < cap:
                price = self.tables.cost("hero_exp", self.hero_level) * size
                if not self.pay("hero levels", UpgradePoint=price, Money=price):
                    break
                self.hero_level += 1
            elif self.tier < min(K["KMaxHeroTier"], weakest):
                if not self.pay("tiers", AdvanceExp=K["KHeroTierUpAdvanceExp"][self.tier] * size, Money=K["KHeroTierUpMoney"][self.tier] * size):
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
            self.pay("stars", AdvanceExp=K["KHeroStarUpAdvanceExp"][star - 1])
            self.camp, self.copies, self.team[i] = self.camp - camp, self.copies - copies, star + 1
            self.new("first %d-star hero" % (star + 1))
        self.buy()

    def ladder(self, function, name, top, price):
        while self.open(function) and self.steps[name] < top and self.pay(name, **price(self.steps[name])):
            self.steps[name] += 1
            self.new("first " + name)

    def shop(self, function, price, result):
        while self.open(function) and self.pay(function, **price):
            result()

    def buy(self):
        five = min(self.team) >= K["KCrystalUnlockStar"]
        if five:
            self.ladder("HeroAdvance", "crystal", 60, lambda c: dict(MagicDust=5 * self.tables.number("crystal", max(1, c), "upgrade_dust"),
                                                                     Money=5 * self.tables.number("crystal", max(1, c), "upgrade_money")))
        self.ladder("RoleArmorUpgrade", "armour", 102, lambda a: dict(ForgeStone=self.tables.number("equip_role", a // 6 + 1, "forge_stone")))
        self.ladder("Pet", "pet", 320, lambda p: dict(PetExp=self.tables.cost("pet_exp", p % 80 + 1)))
        self.ladder("Pet", "talent", 160, lambda p: dict(PetStone=self.tables.cost("pet_skill_exp", p % 40 + 1)))
        self.ladder("Technology", "technology", 150, lambda p: dict(GuildCoin=self.tables.number("technology", p // 5, "levelup_guild_coin"),
                                                                           Money=self.tables.number("technology", p // 5, "levelup_money")))
        self.ladder("HeroCollege", "college", K["KCollegeBlockMaxNum"], lambda p: dict(CollegeMoney=balance.college_money(p + 1)))
        r = self.steps["role"]
        if r < K["KRoleHeroMaxStar"] and self.level >= K["KRoleHeroStarUpReqRoleLevel"][r] and IDS[self.n - 1] > K["KRoleHeroStarUpReqCopy"][r] \
                and max(self.team) >= K["KRoleHeroStarUpReqHeroStar"][r] and self.hero_level >= K["KRoleHeroStarUpReqHeroLevel"][r]:
            self.ladder("BattleControl", "role", r + 1, lambda p: dict(Money=K["KRoleHeroStarUpReqMoney"][p]))
        self.shop("HeroSummon", dict(HeroicSummonScroll=1), lambda: self.summon(1))
        self.shop("HeroSummon", dict(VRmb=K["KHeroicSummoneVRmbTenTimes"]), lambda: self.summon(10))
        self.shop("Friend", dict(FriendGift=K["KFriendSummonGift"]), lambda: setattr(self, "camp", self.camp + .13))
        self.shop("EventCopy", dict(Fragment=K["KFragmentNumRequired"][3]), lambda: setattr(self, "camp", self.camp + .6))
        self.shop("HeroSummon", dict(LegendFragment=K["KFragmentNumRequired"][5]), self.legend)
        self.shop("HeroDecompose", dict(SoulStone=900), lambda: setattr(self, "copies", self.copies + 1))     # 50 fragments of a legend
        self.shop("CampSummon", dict(MiracleGem=1), lambda: (setattr(self, "camp", self.camp + 1.3), self.gain("MiracleShard", 4, "CampSummon")))
        self.shop("CampSummon", dict(MiracleShard=120), lambda: setattr(self, "copies", self.copies + 1))
        self.shop("WonderSummon", dict(WonderGem=1), lambda: setattr(self, "copies", self.copies + .04))
        self.shop("Trail", dict(TrailPoint=300), lambda: setattr(self, "camp", self.camp + 1))
        self.shop("Guild", dict(GuildCoin=4000), lambda: setattr(self, "camp", self.camp + 1))
        self.shop("Ladder", dict(Reputation=400), lambda: setattr(self, "camp", self.camp + 1))
        self.shop("Wheel", dict(NormalChip=1), lambda: self.gain("LuckyCoin", 4, "Wheel"))
        self.shop("Wheel", dict(LuckyCoin=200), lambda: setattr(self, "camp", self.camp + 1.5))
        hour = GOLD * self.tables.hour(self.n)                  # the shop takes spare gold: half a day's worth a day
        while self.open("Shop") and self.bag["Money"] > 14 * hour and self.marks.get("shop", 0) < 4:
            self.pay("Shop", Money=3 * hour)
            self.marks["shop"] = self.marks.get("shop", 0) + 1
            self.summon(.5)

    # -- a day
    def take(self, things, share, source):
        for what, amount in things.items():
            self.gain(what, amount * share, source)

    def morning(self, day):
        self.marks["shop"] = 0
        for function, things in incomes.a_day(self.tables, self.n, max(self.team)).items():
            if day and self.open(function):
                self.take(things, self.share, function)
        self.gain("VRmb", self.diamonds, "store")
        if day in (1, 3, 6):                                           # starter ten-summon, rookie score, check-in of day 7
            self.legend()

    def boss(self):
        """Fight the boss if the card says that it can be won."""
        ratio = self.power() / self.tables.stage(self.n, "reference_power")
        if ratio < .91:
            return False
        self.log.append((self.n, self.t, ratio, self.level, self.hero_level, sorted(self.team), self.power()))
        award = self.tables.boss_pays(self.n)
        for word, amount in award.items():
            if word in incomes.WORDS:                                  # the first heroes come with heroes_at
                self.gain(incomes.WORDS[word], amount, "bosses")
        self.gear += balance.boss_hours(self.n) * 1.2 * 3 ** max(0, self.drop_rank() - 1)
        sid, self.n = IDS[self.n - 1], min(LAST, self.n + 1)
        for _, at, name, _ in FUNCTIONS:
            if at == sid:
                self.new(name)
                if self.t < 24:                                        # on the first day a function pays as it opens
                    self.take(incomes.a_day(self.tables, self.n, max(self.team), True)[name], 1, name)
        if balance.heroes_at(self.n) > len(self.team):
            self.team.append(3)
            self.seniors += 1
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
                    step = (self.tables.stage(self.n, "enemy_kills") * 9 + 50) / 3600 if ready <= 0 else .02
                    self.t += step
                    self.gain("Hours", step)
                    ready = 0.0 if self.boss() else 1.0
            day += 1
            yield day - 1
