/*
 * Reads two teams from a line of text, makes their units, and writes the units in the field as
 * such a line again. ParseTeams cuts at the bar, ParseTeam at the commas, and ParseMember reads
 * the words of one unit; places are dealt out and checked once a team is complete. Just Stage
 * touches the tables and the fight, so a figure nobody knows shows up there and not while reading.
 * Errors are thrown with the word or unit they are about.
 */
#include "battle/testbench/Teams.h"

#include <fmt/format.h>

#include <charconv>
#include <map>
#include <sstream>

#include "battle/FightManager.h"
#include "battle/replay/Players.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/monsters.pb.h"
#include "engine/core/Error.h"
#include "player/ShownHero.h"
#include "player/units/HeroData.h"
#include "player/units/MonsterData.h"
#include "proto/Arena.pb.h"
#include "proto/Enums.pb.h"
#include "proto/Player.pb.h"
#include "proto/Records.pb.h"

namespace battle {

using config::CfgMgr;
using engine::Error;

namespace {

// The whole word has to be a number from 0 up: "12a" stops before its end, "-3" is below 0, and an
// empty word, as from a lone "@", gives an error code.
int32_t Number(const std::string& word, std::string_view what) {
    int32_t number = 0;
    const auto end = word.data() + word.size();
    const auto read = std::from_chars(word.data(), end, number);
    if (read.ec != std::errc() || read.ptr != end || number < 0)
        throw Error("teams: {} is no number: {}", what, word);
    return number;
}

// Points into the member, so the caller writes the value straight into its field; null means that
// the word is none of the three.
int32_t* NumberOf(Member& member, const std::string& word) {
    if (word == "lv") return &member.level;
    if (word == "tier") return &member.tier;
    return word == "grade" ? &member.grade : nullptr;
}

Member ParseMember(const std::string& text) {
    std::istringstream words(text);
    Member member;
    if (!(words >> member.figure)) throw Error("teams: a unit is missing");
    const auto dash = member.figure.rfind('-');
    // "old-brine-5" becomes the figure "old-brine" with 5 stars. A name that ends in a letter
    // keeps its dashes. Stars of 0 make it a monster, as without any.
    if (dash != std::string::npos &&
        std::isdigit(static_cast<unsigned char>(member.figure.back()))) {
        member.star = Number(member.figure.substr(dash + 1), "stars");
        member.figure.resize(dash);
    }
    // Words may come in any order, and of two for the same field the later one counts.
    for (std::string word, value; words >> word;) {
        if (word == "boss" || word == "elite") {
            member.size = word == "boss" ? TBodySize::Boss : TBodySize::Elite;
        } else if (word[0] == '@') {
            member.location = Number(word.substr(1), "place");
        } else if (auto number = NumberOf(member, word); number && words >> value) {
            *number = Number(value, word);
        } else {
            throw Error("teams: unknown word: {}", word);
        }
    }
    return member;
}

// Expects that each member has a place, so it runs after the free ones are dealt out. emplace
// keeps the first holder, whom the message names together with the second.
void CheckPlaces(const std::vector<Member>& team) {
    constexpr int32_t KPlaces = 9;
    std::map<int32_t, std::string> taken;
    for (auto& member : team) {
        if (member.location > KPlaces)
            throw Error("teams: {} has no place {}, the last is {}", member.figure, member.location,
                        KPlaces);
        const auto [other, isFree] = taken.emplace(member.location, member.figure);
        if (!isFree)
            throw Error("teams: {} and {} have one place, {}", other->second, member.figure,
                        member.location);
    }
}

// For "a, b @1, c" b keeps 1, a gets 2 and c gets 3. All units must be read before places are
// dealt out, or a would take the 1 that b asks for later. A tenth unit would end up on place 10,
// which CheckPlaces refuses.
std::vector<Member> ParseTeam(const std::string& text) {
    std::vector<Member> team;
    std::istringstream units(text);
    for (std::string unit; std::getline(units, unit, ',');) team.push_back(ParseMember(unit));
    const auto isTaken = [&](int32_t location) {
        return std::ranges::find(team, location, &Member::location) != team.end();
    };
    int32_t next = 1;
    for (auto& member : team) {
        // 0 stands for no place, so "@0" is dealt one like a unit without "@".
        if (member.location) continue;
        while (isTaken(next)) ++next;
        member.location = next;
    }
    CheckPlaces(team);
    return team;
}

std::string NameOf(const Member& member) {
    return member.figure + (member.star ? "-" + std::to_string(member.star) : "");
}

// Image and stars together pick the record, so the same figure with other stars is another one.
config::RecordRef<Config::heroes_Record> HeroRecord(const Member& member) {
    const auto table = CfgMgr::GetTable<Config::heroes>();
    for (auto& record : table->records())
        if (record.image() == member.figure && record.star() == member.star)
            return {table, &record};
    throw Error("teams: no table has the hero {}", NameOf(member));
}

player::HeroRef MakeHero(const Member& member) {
    const auto record = HeroRecord(member);
    if (record->classes() == Msg::EClassesType_Role) {
        Msg::PlayerInfo info;
        info.set_level(member.level);
        info.set_star(member.star);
        // The last two digits of the record's id are dropped: 120305 gives 1203.
        info.set_armorid(record->id() / 100);
        return std::make_shared<player::HeroData>(info);
    }
    // Places differ within a team, and so do these ids: place 3 gives 10003.
    return player::ShownHero(record->id(), member.tier, member.level, 10000 + member.location);
}

// The last two digits of an id are the grade and a 1 for a boss: a boss of grade 2 needs an id
// ending in 21, one of grade 1 in 11. An elite shares the record of the plain monster, 10 for
// grade 1, and differs just by the size given to CreateMonster.
int32_t MonsterID(const Member& member) {
    const int32_t kind = member.grade * 10 + (member.size == TBodySize::Boss);
    const auto table = CfgMgr::GetTable<Config::monsters>();
    for (auto& record : table->records())
        if (record.prefab() == member.figure && record.id() % 100 == kind) return record.id();
    throw Error("teams: no table has the monster {}", NameOf(member));
}

void Add(Side& side, const Member& member, const Spot& spot) {
    if (!member.star) {
        side.CreateMonster(MonsterID(member), member.size, THeroType::ChallengeBoss,
                           member.location, member.level, spot);
        return;
    }
    AddUnit(side, MakeHero(member), member.location, spot);
}

// Heroes are named by image and stars, monsters by prefab, so that ParseMember can read them
// again. Tier 0 is left out, as it is the default. A unit with other data goes by the name of its
// model.
std::string TextOf(const Hero& unit) {
    const auto& data = *unit.baseData;
    std::string figure = unit.body.Model().Name(), more;
    if (auto hero = dynamic_cast<const player::HeroData*>(&data)) {
        figure = fmt::format("{}-{}", hero->Record()->image(), hero->Star());
        if (hero->Tier()) more = fmt::format(" tier {}", hero->Tier());
    } else if (auto monster = dynamic_cast<const player::MonsterData*>(&data)) {
        figure = monster->Record()->prefab();
        // Undoes the sum in MonsterID: 21 / 10 is grade 2.
        more = fmt::format(" grade {}", monster->StaticID() % 100 / 10);
    }
    const bool isBoss = unit.BodySize == TBodySize::Boss,
               isElite = unit.BodySize == TBodySize::Elite;
    return fmt::format("{}{} lv {}{} @{}", figure,
                       isBoss    ? " boss"
                       : isElite ? " elite"
                                 : "",
                       data.Level(), more, unit.CurLocation);
}

// Goes by Units(), so foes who have left the field are missing here.
std::string TextOf(const Side& side) {
    std::string text;
    for (auto unit : side.Units()) text += (text.empty() ? "" : ", ") + TextOf(*unit);
    return text;
}

}  // namespace

std::string TextOf(const FightManager& fight) {
    return TextOf(fight.left) + " | " + TextOf(fight.right);
}

// Cuts at the first bar. A second one lands in the text of the right team and is refused there as
// an unknown word.
Teams ParseTeams(std::string_view line) {
    const auto bar = line.find('|');
    if (bar == std::string_view::npos) throw Error("teams: no bar between them");
    return {ParseTeam(std::string(line.substr(0, bar))),
            ParseTeam(std::string(line.substr(bar + 1)))};
}

void Stage(FightManager& fight, const Teams& teams, const Spot& left, const Spot& right) {
    fight.left.lead.ResetEmptyAgent(left);
    for (auto& member : teams.left) Add(fight.left, member, left);
    for (auto& member : teams.right) Add(fight.right, member, right);
    // If no unit has become the refHero while the teams were made, the first on the left does. An
    // empty left team leaves none.
    if (!fight.left.refHero() && !fight.left.Units().empty())
        fight.left.SetRefHero(fight.left.Units().front());
}

}  // namespace battle
