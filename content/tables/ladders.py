"""The long regular ladders: levels, equipment, crystals, armour, books, technology."""
import math

from balance import (K, CLASSES, compose_money, crystal_dust, crystal_money, forge_stone, gear_attack, gear_rank, hero_exp,
                     pet_exp, pet_skill_exp, player_exp, technology_coin, technology_money)

HP, ATK, DEF = 1, 2, 3
TOP_HERO = 240
QUALITY_STARS = [(quality, star) for quality in range(1, 7) for star in range(1, min(quality, 5) + 1)]
SLOTS = ("weapon", "helmet", "armour", "ring")


def levels(out):
    rows, back = [], 0
    for level in range(1, 301):
        low = min(level, TOP_HERO)
        rows.append([level, player_exp(level), hero_exp(low), hero_exp(low), back, pet_exp(level), 20 * pet_exp(level),
                     pet_skill_exp(level), 400 * pet_skill_exp(level)])
        back += hero_exp(low) if level < TOP_HERO else 0
    out.write("upgrade_exp", "id player_exp hero_exp hero_money hero_decompose_exp pet_exp pet_money pet_skill_exp "
              "pet_skill_money", rows)


def equipment(out):
    shares = {"weapon": (.7, 0, 0), "helmet": (0, 4.2, 0), "armour": (0, 1.4, .17), "ring": (.3, 1.4, 0)}
    rows = []
    for rank, (quality, star) in enumerate(QUALITY_STARS, 1):
        attack = gear_attack(rank)
        for slot, name in enumerate(SLOTS, 1):
            identity = slot + 4 * (rank - 1)
            figures = {kind: math.ceil(share * attack) for kind, share in zip((ATK, HP, DEF), shares[name]) if share}
            rows.append([identity, "DATA_Equip%d%d" % (slot, quality), slot, quality, star, list(figures), list(figures.values()),
                         identity - 4 if rank > 1 else 0, compose_money(rank) if rank > 1 else 0, "%s-%d" % (name, quality),
                         quality * 100 + star if quality > 1 else 0, round(20 * 1.6 ** (rank - 1))])
    out.write("equip", "id name location_type quality star property_type property_num forward_id compose_money image_name "
              "suit_id price", rows)
    up = {(q, s): round(.6 * gear_rank(q, s), 1) for q, s in QUALITY_STARS if q > 1}
    out.write("suit", "id name property_type property_num",
              [[q * 100 + s, "DATA_Suit%d" % q, [HP, ATK, DEF], [x] * 3] for (q, s), x in up.items()])


