/*
 * Holds the list of levels and the index of the current one, and tells listeners when Choose moves
 * to another.
 */
#include "engine/draw/Quality.h"

#include <utility>

namespace engine {
namespace {

std::vector<Quality> theLevels = {{"High", 1}, {"Low", 0.5f}};
size_t theCurrent = 0;

}  // namespace

const Quality& Quality::Current() {
    return theLevels[theCurrent];
}

void Quality::Choose(std::string_view name) {
    for (size_t i = 0; i < theLevels.size(); ++i) {
        if (theLevels[i].name != name) continue;
        // The index changes before the signal, so listeners already see the new level; choosing
        // the current one again posts nothing.
        if (std::exchange(theCurrent, i) != i) Changed().Post();
        return;
    }
    Log::Error("quality level {} is unknown", name);
}

Signal<>& Quality::Changed() {
    static Signal<> changed;
    return changed;
}

void Quality::SetAll(std::vector<Quality> levels) {
    if (levels.empty()) return;
    theLevels = std::move(levels);
    // The old index could lie beyond the end of a shorter list.
    theCurrent = 0;
}

}  // namespace engine
