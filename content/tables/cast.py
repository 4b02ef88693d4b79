"""The cast: heroes, monsters, their skills, talents and buffs, from the short files in cast/."""
import os
import re

import balance
from rowfiles import read

HERE = os.path.dirname(os.path.abspath(__file__))
CAMPS = {"water": 1, "fire": 2, "wood": 3, "light": 4, "dark": 5}
CLASSES = {"role": 1, "warrior": 2, "rogue": 3, "mage": 4, "hunter": 5, "priest": 6}
PROPERTIES = {"hp": 1, "atk": 2, "def": 3, "speed": 4, "crit": 5, "crit_damage": 6, "hit": 7, "dodge": 8,
              "break": 9, "reduce": 10, "skill": 11, "camp": 12, "healed": 13}
SKILL_TARGETS = ["own", "self", "near", "friends_near", "line", "random", "friends", "weakest", "back", "front",
                 "around", "own_back", "own_front", "others", "leader"]
SKILL_HELPS = ["self", "weak"]
TALENT_TARGETS = ["self", "attacker", "struck", "front", "weak", "enemies", "random", "back"]
TRIGGERS = ["attack", "hit", "skill", "skill_hit", "crit", "attacked", "takes_crit", "low", "falls",
            "friend_falls", "start", "dodged", "enemy_falls"]
CONDITIONS = ["class", "status", "stronger", "fallen", "row", "lost", "weaker"]
EFFECTS = {"damage": 1, "heal": 2, "power": 4, "drain": 5, "toss": 6, "strikes": 7, "cleanse": 8, "behind": 9,
           "prop": 10, "longer": 11, "sure_crit": 12, "spread": 13, "ambush": 14, "weak_first": 15, "vs_class": 16,
           "vs_status": 17, "normal": 18, "reborn": 19, "heal_share": 20, "camp_target": 21, "ultimate_target": 22}
ADD_BUFF = 3
# word: kind, status bits, good (1) or bad (2)
BUFFS = {"burn": (1, 8, 2), "bleed": (1, 16, 2), "poison": (1, 32, 2), "renew": (2, 0, 1), "freeze": (3, 1, 2),
         "stone": (3, 2, 2), "daze": (3, 4, 2), "up": (4, 0, 1), "down": (5, 0, 2), "silence": (6, 512, 2),
         "shield": (7, 128, 1), "thorns": (8, 0, 1), "guard": (9, 0, 1), "immune": (10, 0, 1), "mark": (11, 64, 2)}
# Whose number is no percentage.
PLAIN_NUMBERS = ("power", "drain", "longer")
ONLY_TIME = ("freeze", "stone", "daze", "silence", "thorns", "mark")
# Which effects show something that flies from the caster.
FLYING = {"damage": "Effects/Strike", "strikes": "Effects/Strike", "heal": "Effects/Heal"}

# What a new star improves: the skill (0) or a talent (1 to 3).
LEGEND_STARS = {6: [1], 7: [0], 8: [2], 9: [0], 10: [3], 11: [0], 12: [1, 2, 3], 13: [0]}
SENIOR_STARS = {4: [0], 5: [1], 6: [2], 7: [0], 8: [3]}

EFFECT = re.compile(r"(?P<kind>[a-z_]+)(\.(?P<prop>[a-z_]+))?(?P<numbers>(:[\d.]+)*)(x(?P<stacks>\d+))?"
                    r"(%(?P<chance>\d+))?(\?(?P<cond>[a-z]+)(:(?P<param>\d+))?)?(@(?P<target>[a-z]+)(?P<count>\d*))?$")


def grown(value, level):
    """A percentage at a higher level: 12 % more each, at least one point."""
    return value + (level - 1) * max(1, round(.12 * value))


