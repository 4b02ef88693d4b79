/*
 * Runs the registered chores for a player and works out, from a time kept for him under each name,
 * how many spans have passed.
 */
#include "server/Chores.h"

#include <google/protobuf/struct.pb.h>

#include <algorithm>
#include <vector>

#include "engine/core/Clock.h"

namespace server {
namespace {

const Kept<google::protobuf::Struct> beats("beats");  // name to the time up to which it was done

std::vector<Chore::Do>& Known() {
    static std::vector<Chore::Do> known;
    return known;
}

}  // namespace

Chore::Chore(Do chore) {
    Known().push_back(chore);
}

bool Chore::DoAll(Player& player) {
    bool hasChanged = false;
    // The |= doesn't stop at the first true, so every chore runs; || would skip the rest.
    for (auto chore : Known()) hasChanged |= chore(player);
    return hasChanged;
}

int SpansPassed(Player& player, const std::string& name, int64_t seconds) {
    constexpr int64_t KDay = 86400;
    const int64_t now = engine::Clock::UtcSeconds();
    auto& doneUpTo = (*beats(player).mutable_fields())[name];
    const auto before = static_cast<int64_t>(doneUpTo.number_value());
    const int64_t spans = before ? std::max<int64_t>(0, (now - before) / seconds) : 0;
    // The remainder isn't lost: with spans of 40 seconds, 1000 kept and 1100 now, 2 have passed
    // and 1080 is kept. A first call, or a clock behind the kept time, starts from now.
    if (!before || before > now)
        doneUpTo.set_number_value(static_cast<double>(now));
    else
        doneUpTo.set_number_value(static_cast<double>(before + spans * seconds));
    return static_cast<int>(std::min(spans, KDay / seconds));
}

}  // namespace server
