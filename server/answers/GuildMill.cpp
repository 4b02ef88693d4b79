// The guild's mill: one order at a time for each member. What it brings the guild makes it grow.
#include "config/AwardsOf.h"
#include "config/tables/CfgMgr.h"
#include "config/tables/guildConfig.pb.h"
#include "config/tables/guildOrderData.pb.h"
#include "engine/core/Clock.h"
#include "proto/Maps.h"
#include "server/Answers.h"
#include "server/Chores.h"
#include "server/OwnGuild.h"
#include "server/Purse.h"
#include "server/answers/Guild.h"

using config::CfgMgr;

namespace server {
namespace {

auto Rules() {
    return CfgMgr::NeedRecordById<Config::guildConfig>(1);
}

// Goods and price depend on both the guild's level and the kind of order. A pair that isn't in the
// table, such as a kind the client made up, ends in ERR_GUILD.
auto NeedOrder(int32_t guildLevel, int32_t type) {
    const auto table = CfgMgr::GetTable<Config::guildOrderData>();
    for (auto& order : table->records())
        if (order.guild_lv() == guildLevel && order.order_type() == type)
            return CfgMgr::NeedRecordById<Config::guildOrderData>(order.id());
    throw Refusal(Msg::ERR_GUILD);
}

// Counts only the guild's experience among the goods; whatever else they hold adds nothing.
int32_t ExperienceIn(const std::vector<Msg::LootObject>& goods) {
    int32_t experience = 0;
    for (auto& thing : goods)
        if (thing.objtype() == Msg::EObject_GuildExp) experience += thing.num();
    return experience;
}

Msg::GuildMillA& NeedMill(Player& player) {
    if (NeedGuild(player).guild_lv() < Rules()->mill_lv()) throw Refusal(Msg::ERR_GUILD_LvLack);
    return player.guild.mill;
}

}  // namespace

ANSWER(GuildMillR, GuildMillA) {
    answer = NeedMill(player);
}

ANSWER(GuildMillBeginR, GuildMillBeginA) {
    auto& own = NeedMill(player);
    // An entry in the map is a running order. GuildMillGetR empties the map, and only then can
    // another begin.
    if (!own.millmap().empty()) throw Refusal(Msg::ERR_GUILD);
    const auto order = NeedOrder(player.guild.self.guild_lv(), request.milltype());
    Purse(player).Take(Msg::EObject_VRmb, order->price());
    own.set_mill_time(engine::Clock::UtcSeconds());
    // Keeps the id of the order, not just its kind, so the goods stay those of the level at which
    // it began, even if the guild grows meanwhile.
    proto::EntryFor(own.mutable_millmap(), request.milltype())->set_value(order->id());
    player.Push(own);
    // An order without a price leaves the result unset.
    if (order->price()) *answer.mutable_result() = Thing(Msg::EObject_VRmb, -order->price());
    answer.set_recordid(order->id());
    answer.set_recordprice(order->price());
}

ANSWER(GuildMillGetR, GuildMillGetA) {
    auto& own = NeedMill(player);
    if (own.millmap().empty() ||
        engine::Clock::UtcSeconds() < own.mill_time() + Rules()->mill_order_time())
        throw Refusal(Msg::ERR_GUILD);
    // Read before the Clear below, which wipes the order's id along with its time.
    const auto goods = config::AwardsOf(
        *CfgMgr::NeedRecordById<Config::guildOrderData>(own.millmap(0).value()), "goods");
    own.Clear();
    player.Push(own);
    Purse(player).Give(goods, answer.mutable_result());
    // The member gets the goods, and the experience among them makes the guild grow.
    OwnGuild(player).Grow(ExperienceIn(goods));
}

// Each of the others brings a plain one every half a day.
BEAT(OthersMill, 12 * 3600) {
    if (!OwnGuild::Exists(player)) return;
    OwnGuild own(player);
    const auto order = NeedOrder(own.Base().lv(), 0);
    // The player himself is left out of the count, and spans makes up for the time since the last
    // beat. With 10 experience, 21 members and 2 spans the guild grows by 400, all at the order of
    // its present level.
    own.Grow(ExperienceIn(config::AwardsOf(*order, "goods")) * (own.Base().num() - 1) * spans);
    player.Push(player.guild.self);  // on which the client asks for the guild anew
}

}  // namespace server
