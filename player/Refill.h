#pragma once

#include "player/Records.h"

// How the lists of the login's snapshot become those of the player state.
namespace player {

template <class Message>
Kept<Message> Share(const Message& message) {
    return std::make_shared<Message>(message);
}

// The messages of a list in place of all that were there, each under its key.
template <class Map, class Messages, class Message, class Key>
void Refill(Map& map, const Messages& messages, Key (Message::*key)() const) {
    map = {};
    for (auto& message : messages) map[(message.*key)()] = Share(message);
}

// The same for a map of messages.
template <class Key, class Message, class Entries>
void Refill(Records<Key, Message>& map, const Entries& entries) {
    map.Clear();
    for (auto& entry : entries) map.Set(entry.key(), Share<Message>(entry.value()));
}

inline void Refill(Counts& bag, const Counts& counts) {
    bag.Clear();
    for (auto [id, count] : counts)
        if (count > 0) bag.Set(id, count);
}

}  // namespace player
