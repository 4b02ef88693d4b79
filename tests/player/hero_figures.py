"""Figures of 70 heroes of one player, worked out from the packed tables in single precision.

hero_figures.py PACK_TABLES FOLDER prints for each hero what he is and has, then his figures of all
types as the battle reads them and his fighting power. The last line is the player's own unit: its first
piece is the armour's level. The player's own side is below."""
import functools
import re
import struct
import subprocess
import sys

TECHNOLOGY = {2: 12, 3: 7, 4: 30, 5: 1, 6: 18}
TITLES = [1, 2]
BOOK_LEVELS = 2                                            # of every hero he has
PET, PET_STAR, PET_SKILL = 1, 1, 23
LEADER = 305                                               # armour 3 with 5 stars
CRYSTAL_WEIGHT = [1, 1, 1, .3, .5, 1, .4, .3, .5, .3, .8, 0, .8]


class Single(float):
    def __new__(cls, value): return float.__new__(cls, struct.unpack("f", struct.pack("f", float(value)))[0])
    def __add__(self, other): return Single(float(self) + float(other))
    def __sub__(self, other): return Single(float(self) - float(other))
    def __rsub__(self, other): return Single(float(other) - float(self))
    def __mul__(self, other): return Single(float(self) * float(other))
    def __truediv__(self, other): return Single(float(self) / float(other))
    __radd__, __rmul__ = __add__, __mul__


@functools.lru_cache(maxsize=None)
def table(name):
    text = subprocess.run([sys.argv[1], "show", sys.argv[2], name], check=True, capture_output=True, text=True).stdout
    columns, *rows = [line.split(" | ") for line in text.splitlines()]
    return {int(row[0]): dict(zip(columns, row)) for row in rows}


def numbers(cell): return [Single(x) for x in cell.split()]


def constant(name):
    with open(__file__.rsplit("/tests/", 1)[0] + "/content/scripts/xshare.lua", encoding="utf-8") as script:
        value = re.search(rf"^{name} = (.+)$", script.read(), re.M)[1]
    return [int(x) for x in re.findall(r"\d+", value)] if "{" in value else int(value)


def add(sums, types, amounts, divisor=1):
    for kind, amount in zip(types, amounts):
        sums[int(kind)] = sums.get(int(kind), Single(0)) + Single(amount) / divisor


def add_row(sums, row, types, amounts, divisor=1): add(sums, numbers(row[types]), numbers(row[amounts]), divisor)


def equipment(pieces):
    worn, suit, sets = {}, {}, {}
    for piece in pieces:
        row = table("equip")[piece]
        add_row(worn, row, "property_type", "property_num")
        key = int(row["quality"]) * 100 + int(row["star"])
        sets[key] = sets.get(key, 0) + 1
    for key, count in sets.items():
        if key in table("suit") and count > 1:
            row = table("suit")[key]
            add(suit, numbers(row["property_type"])[:count - 1], numbers(row["property_num"])[:count - 1], 100)
    return worn, suit


