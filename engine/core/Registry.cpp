/*
 * Keeps an entry for each registered component class and finds it by name, type or node kind.
 * Registering stores only the basics and a describe function. That function runs when a lookup
 * first hands out the entry, and fills in properties, bases and node kind.
 */
#include "engine/core/Registry.h"

#include <map>

#include "engine/core/Twice.h"

namespace engine {
namespace {

struct Entry {
    ClassInfo info;
    std::function<void(ClassInfo&)> describe;  // run at the first use: until then not all are there
    std::source_location place;
};

std::map<std::string, Entry, std::less<>>& Classes() {
    // Built at the first call, so COMPONENT blocks can register during static initialization in
    // whatever order the files come.
    static std::map<std::string, Entry, std::less<>> classes;
    return classes;
}

const ClassInfo* Described(Entry& entry) {
    if (entry.describe) {
        // Cleared before the call, so that a lookup of this class from inside describe does not
        // start it again.
        auto describe = std::exchange(entry.describe, nullptr);
        describe(entry.info);
    }
    return &entry.info;
}

}  // namespace

const ClassInfo::Property* ClassInfo::Find(std::string_view property) const {
    // A class's own properties win over inherited ones; bases follow depth first, in the order
    // they were listed.
    for (auto& own : properties)
        if (own.name == property) return &own;
    for (auto& base : bases) {
        auto info = Registry::Find(base);
        auto found = info ? info->Find(property) : nullptr;
        if (found) return found;
    }
    return nullptr;
}

void Registry::Add(ClassInfo info, std::function<void(ClassInfo&)> describe,
                   const std::source_location& place) {
    std::string name = info.name;
    auto [found, isNew] =
        Classes().try_emplace(name, Entry{std::move(info), std::move(describe), place});
    if (!isNew) ThrowTwice(name, found->second.place, place);
}

const ClassInfo* Registry::Find(std::string_view className) {
    auto found = Classes().find(className);
    return found == Classes().end() ? nullptr : Described(found->second);
}

const ClassInfo* Registry::Find(std::type_index type) {
    static std::map<std::type_index, Entry*> byType;
    // A miss leaves null here, so the next call searches again and finds a class added since.
    auto& found = byType[type];
    if (!found)
        for (auto& [name, entry] : Classes())
            if (entry.info.type == type) found = &entry;
    return found ? Described(*found) : nullptr;
}

const ClassInfo* Registry::FindNodeKind(std::string_view kind) {
    static std::map<std::string, const ClassInfo*, std::less<>> byKind;
    auto known = byKind.find(kind);
    if (known != byKind.end()) return known->second;
    // Kinds are unknown until a class is described, so classes are described in name order up to
    // the first match.
    for (auto& [name, entry] : Classes())
        if (auto info = Described(entry); info->nodeKind == kind)
            return byKind[std::string(kind)] = info;
    return nullptr;
}

}  // namespace engine
