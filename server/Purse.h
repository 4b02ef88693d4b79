#pragma once

#include <cstdint>
#include <vector>

#include "config/Thing.h"
#include "server/Player.h"

namespace server {

// What a player has, for handlers that give or take it.
class Purse {
 public:
    using Told = google::protobuf::RepeatedPtrField<Msg::LootObject>;

    explicit Purse(Player& player) : _player(player) {}

    // Anything, and tells it as answers do: Give(AwardsOf(*stage), answer.mutable_awardlist()).
    // Heroes join the player, and the client takes their records from there.
    void Give(const std::vector<Msg::LootObject>& objects, Told* told);
    template <class Objects>
    void Give(const Objects& objects, Told* told) {  // as messages list them
        Give(std::vector(objects.begin(), objects.end()), told);
    }
    // Throws the Refusal that names what is missing, and then takes nothing.
    void Take(Msg::TObjectType kind, int64_t num);
    // The same for a price of several parts, each of another kind: all of it or nothing.
    void Take(const std::vector<Msg::LootObject>& price, Told* told = nullptr);
    int64_t Count(Msg::TObjectType kind) const;  // of money and materials
    // False for a kind that is more than a number.
    bool Earn(Msg::TObjectType kind, int64_t num);

 private:
    void Give(const Msg::LootObject& object);
    void NeedPart(const Msg::LootObject& part) const;

    Player& _player;
};

using config::Thing;

// The key of a stack of fragments.
int32_t FragmentId(int32_t type, int32_t param, int32_t star);

}  // namespace server
