"""What a day pays to somebody who takes part in everything, read from the tables. "Hours" are hours of idling paid
out at once in gold, experience and upgrade points."""
import collections
import re

from balance import K, SCRIPT

DAY = 86400
PLACE = 5                                                    # the band of a usual player in rankings
PASS_DAYS = 30
WORDS = {"money": "Money", "exp": "Exp", "upgrade_point": "UpgradePoint", "advance_exp": "AdvanceExp", "diamond": "VRmb", "forge_stone": "ForgeStone",
         "magic_dust": "MagicDust", "heroic_scroll": "HeroicSummonScroll", "soul_stone": "SoulStone", "miracle_gem": "MiracleGem",
         "wonder_gem": "WonderGem", "friend_gift": "FriendGift", "normal_chip": "NormalChip", "reputation": "Reputation", "guild_coin": "GuildCoin",
         "pet_exp": "PetExp", "pet_stone": "PetStone", "college_money": "CollegeMoney", "trail_point": "TrailPoint",
         "fragment:1:0:3": "Fragment", "fragment:1:1:5": "LegendFragment"}

# What comes without a row of a table: function, thing, amount; n is the stage's ordinal. The dragon's chests, the kills
# of the guild boss, the first quick hour, the free packs.
RULES = [("FastBattle", "Hours", lambda n: 1), ("Alchemy", "GoldHours", lambda n: DAY / K["KAlchemyRefreshCD"]),
         ("Friend", "FriendGift", lambda n: K["KMaxFriendGiftReceive"]), ("IAP", "VRmb", lambda n: 40),
         ("HuntingBoss", "PetStone", lambda n: 5 + n / 40), ("HuntingBoss", "ForgeStone", lambda n: 3 + n / 90),
         ("Guild", "GuildCoin", lambda n: 50 * (9 + guild_level(n)))]


def guild_level(n): return min(10, 1 + n // 90)


class Gains(collections.Counter):
    """Things by name."""

    def __init__(self, tables):
        super().__init__()
        self.tables = tables

    def add(self, award, times=1.0, hours=0.0):
        """An award cell; gold and points of some rows count in hours."""
        for word in award.split():
            what, amount = word.split("*")
            amount = float(amount) * times
            if what == "item":
                raise SystemExit("item without a number: " + word)
            if what.startswith("item:"):
                self.use(self.tables.table("item_usable")[int(what[5:])], amount)
            elif what.startswith("hero:"):
                self["Hero%s" % self.star(what)] += amount
            elif hours and what in ("money", "upgrade_point"):
                self["Hours"] += amount * hours / 2
            elif what in WORDS:
                self[WORDS[what]] += amount

    def use(self, item, times):
        """What is in it: things, hours, or one hero of several."""
        if item["item_type"] == "3":
            self["Hours"] += times * int(item["obj"].split("*")[1])
        elif item["item_type"] == "2":
            self.add(item["obj"], times)
        else:
            self.add(item["obj"].split()[0], times)

    def star(self, hero):
        parts = [int(part) for part in hero.split(":")[1:]]
        return parts[1] if parts[0] < 10 else int(self.tables.table("heroes")[parts[0]]["star"])


def script_hours(function):
    """The factor of idle_income in a formula of the script."""
    return float(re.search(r"function %s\(.*?idle_income\(level, kind, ([\d.]+)" % function, SCRIPT, re.S)[1])


def hardest(tables, kind, n):
    """The event copy of a kind that the stage's own team wins."""
    won = [row for row in tables.table("event_copy").values() if int(row["type"]) == kind and float(row["reference_power"]) <= tables.stage(n, "reference_power")]
    return won[-1:] or [next(row for row in tables.table("event_copy").values() if int(row["type"]) == kind)]


def a_day(tables, n, star, is_first=False):
    """{function: things} at the n-th stage, with a hero of so many stars. The first day brings nothing of what comes by
    week or by season, and no errand is done yet."""
    day = collections.defaultdict(lambda: Gains(tables))
    chest, fight = script_hours("get_daily_quest_award_num"), script_hours("get_trail_stage_award")
    for row in tables.table("quest_award").values():
        kind, award = int(row["type"]), row["award"]
        if kind == 1:
            day["DailyQuest"].add(award, 1, chest)
        elif is_first:
            continue
        elif kind == 2:
            day["DailyQuest"].add(award, 1 / 7, chest)
        else:                                                # the first award of a pass's level is free
            day["DailyQuest" if kind == 3 else "Trail"].add(award.split()[0], 1 / PASS_DAYS)
    gifts = tables.table("login_award")
    for row in gifts.values():
        day["LoginAward"].add(row["award"], 1 / len(gifts))
    for kind in range(1, 5):
        for row in hardest(tables, kind, n):
            day["EventCopy"].add(row["award"], K["KEventCopyLimitTimes"])
    errands = [row for row in tables.table("hero_mission").values() if int(row["hero_star"]) <= star and not is_first]
    for row in errands:
        day["HeroMisssion"].add(row["award"], K["KHeroMissionRefreshNum"] / len(errands))
    for row in tables.table("trail").values():
        day["Trail"].add(row["award"], DAY / K["KTrailResetCD"], fight * (1 + int(row["difficult"]) / 10))
    place = tables.table("pvp_rank_award")[PLACE]
    day["Arena"].add(place["daily_award"])
    day["Ladder"].add(place["ladder_daily_award"])
    day["HuntingBoss"].add(tables.table("hunting_rank_award")[PLACE]["award"], 1 / 7)
    for identity, row in tables.table("guild_monster").items():
        if identity // 100 == guild_level(n):
            day["GuildMonster"].add(row["fight"], 1 / 7)
    for identity, row in tables.table("guildOrderData").items():
        if identity == 10 * guild_level(n) + 1:
            day["Guild"].add(row["goods"], DAY / int(tables.table("guildConfig")[1]["mill_order_time"]))
    for function, what, amount in RULES:
        day[function][what] += amount(n)
    return day
