#pragma once

#include <initializer_list>
#include <string>
#include <unordered_map>
#include <utility>
#include <vector>

#include "engine/core/Error.h"

namespace engine {

// A map that is walked in the order in which its keys first came. Setting a known key keeps its
// place. Removing keeps the order of the rest.
template <class Key, class Value>
class OrderedMap {
 public:
    using Entry = std::pair<Key, Value>;

    OrderedMap() = default;
    OrderedMap(std::initializer_list<Entry> entries) {
        for (auto& [key, value] : entries) Set(key, value);
    }

    Value& operator[](const Key& key) {
        auto [place, isNew] = _places.try_emplace(key, _entries.size());
        if (isNew) _entries.emplace_back(key, Value());
        return _entries[place->second].second;
    }
    void Set(const Key& key, Value value) { (*this)[key] = std::move(value); }

    // The value, or null when there is none.
    Value* Find(const Key& key) {
        auto place = _places.find(key);
        return place == _places.end() ? nullptr : &_entries[place->second].second;
    }
    const Value* Find(const Key& key) const { return const_cast<OrderedMap*>(this)->Find(key); }
    bool Has(const Key& key) const { return _places.contains(key); }
    // A copy of the value, or the fallback.
    Value Get(const Key& key, Value fallback = Value()) const {
        auto value = Find(key);
        return value ? *value : fallback;
    }

    bool Remove(const Key& key) {
        auto place = _places.find(key);
        if (place == _places.end()) return false;
        size_t index = place->second;
        _places.erase(place);
        _entries.erase(_entries.begin() + static_cast<std::ptrdiff_t>(index));
        for (size_t i = index; i < _entries.size(); ++i) _places[_entries[i].first] = i;
        return true;
    }
    void Clear() {
        _entries.clear();
        _places.clear();
    }

    size_t Size() const { return _entries.size(); }
    bool IsEmpty() const { return _entries.empty(); }
    const Entry& At(size_t index) const {
        if (index >= _entries.size()) throw Error("no entry {} in a map", index);
        return _entries[index];
    }

    // Walk with: for (auto& [key, value] : map). Don't write to the keys.
    auto begin() { return _entries.begin(); }
    auto end() { return _entries.end(); }
    auto begin() const { return _entries.begin(); }
    auto end() const { return _entries.end(); }

    bool operator==(const OrderedMap& other) const { return _entries == other._entries; }

 private:
    std::vector<Entry> _entries;
    std::unordered_map<Key, size_t> _places;
};

}  // namespace engine
