// The two wheels. A prize that was won is struck off until all eight are, or new ones are drawn.
#include "config/Wheels.h"

#include <algorithm>

#include "config/LuaFunc.h"
#include "engine/core/Clock.h"
#include "engine/core/Random.h"
#include "proto/Daily.pb.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Chores.h"
#include "server/GameConnection.h"
#include "server/PracticeServer.h"
#include "server/Purse.h"
#include "server/Quests.h"
#include "server/Unlocks.h"

using config::LuaFunc;

namespace server {
namespace {

constexpr int32_t KLuckyCoins = 4;  // for each spin

using Places = google::protobuf::RepeatedPtrField<Msg::WheelObjectInfo>;

// Gives a reference into the player's own data, so prizes struck off through it stay struck off
// for later requests.
Places& PlacesOf(Player& player, bool isAdvanced) {
    return isAdvanced ? *player.data.mutable_advancedwheellist()
                      : *player.data.mutable_normalwheellist();
}

// The time is stamped on every draw, also on one that the player asked for, and Turn measures from
// it. So a refresh by hand puts off the automatic one as well.
void DrawAnew(Player& player, bool isAdvanced) {
    const auto prizes = player.connection->server.wheelPrizes.Draw(player, isAdvanced);
    PlacesOf(player, isAdvanced).Assign(prizes.begin(), prizes.end());
    const auto now = static_cast<int32_t>(engine::Clock::UtcSeconds());
    if (isAdvanced)
        player.info.set_advancedwheelrefreshtime(now);
    else
        player.info.set_normalwheelrefreshtime(now);
}

// For requests, which must tell the player why they fail. Turn asks IsOpen instead, because for a
// chore a closed wheel is no error.
void NeedWheel(const Player& player, bool isAdvanced) {
    NeedOpen(player, Msg::EGameFunction_Wheel);
    if (isAdvanced && !config::IsAdvancedWheelOpen(player.info.level(), player.info.viplevel()))
        throw Refusal(Msg::ERR_WheelAdvancedRequirement);
}

// Once all eight are won they are there again.
void FreeWhenAllAreWon(Places& places) {
    if (std::ranges::all_of(places, &Msg::WheelObjectInfo::isrecieved))
        for (auto& place : places) place.set_isrecieved(false);
}

// Needs a list that isn't empty, or there would be nothing to choose from. The result refers to an
// entry of places, whose isrecieved may be false again already, if this was the last prize left;
// callers read only its prize and location.
const Msg::WheelObjectInfo& SpinOnce(Places& places) {
    FreeWhenAllAreWon(places);  // older players kept them until the next spin
    std::vector<Msg::WheelObjectInfo*> left;
    for (auto& place : places)
        if (!place.isrecieved()) left.push_back(&place);
    // The choice is among the places left: with three of eight struck off, the index runs from 0
    // to 4.
    auto& won = *left[engine::Random::Below(static_cast<int>(left.size()))];
    won.set_isrecieved(true);
    FreeWhenAllAreWon(places);
    return won;
}

void CountSpins(Player& player, bool isAdvanced, int32_t spins) {
    Quests quests(player);
    // The grade is 1 for the golden wheel and 0 for the normal one. A spin of the normal wheel
    // counts for two deeds.
    quests.Did(Deed::WheelTurned, {.grade = isAdvanced, .count = spins});
    if (!isAdvanced) quests.Did(Deed::NormalWheelTurned, {.count = spins});
}

// Returns whether the wheel was drawn anew. A drawnAt of 0 lies so far back that a player without
// any draw gets the first prizes as soon as the wheel is open.
bool Turn(Player& player, bool isAdvanced, int32_t drawnAt) {
    if (engine::Clock::UtcSeconds() <
            int64_t{drawnAt} + LuaFunc::instance().KWheelForceRefreshDuration ||
        !IsOpen(player, Msg::EGameFunction_Wheel))
        return false;
    DrawAnew(player, isAdvanced);
    Msg::NotifyWheelAutoRefresh push;
    push.set_isadvanced(isAdvanced);
    *push.mutable_wheelobjlist() = PlacesOf(player, isAdvanced);
    player.Push(push);
    return true;
}

}  // namespace

CHORE(DrawTheWheel) {
    return Turn(player, false, player.info.normalwheelrefreshtime());
}
CHORE(DrawTheGoldenWheel) {
    return Turn(player, true, player.info.advancedwheelrefreshtime());
}

ANSWER(DoWheelR, DoWheelA) {
    const auto& script = LuaFunc::instance();
    const bool isAdvanced = request.isadvanced(), isTen = request.isten();
    NeedWheel(player, isAdvanced);
    // Either the level or the VIP level is enough for ten spins; only who lacks both is refused.
    if (isTen && player.info.level() < script.KWheelTenTimesReqLevel &&
        player.info.viplevel() < script.KWheelTenTimesReqVip)
        throw Refusal(Msg::ERR_WheelTenTimesRequirement);
    auto& places = PlacesOf(player, isAdvanced);
    // Must stand before the payment: SpinOnce can't choose from an empty list, and the chips would
    // be gone by then.
    if (places.empty()) throw Refusal(Msg::ERR_LogicErr);
    const int32_t price = config::SpinPrice(isAdvanced, isTen, player.info.viplevel());
    Purse(player).Take(config::ChipOf(isAdvanced), price);

    const int32_t spins = isTen ? 10 : 1;
    std::vector<Msg::LootObject> prizes;
    // Ten spins go beyond one round of eight. From a fresh wheel the first eight win each place
    // once, the flags are cleared, and two more spins leave two places struck off.
    for (int32_t spin = 0; spin < spins; ++spin) {
        const auto& won = SpinOnce(places);
        prizes.push_back(won.obj());
        // The answer has room for one location, so ten spins leave it unset.
        if (!isTen) answer.set_location(won.location());
    }
    Purse(player).Give(prizes, answer.mutable_objlist());
    Purse(player).Earn(Msg::EObject_LuckyCoin, KLuckyCoins * spins);
    CountSpins(player, isAdvanced, spins);
    answer.set_isadvanced(isAdvanced);
    answer.set_isten(isTen);
    answer.set_consumechipnum(price);
    answer.set_luckycoin(KLuckyCoins * spins);
    // Filled after all the spins, so that the client sees the flags as they are now; after a spin
    // that won the last place they are all false.
    for (auto& place : places)
        proto::EntryFor(answer.mutable_locationisreceived(), place.location())
            ->set_value(place.isrecieved());
}

ANSWER(RefreshWheelR, RefreshWheelA) {
    const bool isAdvanced = request.isadvanced();
    NeedWheel(player, isAdvanced);
    auto& info = player.info;
    const auto now = static_cast<int32_t>(engine::Clock::UtcSeconds());
    const int32_t lastFree =
        isAdvanced ? info.advancedwheelfreerefreshtime() : info.normalwheelfreerefreshtime();
    // The wait must be exceeded, not just reached: with a last free time of 1000 and a wait of
    // 600, a refresh at 1600 still costs diamonds and one at 1601 is free.
    const bool isFree = int64_t{lastFree} + LuaFunc::instance().KWheelRefreshFreeCD < now;
    const int32_t price = isFree ? 0 : LuaFunc::instance().KWheelRefreshConsumeVrmb;
    // Stands before the draw, so that the old prizes stay if Take throws.
    Purse(player).Take(Msg::EObject_VRmb, price);
    DrawAnew(player, isAdvanced);
    // Only a free refresh moves the free time. A paid one leaves it alone and so doesn't put off
    // the next free one.
    if (isFree && isAdvanced) info.set_advancedwheelfreerefreshtime(now);
    if (isFree && !isAdvanced) info.set_normalwheelfreerefreshtime(now);
    answer.set_isadvanced(isAdvanced);
    *answer.mutable_wheelobjlist() = PlacesOf(player, isAdvanced);
    answer.set_consumevrmb(price);
    answer.set_lastrefreshtime(now);
    answer.set_lastfreerefreshtime(isFree ? now : lastFree);
}

}  // namespace server
