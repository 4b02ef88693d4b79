#pragma once

#include <cstdint>

#include "proto/Records.pb.h"
#include "server/Player.h"

namespace server {

// What a player has, for handlers that give or take it.
class Purse {
 public:
    explicit Purse(Player& player) : _player(player) {}

    // Money of any kind, materials, fragments, equipment, books and usable items.
    void Give(const Msg::LootObject& object) { Change(object, object.num()); }
    // Throws the Refusal that names what is missing, and then takes nothing.
    void Take(Msg::TObjectType kind, int32_t num);
    int64_t Count(Msg::TObjectType kind) const;  // of money and materials

 private:
    void Change(const Msg::LootObject& object, int32_t num);

    Player& _player;
};

}  // namespace server
