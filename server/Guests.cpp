/*
 * Draws hero ids for a summon by lot and then puts the certain ones in. Some makes the plain draw,
 * and Heroic and WithALegend overwrite single places in its result.
 */
#include "server/Guests.h"

#include <google/protobuf/wrappers.pb.h>

#include <algorithm>

#include "config/HeroBook.h"
#include "server/PracticeServer.h"
#include "server/Recruits.h"

namespace server {
namespace {

constexpr int32_t KWilla = 3030033, KTen = 10;

const Kept<google::protobuf::Int32Value> tens("summons");

}  // namespace

std::vector<int32_t> Guests::Some(const std::string& summon, int32_t camp, int count) const {
    auto& odds = _player.connection->server.odds;
    std::vector<int32_t> heroes;
    while (std::ssize(heroes) < count) {
        const int32_t star = odds.StarsOf(summon);
        // Five stars are drawn without regard to the camp.
        heroes.push_back(star == 5 ? SomeLegend(star) : SomeHero(star, camp));
    }
    return heroes;
}

std::vector<int32_t> Guests::WithALegend(int count) {
    auto heroes = Some("heroic", 0, count);
    if (std::ranges::none_of(heroes, config::IsLegend)) heroes.back() = SomeLegend(5);
    return heroes;
}

std::vector<int32_t> Guests::Heroic(int count) {
    // Read before the count goes up, or no ten would ever be the first. Summons of other sizes
    // aren't counted.
    const bool isFirstTen = count == KTen && tens(_player).value() == 0;
    if (count == KTen) tens(_player).set_value(tens(_player).value() + 1);
    auto heroes = isFirstTen ? WithALegend(count) : Some("heroic", 0, count);
    // Until she is in his book she takes the first place, whatever was drawn there.
    if (!IsInBook(_player, KWilla)) heroes.front() = KWilla;
    return heroes;
}

}  // namespace server