def crystals(out):
    out.write("crystal", "id name quality star cost pro_num upgrade_money upgrade_dust lock_pro_vrmb convert_money convert_dust "
              "icon", [[c, "DATA_Crystal", min(6, 1 + c // 10), 1 + c % 10 // 2, 100 * c, 2 + (c > 15) + (c > 35), crystal_money(c),
                        crystal_dust(c), 10 * (1 + c // 10), crystal_money(c) // 4, crystal_dust(c) // 4,
                        "crystal-%d" % min(6, 1 + c // 10)] for c in range(1, 61)])


def armour(out):
    """Flat figures for each of six steps. A whole stage adds a rate, each kind of rate in one stage only, because
    the armour screen shows the last stage that names a kind and the statistics add up all."""
    whole = [(ATK, .05), (HP, .05), (DEF, .08), (5, .03), (7, .05), (6, .1), (8, .03), (9, .05), (4, .03), (10, .04), (11, .06), (12, .05)]
    pieces = [ATK, DEF, HP, DEF, ATK, HP]  # weapon, shield, helmet, breastplate, gauntlets, boots
    rows = []
    for stage in range(1, 18):
        flat = {kind: round(x * (1 + stage / 4)) for kind, x in ((HP, 160), (ATK, 24), (DEF, 5))}
        kind, rate = ([x] for x in whole[stage - 1]) if stage <= len(whole) else ([], [])
        rows.append([stage, pieces, [flat[piece] for piece in pieces], kind, rate, forge_stone(stage)])
    out.write("equip_role", "id property_type property_num suit_property_type suit_property_num forge_stone", rows)


def books(out):
    """A page's figures grow with the square of its level, as the heroes' own do with their stars: so the book adds about
    a quarter to a team's power in the first evening and in the third month."""
    tops = {1: 1, 2: 2, 3: 8, 5: 13}

    def figures(group, level):
        attack = group * level * (level + 2) / 28
        return [round(7 * attack) + 5 * level, math.ceil(attack), math.ceil(attack / 6)]
    out.write("book_hero_property", "id pro_type pro_num",
              [[group * 100 + level, [HP, ATK, DEF], figures(group, level)] for group, top in tops.items() for level in range(1, top + 1)])
    out.write("book_total_property", "id req_point hero_pro_type hero_pro_num",
              [[level, 10 * level, [HP, ATK], [.5 * level] * 2] for level in range(1, 31)])


def technology(out):
    """Health, attack and defence in turn; every third time a rate of the class's own in place of defence."""
    own = {"role": 11, "warrior": 10, "rogue": 5, "mage": 11, "hunter": 6, "priest": 13}
    rows = []
    for level in range(31):
        kinds = [(HP, ATK, DEF)[level % 3]] * len(CLASSES)
        gain = 2.4
        if level % 9 == 8:
            kinds, gain = [own[name] for name in CLASSES], 1.5
        rows.append([level, kinds, [gain if level else 0] * len(CLASSES), technology_money(level), technology_coin(level)])
    out.write("technology", "id pro_type pro_num levelup_money levelup_guild_coin", rows)


def auras(out):
    bonus = {3: 5, 4: 8, 5: 12}
    out.write("aura", "id param num icon property_type property_num fighting",
              [[camp * 10 + num, camp, num, "aura-%d" % camp, [HP, ATK], [up, up], up]
               for camp in range(1, 6) for num, up in bonus.items()])
    stars = [[100 + star, 1, star, 3, [HP, ATK], [3.0 * i] * 2, 3 * i] for i, star in enumerate((4, 5, 6, 8, 10, 12), 1)]
    classes = [[200 + c, 2, c, 2, [ATK], [3], 1] for c in range(2, 7)]
    out.write("aura_hunting", "id type param num property_type property_num fighting", stars + classes)


def pets(out):
    """Four pets, a record for each star; four talents each, ten levels a talent."""
    rows, skills = [], []
    talents = [(HP, "hp", 200, 60), (ATK, "atk", 25, 8), (DEF, "def", 6, 2), (5, "crit", 0, .3)]
    for pet, (figure, camp, target, unlock) in enumerate((("crumb", 3, 7, 0), ("drip", 1, 7, 400), ("flit", 4, 13, 800),
                                                          ("pebble", 3, 13, 1500)), 1):
        for star in range(len(K["KPetMaxLevel"])):
            rows.append([pet * 100 + star, "DATA_Pet%d" % pet, figure, figure, star, camp, pet * 100 + star + 1,
                         [901, 902, 903, 904], unlock, 800 * 4 ** star, 40000 * 8 ** star])
            # Type, number, growth with each level. Energy doesn't grow, but levels of the first pet must give something, too.
            effects = {1: [(4, 8 + 2 * star, 0), (20, 1, .05)], 2: [(20, 5 + 2 * star, .05)], 3: [(3, 9010 + star, 0)],
                       4: [(3, 9020 + star, 0)]}[pet]
            types, numbers, growths = zip(*effects)
            skills.append([pet * 100 + star + 1, "DATA_PetSkill%d" % pet, 1, target, 3, 0, [0] * len(effects), list(types),
                           list(numbers), [0] * len(effects), [float(growth) for growth in growths], "pet-" + figure,
                           "DATA_PetSkillDesc%d" % pet])
    for i, (kind, name, base, up) in enumerate(talents, 1):
        skills.append([900 + i, "DATA_PetTalent_" + name, 2, 0, 0, 0, [0], [10], [kind], [base], [float(up)], name,
                       "DATA_PetTalentDesc_" + name])
    out.write("pet", "id name image prefab star camp skill_id talent_id unlock_exp starup_exp starup_money", rows)
    out.write("pet_skill", "id name skill_type target_type target_number range effect_chance effect_type effect_param1 "
              "effect_param2 effect_levelup image desc", skills)
    # Attack for the front row; a shield in points, which needs much more with each star.
    out.write("buff_new.pets", "id name buff_or_debuff buff_status max_stack effect_type effect_param1 effect_param2 "
              "effect_levelup particle icon duration",
              [[9010 + star, "up", 1, 0, 1, 4, ATK, 6 + 2 * star, .08, "Buffs/Up", "buff-up", 8] for star in range(4)] +
              [[9020 + star, "shield", 1, 128, 1, 7, 200 * 6 ** star, 0, 60.0 * 6 ** star, "Buffs/Shield", "buff-shield", 8]
               for star in range(4)])


def write(out):
    for ladder in (levels, equipment, crystals, armour, books, technology, auras, pets):
        ladder(out)