def armour(level):
    worn, suit = {}, {}
    for stage in range(1, level // 6 + 2):
        row, steps = table("equip_role")[stage], min(6, level - stage * 6 + 6)
        add(worn, numbers(row["property_type"])[:steps], numbers(row["property_num"])[:steps])
        if steps == 6:
            add_row(suit, row, "suit_property_type", "suit_property_num")
    return worn, suit


def talents_of(hero, tier):
    unlocks = numbers(hero["talent_unlock_tier"])
    return [table("talent")[int(t)] for t, unlock in zip(numbers(hero["talent_id"]), unlocks) if tier >= unlock]


def passive(talents):
    sums = {}
    for row in talents:
        rows = zip(*(numbers(row[c]) for c in ("effect_type", "effect_cond_type", "effect_param1", "effect_param2")))
        for effect, condition, kind, amount in rows:
            if row["talent_type"] == "1" and effect == 10 and condition == 0:
                add(sums, [kind], [amount], 100)
    return sums


def owners_side(heroes):
    aura, pet, by_hero, by_book, title, technology = {}, {}, {}, {}, {}, {}
    camps = [int(table("heroes")[static]["camp"]) for static in heroes[:5]]
    for camp in set(camps):
        lit = [row for row in table("aura").values() if int(row["param"]) == camp and int(row["num"]) <= camps.count(camp)]
        if lit:
            add_row(aura, max(lit, key=lambda row: int(row["num"])), "property_type", "property_num", 100)
    for k, skill in enumerate(numbers(table("pet")[PET * 100 + PET_STAR]["talent_id"])):
        row, level = table("pet_skill")[int(skill)], max(0, min(constant("KPetSkillMaxLevel"), PET_SKILL - k * constant("KPetSkillMaxLevel")))
        for kind, fixed, growth in zip(*(numbers(row[c]) for c in ("effect_param1", "effect_param2", "effect_levelup"))):
            add(pet, [kind], [growth * level + fixed] if level else [0], 1 if kind <= 3 else 100)
    kinds = {(static // 1000000, static % 10000) for static in heroes}
    for group, _ in kinds:
        if group * 100 + BOOK_LEVELS in table("book_hero_property"):
            add_row(by_hero, table("book_hero_property")[group * 100 + BOOK_LEVELS], "pro_type", "pro_num")
    pages = [row for row in table("book_total_property").values() if int(row["req_point"]) <= len(kinds) * BOOK_LEVELS]
    add_row(by_book, pages[-1], "hero_pro_type", "hero_pro_num", 100)
    for row in TITLES:
        add_row(title, table("title")[row], "pro_type", "pro_num", 100)
    for classes, level in {1: sum(TECHNOLOGY.values()) // 5, **TECHNOLOGY}.items():
        sums = technology[classes] = {}
        for lesson in range(1, level + 1):
            row = table("technology")[lesson]
            add(sums, [numbers(row["pro_type"])[classes - 1]], [numbers(row["pro_num"])[classes - 1]], 100)
    return aura, pet, by_hero, by_book, title, technology


def figures(static, level, tier, pieces, crystal, kinds, owner, in_battle):
    hero = table("heroes")[static]
    talents = talents_of(hero, level if static == LEADER else tier)
    (worn, suit), talent = armour(pieces[0]) if static == LEADER else equipment(pieces), passive(talents)
    aura, pet, by_hero, by_book, title, technology = owner
    technology = technology[int(hero["classes"])]
    stone = {k: Single(int(table("crystal")[crystal]["cost"]) / 10000 / len(kinds) * CRYSTAL_WEIGHT[k - 1]) for k in kinds} if crystal else {}
    by_tier = Single(constant("KHeroPropertyUpByTier")[tier]) / 100

    def of(sums, kind): return sums.get(kind, Single(0))
    def own(column): return Single(hero[column])

    def amount(kind, name):
        flat = (own(name + "_base") + own(name + "_up") * level) * (1 + by_tier) + (of(worn, kind) + of(by_hero, kind))
        factor = Single(1)
        if in_battle:
            flat, factor = flat + of(pet, kind), factor + of(aura, kind)
        for sums in (stone, suit, talent, by_book, title, technology):
            factor = factor + of(sums, kind)
        return flat * factor

    def raised(kind, start):
        for sums in (stone, *([aura] if in_battle else []), talent, worn, suit, *([pet] if in_battle else []), by_book, title, technology):
            if kind != 12 or (sums is not stone and sums is not aura):
                start = start + of(sums, kind)
        return start

    result = {1: amount(1, "hp"), 2: amount(2, "atk"), 3: amount(3, "def"), 4: own("speed") * (1 - raised(4, Single(0)))}
    for kind, column in ((5, "crit"), (6, "crit_damage"), (7, "hit"), (8, "dodge"), (9, "def_break")):
        result[kind] = raised(kind, own(column) / 100)
    for kind in (10, 11, 13):
        result[kind] = raised(kind, Single(0))
    result[12] = raised(12, Single(constant("KCampDamageBonus")) / 100)
    ratio = own("atk_base") / own("def_base")
    power = result[1] / constant("KRoleFightingParam") / (1 - result[8]) / (1 - result[10])
    power = power * (result[2] + result[3] * ratio) * .5 / result[4]
    base = {k: Single(constant(k)) / 100 for k in ("KBaseCrit", "KBaseCritDmage", "KBaseHit")}
    power = power * ((result[5] + base["KBaseCrit"]) * (base["KBaseCritDmage"] - 1 + result[6]) + 1)
    power = power * (result[7] + base["KBaseHit"]) * ((result[9] + 1) + (result[11] + result[13]) * .5)
    told = Single(0)
    for row in talents:
        told = told + Single(row["fighting"]) / 100
    return [result[k] for k in range(1, 14)], power * (told + 1)


def show(owner, *hero):
    fight, _ = figures(*hero, owner, True)
    _, power = figures(*hero, owner, False)
    print(*hero[:3], *hero[3], hero[4], *hero[5], *(f"{x:.9g}" for x in (*fight, power)))


def main():
    statics = [i for i in table("heroes") if i > 1000000][::4]
    heroes = sorted(statics, key=lambda i: int(table("heroes")[i]["camp"]))
    owner = owners_side(heroes)
    for n, static in enumerate(heroes):
        tier = min(n % 7, int(table("heroes")[static]["star"]), constant("KMaxHeroTier"))
        pieces = [4 * ((n + (slot == 4)) % 20) + slot for slot in range(1, 5)]
        show(owner, static, n * 3 + 1, tier, pieces, n % 11, [1 + n % 3, 5 + n % 7])
    show(owner, LEADER, 60, 0, [63, 0, 0, 0], 0, [0, 0])


main()
