/*
 * Keeps the faults that the server was told to commit. Add reads one from a line of text, and Take
 * hands out the first that matches and removes it, so a trouble added twice happens twice. The
 * split size is a lasting setting instead, and stays until it is changed or cleared.
 */
#include "server/Troubles.h"

#include <algorithm>
#include <array>
#include <sstream>

#include "engine/core/Error.h"
#include "engine/core/Values.h"
#include "server/Refusal.h"

namespace server {

constexpr std::array<std::string_view, 5> KKinds = {"cut", "withhold", "refuse", "damage",
                                                    "missing"};

void Troubles::Add(std::string_view line) {
    Trouble trouble;
    std::istringstream words{std::string(line)};
    // Words are parted by whitespace. Those that are absent stay empty, and whatever follows the
    // third is ignored.
    words >> trouble.kind >> trouble.name >> trouble.rest;
    if (trouble.kind == "split") {
        // A negative number becomes 0, which means whole frames.
        _splitAt = static_cast<size_t>(std::max(0, engine::ParseValue<int>(trouble.name)));
        return;
    }
    if (std::ranges::find(KKinds, trouble.kind) == KKinds.end() || trouble.name.empty())
        throw engine::Error("no such trouble: {}", line);
    if (trouble.kind == "refuse") Refused(trouble.name, trouble.rest);  // or throws why it can't be
    _troubles.push_back(trouble);
}

std::optional<std::string> Troubles::Take(std::string_view kind, std::string_view name) {
    auto found = std::ranges::find_if(_troubles, [&](const Trouble& trouble) {
        return trouble.kind == kind && trouble.name == name;
    });
    if (found == _troubles.end()) return std::nullopt;
    // Copied before the erase, which destroys the element that found points to.
    auto rest = found->rest;
    _troubles.erase(found);
    return rest;
}

void Troubles::Clear() {
    _troubles.clear();
    _splitAt = 0;
}

}  // namespace server