class Effect:
    """One effect of a skill or talent at one level; it brings its buff along."""

    def __init__(self, text, owner, index, level, targets):
        found = EFFECT.match(text)
        if not found or found["kind"] not in EFFECTS and found["kind"] not in BUFFS:
            raise ValueError("no such effect")
        self.word, self.count = found["kind"], int(found["count"] or 0)
        self.target = targets.index(found["target"]) + 1 if found["target"] else 0
        self.chance = int(found["chance"] or 0)
        self.cond = CONDITIONS.index(found["cond"]) + 1 if found["cond"] else 0
        self.cond_param = int(found["param"] or 0)
        numbers = [float(x) if "." in x else int(x) for x in found["numbers"].split(":")[1:]]
        self.shown, self.buff = None, None                  # what a higher level tells; the buff's row
        if self.word in BUFFS:
            self.kind, self.one, self.two = ADD_BUFF, owner * 10 + index, 0
            self.buff = self._buff(numbers, found["prop"], int(found["stacks"] or 1), level)
            return
        self.kind = EFFECTS[self.word]
        self.one, self.two = (numbers + [0, 0])[:2]
        if self.word == "prop":
            self.one, self.two = PROPERTIES[found["prop"]], grown(numbers[0], level)
            self.shown = self.two
        elif self.word in ("vs_class", "vs_status"):
            self.two = self.shown = grown(self.two, level)
        elif self.word in ("spread", "longer"):
            self.two = grown(self.two, level)
            self.shown = self.two if index == 0 else None
        elif self.word not in ("toss", "behind", "ambush", "weak_first", "sure_crit", "cleanse", "camp_target", "ultimate_target"):
            self.one = self.shown = grown(self.one, level)

    def _buff(self, numbers, prop, stacks, level):
        kind, status, good = BUFFS[self.word]
        amount, seconds = (0, numbers[0]) if self.word in ONLY_TIME else numbers
        if self.word not in ONLY_TIME and self.word != "immune":
            amount = self.shown = grown(amount, level)
        one, two = (PROPERTIES[prop], amount) if prop else (amount, 0)
        particle = "Buffs/" + self.word.title() if seconds else "0"         # what lasts for good shows its icon alone
        return [self.one, self.word, good, status, stacks, kind, one, two, 0, particle,
                "buff-" + self.word, seconds]


def effects_of(row, identity, level, targets):
    effects = []
    for text in row["effects"].split():
        try:
            effects.append(Effect(text, identity, len(effects), level, targets))
        except (KeyError, ValueError, IndexError) as fault:
            row.fault("effects: can't read %s: %s" % (text, fault))
    return effects


def growth_text(effects):
    """Key and two values of the line that tells what a higher level does."""
    shown = [e for e in effects if e.shown is not None][:2]
    units = "".join("n" if e.word in PLAIN_NUMBERS else "p" for e in shown)
    return "DATA_LevelUp_" + (units or "0"), ([e.shown for e in shown] + [0, 0])[:2]


def levels_of(identity, growing):
    """The stars at which the levels of a skill or talent of a hero begin, the first one included."""
    place, slot = identity // 100, identity // 10 % 10
    hero = growing.get(place)
    if not hero:
        return [1]
    stars = LEGEND_STARS if hero["group"] == "5" else SENIOR_STARS
    return [int(hero["group"])] + [star for star, better in sorted(stars.items()) if slot in better]


