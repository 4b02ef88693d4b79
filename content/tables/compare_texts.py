#!/usr/bin/env python3
"""Compares what texts say with the tables, and the languages with each other.

  compare_texts.py PACK_TABLES FOLDER       a line for each fault: key, language, what is wrong
"""
import glob
import os
import re
import sys
import unicodedata

import rowfiles
from balance import HERE, K, STAR_FACTOR
from packed import Packed, numbers

LANGUAGES = ("en", "cn", "tw", "ja", "kr")
DAY, HOUR = 86400, 3600

# How a language writes a number; digits do as well.
WORDS = {
    "en": {2: "two second double twice", 3: "three third", 4: "four", 5: "five fifth", 6: "six", 7: "seven", 8: "eight", 9: "nine",
           10: "ten", 12: "twelve", 30: "thirty", 40: "forty", 50: "fifty"},
    "cn": {2: "二 两", 3: "三", 4: "四", 5: "五", 6: "六", 7: "七", 8: "八", 9: "九", 10: "十", 12: "十二", 30: "三十", 40: "四十", 50: "五十"},
    "kr": {2: "둘 두 이틀", 3: "셋 세 사흘", 4: "넷 네", 5: "다섯", 6: "여섯", 7: "일곱 이레", 8: "여덟 여드레", 9: "아홉", 10: "열", 12: "열두", 40: "마흔", 50: "쉰"}}
WORDS["tw"] = {number: words.replace("两", "兩") for number, words in WORDS["cn"].items()}
WORDS["ja"] = WORDS["cn"]

# Texts of mere mood; names in them mean something else, or nothing.
MOOD = ("DATA_Hero", "DATA_Say", "DATA_Guide", "DATA_PetSkill")
# "Gold" is made by alchemy, which the other languages call after the craft.
AMBIGUOUS = ("UI_Name_Money",)
ALSO_NAMES = ("UI_HeroMission",)


