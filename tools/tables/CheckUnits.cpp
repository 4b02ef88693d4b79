/*
 * Checks heroes, monsters, skills, buffs, pets and spoken lines, often against rules that lie in
 * the digits of their ids. While walking a table the code takes an id apart by division and
 * remainder, compares the parts with the columns and looks for the related records at other stars
 * or levels. Records that must exist under a fixed id are looked up after the walk and reported
 * with checks.Fault. The groups run one after another and share nothing, so their order matters
 * only for the order of messages.
 */
#include "config/tables/All.h"
#include "tools/tables/Checks.h"

namespace {

using Config::heroes;
using Config::monsters;

// CheckHeroes sends ids from here on to CheckHero and lower ones to CheckRole.
constexpr int KFirstHero = 1000000;
// The class kept for role units; heroes must have a higher one.
constexpr int KRole = 1;

std::string Text(int number) {
    return std::to_string(number);
}

void CheckHero(const Checks& checks, const heroes::Record& hero, const Say& say) {
    // An id is one group digit, two star digits and a four-digit number: 5054600 is group 5, star
    // 5, number 4600.
    const int group = hero.id() / 1000000, star = hero.id() / 10000 % 100;
    if (group != 1 && group != 2 && group != 3 && group != 5)
        say("id", "group " + Text(group) + " is none of 1, 2, 3, 5");
    if (star != hero.star()) say("star", "is not the " + Text(star) + " in the id");
    if (hero.classes() <= KRole || hero.classes() > 6 || hero.camp() < 1 || hero.camp() > 5)
        say("classes", "class or camp of a hero is out of range");
    // The factor puts the group into the star digits as well: number 12 of group 3 needs 3030012,
    // its record at star 3.
    if (!checks.Find<heroes>(hero.id() % 10000 + group * 1010000))
        say("id", "no record at star " + Text(group) + ", which the hero book shows");
    // One star is worth 10000 in the id, so 5054600 may lead only to 5064600, and 0 ends the
    // chain.
    if (hero.next_id() != 0 && hero.next_id() != hero.id() + 10000)
        say("next_id", "is not the same hero one star higher");
    if (hero.next_id() != 0 && hero.star() >= 3 && (!hero.starup_type() || !hero.starup_num()))
        say("starup_type", "no way to the next star");
    if (hero.starup_type() == 1 && !checks.Find<heroes>(hero.starup_param()))
        say("starup_param", "no hero " + Text(hero.starup_param()));
    // The button that raises many heroes at once spends this without a look at the row.
    if (hero.star() == 4 && hero.next_id() != 0 &&
        (hero.starup_type() != 2 || hero.starup_param() != 4 || hero.starup_num() != 2))
        say("starup_type", "4 stars take two of the camp with 4 stars");
    // Group 3 is shown at star 5, group 5 at star 13 and the others at the star equal to their
    // group. For 5054600 the record 5134600 must exist.
    const int portrait = group == 3 ? 5 : group == 5 ? 13 : group;
    if (!checks.Find<heroes>(hero.id() % 10000 + group * 1000000 + portrait * 10000))
        say("id", "no record at star " + Text(portrait) + ", which the portraits show");
}

void CheckRole(const heroes::Record& role, const Say& say) {
    // Ids from 10000 to 999999 end up here because they are below KFirstHero, yet they are too
    // high for a role unit.
    if (role.id() > 9999) say("id", "is neither a role unit nor a hero");
    if (role.star() != role.id() % 100) say("star", "is not the one in the id");
    if (role.classes() != KRole) say("classes", "a role unit has class 1");
}

void CheckHeroes(Checks& checks) {
    checks.Each<heroes>([&](const heroes::Record& hero, const Say& say) {
        hero.id() >= KFirstHero ? CheckHero(checks, hero, say) : CheckRole(hero, say);
        if (hero.skill_id() == 0) say("skill_id", "has no skill");
        if (hero.atk_base() <= 0 || hero.hp_base() <= 0 || hero.def_base() <= 0)
            say("atk_base", "attack, health and defence are above 0");
    });
    // Asks for fifty records, 100 to 109 for the first armour and so on up to 500 to 509 for the
    // fifth.
    for (int armour = 1; armour <= 5; ++armour)
        for (int star = 0; star <= 9; ++star)
            if (!checks.Find<heroes>(armour * 100 + star))
                checks.Fault("heroes", "no role unit " + Text(armour * 100 + star));
    if (!checks.Find<heroes>(5054600)) checks.Fault("heroes", "the first offer shows 5054600");
}

void CheckMonsters(Checks& checks) {
    checks.Each<monsters>([&](const monsters::Record& monster, const Say& say) {
        // CheckReferences lets a skill_id of 0 pass; here 0 is looked up like any other number, so
        // a monster can't go without a skill.
        if (!checks.Find<Config::skill>(monster.skill_id())) say("skill_id", "has no skill");
        for (const int id : monster.talent_id()) {
            const auto talent = checks.Find<Config::talent>(id);
            // CheckReferences already reports a talent that is missing, and other types of talent
            // are not bound by this rule.
            if (!talent || talent->talent_type() != 1) continue;
            // A monster counts every passive figure, whatever its condition, and grows slow by
            // speed.
            for (int i = 0; i < talent->effect_type_size(); ++i)
                if (talent->effect_type(i) == 10 &&
                    (talent->effect_cond_type(i) != 0 || talent->effect_param1(i) == 4))
                    say("talent_id", Text(id) + " has a figure that monsters can't have");
        }
    });
}

// Levels follow each other from an id that ends in 1.
template <class T>
void CheckFamilies(Checks& checks) {
    checks.Each<T>([&](const typename T::Record& record, const Say& say) {
        // These ids don't end in their level, so they are exempt from the digit rule, but the two
        // rules for levels above 1 still hold for them.
        const bool camp = record.id() >= 200 && record.id() <= 205;
        if (!camp && record.level() != record.id() % 10)
            say("level", "is not the last digit of the id");
        // Each level asks only for the one below it. With level 3 at 23, record 22 is needed, and
        // 22 in turn asks for 21.
        if (record.level() > 1 && !checks.Find<T>(record.id() - 1))
            say("id", "level " + Text(record.level() - 1) + " is missing");
        if (record.level() > 1 && record.desc_param_size() != 2)
            say("desc_param", "holds two values above level 1");
    });
}

template <class Record>
void CheckBuffsOf(const Checks& checks, const Record& record, const Say& say) {
    // The index runs over effect_type and is also used for effect_param1, so both lists must be
    // equally long. CheckReferences has that rule for all three tables that are checked here.
    for (int i = 0; i < record.effect_type_size(); ++i) {
        // For these two effects the first parameter is the id of a buff; for others it means
        // something else and is not looked up.
        const bool buff = record.effect_type(i) == 3 || record.effect_type(i) == 11;
        if (buff && !checks.Find<Config::buff_new>(record.effect_param1(i)))
            say("effect_param1", "no buff " + Text(record.effect_param1(i)));
    }
}

void CheckSkills(Checks& checks) {
    CheckFamilies<Config::skill>(checks);
    CheckFamilies<Config::talent>(checks);
    checks.Each<Config::skill>([&](const auto& skill, const Say& say) {
        if (skill.range_size() != 2) say("range", "holds two values");
        CheckBuffsOf(checks, skill, say);
    });
    checks.Each<Config::talent>([&](const auto& talent, const Say& say) {
        CheckBuffsOf(checks, talent, say);
        const int trigger = talent.trigger_type();
        const bool mayLoop = trigger == 5 || trigger == 7 || trigger == 12 || trigger == 13;
        // A talent is reported once for each effect that fits, so one with both 1 and 7 gets two
        // messages.
        for (const int effect : talent.effect_type())
            if (talent.talent_type() == 2 && mayLoop && (effect == 1 || effect == 7))
                say("effect_type", "damage on this trigger could set the talent off again");
    });
    checks.Each<Config::pet_skill>(
        [&](const auto& skill, const Say& say) { CheckBuffsOf(checks, skill, say); });
    for (const int id : {1, 200, 201, 202, 203, 204, 205})
        if (!checks.Find<Config::skill>(id)) checks.Fault("skill", "no skill " + Text(id));
    for (int id = 200; id <= 205; ++id)
        if (!checks.Find<Config::talent>(id)) checks.Fault("talent", "no talent " + Text(id));
}

void CheckBuffs(Checks& checks) {
    checks.Each<Config::buff_new>([](const auto& buff, const Say& say) {
        const int kind = buff.effect_type();
        // For these kinds a 0 in either duration or max_stack is enough for a report.
        const bool stacks = kind == 1 || kind == 2 || kind == 4 || kind == 5;
        if (kind < 1 || kind > 11) say("effect_type", "no kind of buff " + Text(kind));
        if (stacks && (buff.duration() == 0 || buff.max_stack() == 0))
            say("duration", "without time and stacks this kind does nothing");
    });
    checks.Each<Config::trail_buff>([&](const auto& buff, const Say& say) {
        if (buff.quality() < 1 || buff.quality() > 3) say("quality", "is 1, 2 or 3");
        // In this table 9 is the effect whose parameter names a buff, unlike the 3 and 11 that
        // CheckBuffsOf looks for.
        if (buff.effect_type() == 9 && !checks.Find<Config::buff_new>(buff.effect_param1()))
            say("effect_param1", "no buff " + Text(buff.effect_param1()));
    });
}

void CheckPets(Checks& checks) {
    checks.Each<Config::pet>([&](const auto& pet, const Say& say) {
        if (pet.star() != pet.id() % 100) say("star", "is not the one in the id");
        // The last two digits are the star, and dividing and multiplying by 100 sets them to 0:
        // pet 1203 has star 3 and needs record 1200.
        if (!checks.Find<Config::pet>(pet.id() / 100 * 100))
            say("id", "the pet has no record at star 0");
        if (pet.talent_id_size() > 4) say("talent_id", "the screen has four places");
        // The different figures that all talents of the pet raise together. As a set it counts a
        // figure once even if several talents raise it: 1, 2, 2, 3 make three.
        std::set<int> halo;
        for (const int id : pet.talent_id())
            if (const auto talent = checks.Find<Config::pet_skill>(id))
                for (int i = 0; i < talent->effect_type_size(); ++i)
                    if (talent->effect_type(i) == 10) halo.insert(talent->effect_param1(i));
        if (halo.size() > 5) say("talent_id", "raises more than the five figures that are shown");
    });
}

// A hero's lines stand under its group and the last three digits of its number.
void CheckLines(Checks& checks) {
    // Keys 0 and 1 belong to no hero and are therefore put in by hand.
    std::set<int> speakers{0, 1};
    // The group and the remainder are joined as text, so 5054600 has the key 5600. The star digits
    // are not part of it, which gives all stars of a hero the same key.
    for (const auto& hero : checks.Tables().Get<heroes>().records())
        if (hero.id() > 3000000)
            speakers.insert(std::stoi(Text(hero.id() / 1000000) + Text(hero.id() % 1000)));
    // Collects the keys that have a line, so that the loop below can tell whether 0 or 1 has none.
    std::set<int> heard;
    checks.Each<Config::hero_text>([&](const auto& line, const Say& say) {
        heard.insert(line.hero());
        if (!speakers.count(line.hero())) say("hero", "nobody has the key " + Text(line.hero()));
    });
    for (const int key : {0, 1})
        if (!heard.count(key)) checks.Fault("hero_text", "no line for " + Text(key));
}

}  // namespace

void CheckUnits(Checks& checks) {
    CheckHeroes(checks);
    CheckMonsters(checks);
    CheckSkills(checks);
    CheckBuffs(checks);
    CheckPets(checks);
    CheckLines(checks);
}
