"""The packed tables as the game reads them, and what the balance needs from them."""
import functools
import subprocess

from balance import CLASSES, K
from cast import CLASSES as CLASS_NUMBERS

DAMAGE, HEAL, ADD_BUFF, STRIKES = 1, 2, 3, 7
BURNS = 1
TICK = .95


def numbers(cell): return [float(x) for x in cell.split()]


class Packed:
    def __init__(self, tool, folder):
        self.tool, self.folder = tool, folder
        stages = self.table("copy")
        self.ids = [i for i in stages if stages[i]["next_id"] != str(i)]
        self.heroes = {}                                     # (class, star): the first hero of the kind
        for hero in self.table("heroes").values():
            self.heroes.setdefault((int(hero["classes"]), int(hero["star"])), hero)
        self.unit = self.unit_power("mage", 0, 5)

    @functools.lru_cache(maxsize=None)
    def table(self, name):
        """The rows of a table by id."""
        text = subprocess.run([self.tool, "show", self.folder, name], check=True, capture_output=True, text=True).stdout
        columns, *rows = [line.split(" | ") for line in text.splitlines()]
        return {int(row[0]): dict(zip(columns, row)) for row in rows}

    @functools.lru_cache(maxsize=None)
    def number(self, table, identity, column): return float(self.table(table)[identity][column])

    # -- the campaign, by ordinal
    def stage(self, n, column): return self.number("copy", self.ids[n - 1], column)
    def hour(self, n): return self.number("copy_loot", self.ids[n - 1], "idle_exp") * 720

    def boss_pays(self, n):
        return {word.split("*")[0]: int(word.split("*")[1]) for word in self.table("copy_loot")[self.ids[n - 1]]["pass_award"].split()}

    def cost(self, column, level): return self.number("upgrade_exp", min(level, 300), column)

    # -- figures of a unit
    @functools.lru_cache(maxsize=None)
    def gear(self, rank):
        """Attack and health of all four pieces; between two ranks some pieces are better."""
        def pieces(whole):
            sums = {1: 0, 2: 0}
            for slot in range(1, 5) if whole else ():
                row = self.table("equip")[4 * (whole - 1) + slot]
                for kind, amount in zip(numbers(row["property_type"]), numbers(row["property_num"])):
                    sums[int(kind)] = sums.get(int(kind), 0) + amount
            return sums[2], sums[1]
        low, part = int(rank), rank - int(rank)
        return [a + (b - a) * part for a, b in zip(pieces(low), pieces(min(20, low + 1)))]

    def unit_power(self, classes, level, star, tier=0, rank=0.0, bonus=0.0, flat=0.0):
        hero = self.heroes[CLASS_NUMBERS[classes], star]
        share = CLASSES[classes]
        attack, health = ((float(hero[k + "_base"]) + float(hero[k + "_up"]) * level) * (1 + K["KHeroPropertyUpByTier"][min(tier, K["KMaxHeroTier"])] / 100)
                          for k in ("atk", "hp"))
        gear = self.gear(round(rank, 1))
        attack, health = (attack + gear[0] * share[0] + flat) * (1 + bonus), (health + gear[1] * share[1] + 7 * flat) * (1 + bonus)
        crit, crit_damage = K["KBaseCrit"] / 100, K["KBaseCritDmage"] / 100 - 1
        talents = 1 + .04 * sum(tier >= t for t in K["KHeroTalentUnlockTier"])
        return health / K["KRoleFightingParam"] * attack / float(hero["speed"]) * (crit * crit_damage + 1) * talents

    def book_attack(self, group, level): return numbers(self.table("book_hero_property")[group * 100 + level]["pro_num"])[1]

    def kinds_among(self, group, heroes):
        """How many kinds of a group are among so many heroes that came by luck."""
        kinds = len({i % 10000 for i in self.table("heroes") if i // 1000000 == group})
        return kinds * (1 - (1 - 1 / kinds) ** heroes)

    def bonus(self, crystal, technology, book, rank):
        """What crystal, guild, book and sets add to attack and health; half of the sets don't match."""
        from_crystal = self.number("crystal", crystal, "cost") / 20000 if crystal else 0
        lessons = self.table("technology")
        learnt = sum(numbers(lessons[i]["pro_num"])[1] for i in range(1, int(technology) + 1) if numbers(lessons[i]["pro_type"])[1] <= 2) / 200
        pages = [row for row in self.table("book_total_property").values() if int(row["req_point"]) <= book]
        suits = list(self.table("suit").values())
        suit = numbers(suits[int(rank) - 2]["property_num"])[0] / 150 if rank >= 2 else 0
        return from_crystal + learnt + (numbers(pages[-1]["hero_pro_num"])[0] / 100 if pages else 0) + suit

    # -- enemies
    def enemies(self, n):
        row = self.table("copy")[self.ids[n - 1]]
        return [self.monster(int(i), int(level)) for i, level in zip(row["boss_id"].split(), row["boss_level"].split())]

    def monster(self, identity, level):
        row = self.table("monsters")[identity]
        attack, health, defence = (float(row[k + "_base"]) + float(row[k + "_up"]) * level for k in ("atk", "hp", "def"))
        return dict(atk=attack, hp=health, full=health, dfn=defence, iv=float(row["speed"]), energy=0, clock=0.0, kit=self.kit(int(row["skill_id"])))

    @functools.lru_cache(maxsize=None)
    def kit(self, skill):
        """What a skill does in attacks: damage to each target, healing, number of targets."""
        row = self.table("skill")[skill]
        hurt = heal = 0.0
        for kind, one, two, condition in zip(*(numbers(row[c]) for c in ("effect_type", "effect_param1", "effect_param2", "effect_cond_type"))):
            if condition:
                continue
            hurt += one / 100 if kind == DAMAGE else one * two / 100 if kind == STRIKES else 0
            heal += one / 100 if kind == HEAL else 0
            buff = self.table("buff_new").get(int(one)) if kind == ADD_BUFF else None
            if buff and int(buff["effect_type"]) == BURNS:
                hurt += int(buff["effect_param1"]) / 100 * int(float(buff["duration"]) / TICK)
        return hurt, heal, int(row["target_number"])
