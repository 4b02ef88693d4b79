#pragma once

#include <type_traits>

#include "engine/core/OrderedMap.h"

namespace proto {

// A map travels as a list of entries with key and value, and the classes have it as that list:
// ToMap(formation.formation()) is the map in the order of arrival. A repeated key has its later
// value.
template <class Entries>
auto ToMap(const Entries& entries) {
    using Entry = typename Entries::value_type;
    using Key = std::decay_t<decltype(std::declval<Entry>().key())>;
    using Value = std::decay_t<decltype(std::declval<Entry>().value())>;
    engine::OrderedMap<Key, Value> map;
    for (auto& entry : entries) map.Set(entry.key(), entry.value());
    return map;
}

// The entry under a key, or null: to read or change one value in place. Of two with one key it is
// the later.
template <class Entries, class Key>
auto EntryOf(Entries& entries, const Key& key) -> decltype(&*entries.begin()) {
    for (int i = entries.size() - 1; i >= 0; --i)
        if (entries[i].key() == key) return &entries[i];
    return nullptr;
}

// The value under a key; 0 or false when there is none.
template <class Entries, class Key>
auto ValueOf(const Entries& entries, const Key& key) {
    const auto entry = EntryOf(entries, key);
    return entry ? entry->value() : std::decay_t<decltype(entry->value())>();
}

// The entry, made when there is none: EntryFor(info.mutable_num(), id)->set_value(3).
template <class Entries, class Key>
auto EntryFor(Entries* entries, const Key& key) {
    auto entry = EntryOf(*entries, key);
    if (!entry) (entry = entries->Add())->set_key(key);
    return entry;
}

// Writes the map in place of the entries: FromMap(places, formation.mutable_formation()).
template <class Map, class Entries>
void FromMap(const Map& map, Entries* entries) {
    entries->Clear();
    for (auto& [key, value] : map) {
        auto entry = entries->Add();
        entry->set_key(key);
        if constexpr (requires { entry->set_value(value); }) {
            entry->set_value(value);
        } else {
            *entry->mutable_value() = value;
        }
    }
}

}  // namespace proto
