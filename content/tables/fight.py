"""A boss fight by expected values: our team against the monsters of the packed tables."""
import math

import balance
from balance import IDS, K

ORDER = ["warrior", "mage", "priest", "hunter", "rogue"]              # the order in which the first five heroes join
# What a skill of ours does: damage to each target, healing, number of targets.
KITS = {"warrior": (2.2, 0, 2), "role": (1.8, 0, 3), "rogue": (4.2, 0, 1), "mage": (1.6, 0, 4), "hunter": (2.2, 0, 2), "priest": (0, 1.8, 3)}

# Shields, energy for kills and the choice of targets aren't in the sums; real fights (build/fight) end as if we were so
# much stronger.
UNCOUNTED = 1.095


def team(heroes, strength):
    """The leader and the first heroes, so strong as a legend at level 0 times the strength."""
    own, strength = [], strength * UNCOUNTED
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


def boss_fight(tables, n, ratio, level):
    """A team of so many times the recommended power against the boss of a stage."""
    heroes = balance.heroes_at(n)
    own = team(heroes, math.sqrt(ratio * tables.stage(n, "reference_power") / ((heroes + 1) * tables.unit)))
    for unit in own:
        unit["energy"] = 50 if IDS[n - 1] < 201 else 25 if IDS[n - 1] <= 300 else 0
    return fight(own, tables.enemies(n), ratio, level)
