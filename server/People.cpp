/*
 * Makes up a thousand people without storing any. OrderOf turns an id into a place in the order of
 * strength, and PersonAt goes back; StrengthAt gives each place its share of the player's power,
 * by which PersonOf scales his level, power and progress. Names follow from the id's position in
 * the range, looks and hours from the hash in TraitOf. So an id gives the same person as long as
 * player, clock and tables are the same.
 */
#include "server/People.h"

#include <algorithm>
#include <cmath>

#include "config/tables/CfgMgr.h"
#include "config/tables/copy.pb.h"
#include "config/tables/frame.pb.h"
#include "config/tables/heroes.pb.h"
#include "config/tables/portrait.pb.h"
#include "engine/core/Clock.h"
#include "engine/draw/Names.h"
#include "proto/Maps.h"
#include "server/Power.h"
#include "server/Refusal.h"

using config::CfgMgr;

namespace server {
namespace {

constexpr const char* KFirstNames[] = {
    "Wren",   "Toby",    "Saffron", "Brindle", "Moth",   "Juniper", "Corwin", "Ferris", "Nettle",
    "Quill",  "Marrow",  "Posy",    "Tallow",  "Hobb",   "Sparrow", "Ivy",    "Gull",   "Cobb",
    "Alder",  "Bryony",  "Cricket", "Dorrit",  "Ember",  "Fitch",   "Garnet", "Hollis", "Isolde",
    "Jasper", "Kestrel", "Linnet",  "Merle",   "Nell",   "Oswin",   "Pippa",  "Quince", "Rowan",
    "Sable",  "Thorn",   "Umber",   "Vesper",  "Wilmot", "Yarrow",  "Zinnia", "Ansel",  "Birdie",
    "Clover", "Dunstan", "Elowen",  "Fable",   "Grover"};
constexpr const char* KLastNames[] = {
    "",      " Moss", " Vale", " Fell", " Reed", " Ash",  " Oak",  " Holt", " Lane",  " Pike",
    " Rook", " Dale", " Fen",  " Bell", " Hart", " Lark", " Dove", " Hill", " Frost", " Brook"};
constexpr int KFirstNameCount = std::size(KFirstNames);
// 50 first names by 20 last names give each of the 1000 people a name of his own. With fewer,
// NameOf would read past the end of KLastNames.
static_assert(KFirstNameCount * std::size(KLastNames) == KPeople);

// The strongest are a little ahead of the player, a good part is just behind him, and the others
// have only begun.
constexpr double KBest = 1.15, KEqual = 0.85, KWeakest = 0.2;
constexpr int KAhead = 30;

// Neighbours by id aren't neighbours in strength. One factor undoes the other.
constexpr int64_t KShuffle = 389, KUnshuffle = 509;
// 389 * 509 = 198001, which leaves 1 when divided by 1000. So place 1 becomes id 300389, and 389
// times 509 leads back to place 1.
static_assert(KShuffle * KUnshuffle % KPeople == 1);

// Among those ahead of the player each feat has its own order. These two undo each other, too.
constexpr int KTurn = 7, KTurnBack = 13, KStep = 11;
static_assert(KTurn * KTurnBack % KAhead == 1);

// Falls in three straight lines: 1.15 at place 0, 1 at 30, 0.85 at 400 and just above 0.2 at 999.
// It never rises with the place, which TheBest relies on.
double StrengthAt(int place) {
    auto between = [place](double high, double low, int first, int last) {
        return high - (high - low) * (place - first) / (last - first);
    };
    if (place < KAhead) return between(KBest, 1, 0, KAhead);
    if (place < KEquals) return between(1, KEqual, KAhead, KEquals);
    return between(KEqual, KWeakest, KEquals, KPeople);
}

std::string NameOf(int64_t id) {
    const auto number = id - KFirstPerson;
    return std::string(KFirstNames[number % KFirstNameCount]) +
           KLastNames[number / KFirstNameCount];
}

int32_t HeadOf(int64_t id) {
    constexpr int32_t KLastLeader = 1000000;  // smaller ids are those of the players' own units
    std::vector<int32_t> heads;
    for (auto& hero : CfgMgr::GetTable<Config::heroes>()->records())
        if (hero.star() == 5 && hero.id() > KLastLeader) heads.push_back(hero.id());
    return heads.empty() ? 0 : heads[TraitOf(id, 1) % heads.size()];
}

// Every third person has one.
template <class Table>
int32_t OrnamentOf(int64_t id, uint32_t which) {
    auto& all = CfgMgr::GetTable<Table>()->records();
    // The choice runs over three times the table's size: with 10 records, 0 to 9 give one and 10
    // to 29 give none. Taking at least 1 avoids a division by zero for an empty table.
    const auto choice = TraitOf(id, which) % (3 * std::max(1, all.size()));
    return static_cast<int>(choice) < all.size() ? all[static_cast<int>(choice)].id() : 0;
}

// Most are there for some hours of each day, some only now and then.
int32_t LastLogoutOf(int64_t id) {
    constexpr int64_t KHour = 3600, KDay = 24 * KHour;
    const int64_t every = TraitOf(id, 4) % 5 == 0 ? 7 * KDay : KDay;
    const int64_t stays = (2 + TraitOf(id, 5) % 9) * KHour;
    const int64_t now = engine::Clock::UtcSeconds();
    // Everybody has his own offset, so that they don't all come at once. Who came 5 hours ago and
    // stays 3 has been gone for 2.
    const int64_t since = (now + TraitOf(id, 6) % every) % every;  // he came
    return since < stays ? 0 : static_cast<int32_t>(now - since + stays);
}

int32_t StageOf(int32_t copyID, double strength) {
    auto& stages = CfgMgr::GetTable<Config::copy>()->records();
    const auto own = std::ranges::find(stages, copyID, &Config::copy_Record::id);
    if (own == stages.end()) return copyID;
    // Goes by the position in the table, not by the id: from position 200 a strength of 0.5 leads
    // to 100. A strength above 1 could run past the end, so the last stage is the limit.
    const auto at = static_cast<int>(static_cast<double>(own - stages.begin()) * strength);
    return stages[std::min(at, stages.size() - 1)].id();
}

// Takes the power as an argument so that TheBest works it out once for all its rows. The id is
// checked first because NameOf indexes its tables by it. The level follows the root of the
// strength: 0.64 beside a player of level 100 gives 80.
Person PersonOf(const Player& player, double power, int64_t id) {
    if (id < KFirstPerson || id >= KFirstPerson + KPeople) throw Refusal(Msg::ERR_PlayerData);
    Person person;
    person.id = id;
    person.name = NameOf(id);
    person.portrait = HeadOf(id);
    person.showPortrait = OrnamentOf<Config::portrait>(id, 2);
    person.showFrame = OrnamentOf<Config::frame>(id, 3);
    person.strength = StrengthAt(OrderOf(id));
    // Power grows with the square of the figures, and these with the level.
    person.level = std::max(
        1, static_cast<int32_t>(std::lround(player.info.level() * std::sqrt(person.strength))));
    person.star = player.info.star();
    person.power = std::max(1, static_cast<int32_t>(power * person.strength));
    const auto strengthIn = [id](Feat feat) { return StrengthAt(OrderOf(id, feat)); };
    person.copyID = StageOf(player.info.copy().copyid(), strengthIn(Feat::Campaign));
    person.challengeCopyID =
        static_cast<int32_t>(player.info.challengecopyid() * strengthIn(Feat::Tower));
    person.lastLogout = LastLogoutOf(id);
    return person;
}

}  // namespace

Person PersonOf(const Player& player, int64_t id) {
    return PersonOf(player, PowerOf(player), id);
}

Person Self(const Player& player) {
    return Self(player, player.info.idleformation());
}

Person Self(const Player& player, int32_t formation) {
    auto& info = player.info;
    Person self;
    self.id = info.id();
    self.name = info.name();
    self.portrait = info.portrait();
    self.showPortrait = info.showportrait();
    self.showFrame = info.showframe();
    self.level = info.level();
    self.star = info.star();
    self.power = static_cast<int32_t>(PowerOf(player, formation));
    self.copyID = info.copy().copyid();
    self.challengeCopyID = info.challengecopyid();
    return self;
}

int64_t PersonAt(int place, Feat feat) {
    // Undoes the turn and step of OrderOf. The added 60 keeps the sum from falling below 0, as the
    // largest step is 4 * 11 = 44. For Campaign, place 0 gives (60 - 11) * 13 % 30 = 7, and
    // OrderOf gives (7 * 7 + 11) % 30 = 0 again.
    if (feat != Feat::Power && place < KAhead)
        place = (place + 2 * KAhead - static_cast<int>(feat) * KStep) * KTurnBack % KAhead;
    return KFirstPerson + place % KPeople * KShuffle % KPeople;
}

int OrderOf(int64_t id, Feat feat) {
    const int place = static_cast<int>((id - KFirstPerson) * KUnshuffle % KPeople);
    if (feat == Feat::Power || place >= KAhead) return place;
    return (place * KTurn + static_cast<int>(feat) * KStep) % KAhead;
}

int64_t EqualAt(int index) {
    // Indexes 0, 1, 2, 3 give the places 0, 30, 1, 31. Those ahead repeat from index 60 on.
    return PersonAt(index % 2 ? KAhead + index / 2 % (KEquals - KAhead) : index / 2 % KAhead);
}

uint32_t TraitOf(int64_t id, uint32_t which) {
    // Unsigned numbers wrap around here without harm. The values 1 to 6 of which are in use above;
    // two habits that share one would go together.
    uint32_t mixed = static_cast<uint32_t>(id) * 2654435761u + which * 40503u;
    mixed ^= mixed >> 15;
    mixed *= 2246822519u;
    return mixed ^ mixed >> 13;
}

bool IsTheNameOfSomebody(const std::string& name) {
    for (int i = 0; i < KPeople; ++i)
        if (NameOf(KFirstPerson + i) == name) return true;
    return false;
}

std::string AsSearched(std::string name) {
    name.erase(0, name.find_first_not_of(' '));
    name.erase(name.find_last_not_of(' ') + 1);
    return engine::LowerCase(name);
}

std::vector<int64_t> PeopleNamed(const std::string& beginning, int most) {
    const auto wanted = AsSearched(beginning);
    std::vector<int64_t> found, exact;
    for (int64_t id = KFirstPerson; id < KFirstPerson + KPeople; ++id) {
        const auto name = AsSearched(NameOf(id));
        // One place is kept free for the exact name: with most at 5, no more than 4 others are
        // found. An empty beginning fits everybody.
        if (name == wanted)
            exact.push_back(id);
        else if (name.starts_with(wanted) && std::ssize(found) + 1 < most)
            found.push_back(id);
    }
    found.insert(found.end(), exact.begin(), exact.end());
    return found;
}

Ranking TheBest(const Player& player, int count, int64_t score, int64_t usual, Feat feat) {
    Ranking ranking;
    const double power = PowerOf(player);
    auto add = [&](Person who, int64_t reached) {
        ranking.best.push_back(
            {static_cast<int32_t>(ranking.best.size()) + 1, std::move(who), reached});
    };
    int ahead = 0;
    auto scoreAt = [usual](int place) {
        return static_cast<int64_t>(static_cast<double>(usual) * StrengthAt(place));
    };
    while (ahead < KPeople && scoreAt(ahead) > score) ++ahead;
    // A tie leaves the player in front. With a usual 1000 and a score of 1100, places 0 to 9 have
    // more, so he is 11th.
    if (score > 0) ranking.own = ahead + 1;
    for (int place = 0; std::ssize(ranking.best) < std::min(count, KPeople); ++place) {
        // His row goes in ahead of the person whose place he takes, and before scores below 1 end
        // the loop. It may have been the last one wanted, so the size is looked at again below.
        if (place == ahead && score > 0) add(Self(player), score);
        if (scoreAt(place) < 1) break;
        if (std::ssize(ranking.best) < count)
            add(PersonOf(player, power, PersonAt(place, feat)), scoreAt(place));
    }
    return ranking;
}

}  // namespace server