class Cast:
    def __init__(self):
        folder = os.path.join(HERE, "cast")
        self.heroes = read(os.path.join(folder, "heroes.txt"))
        self.monsters = read(os.path.join(folder, "monsters.txt"))
        self.skills = read(os.path.join(folder, "skills.txt"))
        self.talents = read(os.path.join(folder, "talents.txt"))
        for rows, column, words in ((self.heroes + self.monsters, "classes", CLASSES), (self.monsters, "camp", CAMPS),
                                    (self.skills, "target", SKILL_TARGETS)):
            for row in rows:
                row.need(column, words)
        self.growing = {int(hero["place"]): hero for hero in self.heroes}

    # -- skills, talents, buffs
    def write_skills(self, out):
        skills, talents, buffs = [], [], []
        for row in self.skills:
            first = int(row["id"])
            stars = [1, 3, 5, 7, 9] if first == 1 else levels_of(first, self.growing)
            for level, star in enumerate(stars, 1):
                identity = first + level - 1
                effects = effects_of(row, identity, level, SKILL_HELPS)
                key, values = growth_text(effects)
                reach = ([int(x) for x in row["range"].split()] + [0])[:2]
                words = [e.word for e in effects if e.word != "behind"]
                particles = [FLYING.get(e.word, "0") if i == 0 else "0" for i, e in enumerate(effects)]
                skills.append([identity, "DATA_Skill%d" % first, level, SKILL_TARGETS.index(row["target"]) + 1, reach,
                               row["number"], *self.effect_lists(effects), [e.chance for e in effects],
                               [e.target for e in effects], [e.count for e in effects], particles,
                               words[-1] if words[0] == "damage" else words[0],
                               star, key if level > 1 else "DATA_SkillDesc%d" % first, values if level > 1 else []])
                buffs += [e.buff for e in effects if e.buff]
        for row in self.talents:
            first = int(row["id"])
            when = re.match(r"([a-z_]*)(:(\d+))?(%(\d+))?$", row["when"])
            if not when or when[1] and when[1] not in TRIGGERS:
                row.fault("when: no %s among %s" % (row["when"], " ".join(TRIGGERS)))
            trigger = TRIGGERS.index(when[1]) + 1 if when[1] else 0
            for level, star in enumerate(levels_of(first, self.growing), 1):
                identity = first + level - 1
                effects = effects_of(row, identity, level, TALENT_TARGETS)
                key, values = growth_text(effects)
                talents.append([identity, "DATA_Talent_" + row["text"], level, row["text"], 2 if trigger else 1, trigger,
                                when[3] or 0, when[5] or 0, *self.effect_lists(effects),
                                [e.target for e in effects], [e.count for e in effects],
                                row["times"] or 0, 4, star, key if level > 1 else "DATA_TalentDesc_" + row["text"],
                                values if level > 1 else []])
                buffs += [e.buff for e in effects if e.buff]
        out.write("skill", "id name level target_type range target_number effect_type effect_param1 effect_param2 "
                  "effect_cond_type effect_cond_param effect_chance effect_target_type effect_target_num effect_particle "
                  "image unlock_star desc desc_param", skills)
        out.write("talent", "id name level image talent_type trigger_type trigger_param trigger_change effect_type "
                  "effect_param1 effect_param2 effect_cond_type effect_cond_param effect_target_type effect_target_num "
                  "limit_times fighting unlock_star desc desc_param", talents)
        out.write("buff_new", "id name buff_or_debuff buff_status max_stack effect_type effect_param1 effect_param2 "
                  "effect_levelup particle icon duration", buffs)

    @staticmethod
    def effect_lists(effects):
        return ([e.kind for e in effects], [e.one for e in effects], [e.two for e in effects],
                [e.cond for e in effects], [e.cond_param for e in effects])

    # -- heroes and the role unit
    def write_heroes(self, out):
        rows = []
        for hero in self.heroes:
            group, number = int(hero["group"]), int(hero["number"])
            steps = balance.LEGEND_STEP if group == 5 else balance.SENIOR_STEP
            top = max(steps) + 1
            for star in range(group, top + 1):
                rule, param, count = steps.get(star, ("", 0, 0))
                identity = group * 1000000 + star * 10000 + number
                if rule == "self":
                    param = group * 1000000 + param * 10000 + number
                skill, talents = self.kit(int(hero["place"]), group, star)
                unlock = balance.K["KHeroTalentUnlockTier"]
                if number == 4600:                        # a place that nothing fills yet
                    talents, unlock = talents + [0], unlock + [6]
                name = "%d%03d" % (group, number % 1000)
                rows.append([identity, "DATA_Hero" + name, "DATA_HeroTitle" + name, star, CLASSES[hero["classes"]],
                             int(hero["place"]) // 10, "%s-%d" % (hero["figure"], min(star, 9)), hero["figure"],
                             *self.battle(hero["classes"], star, int(hero["pace"])), skill, talents, unlock,
                             identity + 10000 if star < top else 0, {"": 0, "self": 1, "camp": 2}[rule], param, count])
        for monster in self.monsters:
            if monster["helper"]:
                star, place = int(monster["helper"]), int(monster["place"])
                rows.append([star * 1010000 + place, "DATA_Monster%d" % place, "0", star, CLASSES[monster["classes"]],
                             CAMPS[monster["camp"]], monster["figure"], monster["figure"],
                             *self.battle(monster["classes"], star), 5901, [5911], [1], 0, 0, 0, 0])
        top = balance.K["KRoleHeroMaxStar"]
        for armour, figure in enumerate(("wayfarer", "oakhide", "ringmail", "dawnplate", "nightglass"), 1):
            for star in range(top + 1):
                identity = armour * 100 + star
                rows.append([identity, "DATA_RoleRank%d" % star, "0", star, 1, 0, "%s-%d" % (figure, star), figure,
                             *self.battle("role", star + 2), 1 + max(0, star - 1) // 2,
                             [9011 + 100 * armour], [1], identity + 1 if star < top else 0, 0, 0, 0])
        out.write("heroes", "id name title star classes camp prefab image prepare_attack normal_attack range speed "
                  "skill_speed atk_base atk_up hp_base hp_up def_base def_up skill_id talent_id talent_unlock_tier "
                  "next_id starup_type starup_param starup_num", rows)

    def kit(self, place, group, star):
        """Skill and talents of a hero at a star."""
        def at(first):
            return first + sum(begin <= star for begin in levels_of(first, self.growing)) - 1
        return at(place * 100 + 1), [at(place * 100 + slot * 10 + 1) for slot in (1, 2, 3)]

    @staticmethod
    def battle(classes, star, pace=100):
        """Effects and figures of a unit: base = 10 steps of growth."""
        attack, health, defence, interval = balance.CLASSES[classes]
        factor = balance.STAR_FACTOR ** (star - 5)
        figures = [round(x * factor, 2) for x in (balance.ATK_UP * attack * pace / 100, balance.HP_UP * health, balance.ATK_UP * defence)]
        return [*REACH[classes], round(interval * pace / 100, 2), 1.2, *[y for up in figures for y in (round(balance.BASE * up, 1), up)]]

    # -- monsters
    def write_monsters(self, out):
        rows = []
        for monster in self.monsters:
            place = int(monster["place"])
            attack, health, defence, interval = balance.CLASSES[monster["classes"]]
            builds = [(attack, health, attack * defence),
                      (balance.LEADER_ATTACK * interval, balance.LEADER_HEALTH, balance.LEADER_DEFENCE)]
            for grade in (1, 2, 3):
                for leader, (attack, health, defence) in enumerate(builds):
                    up = [round(x * balance.BASE / 100, 3) for x in
                          (balance.ATK_UP * attack, balance.HP_UP * health, balance.ATK_UP * defence)]
                    rows.append([place * 100 + grade * 10 + leader, "DATA_Monster%d" % place, 2 * grade, CLASSES[monster["classes"]],
                                 CAMPS[monster["camp"]], monster["figure"], monster["figure"], *REACH[monster["classes"]],
                                 interval, 1.2, *[y for x in up for y in (x, x)],
                                 6001 if leader and place < 80 else place * 100 + 1, monster["talents"].split()])
        out.write("monsters", "id name star classes camp prefab image prepare_attack normal_attack range speed skill_speed "
                  "atk_base atk_up hp_base hp_up def_base def_up skill_id talent_id", rows)


# prepare_attack, normal_attack, range
REACH = {"role": ("0", "0", 1.8), "warrior": ("0", "0", 1.8), "rogue": ("0", "0", 1.8), "mage": ("0", "Effects/Bolt", 6),
         "hunter": ("0", "Effects/Arrow", 6.5), "priest": ("0", "Effects/Spark", 5.5)}
