#!/usr/bin/env python3
"""The settings that the practice server sends at login: game_config.py FILE

Figures that the balance or the formula script has come from there."""
import os
import sys

sys.path.insert(0, os.path.join(os.path.dirname(os.path.abspath(__file__)), "../tables"))
from balance import FUNCTIONS, K  # noqa: E402

KINDS = dict(money=1, upgrade_point=3, diamond=4, hero=5, fragment=6, magic_dust=9, advance_exp=12,
             heroic_scroll=14, soul_stone=17, miracle_gem=18, pet_exp=30, pet_stone=31, forge_stone=35)
LINES = []


def value(name, *values):
    LINES.extend("%s: %s" % (name, v) for v in values)


def things(text):
    """Written as in the tables: money*500 hero:5054600*1"""
    for word in text.split():
        what, number = word.split("*")
        kind, *parameters = what.split(":")
        fields = ["objType: %d num: %s" % (KINDS[kind], number)]
        fields += ["param%d: %s" % (i, p) for i, p in enumerate(parameters, 1)]
        yield " ".join(fields)


def award(name, text):
    LINES.extend("%s { %s }" % (name, thing) for thing in things(text))


def awards(name, by_key):
    for key, text in by_key.items():
        inside = " ".join("objList { %s }" % thing for thing in things(text))
        LINES.append("%s { key: %d value { %s } }" % (name, key, inside))


for function, stage, *_ in FUNCTIONS:
    LINES.append("gameFunctionUnlockCopy { key: %d value: %d }" % (function, stage))
value("maxServerID", 5)
value("soldierMaxLevel", 1)
value("formationUnlockLevel", 1, 2, 4, 6, 9)
value("fastBattleVipTimes", *K["KFastBattleVipTimes"])
value("fastBattleVrmb", 0, 20, 40, 60, 80, 100)
value("huntingBossVipTimes", *K["KHuntingBossVipTimes"])
value("huntingBossBattleV", 1, 0, 0, 0, 5000, 12, 0, 0, 0, 100, 9, 0, 0, 0, 10)
value("vipIgnoreAdLevel", 4)
value("idleRewardRPTime", 7200)
value("idleBuffMaxTimes", 30)
value("idleBuffMaxStack", 8)
for figure in (1, 2):
    LINES.append("idleBuffProperty { key: %d value: 0.03 }" % figure)

for tier, rmb, vip, hero in (("", 6, 1, "hero:5054600:1*1"), ("1", 30, 2, "heroic_scroll*10"),
                             ("2", 98, 3, "heroic_scroll*20")):
    value("starterPackRmb" + tier, rmb, vip)
    awards("starterPackAward" + tier, {1: hero + " diamond*100", 2: "heroic_scroll*5 money*20000",
                                       3: "heroic_scroll*5 advance_exp*300"})
awards("newPlayerPayAward", {day: "heroic_scroll*%d diamond*%d" % (day, 50 * day) for day in range(1, 8)})
awards("summonScoreAward", {10: "money*5000", 20: "upgrade_point*3000", 30: "advance_exp*100", 40: "heroic_scroll*1"})
awards("accumulatedCheckInAward", {7: "heroic_scroll*2", 14: "diamond*200", 21: "heroic_scroll*5", 28: "soul_stone*300"})
awards("rookieQuestScoreAward", {100: "heroic_scroll*3", 200: "diamond*200", 300: "hero:5050034:1*1",
                                 400: "heroic_scroll*5", 500: "heroic_scroll*10"})
award("guildBossLoot", "upgrade_point*6000 advance_exp*50 fragment:1:0:3*5")
award("newPetFree", "pet_exp*100 pet_stone*5")
award("dayFree", "diamond*10 money*2000")
award("weekFree", "diamond*50 heroic_scroll*1")
award("monthFree", "diamond*100 heroic_scroll*3")

# The first is there until its gift code is used, one of the others on each later day, and the last always.
for notice in ("Welcome", "News1", "News2", "News3", "News4", "News5", "News6", "Sunday"):
    LINES.append('noticeMap { key: "DYNC_%s" value: "DYNC_%sText" }' % (notice, notice))

# At once: a server that starts meanwhile reads the old file or the new one.
with open(sys.argv[1] + ".new", "w", encoding="utf-8") as file:
    file.write("\n".join(LINES) + "\n")
os.replace(file.name, sys.argv[1])
