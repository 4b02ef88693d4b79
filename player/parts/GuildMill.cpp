// The player's order at the guild's mill: a part of Guild.h.
#include "config/tables/CfgMgr.h"
#include "config/tables/guildConfig.pb.h"
#include "player/Ask.h"
#include "player/PlayerData.h"
#include "player/Pushes.h"
#include "player/parts/Bag.h"
#include "player/parts/Guild.h"
#include "player/parts/ServerTime.h"
#include "proto/Guild.pb.h"
#include "proto/Player.pb.h"

namespace player {

// Unknown covers both no answer yet and no guild, and an empty map means that no order runs.
// Otherwise the time since mill_time decides: with an order time of 3600 seconds, 3599 is still
// Running and 3600 is Done. If the rules' row is missing, the order stays Running.
Guild::Mill Guild::MillState() const {
    if (!guildMillA || !HasGuild()) return Mill::Unknown;
    if (guildMillA->millmap().empty()) return Mill::Free;
    const auto rules = config::CfgMgr::GetRecordById<Config::guildConfig>(1);
    const float passed = PlayerData::instance().serverTime->GetDiffSeconds(guildMillA->mill_time());
    return rules && passed >= static_cast<float>(rules->mill_order_time()) ? Mill::Done
                                                                           : Mill::Running;
}

// A guild that is too small for a mill refuses, which nobody needs to hear.
void Guild::AskForMill() {
    net::MainClient::instance().RequestMessage<Msg::GuildMillA>(Msg::GuildMillR(), this,
                                                                [](const Msg::GuildMillA&) {});
}

// An answer that is already held is enough, so this doesn't refresh it. BeginOrder and TakeOrder
// do that by calling AskForMill themselves.
void Guild::CheckGuildMillRed() {
    if (!guildMillA && HasGuild()) AskForMill();
}

ACCEPTED(GuildMillA) {
    // An answer kept after he left would undo what Guild::Forget cleared, and would stop
    // CheckGuildMillRed from asking for the next guild's mill.
    if (!PlayerData::instance().guild->HasGuild()) return;  // he has left since
    PlayerData::instance().guild->guildMillA = std::make_shared<Msg::GuildMillA>(msg);
}

engine::RoutineOf<bool> Guild::BeginOrder(int32_t type) {
    Msg::GuildMillBeginR wish;
    wish.set_milltype(type);
    const auto end = co_await Answer<Msg::GuildMillBeginA>(wish);
    if (!end) co_return false;
    // An object in the answer is optional, so the bag is touched only when there is one.
    if (end->has_result())
        PlayerData::instance().bag->GainObject(end->result(), Msg::EObjectSourceType_GuildMill,
                                               true);
    // The answer to the order isn't written to guildMillA, so the mill is asked for anew to let
    // MillState see the order.
    AskForMill();
    co_return true;
}

// An empty list is returned on a refusal, but also when the server grants nothing, so the caller
// can't tell the two apart by it.
engine::RoutineOf<std::vector<Msg::LootObject>> Guild::TakeOrder() {
    const auto end = co_await Answer<Msg::GuildMillGetA>(Msg::GuildMillGetR());
    if (!end) co_return std::vector<Msg::LootObject>();
    PlayerData::instance().bag->GainObjects(end->result(), Msg::EObjectSourceType_GuildMill);
    AskForMill();
    co_return std::vector<Msg::LootObject>(end->result().begin(), end->result().end());
}

}  // namespace player
