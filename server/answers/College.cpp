// The college: seats are bought, and who takes one learns from the five best.
#include <algorithm>

#include "config/LuaFunc.h"
#include "engine/core/Clock.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Chores.h"
#include "server/LineUp.h"
#include "server/Purse.h"
#include "server/Studies.h"
#include "server/Unlocks.h"

using config::LuaFunc;
using proto::FromMap;
using proto::ToMap;

namespace server {
namespace {

// Who has become one of the best, or has gone, keeps no seat.
bool TidySeats(Player& player) {
    auto& seats = *player.data.mutable_heroidincollege();
    const int before = seats.size();
    // A hero who teaches cannot sit as a pupil too, and the key of a hero who is gone would point
    // at nobody.
    auto isLeft = [&](auto& seat) {
        return Teaches(player, seat.key()) || !FindHero(player, seat.key());
    };
    seats.erase(std::remove_if(seats.begin(), seats.end(), isLeft), seats.end());
    // True when at least one seat was given up; the chore below passes this on as its own result.
    // No time is noted for these places, unlike in StandUp, so they need no waiting before
    // somebody else sits down.
    return seats.size() != before;
}

// Seats are keyed by hero and hold the place as value, so finding out about a place means looking
// through the values.
bool IsTaken(const Player& player, int32_t place) {
    return std::ranges::any_of(player.data.heroidincollege(),
                               [&](auto& seat) { return seat.value() == place; });
}

void NeedFreeSeat(const Player& player, int32_t place) {
    // A place counts as opened once OpenCollegeBlock has made an entry for it; without one nobody
    // can sit there.
    const auto left = proto::EntryOf(player.data.collegeblocktimestamps(), place);
    if (!left || IsTaken(player, place)) throw Refusal(Msg::ERR_HeroCollegePos);
    // The value is the second in which the place was last left. Left at 1000 with a wait of 60, it
    // is refused up to 1059 and free from 1060 on. The sum is made in 64 bits, as the stored time
    // is already near the end of 32.
    if (left->value() + int64_t{LuaFunc::instance().KCollegeBlockCD} > engine::Clock::UtcSeconds())
        throw Refusal(Msg::ERR_HeroCollegeInCD);
}

// The seat is written after the last check, so a refusal leaves the seats as they were. A hero who
// sits already must stand up before he can change his place.
void SitDown(Player& player, int64_t hero, int32_t place) {
    if (!FindHero(player, hero)) throw Refusal(Msg::ERR_HeroID);
    if (proto::EntryOf(player.data.heroidincollege(), hero))
        throw Refusal(Msg::ERR_HeroCollegeHeroExist);
    if (Teaches(player, hero)) throw Refusal(Msg::ERR_LogicErr);
    NeedFreeSeat(player, place);
    proto::EntryFor(player.data.mutable_heroidincollege(), hero)->set_value(place);
}

// Hero and place must belong to the same seat, or nothing is freed. The time noted at the end
// starts the wait that NeedFreeSeat measures.
void StandUp(Player& player, int64_t hero, int32_t place) {
    auto& seats = *player.data.mutable_heroidincollege();
    const auto seat = std::ranges::find_if(
        seats, [&](auto& seat) { return seat.key() == hero && seat.value() == place; });
    if (seat == seats.end()) throw Refusal(Msg::ERR_HeroCollegePos);
    seats.erase(seat);
    proto::EntryFor(player.data.mutable_collegeblocktimestamps(), place)
        ->set_value(static_cast<int32_t>(engine::Clock::UtcSeconds()));
}

}  // namespace

CHORE(SendTheBestOutOfTheCollege) {
    return TidySeats(player);
}

ANSWER(SetCollegeHeroR, SetCollegeHeroA) {
    NeedOpen(player, Msg::EGameFunction_HeroCollege);
    // Done before the request is looked at, so that a place held by somebody who has become a
    // teacher is free at once and does not wait for the chore.
    TidySeats(player);
    (request.isadd() ? SitDown : StandUp)(player, request.heroid(), request.pos());
    FromMap(ToMap(player.data.heroidincollege()), answer.mutable_heroidincollege());
    FromMap(ToMap(player.data.collegeblocktimestamps()), answer.mutable_collegeblocktimestamps());
}

ANSWER(OpenCollegeBlockR, OpenCollegeBlockA) {
    NeedOpen(player, Msg::EGameFunction_HeroCollege);
    auto& script = LuaFunc::instance();
    auto& seats = *player.data.mutable_collegeblocktimestamps();
    // Places are numbered from 1 in the order of buying: with three opened, the next one is 4.
    const int32_t next = seats.size() + 1;
    if (next > script.KCollegeBlockMaxNum) throw Refusal(Msg::ERR_HeroCollegeBlockIsMax);
    if (request.usevrmb()) {
        // In VRmb the price is the same for each place; in CollegeMoney it depends on the number
        // of the place.
        Purse(player).Take(Msg::EObject_VRmb, script.KCollegeUnlockBlockVrmb);
        answer.set_consumevrmb(script.KCollegeUnlockBlockVrmb);
    } else {
        Purse(player).Take(Msg::EObject_CollegeMoney, script.GetCollegeMoneyConsume(next));
    }
    // Zero means that nobody has left this place yet, so its first pupil has no recent time to
    // wait for.
    proto::EntryFor(&seats, next)->set_value(0);
    answer.set_collegemoney(player.info.collegemoney());
    FromMap(ToMap(seats), answer.mutable_collegeblocktimestamps());
}

}  // namespace server
