#include "server/Chores.h"

#include <vector>

namespace server {
namespace {

std::vector<Chore::Do>& Known() {
    static std::vector<Chore::Do> known;
    return known;
}

}  // namespace

Chore::Chore(Do chore) {
    Known().push_back(chore);
}

bool Chore::DoAll(Player& player) {
    bool hasChanged = false;
    for (auto chore : Known()) hasChanged |= chore(player);
    return hasChanged;
}

}  // namespace server
