#!/usr/bin/env python3
"""Teams of the plan's strength meet the campaign's bosses in the game's own battle.

  real_fights.py FIGHT PACK_TABLES FOLDER [STAGE...]

At the power that the boss card recommends most fights are won, and not in a blink; at six tenths of it
they are lost. Even duels are decided before their time is up. Prints each stage and fails when one is off."""
import math
import re
import subprocess
import sys
from concurrent.futures import ThreadPoolExecutor

import balance
from balance import K, ORDINAL
from packed import Packed

STAGES = [104, 106, 109, 110, 204, 210, 303, 308, 316, 407, 418, 520, 1020, 10520]
# The places behind our own unit on 5: a warrior in front, then a mage, a priest, a hunter, a rogue.
TEAMS = [["rusk", "tansy", "willa", "pell", "marlis"], ["bristle", "hush", "isla", "fenn", "marlis"],
         ["sir-alban", "tansy", "orla", "bram", "marlis"]]
PLACES = [2, 7, 8, 9, 1]
FAIR, WEAK = 1, .6                                                    # of the recommended power
SHORTEST, LONGEST = 18, 60                                            # seconds of a fair fight
# What holds out longest: somebody who takes the back row's damage, beside a healer. This team meets itself.
DUELLISTS = ("oakhide-3 lv 62 @5, captain-dabb-8 lv 60 tier 5 @2, fenn-7 lv 60 tier 5 @1, cindra-7 lv 60 tier 4 @7, "
             "amara-6 lv 60 tier 4 @8, nocta-6 lv 59 tier 4 @9")
DUELS, UNDECIDED = 10, 1                                              # so many of them at most
STARS = [(26, 3, 1), (42, 4, 3), (80, 5, 5), (780, 6, 6)]             # up to which stage, stars, tier


class Teams:
    def __init__(self, tables):
        self.tables = tables
        self.heroes = {(row["image"], int(row["star"])): row for row in tables.table("heroes").values()}

    def level(self, figure, star, tier, power):
        """The level at which a unit without equipment has this power."""
        row = self.heroes[figure, star]
        tier_up = 1 + K["KHeroPropertyUpByTier"][tier] / 100
        talents = 1 + .04 * sum(tier >= t for t in K["KHeroTalentUnlockTier"])
        crit = 1 + K["KBaseCrit"] / 100 * (K["KBaseCritDmage"] / 100 - 1)
        a_level = float(row["atk_up"]) * float(row["hp_up"]) * tier_up ** 2 * talents * crit / K["KRoleFightingParam"] / float(row["speed"])
        return max(0, round(math.sqrt(power / a_level) - balance.BASE))

    def ours(self, n, ratio, names):
        count = balance.heroes_at(n)
        power = ratio * self.tables.stage(n, "reference_power") / (count + 1)
        _, star, tier = next(step for step in STARS if n <= step[0])
        team = ["wayfarer-1 lv %d @5" % self.level("wayfarer", 1, 0, power)]
        team += ["%s-%d lv %d tier %d @%d" % (name, star, self.level(name, star, tier, power), tier, place)
                 for name, place in zip(names[:count], PLACES)]
        return ", ".join(team)

    def theirs(self, n):
        row, foes = self.tables.table("copy")[self.tables.ids[n - 1]], []
        for place, (identity, level) in enumerate(zip(row["boss_id"].split(), row["boss_level"].split())):
            size = "boss @2" if place == 0 else "@%d" % (place if place < 2 else place + 1)
            foes.append("%s lv %s grade %d %s" % (self.tables.table("monsters")[int(identity)]["prefab"], level, int(identity) // 10 % 10, size))
        return ", ".join(foes)


def main(program, tool, folder, *stages):
    teams = Teams(Packed(tool, folder))

    def outcome(ours, theirs, seed=1):
        return subprocess.run([program, "%s | %s" % (ours, theirs), str(seed)], check=True, capture_output=True, text=True).stdout

    def fight(n, ratio, names):
        told = outcome(teams.ours(n, ratio, names), teams.theirs(n))
        return told.startswith("won"), float(re.search(r"after ([\d.]+) s", told)[1])
    faults = 0
    with ThreadPoolExecutor(4) as pool:
        for stage in map(int, stages or STAGES):
            n = ORDINAL[stage]
            fair, weak = (list(pool.map(lambda names: fight(n, ratio, names), TEAMS)) for ratio in (FAIR, WEAK))
            won, lost, seconds = sum(w for w, _ in fair), sum(not w for w, _ in weak), sum(s for _, s in fair) / len(fair)
            isOff = 2 * won < len(fair) or 2 * lost < len(weak) or not SHORTEST <= seconds <= LONGEST
            faults += isOff
            print("%5d  %d of %d won in %2.0f s; at %.1f of the power %d lost%s" % (stage, won, len(fair), seconds, WEAK, lost, "  FAULT" if isOff else ""))
        duels = list(pool.map(lambda seed: outcome(DUELLISTS, DUELLISTS, seed), range(1, DUELS + 1)))
    undecided = sum(told.startswith("time is up") for told in duels)
    print("%d of %d even duels undecided%s" % (undecided, DUELS, "  FAULT" if undecided > UNDECIDED else ""))
    return faults + (undecided > UNDECIDED)


if __name__ == "__main__":
    if len(sys.argv) < 4:
        sys.exit(__doc__)
    sys.exit(1 if main(*sys.argv[1:]) else 0)
