#pragma once

#include <string>
#include <vector>

#include "server/Player.h"

namespace server {

// The other players. Nobody else plays on this machine, so they are made up: all of a person
// follows from his id, the clock and how far the player himself has come, and none of it is stored.
// Whoever the player meets is one of them: opponent, friend, guild member, a name in a ranking.
constexpr int64_t KFirstPerson = 300000;
constexpr int KPeople = 1000;
constexpr int KEquals = 400;  // the strongest of them are about as strong as the player, or more

struct Person {
    int64_t id = 0;
    std::string name;  // nobody else has it
    int32_t portrait = 0, showPortrait = 0, showFrame = 0;
    int32_t level = 1, star = 0;
    double strength = 1;  // his power as a share of the player's
    int32_t power = 0;
    int32_t copyID = 0, challengeCopyID = 0;  // how far he is in the campaign and in the tower
    int32_t lastLogout = 0;                   // 0 while he is there

    // Any message that tells of a player gets what it has room for.
    template <class Message>
    void WriteTo(Message& row) const;
};

// Throws the Refusal when there is nobody.
Person PersonOf(const Player& player, int64_t id);
// The player as the others see him, with the power of this team or of the campaign's.
Person Self(const Player& player);
Person Self(const Player& player, int32_t formation);
// In what people are ranked: the best ones change places from one to another.
enum class Feat { Power, Campaign, Tower, Arena, Ladder };
// Who is the best but so many.
int64_t PersonAt(int place, Feat feat = Feat::Power);
int OrderOf(int64_t id, Feat feat = Feat::Power);  // and the other way round
// Those who are about as strong as the player, by turns ahead of him and behind.
int64_t EqualAt(int index);
bool IsTheNameOfSomebody(const std::string& name);
// A name as people look for it: without case and outer blanks.
std::string AsSearched(std::string name);
// Whose names begin so; who has just this name comes last.
std::vector<int64_t> PeopleNamed(const std::string& beginning, int most);
// A habit of somebody, the same each time: which counts his habits.
uint32_t TraitOf(int64_t id, uint32_t which);

struct Ranking {
    struct Row {
        int32_t rank;
        Person who;
        int64_t score;
    };
    std::vector<Row> best;
    int32_t own = 0;  // the player's place, also when it is too low to be shown; 0 for none
};
// The others reach what somebody as strong as the player usually does, and a little more or a good
// deal less. The player stands where his score puts him; without one he isn't ranked.
//     auto ranking = TheBest(player, 50, hunt.hurtmax(), usualHurt);
Ranking TheBest(const Player& player, int count, int64_t score, int64_t usual,
                Feat feat = Feat::Power);

template <class Message>
void Person::WriteTo(Message& row) const {
    if constexpr (requires { row.set_playerid(id); }) row.set_playerid(id);
    if constexpr (requires { row.set_name(name); }) row.set_name(name);
    if constexpr (requires { row.set_portrait(portrait); }) row.set_portrait(portrait);
    if constexpr (requires { row.set_showportrait(showPortrait); })
        row.set_showportrait(showPortrait);
    if constexpr (requires { row.set_showframe(showFrame); }) row.set_showframe(showFrame);
    if constexpr (requires { row.set_level(level); }) row.set_level(level);
    if constexpr (requires { row.set_star(star); }) row.set_star(star);
    if constexpr (requires { row.set_fighting(power); }) row.set_fighting(power);
    if constexpr (requires { row.set_lastlogouttimestamp(lastLogout); })
        row.set_lastlogouttimestamp(lastLogout);
}

}  // namespace server
