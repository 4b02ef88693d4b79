#pragma once

namespace server {

// The entry of a map field with this key, made if it is missing:
//     EntryOf(player.data.mutable_usableitemlist(), item).set_value(3);
template <class Entries, class Key>
typename Entries::value_type& EntryOf(Entries* entries, const Key& key) {
    for (auto& entry : *entries)
        if (entry.key() == key) return entry;
    auto entry = entries->Add();
    entry->set_key(key);
    return *entry;
}

}  // namespace server