def claims(tables):
    """What texts say in numbers of the tables: key, the numbers."""
    monsters = [i % 100 for i in tables.table("guild_monster")]
    realm = [i for i in tables.table("mythical_copy") if i // 100 == 1]
    cellar = {row["type"] for row in tables.table("event_copy").values()}
    choices = {i: len(row["obj"].split()) for i, row in tables.table("item_usable").items()}
    wider = [int(numbers(tables.table("talent")[i]["effect_param1"])[-1]) for i in (200, 201)]
    chest = K["KMaxOfflineAwardTime"] // HOUR
    return {
        "UI_OfflineAwardDesc1": [chest], "DATA_Tip2": [chest],
        "DATA_Tip8": [K["KSummonScoreActivity"]], "UI_SummonDesc": [K["KSummonScoreActivity"]],
        "UI_WonderSummonContent": [K["KWonderSummonL"], K["KWonderSummonH"]],
        "UI_GuildBossContent": [max(monsters), K["KGuildMonsterBattlePrice"].count(0)],
        "UI_GuildWarContent": [K["KGuildBossCheckKillNumReq"]],
        "UI_MythicalContent": [len(realm)], "UI_CopyActivityExplain": [len(cellar)], "DATA_Guide1901": [K["KEventCopyLimitTimes"]],
        "UI_EquipExplain": [K["KEquipComposeMaterialNum"]], "UI_NoEquip": [K["KEquipComposeMaterialNum"]], "DATA_Tip9": [K["KEquipComposeMaterialNum"]],
        "UI_StarTowerExplain": [round(1 / (STAR_FACTOR - 1))],
        "UI_HeroTrailExplain": [K["KTrailResetCD"] // DAY], "UI_DialExplain": [K["KWheelForceRefreshDuration"] // DAY],
        "UI_RookieQuest": [K["KRookieQuestTime"] // DAY], "UI_RookieCheckIn": [len(tables.table("rookie_checkin"))],
        "ERR_WheelTenTimesRequirement": [K["KWheelTenTimesReqLevel"], K["KWheelTenTimesReqVip"]],
        "ERR_WheelAdvancedRequirement": [K["KAdvancedWheelReqLevel"], K["KAdvancedWheelReqVip"]],
        "DATA_ItemDesc1": [choices[1]], "DATA_ItemDesc2": [choices[2]],
        **{"UI_CampSkill%s3" % camp: [5, wider[1]] for camp in ("Water", "Fire", "Wood")}}


# Texts that say where something comes from: key, the thing, the tables that bring it.
SOURCES = [("UI_PetContent", "pet_exp", ["trail", "hero_mission", "shop_goods"]), ("UI_Desc_Reputation", "reputation", ["pvp_rank_award"]),
           ("UI_Desc_TrailPoint", "trail_point", ["trail"]), ("UI_TrailPassContent", "trail_medal", ["trail", "quest_award"]),
           ("UI_BattlePassContent", "medal", ["quest_award"])]
# Tables whose rows put a number into their description: table, the column of the number.
COUNTED = [("achievement", "req_num"), ("rookie_quest", "require_times"), ("activity_quest", "require_times")]


def texts():
    """The texts of all languages by key."""
    found = {}
    for path in sorted(glob.glob(os.path.join(HERE, "language_*.txt"))):
        for row in rowfiles.read(path):
            found[row["id"]] = {language: row[language].replace("\\n", "\n") for language in LANGUAGES}
    return found


def plain(text):
    """Without the places for values."""
    return re.sub(r"\{\d+(:\w+)?\}|<[^>]*>", "", unicodedata.normalize("NFKC", text)).lower()


def says(language, text, number):
    text = plain(text)
    if re.search(r"(?<![\d.])%d(?![\d.]*\d)" % number, text):
        return True
    words = WORDS[language].get(number, "").split()
    return any(re.search(r"\b" + word, text) if language == "en" else word in text for word in words)


def names_in(language, text, names):
    """The keys of the names in a text: the longer one counts where one holds another."""
    text, found = text.lower(), set()
    for name, key in names[language]:
        pattern = r"\b%s(?!\w)" % re.escape(name) if language == "en" else re.escape(name)
        text, times = re.subn(pattern, "#", text)
        if times:
            found.add(key)
    return found


def names_of(all_texts):
    names = {}
    for language in LANGUAGES:
        pairs = set()
        for key, text in all_texts.items():
            if key.startswith("UI_Name_") and key not in AMBIGUOUS or key in ALSO_NAMES:
                name = text[language].lower()
                pairs |= {(name, key)} if language != "en" else {(name, key), (name + "s", key), (name.removesuffix("s"), key)}
        names[language] = sorted(pairs, key=lambda pair: (-len(pair[0]), pair))
    return names


def compare(tables):
    all_texts, faults = texts(), []

    def fault(key, language, text):
        faults.append("%s, %s: %s" % (key, language, text))

    for key, wanted in claims(tables).items():
        for language, text in all_texts[key].items():
            for number in wanted:
                if not says(language, text, number):
                    fault(key, language, "the tables have %d" % number)
    names = names_of(all_texts)
    for key, text in all_texts.items():
        written = {int(n) for one in text.values() for n in re.findall(r"(?<![\d.])\d+(?![\d.]*\d)", plain(one))}
        for number in sorted(written - {0, 1}):
            for language in LANGUAGES:
                if not key.startswith(MOOD) and not says(language, text[language], number):
                    fault(key, language, "other languages say %d" % number)
        if key.startswith(MOOD + ("UI_Name_",)):
            continue
        english = names_in("en", text["en"], names)
        for language in LANGUAGES[1:]:
            here = names_in(language, text[language], names)
            for name in sorted(english ^ here):
                fault(key, language, "%s %s, which English calls %s" % ("doesn't name" if name in english else "names", all_texts[name][language], all_texts[name]["en"]))
    for key, thing, places in SOURCES:
        for place in places:
            if not any(re.search(r"(^| )%s\*" % thing, cell) for row in tables.table(place).values() for cell in row.values()):
                fault(key, "all", "%s brings no %s" % (place, thing))
    for table, column in COUNTED:
        for row in tables.table(table).values():
            if row[column] == "1" and re.search(r"\{0\} [a-z]+s\b", all_texts[row["desc"]]["en"]):
                fault(row["desc"], "en", "%s asks for 1: %s" % (table, all_texts[row["desc"]]["en"]))
    return sorted(set(faults))


if __name__ == "__main__":
    if len(sys.argv) != 3:
        sys.exit(__doc__)
    found = compare(Packed(*sys.argv[1:]))
    print("\n".join(found) or "texts and tables agree")
    sys.exit(bool(found))
