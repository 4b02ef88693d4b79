/*
 * Lets things drop for the player's idle stage and collects them until they are taken. DropFor
 * turns rates per hour into whole counts, adds the finds to the chest kept for the player and
 * pushes each to him. TakeDrops hands the chest's content over and empties it.
 */
#include "server/Drops.h"

#include <algorithm>

#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/copy_loot.pb.h"
#include "engine/core/Lists.h"
#include "engine/core/Random.h"
#include "proto/Campaign.pb.h"
#include "server/Kept.h"

namespace server {
namespace {

const Kept<Msg::LootObjectList> drops("drops");

// The whole part comes for certain, the rest by chance.
int CountOf(double expected) {
    // An expected 2.3 gives 2 for certain and a third in about three of ten cases, so fractions
    // aren't lost on average.
    const int whole = static_cast<int>(expected);
    return whole + (engine::Random::Unit() < expected - whole ? 1 : 0);
}

void Add(Msg::LootObjectList& chest, const Msg::LootObject& object) {
    // Things alike in type and all three parameters share one entry, whose number grows; others
    // get their own.
    for (auto& held : *chest.mutable_objlist())
        if (held.objtype() == object.objtype() && held.param1() == object.param1() &&
            held.param2() == object.param2() && held.param3() == object.param3())
            return held.set_num(held.num() + object.num());
    *chest.add_objlist() = object;
}

}  // namespace

void DropFor(Player& player, int64_t seconds) {
    const auto stage =
        config::CfgMgr::NeedRecordById<Config::copy_loot>(player.info.copy().idlecopyid());
    auto things = config::AwardsOf(*stage, "rand_loot");
    for (size_t i = 0; i < things.size(); ++i) {
        const double anHour = engine::ShownAt(stage->rand_loot_rate(), i);
        // A rate of 2 an hour over 4140 seconds expects 2.3 drops.
        const int count = CountOf(anHour * double(seconds) / 3600);
        if (count == 0) continue;
        // Each drop brings the listed number: 5 a drop and 2 drops make 10.
        things[i].set_num(things[i].num() * count);
        Add(drops(player), things[i]);
        Msg::NotifyRandomLoot push;
        *push.mutable_lootobj() = things[i];
        player.Push(push);
    }
}

std::vector<Msg::LootObject> TakeDrops(Player& player) {
    auto& chest = *drops(player).mutable_objlist();
    std::vector<Msg::LootObject> taken(chest.begin(), chest.end());
    chest.Clear();
    return taken;
}

}  // namespace server
